import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef, useState } from 'react';
import { delMiniMyTalk } from '#/api/masters';
import { queryAiQuestion } from '#/api/questions';
import { type AiHistoryItem, aiHistoryItem } from '#/features/conversation/aiHistoryItem';
import { showToast } from '#/shell/toast';

/** `reset` fills the page with a spinner; `pull` and `more` leave the list in sight. */
type Load = 'reset' | 'pull' | 'more';

/** The past readings, from their first page again whenever the user comes back. */
export function useAiHistory() {
  const [list, setList] = useState({ items: [] as AiHistoryItem[], pageNo: 1, hasNext: false });
  const [load, setLoad] = useState<Load | undefined>('reset');
  const [hasFailed, setHasFailed] = useState(false);
  const running = useRef<Promise<void>>(undefined);
  /** A page that was under way during a deletion may still hold the entry. */
  const deleted = useRef(new Set<AiHistoryItem['sessionId']>());
  const kept = (items: AiHistoryItem[]) => items.filter((it) => !deleted.current.has(it.sessionId));

  async function ask(pageNo: number, kind: Load) {
    setLoad(kind);
    // The request has told the user of a failure.
    const reply = await queryAiQuestion({ pageNo, pageSize: 10 }).catch(() => undefined);
    const content = reply?.content;
    if (content) {
      const items = kept((content.records ?? []).map(aiHistoryItem));
      setList((before) => ({
        items: kind === 'more' ? [...before.items, ...items] : items,
        pageNo,
        hasNext: Boolean(content.hasNext),
      }));
    }
    running.current = undefined;
    setHasFailed(!content);
    setLoad(undefined);
  }
  const handleRequestData = (pageNo: number, kind: Load) => (running.current ??= ask(pageNo, kind));

  useFocusEffect(useCallback(() => void handleRequestData(1, 'reset'), []));

  async function realDeleteItem({ sessionId }: AiHistoryItem) {
    // Without an id the server would be asked to delete nothing in particular.
    if (!sessionId) return showToast('删除失败');
    const reply = await delMiniMyTalk({ sessionId }).catch(() => undefined);
    if (reply && !reply.success) showToast(reply.errorMsg || '删除失败');
    if (!reply?.success || !reply.content) return;
    showToast('删除成功');
    deleted.current.add(sessionId);
    setList((before) => ({ ...before, items: kept(before.items) }));
    await running.current;
    await handleRequestData(1, 'reset');
  }

  return {
    ...list,
    load,
    hasFailed,
    pull: () => handleRequestData(1, 'pull'),
    more() {
      if (list.hasNext) void handleRequestData(list.pageNo + 1, 'more');
    },
    realDeleteItem,
  };
}
