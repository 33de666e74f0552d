import { useState } from 'react';
import { type CommunityPostItem, postsApi } from '#/api/posts';
import { logger } from '#/shell/logger';
import { withoutDeleted } from '../deletedPosts';

interface List {
  records: CommunityPostItem[];
  loading: boolean;
  nextPage: number;
  hasMore: boolean;
  /** How often a refresh has replaced the records. */
  edition: number;
}

const unread: List = { records: [], loading: false, nextPage: 1, hasMore: true, edition: 0 };

const PAGE_SIZE = 10;
const idOf = (record?: CommunityPostItem | null) => record?.post?.postId;

/** Numbered pages of posts from one path, in one list a key. `filter` goes into every request. */
export function useTabListData(tabs: { key: string }[], path: string, filter: object) {
  const [lists] = useState(() => new Map(tabs.map(({ key }) => [key, unread])));
  const [shown, setShown] = useState(() => [...lists]);

  const read = (key: string) => lists.get(key) ?? unread;
  function change(key: string, news: Partial<List>) {
    lists.set(key, { ...read(key), ...news });
    setShown([...lists]);
  }
  const ask = (pageNo: number) =>
    postsApi({ method: 'POST', path, data: { pageNo, pageSize: PAGE_SIZE, ...filter } });

  async function loadTabData(key: string) {
    const { loading, hasMore, nextPage, edition, records } = read(key);
    if (loading || !hasMore) return;
    change(key, { loading: true });
    // What follows the deleted ones has moved up, to a page that is listed in part.
    const kept = withoutDeleted(records);
    const pageNo = nextPage - Math.ceil((records.length - kept.length) / PAGE_SIZE);
    const ids = new Set(kept.map(idOf));
    try {
      const { success, content, errorMsg } = await ask(pageNo);
      if (!success) throw new Error(errorMsg ?? 'Refused');
      // It would continue records that are gone.
      if (read(key).edition !== edition) return;
      change(key, {
        records: [...kept, ...(content?.records ?? []).filter((record) => !ids.has(idOf(record)))],
        hasMore: content?.hasNext ?? false,
        nextPage: pageNo + 1,
      });
    } catch (error) {
      logger.error(`Failed to load ${key}:`, error);
    } finally {
      change(key, { loading: false });
    }
  }

  /** Rejects, and keeps what it has, also when the server refuses. */
  async function resetTabData(key: string) {
    try {
      const reply = await ask(1);
      if (!reply.success) throw new Error(reply.errorMsg ?? 'Refused');
      change(key, {
        records: reply.content?.records ?? [],
        hasMore: reply.content?.hasNext ?? false,
        nextPage: 2,
        edition: read(key).edition + 1,
      });
      return reply;
    } catch (error) {
      logger.error(`Failed to reset ${key}:`, error);
      throw error;
    }
  }

  const byKey = <Field extends keyof List>(field: Field) =>
    Object.fromEntries(shown.map(([key, list]) => [key, list[field]]));
  return {
    tabsData: byKey('records'),
    loadingStates: byKey('loading'),
    hasMoreData: byKey('hasMore'),
    loadTabData,
    resetTabData,
  };
}
