import { type Area, get } from '../area';
import { who } from '../people';

declare module '../state' {
  interface Person {
    /** By the switch's id: 1 on, 2 off. One that was never touched is on. */
    notifySwitches: Record<string, number>;
  }
}

const checkInReminder = 4;

export const notifications: Area = {
  person: ({ account }) => ({
    notifySwitches: { [checkInReminder]: account === who.customer ? 2 : 1 },
  }),
  routes: [
    get('/notification/buttonState/type', ({ person, query }) => ({
      buttonState: person.notifySwitches[Number(query.id)] ?? 1,
    })),
  ],
};
