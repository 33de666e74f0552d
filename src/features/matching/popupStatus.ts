import type { Id } from '#/api/calls';
import { liveQuestionPopApi, PopType } from '#/api/matching';
import { roomManager } from '#/features/room/roomManager';
import { rememberUser } from '#/session/user';
import { showOwnDialog } from './ownDialog';
import { onMatchConsultantPopupChange } from './popup';

/** Leads a customer back to their paid live question, if one waits or is being answered. */
export async function getMatchPopupStatus() {
  const isSameUser = rememberUser();
  const { popType, questionId, payOrigin, liveId } = await liveQuestionPopApi();
  if (!isSameUser()) return;
  if (popType === PopType.MATCH_CONSULTANT) {
    onMatchConsultantPopupChange({
      visible: true,
      questionId: questionId ?? undefined,
      payOrigin: payOrigin ?? undefined,
    });
  } else if (popType === PopType.ENTER_LIVE_ROOM && liveId) offerAnswer(liveId);
}

/** Comes back once when the way in fails: nothing else would ask before the next start. */
function offerAnswer(liveId: Id, isAgain = false) {
  const isSameUser = rememberUser();
  showOwnDialog({
    title: '有正在进行的订单',
    description: '咨询师正在直播间解答您的问题，快去认真倾听',
    cancelText: '不想看了',
    confirmText: '立即观看',
    onConfirm: async () => {
      const isDone = (await roomManager.watchNow(liveId)) || isAgain;
      if (!isDone && isSameUser()) offerAnswer(liveId, true);
    },
  });
}
