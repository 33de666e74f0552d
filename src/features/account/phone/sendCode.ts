import type { ApiEnvelope } from '#/api/types';
import { showToast } from '#/shell/toast';
import { whileLoading } from '#/shell/whileLoading';
import { passCaptcha } from './captcha';

/** Asks for an SMS once the captcha is passed, and tells the user how it went. */
export async function sendCode(request: (passed: string) => Promise<ApiEnvelope>) {
  const passed = await passCaptcha().catch(() => undefined);
  const reply = passed && (await whileLoading(request(passed)));
  if (!reply) return false;
  showToast(reply.content ? '验证码已发送' : '验证码发送失败');
  return Boolean(reply.content);
}
