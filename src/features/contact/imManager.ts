import { onLogout } from '#/session/logout';
import { currentUser, isMe, refreshUser } from '#/session/user';
import { BID_AUDIO, BID_IMG, BID_TEXT, IM_APP_KEY } from '#/shell/environment';
import { nativeMethod, nativeSyncMethod } from '#/shell/nativeCalls';

/** What answers a request of the shell's message views; the two ids come from the request. */
export interface ImFetchInfoResponse {
  /** Missing where we tell the views something that they have not asked for. */
  requestId?: string;
  requestMethod: string;
  error?: unknown;
  [field: string]: unknown;
}

const logoutIM = () => nativeMethod('imLogout');

/**
 * A login that ends late leaves the shell with somebody who has gone, and whoever has the phone by
 * then would see their messages arrive: it is taken back, for the present user if there is one.
 */
async function unlessGone<Answer>(yxUserId: string, login: Promise<Answer>) {
  const answer = await login;
  if (yxUserId && !isMe(yxUserId))
    await logoutIM()
      .then(logInPresent)
      .catch(() => {}); // The calls log why.
  return answer;
}

async function logInPresent() {
  const user = currentUser();
  if (user?.yxUserId) await ImManager.loginIM(user.yxUserId, user.imToken ?? '');
}

/**
 * Private messages live in the shell, with their service and their views. Everything here asks
 * the shell, answers what it answers and fails when it fails.
 */
export const ImManager = {
  refreshUser,

  /** Starts the service, with the stored user if there is one. */
  initIM() {
    const user = refreshUser();
    const yxUserId = user?.yxUserId ?? '';
    const start = nativeMethod('imInit', {
      yxAppKey: IM_APP_KEY,
      yxUserId,
      imToken: user?.imToken ?? '',
      bidText: BID_TEXT,
      bidImg: BID_IMG,
      bidAudio: BID_AUDIO,
    });
    return unlessGone(yxUserId, start);
  },

  loginIM: (yxUserId: string, imToken: string) =>
    unlessGone(yxUserId, nativeMethod('imLogin', { yxUserId, imToken })),
  isIMLogin: () => nativeSyncMethod<boolean>('isImLogin'),
  logoutIM,
  openImSessionPage: (params: object) => nativeMethod('openImSessionPage', params),

  /** The shell only learns that something failed, not what: our errors are not for its views. */
  imFetchInfoRespose(answer: ImFetchInfoResponse) {
    if ('error' in answer) answer.error = 'net error';
    return nativeMethod('imFetchInfoRespose', answer);
  },

  /** The shell's views show on pages of ours, and follow these. */
  imOnSessionPage: (params?: object) => nativeMethod('imOnSessionPage', params),
  imLeaveSessionPage: (params?: object) => nativeMethod('imLeaveSessionPage', params),
  imOnP2PMessagingPage: (params?: object) => nativeMethod('imOnP2PMessagingPage', params),
  imLeaveP2PMessagingPage: (params?: object) => nativeMethod('imLeaveP2PMessagingPage', params),
  imDestroyP2PMessagingPage: (viewId: number | null) =>
    nativeMethod('imDestroyP2PMessagingPage', { viewId }),
};

onLogout(logoutIM);
