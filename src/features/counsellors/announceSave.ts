import type { ApiEnvelope } from '#/api/types';
import { rememberUser } from '#/session/user';
import { showToast } from '#/shell/toast';

/** For the settings of the public page, which stay open after a save. */
export async function announceSave(save: Promise<ApiEnvelope>) {
  const isSameUser = rememberUser();
  // Of a lost request the client has told the user.
  const reply = await save.catch(() => undefined);
  if (reply && isSameUser()) showToast(reply.success ? '保存成功' : reply.errorMsg || '保存失败');
}
