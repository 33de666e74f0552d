import type { ProfileForm } from './useProfileForm';

/** The first thing that is missing, as a sentence. */
export function whatIsMissing(form: ProfileForm) {
  if (!/^[A-Za-z0-9\u4E00-\u9FA5]+$/.test(form.nickname))
    return '仅限中英文、数字，请检查是否包含空格或其他符号';
  if (!form.profileRelationId) return '请选择关系';
  if (!form.gender) return '请选择性别';
  if (!form.birthdayStr) return '请选择出生日期';
  if (!form.birthTimeStr) return '请选择出生时间';
  if (!form.birthplace) return '请选择出生位置';
}
