/*
 * Loads the report list on mounting and again whenever fetchReportList is called. A reply counts
 * only with success and without an errorMsg; anything else gives a toast and sets hasFailed.
 */
import { useEffect, useState } from 'react';
import { getLovePortraitList, type LovePortraitReportEntry } from '#/api/lovePortrait';
import { askAnew } from '#/lib/askAnew';
import { showToast } from '#/shell/toast';
import { useVisit } from '#/ui/hooks/useVisit';

/** A reply that was under way during a purchase lacks the new report. */
const askForList = askAnew(getLovePortraitList);

export function useReportList() {
  const [list, setList] = useState<LovePortraitReportEntry[]>();
  const [hasFailed, setHasFailed] = useState(false);
  const beginVisit = useVisit();

  async function fetchReportList() {
    const visit = beginVisit();
    // Cleared before asking, so a retry shows the loading look again. The list itself is kept, and
    // a failed reload therefore leaves the earlier entries in place.
    setHasFailed(false);
    const reply = await askForList().catch(() => undefined);
    if (!visit.goesOn()) return;
    if (reply?.success && !reply.errorMsg) return setList(reply.content ?? []);
    showToast(reply?.errorMsg || '报告详情获取失败，请稍后重试');
    setHasFailed(true);
  }
  useEffect(() => void fetchReportList(), []);

  return { list, hasFailed, fetchReportList };
}
