/*
 * Drives the paged list hook through a bare component, with each search held open until the test
 * answers it. That gives the tests control over the order of answers, so they can check repeated
 * calls, a failed page, and a refresh that overtakes an older request.
 */
import { act } from 'react';
import { beforeEach, expect, it, vi } from 'vitest';
import { searchCounsellors } from '#/api/live';
import { setUpDrawing } from '#/ui/testing';
import { useLiveRecommendList } from './useLiveRecommendList';

vi.mock('@react-navigation/native', async () => {
  const { useEffect } = await import('react');
  // A plain effect stands in for focus: it runs at mount, and again only if the callback's
  // identity changes.
  return { useFocusEffect: (effect: () => void) => useEffect(effect, [effect]) };
});
vi.mock('#/api/live', () => ({ searchCounsellors: vi.fn() }));

const draw = setUpDrawing();
let list: ReturnType<typeof useLiveRecommendList>;
function Page() {
  list = useLiveRecommendList(['星图']);
  return null;
}

/** What the searches under way are waiting for, oldest first. */
let answers: ((names: string[] | undefined) => Promise<void>)[] = [];
const pages = () => vi.mocked(searchCounsellors).mock.calls.map(([, page]) => page);
const names = () => list.liveList.map(({ counselor }) => counselor.nickname).join(' ');

beforeEach(() => {
  answers = [];
  vi.spyOn(console, 'error').mockImplementation(() => {});
  // The reset also empties the recorded calls that pages() reads, so each test counts from its own
  // first search.
  vi.mocked(searchCounsellors)
    .mockReset()
    .mockImplementation(
      () =>
        new Promise((resolve, reject) => {
          // Calling an entry settles its search: names resolve it, undefined rejects it. act lets
          // the resulting state reach `list` before the test goes on.
          answers.push((found) =>
            act(async () => {
              if (!found) return reject(new Error('Network Error'));
              const records = found.map((nickname) => ({ counselor: { nickname } }));
              resolve({ success: true, content: { records, pages: 3 } as never });
            }),
          );
        }),
    );
});

it('asks for a page again when it did not come', async () => {
  draw(<Page />);
  // Page 1 is still under way, so this call asks for nothing.
  act(() => void list.loadMore());
  await answers[0]!(['a']);
  act(() => void list.loadMore());
  act(() => void list.loadMore());
  // The failure leaves the list at page 1, which is why the next call asks for page 2 a second
  // time.
  await answers[1]!(undefined);
  expect(list).toMatchObject({ loading: false, hasMore: true });
  act(() => void list.loadMore());
  await answers[2]!(['b']);
  act(() => void list.loadMore());
  await answers[3]!(['c']);
  act(() => void list.loadMore());
  expect(pages()).toEqual([1, 2, 2, 3]);
  expect(names()).toBe('a b c');
  expect(list.hasMore).toBe(false);
});

it('adds nothing from before a refresh', async () => {
  draw(<Page />);
  await answers[0]!(['a']);
  act(() => void list.loadMore());
  act(() => void list.getLiveList());
  // This answer belongs to the list before the refresh: its names are dropped, and loading stays
  // true for the refresh.
  await answers[1]!(['old']);
  expect(list.loading).toBe(true);
  await answers[2]!(['new']);
  expect(names()).toBe('new');
  act(() => void list.loadMore());
  expect(pages()).toEqual([1, 2, 1, 2]);

  // An empty page ends the list, even though page 2 of 3 was asked for.
  await answers[3]!([]);
  expect(names()).toBe('new');
  expect(list.hasMore).toBe(false);
});
