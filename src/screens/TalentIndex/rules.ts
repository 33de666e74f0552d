import type { CounselorDetail } from '#/api/counsellorPage';
import { weekdayName } from '#/features/counsellors/weekdays';

export const reviewCount = (count: number) => (count >= 9999 ? '9999+' : String(count));

/** The four figures under the introduction. One that is not known has no `value`. */
export function figuresOf(detail: CounselorDetail) {
  const { fansNum, durationEmployment, serviceDuration, score } = detail;
  const fans =
    fansNum && fansNum >= 10_000
      ? { value: fansNum / 10_000, unit: '万' }
      : { value: fansNum, unit: '' };
  const service =
    serviceDuration && serviceDuration >= 100_000
      ? { value: Math.trunc(serviceDuration / 60), unit: '小时' }
      : { value: serviceDuration, unit: '分钟' };
  return [
    { caption: '粉丝数量', ...fans },
    { caption: '从业时长', value: durationEmployment, unit: '年' },
    { caption: '服务时长', ...service },
    { caption: '用户评分', value: score, unit: '分' },
  ];
}

/** "周一、周三 20:00-次日02:00"; empty without a whole schedule. */
export function getLiveTime(detail: CounselorDetail) {
  const { repeatDays, onlineStartTime, onlineEndTime, onlineEndTimeSameDay } = detail;
  if (!Array.isArray(repeatDays) || !repeatDays.length || !onlineStartTime || !onlineEndTime)
    return '';
  const days = repeatDays.map(weekdayName).join('、');
  return `${days} ${onlineStartTime}-${onlineEndTimeSameDay ? '' : '次日'}${onlineEndTime}`;
}

/** Whether an introduction may need more than three lines. */
export function jumpBtnStatus(text: string) {
  const lines = text.split('\n');
  return lines.length > 2 || text.length > 60 || (lines[1] ?? '').length > 24;
}

/** How much of the star at this place, from 1 to 5, is filled. */
export function starFill(score: number, place: number) {
  if (score >= place) return 1;
  return score > place - 1 + 0.4 ? 0.5 : 0;
}
