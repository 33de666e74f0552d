/*
 * Sends one entry of the report history to the page that shows it. The checks run in order, and
 * the first that matches ends the call.
 */
import { parse } from 'date-fns/parse';
import type { ReportHistoryItem } from '#/api/reports';
import { openReportPage } from '#/features/reports/reportPage';
import { ReportState, ReportType } from '#/features/reports/reportTypes';
import { navigate } from '#/navigation/service';
import { showToast } from '#/shell/toast';

export function openHistoryItem(item: ReportHistoryItem) {
  if (item.reportState === ReportState.GENERATING) return showToast('报告生成中，请稍后查看~');
  const end = parse(item.endTime ?? '', 'yyyy/MM/dd HH:mm', Date.now()).getTime();
  if (Number.isNaN(end)) return console.log('Invalid date format:', item.endTime);
  // Pair reports leave before the expiry check, so an end time in the past does not stop them.
  if (item.reportType === ReportType.PAIR)
    return navigate('FateReport', { id: item.compositeDetailId });
  if (Date.now() > end) return showToast('该报告已过期，不支持查看');
  openReportPage(item.uuid, item.h5Name);
}
