/*
 * Converts between the stored schedule, whose times are text, and the draft that the wheels edit,
 * whose hours and minutes are numbers. draftOf reads and scheduleOf writes; seconds are lost on
 * the way.
 */
import type { OnlineSchedule } from '#/api/counsellors';
import { weekdayName } from '#/features/counsellors/weekdays';

export interface TimeValue {
  /** The day on which the window starts, or the next one. */
  currDay: '当' | '次';
  hour: number;
  minute: number;
}

interface Draft {
  start: TimeValue;
  end: TimeValue;
  /** Codes of weekdays, in the order in which they were chosen. */
  days: number[];
}

export const openingDraft: Draft = {
  start: { currDay: '当', hour: 0, minute: 0 },
  end: { currDay: '当', hour: 23, minute: 59 },
  days: [],
};

export const twoDigits = (number: number) => String(number).padStart(2, '0');

export const timeText = ({ hour, minute }: TimeValue) => `${twoDigits(hour)}:${twoDigits(minute)}`;

const minutesOf = ({ hour, minute }: TimeValue) => hour * 60 + minute;

/**
 * On the same day 09:59 is 599 minutes against 600 for 10:00, so it is earlier; an end on the next
 * day never is.
 */
export const isEndTimeEarlier = (start: TimeValue, end: TimeValue) =>
  end.currDay === '当' && minutesOf(end) < minutesOf(start);

/**
 * Parts after the minute are ignored: '20:00:00' gives 20 and 0. A missing minute counts as 0.
 */
function timeOf(text: string, currDay: TimeValue['currDay']): TimeValue {
  const [hour = 0, minute = 0] = text.split(':').map(Number);
  return { currDay, hour, minute };
}

/**
 * A missing end becomes 23:59, a missing list of days becomes empty, and codes without a weekday
 * name are dropped.
 */
export const draftOf = (stored: OnlineSchedule): Draft => ({
  start: timeOf(stored.onlineStartTime, '当'),
  end: timeOf(stored.onlineEndTime || timeText(openingDraft.end), stored.sameDay ? '当' : '次'),
  days: (stored.repeatDaysList ?? []).map(Number).filter((code) => weekdayName(code)),
});

export const scheduleOf = ({ start, end, days }: Draft): OnlineSchedule => ({
  onlineStartTime: timeText(start),
  onlineEndTime: timeText(end),
  sameDay: end.currDay === '当',
  repeatDaysList: days,
});
