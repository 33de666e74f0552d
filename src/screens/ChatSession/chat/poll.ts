import { checkSessionState } from '#/api/healing';
import { Timers } from '#/features/conversation/reading/timers';
import { type Chat, logFailure } from './chat';
import { queryEquity } from './minutes';

const SECONDS = 10;
/** From the server's wish to ask how the talk is going until the question comes. */
const EVALUATION_DELAY = 30_000;

/** Tells the server how long the page has been in front. It bills by that. */
export function createPoll(chat: Chat) {
  /** The timers of one stay in front. A reply that comes after its stay finds them stopped. */
  let stay: Timers | undefined;
  let stopEvaluationCheck = () => {};

  /** The question waits until no answer is under way. */
  function handlePopEvaluate() {
    stopEvaluationCheck();
    stopEvaluationCheck = chat.timers.after(1000, () => {
      if (chat.isBusy) handlePopEvaluate();
      else chat.appendBubble({ name: 'GeneralQuestion', feedbackState: -1 });
    });
  }

  async function loopFunction(duringTimeSecond: number) {
    // Nobody pays for a page on which they cannot talk.
    if (chat.isOver || chat.hasNoHealer) return;
    void queryEquity(chat);
    const query = { masterId: chat.setup.masterId, duringTimeSecond };
    const reply = await checkSessionState(query).catch(logFailure('checkSessionState'));
    if (typeof reply !== 'object' || chat.isOver) return;
    chat.set({ chatDuration: reply.chatDurationMin ?? chat.view.chatDuration });
    if (reply.popEvaluate) chat.timers.after(EVALUATION_DELAY, handlePopEvaluate);
  }

  async function initTreatment(timers: Timers) {
    await loopFunction(0);
    const planNext = () =>
      timers.after(SECONDS * 1000, () => {
        planNext();
        void loopFunction(SECONDS);
      });
    planNext();
  }

  return {
    start() {
      if (stay || chat.isOver) return;
      stay = new Timers();
      void initTreatment(stay);
      // Minutes that were just bought may take a moment to arrive.
      if (!chat.setup.masterId) return;
      for (const ms of [2000, 4000]) chat.timers.after(ms, () => void queryEquity(chat));
    },
    stop() {
      stay?.stop();
      stay = undefined;
      stopEvaluationCheck();
    },
  };
}
