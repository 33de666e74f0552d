import type { Id } from '#/api/calls';
import type { CounselorLiveItem } from '#/api/live';
import { sendGreetMsg } from '#/api/messaging';
import { checkBlack } from '#/features/account/checkBlack';
import { goInstantP2PMessagingPage } from '#/features/links/sessionPage';
import { RoomUtils } from '#/navigation/roomUtils';
import { rememberUser } from '#/session/user';
import { showToast } from '#/shell/toast';

type Counsellor = Pick<CounselorLiveItem['counselor'], 'userId' | 'yxUserId'>;

/** Opens the chat, where the counsellor's greeting waits; answers whether they have one. */
export function openPrivateChat({ userId, yxUserId }: Counsellor) {
  // Without a greeting, and without the answer whether one has blocked the other, nobody is told more.
  sendGreetMsg({ counselorUserId: userId }).catch(() => {});
  if (yxUserId) goInstantP2PMessagingPage({ sessionId: yxUserId }).catch(() => {});
  else showToast('获取主播信息失败');
  return Boolean(yxUserId);
}

/** From somebody's page to the chat with them, unless one has blocked the other. */
export async function chatFromPage(userId: Id, sessionId: string) {
  const isSameUser = rememberUser();
  if ((await checkBlack({ userId })) && isSameUser())
    RoomUtils.push('InstantP2PMessagingPage', { sessionId });
}
