import { useEffect, useRef, useState } from 'react';
import { useLatestCall } from './hooks/useLatestCall';

export interface Page<Item, Mark> {
  items: Item[];
  /** Where the next page begins: a number, a cursor. Absent on the last page. */
  next?: Mark;
}

export interface Pages<Item> {
  items: Item[];
  /** `loading`: nothing to show yet. `more`: the next page is under way. */
  state: 'loading' | 'ready' | 'more' | 'end' | 'error';
  /** Why the last call brought nothing. */
  error?: unknown;
  refreshing: boolean;
  /** Gets the next page; the first one again when a failure has left nothing to show. */
  more(): void;
  /** Starts again from the first page; what is shown stays until the answer. */
  refresh(): Promise<void>;
  /** For what the user changes in place: a like, a removed entry. */
  change(update: (items: Item[]) => Item[]): void;
}

interface Reloadable {
  /** A refresh that the user did not pull for: the list does not give way meanwhile. */
  reload(): Promise<void>;
}

interface Known<Item, Mark> extends Pick<Pages<Item>, 'items' | 'state' | 'error' | 'refreshing'> {
  question: unknown;
  next?: Mark;
}

/**
 * A list that comes page by page. `load` gets what the page before gave as `next`, nothing for the
 * first one, and throws when there is no answer. Another `question` (a tab, a search word) starts
 * a new list; an answer to the old one then changes nothing.
 */
export function usePages<Item, Mark = number>(
  load: (from?: Mark) => Promise<Page<Item, Mark>>,
  question?: string | number | boolean,
): Pages<Item> & Reloadable {
  const start: Known<Item, Mark> = { question, items: [], state: 'loading', refreshing: false };
  const [stored, setKnown] = useState(start);
  const known = stored.question === question ? stored : start;
  const latest = useRef({ known, load });
  latest.current = { known, load };
  const calls = useLatestCall();
  /** The first page, while it is on its way. Its reply is from before a change made meanwhile. */
  const firstPage = useRef<'asked' | 'outdated'>(undefined);

  async function get(from: Mark | undefined, meanwhile: Partial<Known<Item, Mark>>) {
    const isLatest = calls.begin();
    const set = (news: Partial<Known<Item, Mark>>) => {
      latest.current.known = { ...latest.current.known, ...news };
      setKnown(latest.current.known);
    };
    set(meanwhile);
    if (from === undefined) firstPage.current ??= 'asked';
    try {
      const page = await latest.current.load(from);
      if (!isLatest()) return;
      const isOutdated = firstPage.current === 'outdated';
      firstPage.current = undefined;
      if (isOutdated) return get(undefined, {});
      const before = from === undefined ? [] : latest.current.known.items;
      set({
        items: [...before, ...page.items],
        next: page.next,
        state: page.next === undefined ? 'end' : 'ready',
        error: undefined,
        refreshing: false,
      });
    } catch (error) {
      if (!isLatest()) return;
      firstPage.current = undefined;
      const { items, next } = latest.current.known;
      const isWhole = items.length > 0 && next === undefined;
      set({ state: isWhole ? 'end' : 'error', error, refreshing: false });
    }
  }

  useEffect(() => void get(undefined, start), [question]);

  return {
    ...known,
    more() {
      const { state, next, items, refreshing } = latest.current.known;
      if (state === 'end' || state === 'more' || state === 'loading' || refreshing) return;
      const isLost = state === 'error' && !items.length;
      void get(isLost ? undefined : next, { state: items.length ? 'more' : 'loading' });
    },
    refresh: () => get(undefined, { refreshing: true }),
    reload() {
      const { state, items } = latest.current.known;
      const isUnknown = !items.length && (state === 'loading' || state === 'error');
      return get(undefined, { state: isUnknown ? 'loading' : 'more' });
    },
    change(update) {
      const changed = { ...latest.current.known, items: update(latest.current.known.items) };
      latest.current.known = changed;
      setKnown(changed);
      // Asked again at once, `request()` would hand out the very reply that is under way.
      if (firstPage.current) firstPage.current = 'outdated';
    },
  };
}
