import type { LiveQuestionPop } from '#/api/matching';
import { type Area, get } from '../area';

declare module '../state' {
  interface Person {
    /** What became of their paid live question. */
    liveQuestion: LiveQuestionPop;
  }
}

export const matching: Area = {
  person: () => ({ liveQuestion: { popType: 0 } }),
  routes: [get('/origin/live-question-pop', ({ person }) => person.liveQuestion)],
};
