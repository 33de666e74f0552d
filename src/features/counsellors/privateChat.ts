import type { CounselorLiveItem } from '#/api/live';
import { sendGreetMsg } from '#/api/messaging';
import { goInstantP2PMessagingPage } from '#/features/contact/sessionPage';
import { rememberPage } from '#/navigation/rememberPage';
import { showToast } from '#/shell/toast';

type Counsellor = Pick<CounselorLiveItem['counselor'], 'userId' | 'yxUserId'>;

/** Opens the chat, where the counsellor's greeting waits; answers whether they have one. */
export function openPrivateChat({ userId, yxUserId }: Counsellor) {
  // Without a greeting, and without the answer whether one has blocked the other, nobody is told more.
  sendGreetMsg({ counselorUserId: userId }).catch(() => {});
  if (yxUserId) goInstantP2PMessagingPage({ sessionId: yxUserId }, rememberPage()).catch(() => {});
  else showToast('获取主播信息失败');
  return Boolean(yxUserId);
}
