import type { UserRight } from '#/api/masters';
import { type Area, get } from '../area';
import { who } from '../people';

declare module '../state' {
  interface Person {
    /** Paid questions and minutes that are still unused. */
    rights: UserRight[];
  }
}

const questions = 1;
const healingMinutes = 3;

export const rights: Area = {
  person: ({ account }) => ({
    rights:
      account === who.customer
        ? [
            { masterInfoId: 117, rightNum: 3, rightType: questions },
            { masterInfoId: 3, rightNum: 2, rightType: questions },
            { masterInfoId: 0, rightNum: 20, rightType: healingMinutes },
          ]
        : [],
  }),
  routes: [get('/mini/queryUserRight', ({ person }) => person.rights)],
};
