import { delAstrolabeComposite, deleteHistoryReport, type ReportHistoryItem } from '#/api/reports';
import { ImManager } from '#/features/contact/imManager';
import { rememberUser } from '#/session/user';
import { logger } from '#/shell/logger';
import { showToast } from '#/shell/toast';
import { store } from '#/store';
import { getUserSelectProfile } from '#/store/profiles';
import { ReportType } from './reportTypes';

type Report = Pick<ReportHistoryItem, 'reportType' | 'uuid' | 'compositeDetailId'>;

/** Whether the list that shows the report has to follow. Rejects when the server is not reached. */
export async function deleteReport({ reportType, uuid, compositeDetailId }: Report) {
  const isSameUser = rememberUser();
  const isAboutTwo = reportType === ReportType.PAIR;
  const { content, errorMsg } = await (isAboutTwo
    ? delAstrolabeComposite(compositeDetailId ?? 0)
    : deleteHistoryReport({ uuid, compositeDetailId }));
  if (!isSameUser()) return false;
  showToast(content ? '删除成功' : errorMsg || '删除失败');
  if (!content) return false;

  if (isAboutTwo) {
    // The message that announced it would lead nowhere now.
    ImManager.imFetchInfoRespose({
      requestMethod: 'deleteImMessage',
      content: JSON.stringify(content),
    }).catch((error) => logger.debug('[im]Failed to take back a message:', error));
    // The selection says whether the pair's report is bought.
    store.dispatch(getUserSelectProfile());
  }
  return true;
}
