import { userConvertYx } from '#/api/live';
import { checkCounselorPrivateChat } from '#/api/messaging';
import { identityIsTeacher } from '#/session/identity';
import { rememberUser } from '#/session/user';
import { nativeSyncMethod } from '#/shell/nativeCalls';

/** Nothing for an account without a user. */
async function check(sessionId: string) {
  try {
    const userId = (await userConvertYx(sessionId, { quiet: true }))?.userId;
    if (!userId) return;
    const { content } = await checkCounselorPrivateChat(userId);
    return { flag: content?.flag ?? true, message: content?.message || '' };
  } catch {
    // A check that fails must not keep a counsellor from their customer.
    return { flag: true, message: '' };
  }
}

/** Tells the shell whether a counsellor may write to this peer. Everybody else may. */
export async function tellPermission(sessionId?: string) {
  if (!sessionId || !identityIsTeacher()) return;
  const isSameUser = rememberUser();
  const permission = await check(sessionId);
  if (permission && isSameUser())
    nativeSyncMethod('setPrivateChatPermission', { sessionId, ...permission });
}
