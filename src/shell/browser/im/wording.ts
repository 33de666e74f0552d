/*
 * Turns chats, messages and times into short display texts. Both time formats build on dayOf and
 * clockOf, which read the time in the device's local zone.
 */
import type { Chat, Message, NoticeSession } from './wire';

export const noticeNames: Record<NoticeSession, string> = {
  system_notice: '系统通知',
  service_notice: '服务通知',
  activity_notice: '活动通知',
};

export const nameOf = ({ remark, peer }: Chat) => remark || peer.nickname;

/** A message in one line: for a row, a banner and the search. */
export function summaryOf({ body, isOwn }: Message) {
  switch (body.kind) {
    case 'text':
      return body.text;
    case 'picture':
      return '[图片]';
    case 'order':
      return `[订单] ${body.order.description}`;
    case 'answer':
      return `[解答] ${body.answer.followUp ?? body.answer.question}`;
    case 'tip':
      return isOwn ? body.me : body.that;
  }
}

const clockOf = (time: number) => new Date(time).toTimeString().slice(0, 5);

/** Nothing for today. */
function dayOf(time: number) {
  const [then, now] = [new Date(time), new Date()];
  if (then.toDateString() === now.toDateString()) return '';
  const year = then.getFullYear() === now.getFullYear() ? '' : `${then.getFullYear()}年`;
  // Stepped back only after the years were compared: on 1 January 2025 this turns now into 31
  // December 2024, and a later comparison would drop the year from all dates of 2024.
  now.setDate(now.getDate() - 1);
  if (then.toDateString() === now.toDateString()) return '昨天';
  return `${year}${then.getMonth() + 1}月${then.getDate()}日`;
}

/**
 * The empty text for today is falsy, so today gives the clock and other days the date.
 */
export const shortTime = (time: number) => dayOf(time) || clockOf(time);

export const fullTime = (time: number) => `${dayOf(time)} ${clockOf(time)}`.trim();
