/*
 * Checks how `timesAsked` counts follow-ups, with a fake server in place of the client. Each test
 * sets the reply for `detail` first and then asks, so the real reading of turns runs on it.
 */
import { expect, it, vi } from 'vitest';
import { refuse, server } from '#/api/testClient';
import { cardBaseUrl } from '#/features/tarot/deck';
import { timesAsked } from './timesAsked';

// Vitest hoists this above the imports, so `timesAsked` already loads with the test client.
vi.mock('#/api/client', () => import('#/api/testClient'));

const detail = '/lumi-server/live-question/ask/detail-v2';
/**
 * Builds a turn as the server sends it: each text lies in a JSON string under `data.content`.
 */
const turn = (answerType: string, ...texts: string[]) => ({
  answerType,
  details: texts.map((content) => ({ content: JSON.stringify({ data: { content } }) })),
});
const followUp = turn('question', '何时');

it('counts the follow-ups to one answer by their words, answered or not', async () => {
  const answered = turn('answer', '何时');
  const questionAnswers = [
    { questionId: 1, contents: [answered, followUp, answered, turn('question', '何时', '何地')] },
    { questionId: 2, contents: [answered, followUp] },
    { questionId: 'of a stand-in', contents: [followUp] },
    { questionId: 'refunded', contents: [followUp], status: 4 },
    { questionId: 3, contents: null },
  ];
  server.on(detail, () => ({ questionAnswers }));
  const times = (questionId: number, submitContent = '何时') =>
    timesAsked({ questionId, submitContent });
  expect([await times(1), await times(2), await times(3)]).toEqual([3, 2, 1]);
  // Part of a text is no match.
  expect(await times(1, '何')).toBe(0);
});

it.each([
  ['waits for its answer', 5, 1],
  ['has been answered', 6, 0],
])('takes another drawn card for the first while that one %s', async (_, status, times) => {
  // Both begin with `cardBaseUrl`, which makes them equal for status 5; for status 6 the full
  // texts are compared.
  const [first, second] = [
    `${cardBaseUrl}1.PNG--愚者 · 正位`,
    `${cardBaseUrl}2.PNG--魔术师 · 正位`,
  ];
  server.on(detail, () => ({
    questionAnswers: [{ questionId: 1, status, contents: [turn('question', first)] }],
  }));
  const timesOf = (submitContent: string) => timesAsked({ questionId: 1, submitContent });
  expect([await timesOf(first), await timesOf(second)]).toEqual([1, times]);
});

it('does not take a refusal for "never"', async () => {
  // A refusal has to reject, since a count of 0 would mean that nothing was asked.
  server.on(detail, () => refuse('系统繁忙'));
  await expect(timesAsked({ questionId: 1, submitContent: '何时' })).rejects.toThrow();
});
