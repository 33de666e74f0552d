import type { State } from '../server/state';

/** In seconds. */
const usual = {
  /** An answer that is shorter is refused. */
  leastAnswer: 5,
  /** To begin the follow-up, and to ask it. */
  followUpWindow: 30,
  followUp: 90,
  /** From an answer without a follow-up to the order's end. */
  unusedWindow: 40,
  /** Until 子墨 grabs; he leaves a real counsellor who is live more time. */
  grab: 4,
  grabBehindReal: 30,
  playedAnswer: 10,
  /** Between two questions of the played customer. */
  playedQuestion: 60,
  /** Until a played counsellor begins a written answer, and from then until it is submitted. */
  playedStart: 4,
  playedWriting: 3,
  /** Until a played customer rates an answer and follows it up. */
  playedReaction: 8,
  /** A grabbed question that is not submitted by then returns to the square. */
  release: 1800,
};

declare module '../server/state' {
  interface World {
    /** What differs from the usual waits. */
    orderWaits: Partial<typeof usual>;
  }
}

export const waitsOf = (state: State) => ({ ...usual, ...state.world.orderWaits });
