import { logger } from '#/shell/logger';
import { mdRNEventEmitter } from '#/shell/nativeModule';
import { showToast } from '#/shell/toast';

/**
 * Makes sure that a person asks for an SMS, and gives the pass text for the server. Undefined:
 * they did not pass. The text counts like a password, hence the call that leaves no log.
 */
export async function passCaptcha(): Promise<string | undefined> {
  const answer = await mdRNEventEmitter.nativeMethod('openVerifyCodeView', {});
  const { validate } = (answer ?? {}) as { validate?: string };
  const passed = Boolean(validate?.trim());
  logger.debug('captcha passed', passed);
  if (passed) return validate;
  showToast('验证失败');
  return undefined;
}
