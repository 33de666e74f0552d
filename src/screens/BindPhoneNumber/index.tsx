/*
 * Binds a phone number in two steps: the number is checked and a code sent to it, then the code is
 * checked and the number bound. handlePhoneNumberSubmit leads to the code form and also serves
 * that form's request for another code. A complete code goes to handleLoginSuccess, which binds at
 * once or asks first, and both ways end in bind. There the success is noted before the login is
 * refreshed and told at the end, so leaving in between still reports it.
 */
import { type ParamListBase, useNavigation } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';
import { useLayoutEffect, useState } from 'react';
import { checkBindPhoneApi, checkPhone, type LoginResult } from '#/api/login';
import { bindPhone, sendBindCode } from '#/api/phoneBinding';
import { loginHook } from '#/features/account/loginHook';
import { PhoneNumberForm } from '#/features/account/phone/PhoneNumberForm';
import { PhonePage } from '#/features/account/phone/PhonePage';
import { sendCode } from '#/features/account/phone/sendCode';
import { VerifyCodeForm } from '#/features/account/phone/VerifyCodeForm';
import { FUNCTION_KEY_INIT_HOME, FunctionUtils } from '#/navigation/functionUtils';
import { RoomUtils } from '#/navigation/roomUtils';
import { getTokenInfo } from '#/session/tokenInfo';
import { showToast } from '#/shell/toast';
import { whileLoading } from '#/shell/whileLoading';
import { useAppSelector } from '#/store';
import { CustomBackButton } from '#/ui/CustomBackButton';
import { DialogUtils } from '#/ui/Dialog';
import { useClosePage } from '#/ui/hooks/useClosePage';
import { useOneAtATime } from '#/ui/hooks/useOneAtATime';
import { useVisit } from '#/ui/hooks/useVisit';
import { BoundNumber } from './BoundNumber';
import { useBindPhoneResult } from './useBindPhoneResult';

const FAILED = '绑定失败,请稍后再试！';

/** Tells the user why, unless no answer came: the client has spoken then. */
async function canNotBind(phone: string) {
  // A failed call turns into undefined and blocks too: true means stop, and a number passes only
  // on a successful reply whose checkResult is 1, as number or text.
  const reply = await checkPhone(phone).catch(() => undefined);
  if (!reply) return true;
  const { checkResult, checkMessage } = reply.content ?? {};
  if (reply.success && String(checkResult) === '1') return false;
  showToast(checkMessage || reply.errorMsg || '该手机号已经绑定其他账号');
  return true;
}

/** Stores the login anew, now with a phone, and loads the number for the pages that show it. */
async function refreshLogin() {
  // A login keeps the tokens that it is given, and the new ones are to hold.
  const { yxUserId, imToken, userToken, ...login } = getTokenInfo() as LoginResult;
  // An error here reaches the caller, unlike one from loading the home data below.
  await loginHook().userLogin({ ...login, bindPhoneFlag: true, notGoHome: true });
  try {
    await FunctionUtils.invoke(FUNCTION_KEY_INIT_HOME);
  } catch {
    // The home page loads it the next time it shows.
  }
}

export default function BindPhoneNumber() {
  const navigation = useNavigation<StackNavigationProp<ParamListBase>>();
  const { avatar, phoneCode } = useAppSelector((state) => state.userInfo);
  const [phone, setPhone] = useState('');
  const [codeSent, setCodeSent] = useState(false);
  const result = useBindPhoneResult();
  const visit = useVisit();

  // Read at each render and not subscribed to, so a changed flag shows once something else renders
  // the page.
  const isBound = Boolean(getTokenInfo().bindPhoneFlag);
  const close = useClosePage();
  // From the code form, back returns to the number form with the number still filled in; from
  // there it leaves the page.
  const onBack = codeSent ? () => setCodeSent(false) : close;
  // The header holds the onBack of the render that set it. Without codeSent in the list, its
  // button would still close the page while the code form is open.
  useLayoutEffect(
    () =>
      navigation.setOptions({
        headerShown: isBound,
        headerLeft: () => <CustomBackButton onPress={onBack} />,
      }),
    [isBound, codeSent],
  );

  const oneAtATime = useOneAtATime();
  const handlePhoneNumberSubmit = async (number: string) => {
    const mayBind = await oneAtATime(async () => !(await canNotBind(number)));
    // The captcha would open over whatever page they have gone to.
    if (!mayBind || !navigation.isFocused()) return;
    // Kept before the code goes out, because the code form and both later calls read the number
    // from this state.
    setPhone(number);
    if (await sendCode((passed) => sendBindCode(number, passed))) setCodeSent(true);
  };

  const bind = async (code: string, fail: () => void) => {
    // Taken before the first wait, so the checks below refer to the moment the bind began.
    const { isSameUser } = visit();
    const reply = await whileLoading(bindPhone({ code, phone }));
    // Only the user is checked, not whether the page is still open: once the request is sent, the
    // number may be bound, and the login has to follow.
    if (!isSameUser()) return;
    if (!reply?.content?.bindRes) {
      fail();
      if (reply) showToast(reply.content?.bindResMessage || FAILED);
      return;
    }
    // Has to come before the refresh: if the page goes away during it, the hook's cleanup tells
    // true instead of false.
    result.noteBound();
    try {
      await refreshLogin();
      if (isSameUser()) showToast('绑定成功');
    } catch (error) {
      // A failed refresh doesn't undo the binding, so the error is shown and the steps below still
      // run.
      if (isSameUser()) RoomUtils.showToast(error);
    }
    setCodeSent(false);
    // The hook tells once, so its cleanup stays silent after this.
    result.tell();
  };

  const handleLoginSuccess = async (code: string, fail: () => void) => {
    const { goesOn } = visit();
    const reply = await whileLoading(checkBindPhoneApi({ code, phone }));
    // Leaving has told whoever waits that nothing was bound.
    if (!goesOn()) return;
    if (!reply?.success) {
      fail();
      if (reply) showToast(reply.errorMsg || FAILED);
      return;
    }
    // Only the number counts here: anything else means that the phone has an account of its own.
    if (reply.content?.checkResult === 1) return bind(code, fail);
    DialogUtils.showDialog({
      title: '手机号绑定',
      description: '检测到当前手机号已有账号，继续绑定将把此手机号的权益迁移过来',
      cancelText: '暂不绑定',
      // Cancelling keeps the code form as it is, and fail isn't called.
      onCancel: () => {},
      confirmText: '继续绑定',
      onConfirm: () => void bind(code, fail),
    });
  };

  // Both are needed, so BoundNumber is never drawn without a number.
  if (isBound && phoneCode) return <BoundNumber avatar={avatar} phone={phoneCode} />;
  return (
    <PhonePage onBack={onBack}>
      {codeSent ? (
        <VerifyCodeForm
          phone={phone}
          onRequestCode={handlePhoneNumberSubmit}
          onComplete={handleLoginSuccess}
        />
      ) : (
        <PhoneNumberForm
          title="手机号绑定"
          phone={phone}
          setPhone={setPhone}
          onSubmit={handlePhoneNumberSubmit}
        />
      )}
    </PhonePage>
  );
}
