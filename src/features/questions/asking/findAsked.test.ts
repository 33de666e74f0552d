import { beforeEach, expect, it, vi } from 'vitest';
import { refuse, server } from '#/api/testClient';
import { askedBefore, findAsked } from './findAsked';

vi.mock('#/api/client', () => import('#/api/testClient'));

const list = '/lumi-server/live-question/list-v2';
const detail = '/lumi-server/live-question/ask/detail-v2';
const toSomebody = {
  content: '为什么',
  counselorUserId: 7,
  questionType: 1,
  questionParam: '{"a":1}',
};
const toAnybody = { ...toSomebody, counselorUserId: undefined, questionType: 3 };
const entry = { questionId: 'q', question: '为什么', counselor: { userId: '7' } };
const record = { questionType: 1, toolParam: '{"a":1}', status: 1 };

beforeEach(() => server.reset());

it.each([
  ['the same question', toSomebody, entry, record, true],
  [
    'the same to anybody',
    toAnybody,
    { ...entry, counselor: null },
    { ...record, questionType: 3, status: 7 },
    true,
  ],
  ['another text', toSomebody, { ...entry, question: '为什么呢' }, record, false],
  ['another counsellor', toSomebody, { ...entry, counselor: { userId: '8' } }, record, false],
  ['one to somebody', toAnybody, entry, record, false],
  ['one about other people', toSomebody, entry, { ...record, toolParam: '{"a":2}' }, false],
  ['one that was answered', toSomebody, entry, { ...record, status: 3 }, false],
  ['one that was refunded', toSomebody, entry, { ...record, status: 4 }, false],
])('looks for a lost question and meets %s', async (_, asked, listed, found, isIt) => {
  server.on(list, () => ({ records: [{ question: '更早' }, listed] }));
  server.on(detail, () => found);
  expect(await findAsked(asked)).toEqual(isIt ? { success: true, questionId: 'q' } : undefined);
});

it.each([
  ['answered since the first try', ['older'], 3, true],
  ['answered before it', ['older', 'q'], 3, false],
  ['waiting since before it', ['older', 'q'], 1, true],
  ['refunded', ['older'], 4, false],
  ['answered, nobody knows when', undefined, 3, false],
])('looks for a lost question and meets one %s', async (_, before, status, isIt) => {
  const listed = (ids: string[]) => ({ records: ids.map((id) => ({ ...entry, questionId: id })) });
  server.on(list, () => (before ? listed(before) : refuse('系统繁忙')));
  const earlier = askedBefore();
  await earlier;
  server.on(list, () => listed(['q']));
  server.on(detail, () => ({ ...record, status }));
  expect(await findAsked(toSomebody, earlier)).toEqual(
    isIt ? { success: true, questionId: 'q' } : undefined,
  );
});

it('does not take a refusal for "there is none"', async () => {
  server.on(list, () => refuse('系统繁忙'));
  await expect(findAsked(toSomebody)).rejects.toThrow();
});
