import { expect, it, vi } from 'vitest';
import { refuse, server } from '#/api/testClient';
import { timesAsked } from './timesAsked';

vi.mock('#/api/client', () => import('#/api/testClient'));

const detail = '/lumi-server/live-question/ask/detail-v2';
const turn = (answerType: string, ...texts: string[]) => ({
  answerType,
  details: texts.map((content) => ({ content: JSON.stringify({ data: { content } }) })),
});

it('counts follow-ups by their words, answered or not', async () => {
  const first = [
    turn('question', '何时'),
    turn('answer', '何时'),
    turn('question', '何时', '何地'),
  ];
  const questionAnswers = [
    { questionId: 1, contents: first },
    { questionId: 2, contents: [turn('answer', '春天'), turn('question', '何时')] },
    { questionId: 3, contents: null },
  ];
  server.on(detail, () => ({ questionAnswers }));
  const asked = { questionId: 1, submitContent: '何时' };
  expect(await timesAsked(asked)).toBe(3);
  expect([await timesAsked(asked, '2'), await timesAsked(asked, 3)]).toEqual([1, 0]);
  expect(await timesAsked({ questionId: 1, submitContent: '何' })).toBe(0);
});

it('does not take a refusal for "never"', async () => {
  server.on(detail, () => refuse('系统繁忙'));
  await expect(timesAsked({ questionId: 1, submitContent: '何时' })).rejects.toThrow();
});
