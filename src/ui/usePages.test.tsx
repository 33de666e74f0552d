/*
 * Drives `usePages` through a list that draws nothing, with a backend that answers only when a
 * test says so. Each test draws the list, starts calls through the hook's latest result and
 * settles them by their place in `calls`. Late, shared and failed replies can thus come in a
 * chosen order, and `calls` grows only when a request is not shared.
 */
import { act } from 'react';
import { expect, it } from 'vitest';
import { setUpDrawing } from './testing';
import { type Page, usePages } from './usePages';

const draw = setUpDrawing();

/** Calls wait for the test to answer them. Equal ones share a reply, as those of `request()` do. */
function backend() {
  const calls: { key: string; answer(page: Page<string, number>): void; fail(): void }[] = [];
  const pending = new Map<string, Promise<Page<string, number>>>();
  const load = (tab: string) => (from?: number) => {
    const key = `${tab}${from ?? ''}`;
    // The stored promise is the one `finally` returns, so its key is gone before a waiting caller
    // goes on. Asking right after an answer therefore makes a new call; asking before it joins the
    // old one.
    const reply =
      pending.get(key) ??
      new Promise<Page<string, number>>((answer, reject) => {
        calls.push({ key, answer, fail: () => reject(new Error('broken')) });
      }).finally(() => pending.delete(key));
    pending.set(key, reply);
    return reply;
  };
  return { calls, load };
}

let pages: ReturnType<typeof usePages<string>>;
function List({ load, tab }: { load: ReturnType<typeof backend>['load']; tab: string }) {
  pages = usePages(load(tab), tab);
  return null;
}
const then = (answer?: () => void) => act(async () => answer?.());

it('gets page after page, repeats a failed one, and stops at the end', async () => {
  const { calls, load } = backend();
  draw(<List load={load} tab="a" />);
  expect(pages.state).toBe('loading');
  await then(calls[0]?.fail);
  expect(pages.state).toBe('error');

  await then(pages.more);
  await then(() => calls[1]?.answer({ items: ['1'], next: 2 }));
  expect(pages).toMatchObject({ state: 'ready', items: ['1'] });

  // The first call puts `more` into the hook's ref at once, so the second returns before any
  // render has happened.
  await then(() => {
    pages.more();
    pages.more();
  });
  await then(calls[2]?.fail);
  expect(pages).toMatchObject({ state: 'error', items: ['1'] });
  await then(pages.more);
  await then(() => calls[3]?.answer({ items: ['2'] }));
  expect(pages).toMatchObject({ state: 'end', items: ['1', '2'] });
  await then(pages.more);
  expect(calls.map(({ key }) => key)).toEqual(['a', 'a', 'a2', 'a2']);
});

it('drops the answer to a question that is no longer asked', async () => {
  const { calls, load } = backend();
  draw(<List load={load} tab="a" />);
  draw(<List load={load} tab="b" />);
  await then(() => calls[1]?.answer({ items: ['b1'], next: 2 }));
  await then(() => calls[0]?.answer({ items: ['a1'] }));
  expect(pages.items).toEqual(['b1']);

  await then(pages.more);
  // The refresh overtakes page 2: `calls[2]` is `b2`, `calls[3]` is `b`. Were the late `b2` taken,
  // the list would end as `b0`, `b1`, `b2`.
  await then(() => void pages.refresh());
  await then(() => calls[3]?.answer({ items: ['b0', 'b1'], next: 2 }));
  await then(() => calls[2]?.answer({ items: ['b2'] }));
  expect(pages).toMatchObject({ items: ['b0', 'b1'], state: 'ready', refreshing: false });
});

it('keeps what the user changes while the list is on its way', async () => {
  const { calls, load } = backend();
  draw(<List load={load} tab="a" />);
  await then(() => calls[0]?.answer({ items: ['follow'] }));
  const { change } = pages;
  await then(() => void pages.refresh());
  await then(() => change(() => ['followed']));
  // Somebody who leaves the page and returns refreshes it again, and gets the same reply.
  await then(() => void pages.refresh());
  // Both refreshes wait for this reply. The change has marked it outdated, so the hook shows
  // nothing of it and asks once more, with `refreshing` still on.
  await then(() => calls[1]?.answer({ items: ['follow'] }));
  expect(pages).toMatchObject({ items: ['followed'], refreshing: true });
  await then(() => calls[2]?.answer({ items: ['followed', 'new'] }));
  expect(pages).toMatchObject({ items: ['followed', 'new'], refreshing: false });
  await then(() => change(() => ['follow', 'new']));
  expect(calls).toHaveLength(3);

  // A change that began in the list before does not bring that one back.
  draw(<List load={load} tab="b" />);
  // This `change` comes from a render of tab `a`, yet the ref leads it to the list of `b`, whose
  // first page it marks outdated; hence `calls[4]`.
  await then(() => change((items) => items));
  await then(() => calls[3]?.answer({ items: ['old'] }));
  await then(() => calls[4]?.answer({ items: ['b'] }));
  expect(pages).toMatchObject({ items: ['b'], state: 'end' });
});

it('does not call a list empty that is asked for again before it has come', async () => {
  const { calls, load } = backend();
  draw(<List load={load} tab="a" />);
  await then(() => void pages.reload());
  expect(pages.state).toBe('loading');
  await then(() => calls[0]?.answer({ items: [] }));
  // By now the list is known to be empty, its state being `end`, so asking again does not return
  // it to `loading`.
  await then(() => void pages.reload());
  expect(pages.state).toBe('more');
});

it.each([
  { list: 'whole', shown: { items: ['1'] }, state: 'end', asks: [] },
  { list: 'half-read', shown: { items: ['1'], next: 2 }, state: 'error', asks: ['a2'] },
  { list: 'empty', shown: { items: [], next: 2 }, state: 'error', asks: ['a'] },
])('keeps a $list list as it is when a refresh fails', async ({ shown, state, asks }) => {
  const { calls, load } = backend();
  draw(<List load={load} tab="a" />);
  await then(() => calls[0]?.answer(shown));
  await then(() => void pages.refresh());
  expect(pages).toMatchObject({ items: shown.items, refreshing: true });
  await then(calls[1]?.fail);
  expect(pages).toMatchObject({ items: shown.items, state, refreshing: false });
  // A whole list ignores this. The half-read one goes on from its mark 2; the empty one has
  // nothing to show and asks for the first page, though its mark is 2 as well.
  await then(pages.more);
  expect(calls.slice(2).map(({ key }) => key)).toEqual(asks);
});
