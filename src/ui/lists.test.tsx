/*
 * Checks the list footer and the scroll view that refreshes and loads more. The footer cases
 * compare only the drawn text. The scrolling and dragging cases take the inner list from the
 * handle's `getRef` and send DOM events to it, so the component's own listeners decide whether the
 * callbacks run.
 */
import { act, createRef } from 'react';
import { expect, it, vi } from 'vitest';
import { FooterText } from './FooterText';
import { type PullRefreshHandle, PullRefreshScrollView } from './PullRefreshScrollView';
import { setUpDrawing, shown, wait } from './testing';

const draw = setUpDrawing();

// An empty `tips` is kept and leaves two spaces between the dashes; just a missing one gets the
// default text.
it.each([
  [{}, '- 我是有底线的哦 -'],
  [{ tips: '' }, '-  -'],
  [{ hasMore: true }, '上拉加载更多'],
  [{ hasMore: true, loading: true }, '获取数据中...'],
])('the line under a list with %o says "%s"', (props, text) => {
  draw(<FooterText {...props} />);
  expect(shown()).toBe(text);
});

it('loads more once for a burst of scrolling near the end', async () => {
  const onLoadMore = vi.fn();
  const handle = createRef<PullRefreshHandle>();
  draw(<PullRefreshScrollView ref={handle} enableRefresh={false} onLoadMore={onLoadMore} />);
  const list = handle.current!.getRef() as unknown as HTMLElement;
  // The three sizes leave 1000 - 500 - scrollTop below the view: 21 at 479, which is still too
  // far, and 20 at 480, which is near enough.
  const scrollTo = (scrollTop: number) => {
    const place = { scrollTop, offsetHeight: 500, scrollHeight: 1000 };
    // An element's sizes are read-only getters, so they are defined over; `configurable` lets the
    // next call define them again.
    for (const [name, value] of Object.entries(place))
      Object.defineProperty(list, name, { value, configurable: true });
    act(() => void list.dispatchEvent(new Event('scroll', { bubbles: true })));
  };

  scrollTo(479);
  await wait(1000);
  expect(onLoadMore).not.toHaveBeenCalled();
  for (const place of [480, 490, 500]) {
    scrollTo(place);
    await wait(100);
  }
  expect(onLoadMore).not.toHaveBeenCalled();
  await wait(300);
  expect(onLoadMore).toHaveBeenCalledTimes(1);
});

it.each<[string, number[][], boolean]>([
  [
    'straight down',
    [
      [3, 30],
      [6, 200],
    ],
    true,
  ],
  [
    'sideways, over a tab or along a text that is marked, then down',
    [
      [30, 10],
      [60, 200],
    ],
    false,
  ],
])('a drag that goes %s', (_way, steps, refreshes) => {
  const onRefresh = vi.fn();
  const handle = createRef<PullRefreshHandle>();
  draw(<PullRefreshScrollView ref={handle} onRefresh={onRefresh} />);
  const list = handle.current!.getRef() as unknown as HTMLElement;
  const fire = (name: string, [clientX, clientY]: number[]) =>
    act(() => void list.dispatchEvent(new MouseEvent(name, { clientX, clientY, bubbles: true })));

  // The first move settles the direction: [30, 10] is sideways, so going down to 200 afterwards no
  // longer refreshes.
  fire('mousedown', [0, 0]);
  for (const step of steps) fire('mousemove', step);
  fire('mouseup', steps.at(-1)!);
  expect(onRefresh).toHaveBeenCalledTimes(refreshes ? 1 : 0);
});
