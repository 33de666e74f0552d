/*
 * Tells what is known of a member, in more or less detail depending on who asks: a short card for
 * most, and for a counsellor also profile data, figures and their shared history. All of it is
 * gathered from the world's links and questions at each request, so there are no totals to keep up
 * to date. Only two things are written here: remarks, which sit on the person who wrote them, and
 * notes, which sit on the link they describe. Figures and history both draw on publicLinksOf,
 * which leaves anonymous links out.
 */
import type { CounselorUserCard } from '#/api/counsellors';
import type { CustomerDetail, LinkRecords, QuestionRecords } from '#/api/userQueries';
import { linksOf, PUBLIC, totalSeconds } from '../rooms/records';
import { type Area, type Call, get, post, refuse } from '../server/area';
import { numberedPage } from '../server/paging';
import type { Person, State } from '../server/state';
import { signOf } from '../sky/signOf';
import { minuteOf } from '../world/ledger';
import { imAccount } from '../world/login';
import { genderOf } from '../world/people';
import { consultTypeIcon, consultTypeName } from '../world/questions';
import { spokenTime } from './rateService';

declare module '../server/state' {
  interface Person {
    /** A counsellor's own names for users, by user id. */
    remarks: Record<string, string>;
  }
}

/**
 * A mean year in milliseconds, with leap days spread evenly, so that an age is one division
 * rounded down.
 */
const year = 365.2422 * 86_400_000;

const user = (state: State, userId: unknown) => state.byId(userId) ?? refuse('用户不存在');

/** What somebody has said about themselves in their own profile. */
function about(member: Person) {
  // Among the profiles a person keeps, relation 1 is the one about themselves.
  const own = member.profiles.find(({ profileRelationId }) => profileRelationId === 1);
  const sign = own && signOf(own, 'sun');
  // Without an own profile, or when it yields no sun sign, the gender of the account is all that
  // goes out; age, constellation and residence are left off together.
  if (!own || !sign) return { gender: genderOf(member) };
  return {
    gender: own.gender,
    age: Math.floor((Date.now() - Date.parse(own.birthdayStr)) / year),
    constellation: `${sign}座`,
    residence: own.residencePlace ?? '',
  };
}

const publicLinksOf = (state: State, member: Person) =>
  linksOf(state, member).filter(({ type }) => type === PUBLIC);

/** Without the anonymous ones: a figure that rises right after such a link would tell whose it was. */
function linkFigures(state: State, member: Person, counsellor: Person) {
  const all = publicLinksOf(state, member);
  // Taken from the list above and not from all links, so that the anonymous ones stay out of these
  // two figures as well.
  const withMe = all.filter(({ hostId }) => hostId === counsellor.userId);
  return {
    microphoneTimes: all.length,
    microphoneMinute: totalSeconds(all),
    microphoneTimesWithMe: withMe.length,
    microphoneMinuteWithMe: totalSeconds(withMe),
  };
}

const questionsOf = (state: State, { userId }: Person) =>
  state.world.questions.filter(({ askerId }) => askerId === userId);

/** What a customer has had with the counsellor who asks, newest first. An anonymous link stays so. */
function historyWith({ state, person, query }: Call) {
  // The routes for link and question history have no check of their own and rely on this one. The
  // sorting below works on the fresh arrays that filter returns, so the world's lists keep their
  // order.
  if (person.userType !== 2) refuse('仅咨询师可查看');
  const member = user(state, query.userId);
  return {
    links: publicLinksOf(state, member)
      .filter(({ hostId }) => hostId === person.userId)
      .sort((one, other) => other.startedAt - one.startedAt),
    questions: questionsOf(state, member)
      .filter(({ counsellorId }) => counsellorId === person.userId)
      .sort((one, other) => other.payTime - one.payTime),
  };
}

/**
 * Both the id and the host must match, so another counsellor's link is refused in the same words
 * as one that does not exist. The id may arrive as text, hence the Number.
 */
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

    get('/lumi-master/counselor/user/info', (call): CounselorUserCard | CustomerDetail => {
      const { state, person, query } = call;
      const member = user(state, query.userId);
      const { userId, nickname, avatar } = member;
      // The remark is the caller's own for this member, empty if they never wrote one; other
      // people's remarks are not shown.
      const card = { userId, nickname, avatar, remark: person.remarks[userId] ?? '' };
      // Every member of a room asks this about every other.
      if (person.userType !== 2) return card;
      // Only a counsellor gets here, which historyWith demands as well: called any earlier, it
      // would refuse the ordinary members of a room.
      return {
        ...card,
        ...about(member),
        ...linkFigures(state, member, person),
        yxUserId: imAccount(member),
        questionTimes: questionsOf(state, member).length,
        questionTimesWithMe: historyWith(call).questions.length,
      };
    }),

    get('/lumi-master/counselor/user/microphoneInfo', (call): LinkRecords => {
      const { rows, pageNum, maxPageNum } = numberedPage(historyWith(call).links, call.query);
      // The notes can go along because historyWith has already narrowed the links to those this
      // counsellor hosted.
      const microphoneList = rows.map(({ liveMicrophoneId, startedAt, seconds, note }) => ({
        liveMicrophoneId,
        microPhoneStartTime: minuteOf(startedAt),
        microphoneTotal: spokenTime(seconds),
        note,
      }));
      return { microphoneList, pageNum, maxPageNum };
    }),

    get('/lumi-master/counselor/user/questionInfo', (call): QuestionRecords => {
      const { questions } = historyWith(call);
      const { rows, pageNum, pageSize } = numberedPage(questions, call.query);
      const records = rows.map((question) => ({
        questionId: question.questionId,
        time: minuteOf(question.payTime),
        consultTypeTag: consultTypeIcon(question),
        consultTypeName: consultTypeName(question),
        status: question.status,
        question: question.content,
      }));
      // The total counts the whole history and not just the page: 23 questions give 23 even where
      // the last page holds 3.
      return { records, pageNo: pageNum, pageSize, total: questions.length };
    }),

    get(
      '/lumi-master/counselor/user/remark',
      ({ state, person, query }) => person.remarks[user(state, query.userId).userId] ?? '',
    ),
    post('/lumi-master/counselor/user/remark/upsert', ({ state, person, body }) => {
      // Turns away userType 1 only, so this is wider than the history, which admits nobody but
      // userType 2.
      if (person.userType === 1) refuse('没有备注权限');
      // The lookup refuses an unknown user before anything is stored, and its userId serves as the
      // key, the same one the card reads by. A missing remark is saved as empty, which reads like
      // none.
      person.remarks[user(state, body.userId).userId] = String(body.remark ?? '');
      return true;
    }),

    get('/lumi-live/live/micro/recently', ({ state, person, query }) => {
      // Takes the last match in the order linksOf gives. A member who never had a link with the
      // caller gets no id at all.
      const last = linksOf(state, user(state, query.userId)).findLast(
        ({ hostId }) => hostId === person.userId,
      );
      return last && { liveMicrophoneId: last.liveMicrophoneId };
    }),
    post('/lumi-master/counselor/user/note/query', (call) => ownLink(call).note ?? ''),
    post('/lumi-master/counselor/user/note/upsert', (call) => {
      const link = ownLink(call);
      // ownLink has checked the host; this checks the guest, so that a note meant for one customer
      // cannot land on another's link. A missing userId fails too.
      if (link.guestId !== String(call.body.userId)) refuse('连麦记录不存在');
      // Written on the stored link itself, so the note is there for later queries. Leaving it out
      // of the request empties it.
      link.note = String(call.body.note ?? '');
      return true;
    }),
  ],
};
