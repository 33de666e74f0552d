import { useNavigation } from '@react-navigation/native';
import { Keyboard } from 'react-native';
import { checkText } from '#/api/moderation';
import { NavigationService } from '#/navigation/service';
import { hideLoading, showLoading } from '#/shell/loading';
import { showToast } from '#/shell/toast';
import { useAppDispatch } from '#/store';
import { addProfile } from '#/store/profiles';
import type { ProfileForm } from './useProfileForm';
import { whatIsMissing } from './whatIsMissing';

/** Saves the form and goes on: where the caller wants to, or back. */
export function useSaving(id: number | undefined, pageCb: unknown) {
  const dispatch = useAppDispatch();
  const navigation = useNavigation();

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
    showLoading();
    const reply = await dispatch(addProfile(body))
      .unwrap()
      .catch(() => undefined)
      .finally(hideLoading);
    if (!reply) return;
    if (!reply.success) return showToast(reply.errorMsg);
    showToast('保存成功');
    if (typeof pageCb === 'function') pageCb();
    else NavigationService.goBack();
  };
}
