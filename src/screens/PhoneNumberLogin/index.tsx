/*
 * Logs a user in by phone number in two steps, the number first and then the code sent to it.
 * `codeSent` selects the form and what going back means, and `phone` carries the number from one
 * step to the other. An entered code passes the `busy` lock, then the device id is fetched, and
 * the login request follows with both.
 */
import { useRef, useState } from 'react';
import { getDeviceIdNumber } from '#/api/deviceId';
import { loginWithCode, sendLoginCode } from '#/api/phoneLogin';
import { loginHook, rememberLogin } from '#/features/account/loginHook';
import { PhoneNumberForm } from '#/features/account/phone/PhoneNumberForm';
import { PhonePage } from '#/features/account/phone/PhonePage';
import { sendCode } from '#/features/account/phone/sendCode';
import { VerifyCodeForm } from '#/features/account/phone/VerifyCodeForm';
import { RoomUtils } from '#/navigation/roomUtils';
import { SINGLE_SIGN_ON_ACCOUNT } from '#/shell/environment';
import { logger } from '#/shell/logger';
import { showToast } from '#/shell/toast';
import { whileLoading } from '#/shell/whileLoading';

export default function PhoneNumberLogin() {
  const { userLogin } = loginHook();
  const [phone, setPhone] = useState('');
  const [codeSent, setCodeSent] = useState(false);
  // A ref, since the next call must see the change at once and not after a render.
  const busy = useRef(false);

  const handlePhoneNumberSubmit = async (number: string) => {
    // `handleLoginSuccess` reads this state later. The request below uses `number`, because
    // `phone` still has its old value during this call.
    setPhone(number);
    // The review account has a fixed code.
    const isSent =
      number === SINGLE_SIGN_ON_ACCOUNT ||
      (await sendCode(async (passed) => {
        const reply = await sendLoginCode(number, passed);
        logger.debug('login code', reply);
        return reply;
      }));
    if (isSent) setCodeSent(true);
  };

  const handleLoginSuccess = async (code: string, fail: () => void, clear: () => void) => {
    if (busy.current) return;
    busy.current = true;
    const release = () => {
      busy.current = false;
    };
    setTimeout(release, 300);
    // The right code may follow at once, from the clipboard.
    const takeAnother = (empty: () => void) => {
      release();
      empty();
    };

    // Taken before the first await, so that it stands for the start of this attempt. The lock
    // opens after 300 ms even if the requests take longer, so another attempt may have begun by
    // the time the reply is here.
    const isLatest = rememberLogin();
    const deviceId = await whileLoading(getDeviceIdNumber());
    if (deviceId === undefined) {
      takeAnother(fail);
      return showToast('登录失败');
    }
    const reply = await whileLoading(loginWithCode(phone, code, deviceId));
    if (!isLatest()) return;
    // Whoever is still here then has failed, or may turn back at a question.
    if (reply?.content)
      return userLogin(reply.content)
        .catch(RoomUtils.showToast)
        .finally(() => takeAnother(clear));
    // Comes here without content in the reply. A missing reply gets no toast from this method.
    takeAnother(fail);
    if (reply) showToast(reply.errorMsg || '手机验证码错误');
  };

  return (
    <PhonePage onBack={codeSent ? () => setCodeSent(false) : RoomUtils.goBack}>
      {codeSent ? (
        <VerifyCodeForm
          phone={phone}
          onRequestCode={handlePhoneNumberSubmit}
          onComplete={handleLoginSuccess}
        />
      ) : (
        <PhoneNumberForm phone={phone} setPhone={setPhone} onSubmit={handlePhoneNumberSubmit} />
      )}
    </PhonePage>
  );
}
