import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef, useState } from 'react';
import type { Id } from '#/api/calls';
import { delMiniMyTalk } from '#/api/masters';
import type { ApiEnvelope } from '#/api/types';
import { showToast } from '#/shell/toast';
import { useNews } from '../useNews';

/** `reset` fills the page with a spinner; `pull` and `more` leave the list in sight. */
type Load = 'reset' | 'pull' | 'more';

export interface HistorySource<Item> {
  /** Counsellors answer the entries, and each answer comes with a message. */
  isAnswered?: true;
  /** `last` ended the page before. Nothing when the server refuses. */
  page(pageNo: number, last?: Item): Promise<{ items: Item[]; hasNext: boolean } | undefined>;
  idOf(item: Item): Id | null | undefined;
  /** Whether the entry is gone; if not, the user has been told why. Nothing when the reply was lost. */
  remove(item: Item): Promise<boolean | undefined>;
}

/** Whether a deletion went through. The request itself tells the user of a lost reply. */
export async function wasDeleted(deletion: Promise<ApiEnvelope>, refusal: string) {
  const reply = await deletion.catch(() => undefined);
  if (reply && !reply.success) showToast(reply.errorMsg || refusal);
  return reply && Boolean(reply.success && reply.content);
}

export async function deleteTalk(sessionId?: Id | null) {
  if (sessionId) return wasDeleted(delMiniMyTalk({ sessionId }), '删除失败');
  // Without an id the server would be asked to delete nothing in particular.
  showToast('删除失败');
  return false;
}

interface Loaded<Item> {
  items: Item[];
  pageNo: number;
  hasNext: boolean;
  last?: Item;
}

/** What was asked in the past, from its first page again whenever the user comes back. */
export function useHistory<Item>(source: HistorySource<Item>) {
  const [list, setList] = useState<Loaded<Item>>({ items: [], pageNo: 1, hasNext: false });
  const [load, setLoad] = useState<Load | undefined>('reset');
  const [isPulled, setPulled] = useState(false);
  const [hasFailed, setHasFailed] = useState(false);
  const running = useRef<Promise<void>>(undefined);
  /** A page that was under way during a deletion may still hold the entry. */
  const deleted = useRef(new Set<unknown>());
  const kept = (items: Item[]) => items.filter((item) => !deleted.current.has(source.idOf(item)));

  async function ask(kind: Load) {
    setLoad(kind);
    const isMore = kind === 'more';
    const pageNo = isMore ? list.pageNo + 1 : 1;
    // The request has told the user of a failure.
    const page = await source.page(pageNo, isMore ? list.last : undefined).catch(() => undefined);
    if (page) {
      setList((before) => ({
        items: kept(isMore ? [...before.items, ...page.items] : page.items),
        pageNo,
        hasNext: page.hasNext,
        last: page.items.at(-1),
      }));
    }
    running.current = undefined;
    setHasFailed(!page);
    setPulled(false);
    setLoad(undefined);
  }
  const handleRequestData = (kind: Load) => (running.current ??= ask(kind));

  useFocusEffect(useCallback(() => void handleRequestData('reset'), []));
  useNews(async () => {
    // Further pages would go, and the list would jump.
    if (!source.isAnswered || list.pageNo > 1 || load === 'more') return;
    // A page that is under way may be from before the answer.
    await running.current;
    await handleRequestData('pull');
  });

  async function realDeleteItem(item: Item) {
    const isGone = await source.remove(item);
    if (isGone === false) return;
    if (isGone) {
      showToast('删除成功');
      deleted.current.add(source.idOf(item));
      setList((before) => ({ ...before, items: kept(before.items) }));
    }
    await running.current;
    // Where the reply was lost, the list tells.
    await handleRequestData(isGone ? 'reset' : 'pull');
  }

  return {
    ...list,
    load,
    isPulled,
    hasFailed,
    pull() {
      setPulled(true);
      return handleRequestData('pull');
    },
    more() {
      if (list.hasNext) void handleRequestData('more');
    },
    realDeleteItem,
  };
}
