import { useEffect, useRef, useState } from 'react';
import { type CounselorLiveItem, type LiveFilter, oneToOneList } from '#/api/live';
import { deepCompare } from '#/lib/deepCompare';
import { logger } from '#/shell/logger';
import { showToast } from '#/shell/toast';
import { useLatestCall } from '#/ui/hooks/useLatestCall';

interface List {
  /** What the user has asked for. */
  filter: LiveFilter;
  cards: CounselorLiveItem[];
  /** What the cards answer. They stay until the reply to a new filter, and for good if none comes. */
  cardsFilter?: LiveFilter;
  page: number;
  pages: number;
  loading: boolean;
  refreshing: boolean;
  /** The last query brought nothing, and not all is here that the user has asked for. */
  failed: boolean;
  firstLoadDone: boolean;
}

const start: List = {
  filter: {},
  cards: [],
  page: 1,
  pages: 1,
  loading: false,
  refreshing: false,
  failed: false,
  firstLoadDone: false,
};

/** The counsellors that fit a filter, page by page. Cards of two filters never stand together. */
export function useCounsellors() {
  const [list, setList] = useState(start);
  const now = useRef(start);
  const calls = useLatestCall();

  function set(news: Partial<List>) {
    now.current = { ...now.current, ...news };
    setList(now.current);
  }

  /** Answers the page's cards, if they were taken. */
  async function query(page: number, filter: LiveFilter) {
    if (now.current.loading && deepCompare(filter, now.current.filter)) return;
    const isLatest = calls.begin();
    const end = (news: Partial<List>) =>
      set({ loading: false, refreshing: false, firstLoadDone: true, ...news });
    set({ filter, loading: true, failed: false });
    const reply = await oneToOneList(page, filter).catch((error) => {
      logger.error('[1v1-list error:]', error);
    });
    if (!isLatest()) return;
    if (!reply?.success) {
      showToast(reply?.errorMsg || '获取数据失败');
      const { cards, cardsFilter, page: last, pages } = now.current;
      const isWhole = cards.length > 0 && last >= pages && deepCompare(filter, cardsFilter);
      return void end({ failed: !isWhole });
    }
    const { content } = reply;
    const records = content?.records ?? [];
    const cards = page === 1 ? records : [...now.current.cards, ...records];
    end({ cards, cardsFilter: filter, page, pages: content?.pages ?? page });
    return records;
  }

  useEffect(() => {
    void query(1, {});
    return () => {
      now.current = start;
    };
  }, []);

  return {
    ...list,
    search: (filter: LiveFilter) => query(1, filter),
    refresh() {
      set({ refreshing: true });
      return query(1, now.current.filter);
    },
    /** After a failure that left nothing to follow the cards, the first page again. */
    more() {
      const { page, pages, filter, cardsFilter, failed } = now.current;
      if (page < pages && deepCompare(filter, cardsFilter)) void query(page + 1, filter);
      else if (failed) void query(1, filter);
    },
  };
}
