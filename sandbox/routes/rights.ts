/*
 * Gives one known customer a starting stock of rights, per master and by type, and answers a query
 * with what `rightsOf` makes of the person's state. Other accounts start with none.
 */
import { type Area, get } from '../server/area';
import { rightsOf } from '../talks/quota';
import { who } from '../world/people';

/**
 * The type decides the unit of `rightNum`: 3 of this type are questions, 20 of the next are
 * minutes.
 */
const questions = 1;
const healingMinutes = 3;

export const rights: Area = {
  person: ({ account }) => ({
    membershipLevel: 0,
    rights:
      account === who.customer
        ? [
            { masterInfoId: 117, rightNum: 3, rightType: questions },
            ...[27, 28, 40].map((masterInfoId) => ({
              masterInfoId,
              rightNum: 2,
              rightType: questions,
            })),
            { masterInfoId: 0, rightNum: 20, rightType: healingMinutes },
          ]
        : [],
  }),
  routes: [get('/mini/queryUserRight', ({ person }) => rightsOf(person))],
};
