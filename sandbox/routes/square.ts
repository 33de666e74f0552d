/*
 * Lets counsellors see and take questions that were addressed to nobody in particular. Three
 * limits apply: the entry conditions, a pause after too many releases, and a daily number of
 * grabs. The list shows the pause and the remaining grabs without enforcing them; taking a
 * question checks all three again and then leaves the outcome to `grab`. Nothing is counted
 * separately: the numbers come from the person's orders and releases each time.
 */
import type { GrabSquareEntry, GrabSquareList } from '#/api/answering';
import type { GrabEligibility } from '#/api/userQueries';
import { isAskerGone, ordersOf } from '../consulting/answering';
import { forCounsellor } from '../consulting/calls';
import { releaseTimeOf } from '../consulting/deadlines';
import { grab } from '../matching/searches';
import { type Area, type Call, get, refuse } from '../server/area';
import type { Person } from '../server/state';
import { areBlocked } from '../world/blocking';
import { dayOf, minuteOf } from '../world/ledger';
import {
  consultTypeName,
  isWaiting,
  placesOf,
  QuestionType,
  questionById,
} from '../world/questions';

declare module '../server/state' {
  interface Person {
    /** What a counsellor must meet to enter the answering square. */
    grabConditions: { liveHours: boolean; orderReleases: boolean; complaints: boolean };
  }
}

const hour = 3_600_000;
const week = 7 * 24 * hour;
const MOST_RELEASES = 3;
const MOST_A_DAY = 10;

/** Until fewer than three releases lie within seven days. */
function recoveryHoursOf({ releases }: Person) {
  // Looks at the third release from the end, which relies on the newest being last. With fewer
  // than three the time is 0, so far back that the wait comes out as 0.
  const time = releases.at(-MOST_RELEASES)?.time ?? 0;
  // If that third release was six days ago, 24 hours remain. Part of an hour is rounded up, so the
  // wait reaches 0 only when the week is really over.
  return Math.max(0, Math.ceil((time + week - Date.now()) / hour));
}

function eligibilityOf({ grabConditions }: Person): GrabEligibility {
  // A condition that is left undefined counts as met.
  const { liveHours = true, orderReleases = true, complaints = true } = grabConditions;
  return {
    eligible: liveHours && orderReleases && complaints,
    conditions: {
      liveHours: { requiredHours: 5, fulfilled: liveHours },
      orderReleases: { maxReleases: MOST_RELEASES, fulfilled: orderReleases },
      complaints: { fulfilled: complaints },
    },
  };
}

/**
 * Counts by calendar day, not by the last 24 hours, and includes orders that are not answered yet.
 */
const grabbedToday = ({ state, person }: Call) =>
  ordersOf(state, person).filter(
    ({ grabbedAt }) => grabbedAt && dayOf(grabbedAt) === dayOf(Date.now()),
  );

/** A question that has been taken stays on show until its day is over. */
function entries({ state, person }: Call) {
  // Places of one undirected question are records of their own; keeping the one that comes first
  // in `placesOf` leaves a single entry for the group. A question with a waiting place stays
  // whatever its age, one without stays for 24 hours after payment. Deleted questions, those whose
  // asker is gone and those between blocked people drop out. The newest payment comes first.
  return state.world.questions
    .filter((one) => one.questionType === QuestionType.UNDIRECTED && !one.isDeleted)
    .filter((one) => placesOf(state, one).some(isWaiting) || Date.now() < one.payTime + 24 * hour)
    .filter((one) => placesOf(state, one)[0] === one && !isAskerGone(state, one))
    .filter(({ askerId }) => !areBlocked(person, state.byId(askerId)!))
    .sort((one, other) => other.payTime - one.payTime)
    .map((first): GrabSquareEntry => {
      const places = placesOf(state, first);
      // Whoever already holds a place cannot take a second one in the same question, even while
      // others wait.
      const hasOne = places.some(({ counsellorId }) => counsellorId === person.userId);
      return {
        questionId: first.questionId,
        undirectedId: first.undirectedId,
        nickname: state.byId(first.askerId)!.nickname,
        consultTypeName: consultTypeName(first),
        time: minuteOf(first.payTime),
        canGrab: !hasOne && places.some(isWaiting),
      };
    });
}

function squareList(call: Call): GrabSquareList {
  const grabbed = grabbedToday(call);
  return {
    answerTimes: grabbed.filter(({ answeredAt }) => answeredAt).length,
    remainingTimes: Math.max(0, MOST_A_DAY - grabbed.length),
    recoveryHours: recoveryHoursOf(call.person),
    list: entries(call),
  };
}

function grabInSquare(call: Call) {
  const { state, person, query } = call;
  const question = questionById(state, query.questionId);
  // An unknown id leaves `question` undefined and is refused here as well, so below it is an
  // undirected question.
  if (question?.questionType !== QuestionType.UNDIRECTED) refuse('问题不存在');
  // Must be checked here too, because a counsellor can still load the list while barred.
  if (!eligibilityOf(person).eligible || recoveryHoursOf(person) > 0) refuse('暂无答题权限');
  if (grabbedToday(call).length >= MOST_A_DAY) refuse('今日答题次数已用完');
  // Only status 1 is a success. The answer carries the id that `grab` returns, which need not be
  // the one asked for.
  const { grabStatus, questionId } = grab(state, person, question.questionId);
  return grabStatus === 1 ? { questionId } : refuse('手慢了，该问题已被其他咨询师抢走');
}

/** Where counsellors take the questions that were put to all of them. */
export const square: Area = {
  person: () => ({ grabConditions: { liveHours: true, orderReleases: true, complaints: true } }),
  routes: [
    get(
      '/lumi-master/grab/check',
      forCounsellor(({ person }) => eligibilityOf(person)),
    ),
    get('/lumi-master/grab/list', forCounsellor(squareList)),
    get('/lumi-master/grab/grab', forCounsellor(grabInSquare)),
    get('/lumi-master/grab/answering/check', ({ state, person }) => {
      // One order with a release time is enough to count as busy.
      const isBusy = ordersOf(state, person).some((order) => releaseTimeOf(state, order));
      return { inSolutionQuestionStatus: isBusy ? 1 : 2 };
    }),
  ],
};
