/*
 * Draws the rules of the daily check-in, taking the prizes of days 3 and 7 from the check-in data
 * and leaving headings, numbers and lists to `chapters`.
 */
import { prizes } from '../data/checkIn';
import { chapters, page } from './frame';

/**
 * Gives one bullet per prize, as name：description. The day must have an entry in `prizes`.
 */
const prizesOf = (day: number) =>
  prizes[day]!.map(({ shown }) => `${shown.prizeName}：${shown.authorityDescription}`);

export const checkInRules = () =>
  page(
    '规则说明',
    `<p class="note">每天留几秒钟给自己，好好呼吸一次。</p>${chapters([
      [
        '怎样打卡',
        '打开正念打卡，跟着圆环深呼吸，倒计时结束即完成打卡；轻点屏幕可以提前完成。',
        '每天可以打卡一次，以北京时间 0 点为新的一天。',
      ],
      ['连续打卡', '七天为一轮。中断一天，或打满七天之后，下一次打卡从第 1 天重新开始。'],
      ['奖励', '连续打卡第 3 天：', prizesOf(3), '连续打卡第 7 天，解锁大礼包：', prizesOf(7)],
      [
        '领取和使用',
        '奖励在打卡完成时自动兑换为次数或时长，存入你的账户，同一天不会重复发放。',
        '点击日历中已领取的礼物，可以再次查看并前往使用。奖励不能转赠，也不能折换璐米币。',
      ],
    ])}`,
  );
