import { sendAnswerCard } from '../chats/messages';
import type { State } from '../server/state';
import { type Evaluation, type Question, QuestionStatus } from '../world/questions';

/** Before the name of a drawn card stands the address of its picture. */
const withoutPicture = (text: string) => text.replace(/^https?:\S+\/tarot\/card\/\S+--/, '');

/** Every answer and every reply to a follow-up reaches its asker here: written, spoken or played. */
export function deliverAnswer(state: State, question: Question) {
  const followUp = question.status === QuestionStatus.FOLLOWED_UP && question.followUps.at(-1);
  (followUp || question).answeredAt = Date.now();
  question.status = followUp ? QuestionStatus.FOLLOW_UP_DELIVERED : QuestionStatus.DELIVERED;
  question.isAnswerRead = false;
  question.playedSince = undefined;
  sendAnswerCard(state, question, followUp ? withoutPicture(followUp.content) : undefined);
  state.keep();
}

/** Every evaluation of an answer is kept here, a played customer's too. */
export function storeEvaluation(state: State, question: Question, said: Omit<Evaluation, 'time'>) {
  question.evaluation = { ...said, time: Date.now() };
  state.keep();
}
