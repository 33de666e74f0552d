/*
 * Runs `useMemoryCards` in a component that draws nothing, against a fake server whose list is the
 * array `kept`, and checks that paging and deleting together neither lose nor repeat a card. A
 * deletion really shortens `kept`, so later pages move up as on a server, and the hook's ids can
 * be compared with what is left.
 */
import { act } from 'react';
import { beforeEach, expect, it, vi } from 'vitest';
import { refuse, server } from '#/api/testClient';
import { showToast } from '#/shell/toast';
import { setUpDrawing, wait } from '#/ui/testing';
import { useMemoryCards } from './useMemoryCards';

// Vitest lifts these calls above the imports, so the hook already gets the test client and the
// toast spy when it is loaded.
vi.mock('#/api/client', () => import('#/api/testClient'));
vi.mock('#/shell/toast', () => ({ showToast: vi.fn() }));

const draw = setUpDrawing();
const pages = '/lumi-server/user/memory/event';
const deletion = `${pages}/del`;

let kept: number[];
let list: ReturnType<typeof useMemoryCards>;
function List() {
  // Replaced on each render, so the helpers read `list` anew instead of holding on to an old
  // result.
  list = useMemoryCards(12);
  return null;
}

/**
 * With 33 cards, page 4 holds the three from place 31 on, and `hasNext` is false because 33 is not
 * more than 40.
 */
const pageOf = ({ pageNo }: { pageNo: number }) => ({
  records: kept.slice(pageNo * 10 - 10, pageNo * 10).map((id) => ({ id })),
  hasNext: kept.length > pageNo * 10,
});
const ids = () => list.cards?.map(({ id }) => id);
const remove = (id: number) => act(() => list.remove(id));

/**
 * A turn during a running page or deletion, or after the last page, asks for nothing, so scrolling
 * too often does no harm.
 */
async function scroll(times: number) {
  for (let turn = 0; turn < times; turn++) {
    act(list.handleGetMemoryEvent);
    await wait(100);
  }
}

beforeEach(async () => {
  kept = Array.from({ length: 33 }, (_, place) => place + 1);
  server.reset();
  server.on(pages, pageOf);
  server.on(deletion, ({ eventId }: { eventId: number }) => {
    kept = kept.filter((id) => id !== eventId);
  });
  // Mounting asks for page 1 by itself; the wait lets it arrive before a test begins.
  draw(<List />);
  await wait(0);
});

// In the second case page 1 leaves 10 places passed and deleting card 3 makes that 9, so page 1 is
// asked for again and adds only card 11. In the last case 20 minus 10 leaves 10, and page 2 is
// asked for twice.
it.each([
  { scrolls: 0, deleted: [], asked: [1, 2, 3, 4] },
  { scrolls: 0, deleted: [3], asked: [1, 1, 2, 3, 4] },
  { scrolls: 1, deleted: [1, 15, 20], asked: [1, 2, 2, 3] },
  { scrolls: 1, deleted: [1, 2, 3, 4, 5, 6, 7, 8, 9, 10], asked: [1, 2, 2, 3] },
])('misses and repeats no card after deleting $deleted', async ({ scrolls, deleted, asked }) => {
  await scroll(scrolls);
  for (const id of deleted) await remove(id);
  await scroll(6);
  expect(ids()).toEqual(kept);
  expect(server.calls.filter(({ path }) => path === pages)).toMatchObject(
    asked.map((pageNo) => ({ sent: { pageNo } })),
  );
});

it('lets no deletion overtake a slow page', async () => {
  server.on(pages, (page) => new Promise((send) => setTimeout(() => send(pageOf(page)), 50)));
  act(list.handleGetMemoryEvent);
  // Not awaited, because it has to be pending while page 2 is still on its way. If it overtook the
  // page, page 2 would begin with card 12 and card 11 would be lost.
  void list.remove(3);
  await scroll(6);
  expect(ids()).toEqual(kept);
  // Shows that the deletion did take place; the two lists would also be equal if nothing had been
  // deleted.
  expect(kept).toHaveLength(32);
});

// The fifth deletion brings the passed places from 10 down to 5, at which `remove` itself asks for
// page 1 again. No scroll is needed.
it('fills up a list that has become too short to scroll', async () => {
  for (const id of [1, 2, 3, 4, 5]) await remove(id);
  await wait(0);
  expect(ids()).toEqual(kept.slice(0, 10));
});

it.each([() => refuse('忙'), () => Promise.reject(new Error('Network Error'))])(
  'knows of no empty list when the first page fails',
  async (failure) => {
    server.on(pages, failure);
    // The new key mounts a fresh hook, since the one from `beforeEach` already has its first page.
    draw(<List key="again" />);
    await wait(0);
    expect(list).toMatchObject({ cards: undefined, isLoading: false, hasNext: true });
    server.on(pages, pageOf);
    await scroll(1);
    expect(ids()).toEqual(kept.slice(0, 10));
  },
);

// Neither failure moves the place of 10, so the second scroll asks for page 2 again and the list
// reaches 20 cards without a gap.
it('keeps card and place when a deletion is refused or a page is lost', async () => {
  server.on(deletion, () => refuse('暂时不能删除'));
  expect(await remove(3)).toBe(false);
  expect(showToast).toHaveBeenCalledWith('暂时不能删除');

  server.on(pages, () => Promise.reject(new Error('Network Error')));
  await scroll(1);
  server.on(pages, pageOf);
  await scroll(1);
  expect(ids()).toEqual(kept.slice(0, 20));
});
