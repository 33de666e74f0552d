/*
 * Builds question drafts and puts the first waiting questions into the state. draftOf packs the
 * cards and profiles into one JSON string, and seedQuestions hands such drafts to createQuestion
 * as live questions. Seeding does nothing if the asker is missing or already has any question, so
 * running it again adds no duplicates.
 */
import { cardAt } from '../data/tarot/cards';
import type { Person, State } from '../server/state';
import { who } from '../world/people';
import { ConsultType, type QuestionDraft, QuestionType } from '../world/questions';
import { createQuestion } from './asking';

function cardRecord(number: number) {
  const { title } = cardAt(number);
  return { number: String(number), name: title, src: encodeURI(`${number}_${title}.PNG`) };
}

/** A question with the material that its kind needs: three cards, or the asker's profiles. */
export function draftOf(
  asker: Person,
  consultType: number,
  content: string,
  cards = [7, 97, 18],
): QuestionDraft {
  const cardList = consultType === ConsultType.TAROT ? cards.map(cardRecord) : [];
  // COMBIN takes the first two profiles, the other kinds the first one. An asker with fewer gives
  // a shorter list, not an error. The id is repeated as profileId beside the original field.
  const profiles = asker.profiles
    .slice(0, consultType === ConsultType.COMBIN ? 2 : 1)
    .map((profile) => ({ ...profile, profileId: profile.id }));
  return { consultType, content, toolParam: JSON.stringify({ cardList, profiles, consultType }) };
}

const waiting: [consultType: number, content: string][] = [
  [ConsultType.TAROT, '和他冷战两周了，我该不该先开口？'],
  [ConsultType.ASTRO, '做了五年设计，最近总想转行，我的星图适合什么方向？'],
  [ConsultType.COMBIN, '我们总为小事吵架，是不是真的不合适？'],
  [ConsultType.BIRTHDAY, '明年想去另一座城市生活，时机合适吗？'],
];

/** One customer has paid for four live answers and has not been matched yet. */
export function seedQuestions(state: State) {
  const asker = state.byPhone(who.asker)[0];
  if (!asker || state.world.questions.some(({ askerId }) => askerId === asker.userId)) return;
  for (const [consultType, content] of waiting) {
    const draft = draftOf(asker, consultType, content);
    createQuestion(state, asker, { ...draft, questionType: QuestionType.LIVE });
  }
}
