import { NavigationService } from '#/navigation/service';
import { rememberUser } from '#/session/user';
import { logger } from '#/shell/logger';
import { latestCall } from '#/ui/hooks/useLatestCall';
import { checkBlack } from './checkBlack';

/** How a message names the IM conversation it is about. */
export interface SessionLink {
  sessionId?: string;
  sessionID?: string;
  type?: string;
}

const noticeTitles: Record<string, string | undefined> = {
  system_notice: '系统通知',
  service_notice: '服务通知',
  activity_notice: '活动通知',
};

/** There is one chat page: a chat that is allowed late would replace the one that somebody writes in. */
const openings = latestCall();

/**
 * Opens a private chat, unless one of the two has blocked the other. `isWanted` is asked after that
 * answer: a tap on a page counts while that page is in front, a notification from wherever.
 */
export async function goInstantP2PMessagingPage(
  chat: { sessionId: string; sessionType?: string },
  isWanted = () => true,
) {
  const isLatest = openings.begin();
  const isSameUser = rememberUser();
  const goesOn = () => isLatest() && isSameUser() && isWanted();
  const isAllowed = await checkBlack({ yxUserId: chat.sessionId, isWanted: goesOn });
  if (isAllowed && goesOn()) NavigationService.navigate('InstantP2PMessagingPage', chat);
}

/** Opens the conversation, or the notices of the message centre. Takes JSON text, too. */
export async function openSessionPage(params: SessionLink | string, isWanted?: () => boolean) {
  try {
    const session: SessionLink = typeof params === 'string' ? JSON.parse(params) : params;
    logger.debug('openSessionPage params:', session);
    const sessionId = session.sessionId || session.sessionID;
    if (!sessionId) return;
    const title = noticeTitles[sessionId];
    if (!title)
      return await goInstantP2PMessagingPage({ sessionId, sessionType: session.type }, isWanted);
    openings.drop();
    NavigationService.navigate('MessageCenter', { title, info: { sessionId } });
  } catch (error) {
    logger.debug('[im]Failed to parse params:', error);
  }
}
