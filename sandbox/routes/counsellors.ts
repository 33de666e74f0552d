import type { CounselorUserCard } from '#/api/counsellors';
import { type Area, get, refuse } from '../area';
import { who } from '../people';

declare module '../state' {
  interface Person {
    /** A counsellor's field: 1 metaphysics, 2 psychology. */
    serviceCategory: number;
    /** Whether a counsellor sees the answering square. */
    showGrab: boolean;
    /** A counsellor's own names for users, by user id. */
    remarks: Record<string, string>;
    /** A counsellor has signed the rules. */
    hasSignedRules: boolean;
  }
}

export const counsellors: Area = {
  person: ({ account }) => ({
    serviceCategory: 1,
    showGrab: true,
    remarks: {},
    hasSignedRules: account === who.counsellor || account === who.host,
  }),
  routes: [
    get('/lumi-master/grab/show', ({ person }) => ({
      serviceCategory: person.serviceCategory,
      showGrab: person.showGrab,
    })),

    get('/lumi-master/counselor/user/info', ({ state, person, query }): CounselorUserCard => {
      const user = state.byId(query.userId) ?? refuse('用户不存在');
      const { userId, nickname, avatar } = user;
      return { userId, nickname, avatar, remark: person.remarks[userId] ?? '' };
    }),

    get('/lumi-master/user/agreement', ({ person }) => ({
      isAgreementSign: Number(person.hasSignedRules),
    })),
    get('/lumi-master/user/agreement/sign', ({ person }) => {
      person.hasSignedRules = true;
      return true;
    }),
  ],
};
