import type { CounselorUserCard } from '#/api/counsellors';
import { type Area, type Call, get, post, refuse } from '../area';
import { genderOf } from '../people';
import { linksOf, totalSeconds } from '../rooms/records';
import { signOf } from '../sky/signOf';
import type { Person, State } from '../state';

declare module '../state' {
  interface Person {
    /** A counsellor's own names for users, by user id. */
    remarks: Record<string, string>;
  }
}

const year = 365.2422 * 86_400_000;

const user = (state: State, userId: unknown) => state.byId(userId) ?? refuse('用户不存在');

/** What somebody has said about themselves in their own profile. */
function about(member: Person) {
  const own = member.profiles.find(({ profileRelationId }) => profileRelationId === 1);
  const sign = own && signOf(own, 'sun');
  if (!own || !sign) return { gender: genderOf(member) };
  return {
    gender: own.gender,
    age: Math.floor((Date.now() - Date.parse(own.birthdayStr)) / year),
    constellation: `${sign}座`,
    residence: own.residencePlace ?? '',
  };
}

function linkFigures(state: State, member: Person, counsellor: Person) {
  const all = linksOf(state, member);
  const withMe = all.filter(({ hostId }) => hostId === counsellor.userId);
  return {
    microphoneTimes: all.length,
    microphoneMinute: totalSeconds(all),
    microphoneTimesWithMe: withMe.length,
    microphoneMinuteWithMe: totalSeconds(withMe),
  };
}

const ownLink = ({ state, person, body }: Call) =>
  state.world.links.find(
    ({ liveMicrophoneId, hostId }) =>
      liveMicrophoneId === Number(body.liveMicrophoneId) && hostId === person.userId,
  ) ?? refuse('连麦记录不存在');

/** What a room shows about its members, and what a counsellor writes down about them. */
export const memberCards: Area = {
  person: () => ({ remarks: {} }),
  routes: [
    get('/lumi-user/user/get-info', ({ person: { userId, nickname, avatar } }) => ({
      userId,
      nickname,
      avatar,
    })),

    get('/lumi-master/counselor/user/info', ({ state, person, query }): CounselorUserCard => {
      const member = user(state, query.userId);
      const { userId, nickname, avatar } = member;
      const card = { userId, nickname, avatar, remark: person.remarks[userId] ?? '' };
      // Every member of a room asks this about every other.
      if (person.userType !== 2) return card;
      return { ...card, ...about(member), ...linkFigures(state, member, person) };
    }),

    get(
      '/lumi-master/counselor/user/remark',
      ({ state, person, query }) => person.remarks[user(state, query.userId).userId] ?? '',
    ),
    post('/lumi-master/counselor/user/remark/upsert', ({ state, person, body }) => {
      if (person.userType === 1) refuse('没有备注权限');
      person.remarks[user(state, body.userId).userId] = String(body.remark ?? '');
      return true;
    }),

    get('/lumi-live/live/micro/recently', ({ state, person, query }) => {
      const last = linksOf(state, user(state, query.userId)).findLast(
        ({ hostId }) => hostId === person.userId,
      );
      return last && { liveMicrophoneId: last.liveMicrophoneId };
    }),
    post('/lumi-master/counselor/user/note/query', (call) => ownLink(call).note ?? ''),
    post('/lumi-master/counselor/user/note/upsert', (call) => {
      const link = ownLink(call);
      if (link.guestId !== String(call.body.userId)) refuse('连麦记录不存在');
      link.note = String(call.body.note ?? '');
      return true;
    }),
  ],
};
