/*
 * Loads the square at each focus or on request, and keeps the last good answer for the page.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { type GrabSquareList, queryGrabList } from '#/api/answering';
import { hideLoading, showLoading } from '#/shell/loading';
import { showToast } from '#/shell/toast';

/** What the square offers, asked whenever it comes to the front. */
export function useList() {
  const [square, setSquare] = useState<GrabSquareList>();
  const [hasFailed, setFailed] = useState(false);

  const fetchDetail = useCallback(async (isRefresh = false) => {
    showLoading();
    try {
      const { success, content, errorMsg } = await queryGrabList();
      // A refusal joins the rejected calls in the catch below.
      if (!success) throw new Error(errorMsg);
      setSquare(content ?? {});
      setFailed(false);
      if (isRefresh) showToast('刷新成功');
    } catch {
      // The square is left as it was, so a failed refresh keeps the old list on screen.
      setFailed(true);
      showToast('刷新失败，请重试');
    } finally {
      hideLoading();
    }
  }, []);
  // The stable callback keeps the effect from running again at each render; void keeps the promise
  // from being taken for a cleanup.
  useFocusEffect(useCallback(() => void fetchDetail(), []));

  return {
    isKnown: square !== undefined,
    hasFailed,
    listData: square?.list ?? [],
    answerTimes: square?.answerTimes ?? 0,
    remainingTimes: square?.remainingTimes ?? 0,
    recoveryHours: square?.recoveryHours ?? 0,
    fetchDetail,
  };
}
