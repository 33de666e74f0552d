/*
 * Asks the server for leave before the workbench opens a page for paid work. Both functions follow
 * one path: await the reply, stop silently if the workbench has lost focus, then either navigate
 * or explain the refusal. A ban from going live is explained in a dialog, unmet conditions for the
 * square go back to the caller as rows, and other refusals end in a toast.
 */
import { queryOpenLiveStatus } from '#/api/answering';
import { type GrabEligibility, queryGrabCheck } from '#/api/userQueries';
import { navigate } from '#/navigation/service';
import { showToast } from '#/shell/toast';
import { DialogUtils } from '#/ui/Dialog';

// The server decides who may do paid work. `isHere` tells whether the workbench is still in front.

const TRY_AGAIN = '操作失败，请重试';

export async function gotoLivePage(isHere: () => boolean) {
  // A rejected request becomes `undefined` and so ends in the same toast as a refusal, with the
  // general text.
  const reply = await queryOpenLiveStatus().catch(() => undefined);
  // Checked after the wait, since the user may have opened another page meanwhile and must not be
  // pulled away from it.
  if (!isHere()) return;
  if (!reply?.success || !reply.content) return showToast(reply?.errorMsg || TRY_AGAIN);
  const { openLive, bannedDays, remainDays } = reply.content;
  if (openLive) return navigate('CreateRoomPage');
  DialogUtils.showDialog({
    title: `您被禁播${bannedDays ?? 0}天，${remainDays ?? 0}天后可开始直播，如有问题请咨询管理员`,
    confirmText: '我知道了',
    onConfirm: () => {},
  });
}

export interface ConditionRow {
  text: string;
  isMet: boolean;
}

/**
 * The limits in the texts come from the reply: `requiredHours` of 10 reads 近7天直播时长大于10小时. Whether
 * a condition is met is the server's verdict and is not worked out from the limit here.
 */
const rowsOf = ({ liveHours, orderReleases, complaints }: GrabEligibility['conditions']) => [
  { text: `近7天直播时长大于${liveHours.requiredHours}小时`, isMet: liveHours.fulfilled },
  {
    text: `近7天超时释放订单次数小于${orderReleases.maxReleases}次`,
    isMet: orderReleases.fulfilled,
  },
  { text: '服务状态良好', isMet: complaints.fulfilled },
];

export async function goAnsweringSquare(
  isHere: () => boolean,
  showConditions: (rows: ConditionRow[]) => void,
) {
  // Of a call without a reply the client has told the user.
  const reply = await queryGrabCheck().catch(() => undefined);
  if (!reply || !isHere()) return;
  if (reply.success && reply.content?.eligible) navigate('AnsweringSquare');
  else if (reply.success && reply.content?.conditions)
    showConditions(rowsOf(reply.content.conditions));
  else showToast(reply.errorMsg || TRY_AGAIN);
}
