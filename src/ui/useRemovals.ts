import { useRef } from 'react';

/**
 * For paging through a list from which the user takes entries away. Those behind them move up to
 * the page before, which has to be asked for again; the caller leaves out what it knows already.
 */
export function useRemovals(pageSize: number) {
  const removed = useRef(0);
  return {
    noteRemoval() {
      removed.current += 1;
    },
    /** Loads the page that goes on where page `next` would have begun. */
    async loadPage<Item>(next: number, load: (page: number) => Promise<Item[]>) {
      const gone = removed.current;
      const page = Math.max(1, next - Math.ceil(gone / pageSize));
      const records = await load(page);
      removed.current = Math.max(0, removed.current - gone);
      return { page, records };
    },
  };
}
