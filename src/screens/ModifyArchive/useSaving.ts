import { useNavigation } from '@react-navigation/native';
import { Keyboard } from 'react-native';
import { checkText } from '#/api/moderation';
import { hideLoading, showLoading } from '#/shell/loading';
import { showToast } from '#/shell/toast';
import { useAppDispatch } from '#/store';
import { addProfile } from '#/store/profiles';
import { useClosePage } from '#/ui/hooks/useClosePage';
import type { ProfileForm } from './useProfileForm';
import { whatIsMissing } from './whatIsMissing';

interface Options {
  /** The profile to change; without it a new one is added. */
  id?: number;
  /** Runs after saving, in place of going back. */
  pageCb?: unknown;
  /** Puts what is sent into the form: a preset must not go when the new profile is in the list. */
  keep: (form: ProfileForm) => void;
}

/** Saves the form and goes on: where the caller wants to, or back. */
export function useSaving({ id, pageCb, keep }: Options) {
  const dispatch = useAppDispatch();
  const navigation = useNavigation();
  const closePage = useClosePage();

  /** Anything that got no answer has been told by the request itself. */
  async function isFit(content: string) {
    const reply = await checkText({ content }).catch(() => undefined);
    if (reply?.content) showToast('请输入合规内容');
    return reply && !reply.content;
  }

  return async function save(form: ProfileForm) {
    Keyboard.dismiss();
    if (!(await isFit(form.nickname.trim())) || !navigation.isFocused()) return;
    const missing = whatIsMissing(form);
    if (missing) return showToast(missing);

    const { profileRelationName: _, gender, ...fields } = form;
    const body = { ...fields, gender: gender === '男' ? 1 : 2, ...(id && { profilesId: id }) };
    keep(form);
    showLoading();
    const reply = await dispatch(addProfile(body))
      .unwrap()
      .catch(() => undefined)
      .finally(hideLoading);
    if (!reply) return;
    if (!reply.success) return showToast(reply.errorMsg);
    showToast('保存成功');
    // What follows would otherwise take the place of a page that has opened over this one.
    if (typeof pageCb === 'function' && navigation.isFocused()) pageCb();
    else closePage();
  };
}
