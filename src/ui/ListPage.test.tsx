/*
 * Checks which pages `ListPage` asks for and what it shows meanwhile. The mocked `PagedList`
 * prints the state or the items as plain text and keeps the `pages` it was given, so the cases can
 * call `more` and `refresh` themselves.
 */
import { act, type ReactElement } from 'react';
import { expect, it, vi } from 'vitest';
import { ListPage } from './ListPage';
import { setUpDrawing, shown } from './testing';
import type { Pages } from './usePages';

/**
 * Replaced at each drawing of the list, so read it anew after every step.
 */
let pages: Pages<string>;
// Nothing has a height here, so the list would never ask for more by itself.
vi.mock('./PagedList', () => ({
  PagedList: (list: { pages: Pages<string>; empty: ReactElement; footer: ReactElement }) => {
    pages = list.pages;
    if (!pages.items.length) return pages.state === 'end' ? list.empty : pages.state;
    return (
      <>
        {pages.items.join('')}
        {list.footer}
      </>
    );
  },
}));

const draw = setUpDrawing();
/**
 * The step's own promise is not waited for, so a step may start a load that stays open.
 */
const then = (step?: () => unknown) => act(async () => void step?.());

it('asks with the first entry as anchor, and for a lost page once more', async () => {
  const load = vi.fn(async (page: number): Promise<{ dataList?: string[]; last?: boolean }> => {
    // The rejection set up below is call 1 and page 1 succeeds as call 2, so page 2 fails as call
    // 3 and succeeds as call 4.
    if (page === 2 && load.mock.calls.length < 4) throw new Error('broken');
    return { dataList: [`${page}a`, `${page}b`] };
  });
  load.mockRejectedValueOnce(new Error('broken'));
  draw(<ListPage onLoadData={load} emptyText="还没有消息" renderItem={() => null} />);
  await then();
  // Nobody knows yet whether there is none.
  expect(shown()).toBe('error');
  // Without waiting, so that the state is seen before the answer arrives.
  act(() => void pages.refresh());
  expect(shown()).toBe('loading');
  await then();
  await then(pages.more);
  expect(pages).toMatchObject({ state: 'error', items: ['1a', '1b'] });
  await then(pages.more);
  await then(pages.more);
  expect(shown()).toBe('1a1b2a2b3a3b- 我是有底线的哦 -');
  await then(pages.refresh);
  // Later pages carry '1a', the first entry of page 1, also when asked for again; a refresh starts
  // without an anchor.
  expect(load.mock.calls).toEqual([
    [1, undefined],
    [1, undefined],
    [2, '1a'],
    [2, '1a'],
    [3, '1a'],
    [1, undefined],
  ]);
  expect(shown()).toBe('1a1b- 我是有底线的哦 -');
});

it('takes no refresh while a page is under way', async () => {
  // Holds the resolver of the latest load, so the test decides when a page arrives.
  let answer = (_page: { dataList: string[] }) => {};
  const load = vi.fn(() => new Promise<{ dataList: string[] }>((done) => (answer = done)));
  draw(<ListPage onLoadData={load} renderItem={() => null} />);
  await then(() => answer({ dataList: ['a'] }));
  await then(pages.more);
  // Page 2 is still open, so this must neither load nor replace the items.
  await then(pages.refresh);
  await then(() => answer({ dataList: ['b'] }));
  expect(load).toHaveBeenCalledTimes(2);
  expect(pages.items).toEqual(['a', 'b']);
});

it('takes a list that comes as null for an empty one', async () => {
  const load = vi.fn().mockResolvedValueOnce({ dataList: ['a'] });
  load.mockResolvedValue({ dataList: null, last: true });
  draw(<ListPage onLoadData={load} emptyText="还没有消息" renderItem={() => null} />);
  await then();
  await then(pages.refresh);
  expect(shown()).toBe('还没有消息');
});
