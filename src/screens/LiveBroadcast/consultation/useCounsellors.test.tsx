/*
 * Drives useCounsellors through a component that draws nothing, while the mocked request hands its
 * promise to the test. Requests are kept in the order they were sent, so a reply can be given late
 * or out of turn. Each card is named after the filter and page asked for, which shows whose answer
 * the list holds. Request 0 is the one that mounting sends.
 */
import { act } from 'react';
import { beforeEach, expect, it, vi } from 'vitest';
import { showToast } from '#/shell/toast';
import { setUpDrawing } from '#/ui/testing';
import { useCounsellors } from './useCounsellors';

interface Asked {
  page: number;
  gender?: number;
  resolve(reply: object): void;
  reject(error: Error): void;
}

/**
 * Hoisted because vi.mock is lifted above the imports and its factory uses this array.
 */
const asked = vi.hoisted((): Asked[] => []);
vi.mock('#/api/live', () => ({
  oneToOneList: (page: number, filter: object) =>
    new Promise((resolve, reject) => asked.push({ page, ...filter, resolve, reject })),
}));
vi.mock('#/shell/toast', () => ({ showToast: vi.fn() }));
vi.mock('#/shell/logger', () => ({ logger: { error: vi.fn() } }));

const draw = setUpDrawing();
/**
 * Replaced at each render, so its values must be read anew after a step.
 */
let list: ReturnType<typeof useCounsellors>;
function List() {
  list = useCounsellors();
  return null;
}

/**
 * The async act lets what follows a settled promise run before the test goes on.
 */
const then = (step: () => unknown) => act(async () => void step());
/**
 * No gender reads as 'all'; gender 1 with page 2 gives 'men 2'.
 */
const nameOf = ({ gender, page }: Asked) => `${['all', 'men', 'women'][gender ?? 0]} ${page}`;
const cards = () => list.cards.map(({ counselor }) => counselor.nickname);

/** Ends the request of this number. Its one card is named after what was asked. */
const ends = {
  answer: (number: number) =>
    then(() => {
      const records = [{ counselor: { nickname: nameOf(asked[number]!) } }];
      // Always two pages, so a list is whole once page 2 is in.
      asked[number]!.resolve({ success: true, content: { records, pages: 2 } });
    }),
  refuse: (number: number) =>
    then(() => asked[number]!.resolve({ success: false, errorMsg: '系统繁忙' })),
  drop: (number: number) => then(() => asked[number]!.reject(new Error('broken'))),
};
const { answer, drop } = ends;
const search = (gender: number) => then(() => list.search({ gender }));

beforeEach(() => {
  asked.length = 0;
  vi.mocked(showToast).mockClear();
  draw(<List />);
});

it.each(['answer', 'refuse', 'drop'] as const)(
  'a first list that ends late (%s) changes nothing',
  async (end) => {
    await search(1);
    await answer(1);
    // Request 1 has already been answered, so this older one must neither replace its cards nor
    // show a toast.
    await ends[end](0);
    expect([cards(), list.failed]).toEqual([['men 1'], false]);
    expect(showToast).not.toHaveBeenCalled();
  },
);

it('keeps the cards until the new filter is answered, and adds no late page of the old one', async () => {
  await answer(0);
  await then(list.more);
  await search(2);
  // This is page 2 of the old filter, still open when the search sent request 2.
  await answer(1);
  expect([cards(), list.loading]).toEqual([['all 1'], true]);
  await answer(2);
  await then(list.more);
  await answer(3);
  // Page 2 of 2 is in, so nothing is sent and the count stays at 4.
  await then(list.more);
  expect(cards()).toEqual(['women 1', 'women 2']);
  expect(asked).toHaveLength(4);
});

it.each([
  ['refuse', '系统繁忙'],
  ['drop', '获取数据失败'],
] as const)(
  'a change of filter that fails (%s) is told, and asked for again before the old cards go on',
  async (end, toast) => {
    await answer(0);
    await search(1);
    await ends[end](1);
    expect(cards()).toEqual(['all 1']);
    expect(vi.mocked(showToast).mock.calls).toEqual([[toast]]);
    // The cards still belong to the old filter, so this asks for page 1 of the men, not page 2.
    await then(list.more);
    await answer(2);
    await then(list.more);
    expect(asked.map(nameOf)).toEqual(['all 1', 'men 1', 'men 1', 'men 2']);
  },
);

it('asks once for a filter that is under way, and ends a pull with that query', async () => {
  await answer(0);
  await then(list.more);
  await then(list.more);
  // Sends nothing, but sets the refreshing mark, which the end of request 1 then clears.
  await then(list.refresh);
  expect([asked.length, list.refreshing]).toEqual([2, true]);
  await drop(1);
  expect([cards(), list.refreshing]).toEqual([['all 1'], false]);
  await then(list.more);
  expect(nameOf(asked[2]!)).toBe('all 2');
});

it('keeps a whole list and its end when a refresh fails, and asks for another filter all the same', async () => {
  await answer(0);
  await then(list.more);
  await answer(1);
  await then(list.refresh);
  await drop(2);
  await then(list.more);
  expect([cards(), list.failed, asked.length]).toEqual([['all 1', 'all 2'], false, 3]);
  await search(1);
  await drop(3);
  // Here page 2 of 2 does not stop the request: the failure concerned a filter that the cards do
  // not answer.
  await then(list.more);
  expect(nameOf(asked[4]!)).toBe('men 1');
});
