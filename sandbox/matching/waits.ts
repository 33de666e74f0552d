import type { State } from '../state';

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
};

declare module '../state' {
  interface World {
    /** What differs from the usual waits. */
    orderWaits: Partial<typeof usual>;
  }
}

export const waitsOf = (state: State) => ({ ...usual, ...state.world.orderWaits });
