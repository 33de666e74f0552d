import type { ApiEnvelope } from '#/api/types';
import { rememberUser } from '#/session/user';
import { showToast } from '#/shell/toast';

/** For the settings of the public page, which stay open after a save. Only a success is announced. */
export async function announceSave(save: Promise<ApiEnvelope>) {
  const isSameUser = rememberUser();
  // Of a lost request the client has told the user.
  const reply = await save.catch(() => undefined);
  if (reply?.success && isSameUser()) showToast('保存成功');
}
