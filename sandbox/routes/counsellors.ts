/*
 * Answers questions about counsellors: the requester's own summary, a short card of somebody else,
 * the choices for form boxes and the state of the signed rules. Routes that name a counsellor by
 * id go through `counsellorOf`, while the others read the requester directly. Most figures are
 * worked out on request from follows, posts and contributions instead of being stored. The
 * `person` part supplies the starting fields, and signing the rules is the one route here that
 * changes them.
 */
import type { CounselorBrief, CounselorMeInfo } from '#/api/counsellors';
import { levelNames, presentedAtFirst, skillNames } from '../data/counsellors';
import { counsellorCard } from '../rooms/views';
import { type Area, get, refuse } from '../server/area';
import type { State } from '../server/state';
import { refuseBlocked } from '../world/blocking';
import { levelOf } from '../world/contribution';
import { fansNum, followedBy } from '../world/follows';
import { genderOf, who } from '../world/people';
import { postCounts } from '../world/posts';

declare module '../server/state' {
  interface Person {
    /** A counsellor's field: 1 metaphysics, 2 psychology. */
    serviceCategory: number;
    /** Whether a counsellor sees the answering square. */
    showGrab: boolean;
    /** A counsellor has signed the rules. */
    hasSignedRules: boolean;
  }
}

const day = 86_400_000;

/** What can be chosen, by the number of the box. 15: the tags of a room. */
const choices: Record<string, readonly string[]> = {
  1: levelNames,
  6: skillNames,
  15: ['情感', '复合', '婚姻', '事业', '财富', '学业', '人际', '情绪', '成长'],
};

/**
 * An unknown id and the id of somebody who isn't a counsellor get the same refusal, so callers can
 * use the result without checking it for undefined.
 */
function counsellorOf(state: State, userId: unknown) {
  const person = state.byId(userId);
  return person?.userType === 2 ? person : refuse('咨询师不存在');
}

export const counsellors: Area = {
  // These fields are set for everybody, customers included, which is why other code can read them
  // without first asking for the user type. Just two accounts start with the rules signed; the
  // rest have to use the sign route.
  person: ({ account, userId }) => ({
    presented: presentedAtFirst(userId),
    serviceCategory: account === who.psychologist ? 2 : 1,
    showGrab: true,
    hasSignedRules: account === who.counsellor || account === who.host,
  }),
  routes: [
    get('/lumi-master/grab/show', ({ person }) => ({
      serviceCategory: person.serviceCategory,
      showGrab: person.showGrab,
    })),

    get(
      '/lumi-master/counselor/me',
      ({ state, person }): CounselorMeInfo => ({
        id: person.userId,
        nickname: person.nickname,
        avatar: person.avatar,
        gender: genderOf(person),
        birthday: person.birthday,
        birthtime: person.birthtime,
        region: person.region,
        counselorLevel: levelOf(state, person),
        ...postCounts(state, person, person.userId),
        followNum: followedBy(state, person).length,
        fansNum: fansNum(state, person),
      }),
    ),

    get('/lumi-master/counselor/brief', ({ state, query }): CounselorBrief => {
      const counsellor = counsellorOf(state, query.counselorId);
      const card = counsellorCard(state, counsellor);
      // The names differ between card and reply, for instance `followCount` becomes `fansNum`. The
      // day of joining counts as day 1: after 36 hours the division gives 1.5, which is floored to
      // 1 and makes `entryDay` 2.
      return {
        avatar: card.avatar,
        nickname: card.nickname,
        fansNum: card.followCount,
        entryDay: Math.floor((Date.now() - counsellor.joinedAt) / day) + 1,
        counselorLevelPriceVO: { levelNamePic: card.levelNamePic },
        score: Number(card.score),
        connectionCount: card.microphoneCount,
        fields: card.adeptFields,
      };
    }),

    get('/lumi-master/counselor/combobox', ({ query }) =>
      (choices[query.boxType ?? ''] ?? []).map((word) => ({ code: word, label: word })),
    ),

    get('/lumi-master/counselor/reminder/online', ({ state, person, query }) => {
      // The argument is evaluated first, so an id that isn't a counsellor's is refused before
      // blocking is considered. The text below is reached only if neither call refuses.
      refuseBlocked(person, counsellorOf(state, query.counselorId));
      return '已提醒咨询师上线，请耐心等待';
    }),

    get('/lumi-master/live-question/checkQuestionSkill', () => ({ question: true })),

    get('/lumi-master/user/agreement', ({ person }) => ({
      isAgreementSign: Number(person.hasSignedRules),
    })),
    get('/lumi-master/user/agreement/sign', ({ person }) => {
      // Signing twice changes nothing more. The agreement route above reports this flag as 0 or 1.
      person.hasSignedRules = true;
      return true;
    }),
  ],
};
