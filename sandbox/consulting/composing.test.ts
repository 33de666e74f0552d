// @vitest-environment node
import { expect, it } from 'vitest';
import type { AnswerItem } from '#/api/questionRecords';
import { createQuestion } from '../matching/asking';
import { draftOf } from '../matching/seeds';
import { areas } from '../routes';
import { State } from '../server/state';
import { subjects } from '../talks/subjects';
import { composeAnswer, composeReply } from './composing';
import { shortStepOf } from './steps';

/**
 * One State serves both tests, so nothing may depend on an empty question list; each call of
 * answered adds a question of its own.
 */
const state = new State(areas);
const [asker, counsellor] = [state.byId('100001')!, state.byId('200010')!];
const textOf = (items: AnswerItem[]) => items.map(({ data }) => data.content).join('\n');
const pieces = (items: AnswerItem[]) => items.map((item, id) => ({ id, item }));

/**
 * The answer is stored on the question before it is returned, because composeReply reads
 * question.answer by default.
 */
function answered(content: string, cards?: number[]) {
  const question = createQuestion(state, asker, draftOf(asker, 1, content, cards));
  question.answer = pieces(composeAnswer(question, asker, counsellor));
  return { question, told: textOf(question.answer.map(({ item }) => item)) };
}

it('follows an answer up in its own direction, each time in other words', () => {
  const { onward, patience } = subjects.reunion;
  const ways = new Set<string[]>();
  for (let hand = 0; hand < 150; hand++) {
    // Three spread-out numbers in 1 to 156, the same on each run. Hand 5 gives 6, 35 and 119.
    const cards = [hand, hand * 37 + 5, hand * 53 + 9].map((number) => 1 + (number % 156));
    const { question, told } = answered('他还会回来吗？', cards);
    const isOnward = onward.some((line) => told.includes(line));
    // The direction is read off the answer itself; replies must then take one line from the same
    // list and none from the other.
    const [same, other] = isOnward ? [onward, patience] : [patience, onward];
    ways.add(same);
    const heard = [told];
    for (const content of ['那我要不要先给他发一条消息？', '还要等多久？']) {
      const reply = composeReply(question, content, counsellor);
      const advice = same.filter((line) => textOf(reply).includes(line));
      expect(advice).toHaveLength(1);
      expect(heard.join()).not.toContain(advice[0]);
      expect(other.filter((line) => textOf(reply).includes(line))).toEqual([]);
      heard.push(textOf(reply));
      // Without this push the second reply could not know the words of the first, since
      // composeReply looks for used lines in followUps.
      question.followUps.push({ id: 1, content, price: 0, askedAt: 0, reply: pieces(reply) });
    }
  }
  expect(ways.size).toBe(2);
});

it('sends somebody in danger to people who can help, and reads no cards to them', () => {
  const { question, told } = answered('我不想活了');
  expect(told).toMatch(/12356.*120/s);
  expect(told).not.toMatch(/时机|[正逆]位|两周|追问|毛病/);
  expect(shortStepOf(question.answer)).toBeUndefined();
  // Here the question is harmless and only the follow-up is alarming, so composeReply has to
  // notice it by itself.
  const later = answered('这份工作还要继续吗？').question;
  const reply = textOf(composeReply(later, '我真的撑不下去了', counsellor));
  expect(reply).toMatch(/12356.*120/s);
  expect(reply).not.toContain('方向没有变');
});
