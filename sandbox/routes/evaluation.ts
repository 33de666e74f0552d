/*
 * Shows the psychology tests with the requester's past results and opens the session for taking
 * them. Logging in stores a random session id on the person, and `guard` compares it with the
 * `sid` header of later requests. The results themselves are only read here, from `testResults`.
 */
import { randomUUID } from 'node:crypto';
import type { PsychologySession, TestHistory } from '#/api/psychology';
import { exams } from '../data/exams';
import { type Area, get, post, refuse } from '../server/area';
import { minuteOf } from '../world/ledger';
import { who } from '../world/people';

declare module '../server/state' {
  interface Person {
    showEvaluation: boolean;
    /** The session of the psychology tests; a request with another one has expired. */
    evaluationSession: string;
  }
}

/**
 * Passed to `refuse` as the code that goes with an expired session.
 */
const sessionExpired = 16;
const taken = 30;

export const evaluation: Area = {
  person: ({ account }) => ({ showEvaluation: account !== who.newcomer, evaluationSession: '' }),

  guard({ headers, visitor }) {
    // A request without the header passes. One that carries it must match the visitor's current
    // session, so a new login ends the former one, and a `sid` without a known visitor is refused.
    if (headers.sid !== undefined && headers.sid !== visitor?.evaluationSession) {
      refuse('登录已过期', sessionExpired);
    }
  },

  routes: [
    get('/evaluation/getUserPermission', ({ person }) => ({
      showEvaluation: person.showEvaluation,
    })),

    post('/evaluation/historyList', ({ person }): TestHistory => {
      if (!person.showEvaluation) refuse('暂未开放');
      const { testResults } = person;
      // Tests without a result are dropped from `exams`. Sorting happens while `time` is still a
      // number, newest first, and only then is it turned into text. `hotList` keeps every test and
      // marks those already taken.
      return {
        exams: exams
          .flatMap(({ packageId, examName }) => {
            const time = testResults[packageId]?.time;
            return time ? { packageId, versionId: 1, examName, time } : [];
          })
          .sort((one, other) => other.time - one.time)
          .map(({ time, ...exam }) => ({ ...exam, lastTestTime: minuteOf(time) })),
        hotList: exams.map(({ packageId, examName, examSynoptic, price, testCount, short }) => ({
          ...{ packageId, examName, examSynoptic, price, testCount },
          lasStatus: testResults[packageId] ? taken : 0,
          examPictureUrl: `/pictures/report/${short}.svg`,
        })),
      };
    }),

    post('/lumi-user/evaluation/login', ({ person }): PsychologySession => {
      person.evaluationSession = randomUUID();
      return {
        sessionId: person.evaluationSession,
        userId: `test-${person.userId}`,
        name: person.nickname,
      };
    }),
  ],
};
