import { useRoute } from '@react-navigation/native';
import { useRef } from 'react';
import { PasswordPage } from '#/features/account/youth/PasswordPage';
import {
  isYouthPassword,
  removeYouthPassword,
  saveYouthPassword,
} from '#/features/account/youth/password';
import { FUNCTION_KEY_YOUTH_CHANGE, FunctionUtils } from '#/navigation/functionUtils';
import { showToast } from '#/shell/toast';

interface Params {
  /** "set": a new password, typed again. Anything else: the stored one, which ends youth mode. */
  mode?: string;
  /** The first entry of a new password. */
  password?: string;
}

/** Where a password counts. The page that switches youth mode then takes this one off the stack. */
export default function YouthConfirmPasswordScreen() {
  const { mode, password } = (useRoute().params ?? {}) as Params;
  const isNew = mode === 'set';
  const isBusy = useRef(false);

  const change = (notice: string) => {
    showToast(notice);
    FunctionUtils.invoke(FUNCTION_KEY_YOUTH_CHANGE);
    return true;
  };

  async function savePassword(entry: string, clear: () => void) {
    if (entry !== password) {
      showToast('两次输入的密码不一致');
      clear();
      return false;
    }
    await saveYouthPassword(entry);
    return change('已开启青少年模式');
  }

  async function closeYouthMode(entry: string, clear: () => void) {
    if (!(await isYouthPassword(entry))) {
      showToast('密码错误');
      clear();
      return false;
    }
    await removeYouthPassword();
    return change('青少年模式已关闭');
  }

  async function complete(entry: string, clear: () => void) {
    // Another entry while this one is looked at, or while the page leaves, would switch back.
    if (isBusy.current) return;
    isBusy.current = true;
    try {
      isBusy.current = await (isNew ? savePassword : closeYouthMode)(entry, clear);
    } catch {
      isBusy.current = false;
      showToast(isNew ? '设置失败，请重试' : '操作失败，请重试');
    }
  }

  return (
    <PasswordPage
      heading={isNew ? '确认密码' : '关闭青少年模式'}
      text={
        isNew
          ? '请在此输入密码'
          : '请输入四位数密码，如忘记密码，请在我的>联系客服模块，进行密码重置申诉'
      }
      onComplete={complete}
    />
  );
}
