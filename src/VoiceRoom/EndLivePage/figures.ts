/*
 * Turns the summary of a finished live into label, value and unit entries that a page can list
 * without knowing the fields. Counts and durations differ only in how the value becomes text.
 */
import type { LiveEndSummary } from '#/api/live';
import { formatTime as formatSeconds } from '#/features/room/formatTime';

type Figure = number | null | undefined;

/**
 * A missing number reads as "0": `count('新增粉丝', null, '人')` gives the value '0' with the unit '人'.
 */
const count = (label: string, value: Figure, unit: string) => ({
  label,
  value: String(value ?? 0),
  unit,
});
/**
 * The empty unit tells the page to draw no unit after the formatted time.
 */
const length = (label: string, seconds: Figure) => ({
  label,
  value: formatSeconds(seconds),
  unit: '',
});

/** Row by row, two in a row. */
export const figuresOf = (summary: LiveEndSummary) => [
  count('观看人数', summary.viewerNum, '人'),
  count('新增粉丝', summary.followerIncrement, '人'),
  count('公开连麦次数', summary.publicMicrophoneCount, '次'),
  length('公开连麦时长', summary.publicMicrophoneSeconds),
  count('1v1匿名连麦次数', summary.privateMicrophoneCount, '次'),
  length('1v1匿名连麦时长', summary.privateMicrophoneSeconds),
  count('新人首次连麦次数', summary.microphoneVoucherCount, '次'),
  length('新人免费用券连麦时长', summary.microphoneVoucherSeconds),
  count('连麦券包连麦次数', summary.microCouponVoucherCount, '次'),
  length('连麦券包用券连麦时长', summary.microCouponVoucherSeconds),
];
