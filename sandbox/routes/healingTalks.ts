import { isHealer } from '../data/allMasters';
import { healers } from '../data/healers';
import { remember } from '../healing/memory';
import { type Area, get, post, refuse } from '../server/area';
import type { Person } from '../server/state';
import { addRecord, ownTalk, type SentRecord, talksWith } from '../talks/store';
import { who } from '../world/people';

declare module '../server/state' {
  interface Person {
    /** How long they have talked with each healer, by the healer's id. */
    healingSeconds: Record<number, number>;
  }
}

const MINUTES = 3;
const MEMBERSHIP = 5;
/** The application reports every ten seconds; a longer time is not believed. */
const LONGEST_REPORT = 10;
const MESSAGES_BEFORE_RATING = 3;

const healerId = (id: unknown) => (isHealer(id) ? Number(id) : refuse('没有找到这位聊愈师'));

function takeMinute({ rights }: Person) {
  const isMember = rights.some(
    ({ rightType, endTime }) => rightType === MEMBERSHIP && (endTime ?? 0) > Date.now(),
  );
  const minutes = rights.find(({ rightType }) => rightType === MINUTES);
  if (!isMember && minutes && minutes.rightNum > 0) minutes.rightNum -= 1;
}

/** True once a talk. The first report of a visit may still find the talk of the visit before. */
function takeRatingTurn(person: Person, masterId: number) {
  const talk = talksWith(person, masterId).at(-1);
  if (!talk || talk.wasRatingAsked) return false;
  const said = talk.records.filter(({ byUser }) => byUser);
  if (said.length < MESSAGES_BEFORE_RATING) return false;
  talk.wasRatingAsked = said.at(-1)!.time > (talk.finishedAt ?? 0);
  return talk.wasRatingAsked;
}

/** What a talk with a healer has beyond the talks with masters. */
export const healingTalks: Area = {
  person: ({ account }) => ({
    healingSeconds: account === who.customer ? { [healers.warm.masterId]: 46 * 60 } : {},
  }),
  routes: [
    post<SentRecord>('/mini/addTalkContent', ({ state, person, body }) => {
      const talk = ownTalk(person, body.sessionId);
      const masterId = healerId(talk.masterId);
      const { id, byUser, content } = addRecord(state, talk, body);
      if (byUser) remember(state, person, masterId, content);
      return { messageId: id };
    }),

    get('/emotion/checkSessionState', ({ person, query }) => {
      const masterId = healerId(query.masterId);
      const reported = Math.min(Math.max(Number(query.duringTimeSecond) || 0, 0), LONGEST_REPORT);
      const before = person.healingSeconds[masterId] ?? 0;
      person.healingSeconds[masterId] = before + reported;
      const chatDurationMin = Math.floor((before + reported) / 60);
      if (chatDurationMin > Math.floor(before / 60)) takeMinute(person);
      return { chatDurationMin, popEvaluate: takeRatingTurn(person, masterId) };
    }),
  ],
};
