import { randomUUID } from 'node:crypto';
import type { PsychologySession } from '#/api/psychology';
import { type Area, get, post, refuse } from '../area';
import { who } from '../people';

declare module '../state' {
  interface Person {
    showEvaluation: boolean;
    /** The session of the psychology tests; a request with another one has expired. */
    evaluationSession: string;
  }
}

const sessionExpired = 16;

export const evaluation: Area = {
  person: ({ account }) => ({ showEvaluation: account !== who.newcomer, evaluationSession: '' }),

  guard({ headers, visitor }) {
    if (headers.sid !== undefined && headers.sid !== visitor?.evaluationSession) {
      refuse('登录已过期', sessionExpired);
    }
  },

  routes: [
    get('/evaluation/getUserPermission', ({ person }) => ({
      showEvaluation: person.showEvaluation,
    })),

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
