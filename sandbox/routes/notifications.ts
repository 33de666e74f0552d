/*
 * Shows and flips a person's notification switches. The list of switches is the same for
 * everybody, while each person keeps only a number by switch id, and both are handed together to
 * the helpers.
 */
import { type Area, get } from '../server/area';
import { flipSwitch, type NotifySwitch, switchesOf } from '../world/notifySwitches';
import { who } from '../world/people';

declare module '../server/state' {
  interface Person {
    /** By the switch's id: 1 on, 2 off. One that was never touched is on. */
    notifySwitches: Record<string, number>;
  }
}

/**
 * Used for the entry in the list and for the key of the starting state, which have to agree.
 */
const checkInReminder = 4;

const switches: NotifySwitch[] = [
  { id: 1, icon: 'question', title: '解答通知', describe: '咨询师回复你的提问时通知你' },
  { id: 2, icon: 'live', title: '开播提醒', describe: '你关注的咨询师开播时通知你' },
  { id: 3, icon: 'heart', title: '互动消息', describe: '收到评论、赞和新的关注时通知你' },
  { id: checkInReminder, icon: 'calendar', title: '打卡提醒', describe: '每天提醒你完成正念打卡' },
];

export const notifications: Area = {
  // Only the reminder gets a starting value; the other switches have no entry until they are
  // touched.
  person: ({ account }) => ({
    notifySwitches: { [checkInReminder]: account === who.customer ? 2 : 1 },
  }),
  routes: [
    get('/notification/buttonState', ({ person }) => switchesOf(switches, person.notifySwitches)),
    get('/notification/editButtonState', ({ person, query }) =>
      flipSwitch(switches, person.notifySwitches, query),
    ),
    get('/notification/buttonState/type', ({ person, query }) => ({
      buttonState: person.notifySwitches[Number(query.id)] ?? 1,
    })),
  ],
};
