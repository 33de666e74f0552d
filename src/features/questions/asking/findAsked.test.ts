/*
 * Tests how `findAsked` recognises a question whose reply was lost, against a fake server that
 * answers the list and the detail call. The cases differ in whether an earlier list is known:
 * without one, only an unanswered question with identical parameters counts; with one, a question
 * missing from it may have other cards or an answer already. The server's handlers are shared and
 * therefore reset before each test.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { refuse, server } from '#/api/testClient';
import { askedBefore, findAsked } from './findAsked';

// Vitest hoists this above the imports, so `findAsked` gets the test client too.
vi.mock('#/api/client', () => import('#/api/testClient'));

const list = '/lumi-server/live-question/list-v2';
const detail = '/lumi-server/live-question/ask/detail-v2';
const toolParam = '{"cardList":[],"profiles":[{"id":1,"profileAvatar":"a"}]}';
/**
 * Same person as in `toolParam`, but another card and avatar: equal by people, unequal as text.
 */
const otherCards = '{"cardList":[{"name":"正位愚者"}],"profiles":[{"id":1,"profileAvatar":"b"}]}';
const aboutOthers = '{"cardList":[],"profiles":[{"id":2}]}';
const toSomebody = {
  content: '为什么',
  counselorUserId: 7,
  questionType: 1,
  questionParam: toolParam,
};
/**
 * Without a counsellor the listed one is not compared, so `questionType` alone has to rule out a
 * question put to somebody.
 */
const toAnybody = { ...toSomebody, counselorUserId: undefined, questionType: 3 };
const entry = { questionId: 'q', question: '为什么', counselor: { userId: '7' } };
/**
 * `consultType` is missing here and in the request, which counts as equal.
 */
const record = { questionType: 1, toolParam, status: 1 };

const theSame = { success: true, questionId: 'q' };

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
  [
    'the same, sold as the other kind',
    toAnybody,
    { ...entry, counselor: null },
    { ...record, questionType: 4, status: 7 },
    true,
  ],
  ['another text', toSomebody, { ...entry, question: '为什么呢' }, record, false],
  ['another counsellor', toSomebody, { ...entry, counselor: { userId: '8' } }, record, false],
  ['one to somebody', toAnybody, entry, record, false],
  ['one about other people', toSomebody, entry, { ...record, toolParam: aboutOthers }, false],
  ['one that was answered', toSomebody, entry, { ...record, status: 3 }, false],
  ['one that was refunded', toSomebody, entry, { ...record, status: 4 }, false],
])('looks for a lost question and meets %s', async (_, asked, listed, found, isIt) => {
  // The first entry must be passed over for the search to reach the second.
  server.on(list, () => ({ records: [{ question: '更早' }, listed] }));
  server.on(detail, () => found);
  // No earlier list is given, so the parameters must match as text and the status must be an
  // unanswered one.
  expect(await findAsked(asked)).toEqual(isIt ? theSame : undefined);
});

it.each([
  ['answered since the first try', ['older'], { status: 3 }, true],
  ['with other cards since the first try', ['older'], { toolParam: otherCards }, true],
  ['with another tool since the first try', ['older'], { consultType: 2 }, false],
  ['about other people since the first try', ['older'], { toolParam: aboutOthers }, false],
  ['answered before it', ['older', 'q'], { status: 3 }, false],
  ['waiting since before it', ['older', 'q'], {}, true],
  ['waiting since before it with other cards', ['older', 'q'], { toolParam: otherCards }, false],
  ['refunded', ['older'], { status: 4 }, false],
  ['answered, nobody knows when', undefined, { status: 3 }, false],
])('looks for a lost question and meets one %s', async (_, before, found, isIt) => {
  const listed = (ids: string[]) => ({ records: ids.map((id) => ({ ...entry, questionId: id })) });
  // A refusal makes `askedBefore` resolve to undefined, the case in which nobody knows what is
  // new.
  server.on(list, () => (before ? listed(before) : refuse('系统繁忙')));
  const earlier = await askedBefore();
  // Only now may "q" be added to the list: set before `askedBefore`, it would count as old in
  // every row.
  server.on(list, () => listed(['q']));
  server.on(detail, () => ({ ...record, ...found }));
  expect(await findAsked(toSomebody, earlier)).toEqual(isIt ? theSame : undefined);
});

it.each([
  ['cards', 1, true],
  ['a talk', 6, true],
  ['a chart', 2, false],
])('looks for a lost question with %s after somebody else was chosen', async (_, tool, isIt) => {
  server.on(list, () => ({ records: [entry] }));
  // Status 3 passes only for a new question, and the empty earlier list makes each one new. Tool 2
  // needs a person, so id 2 against the asked id 1 decides there.
  server.on(detail, () => ({ ...record, consultType: tool, toolParam: aboutOthers, status: 3 }));
  expect(Boolean(await findAsked({ ...toSomebody, consultType: tool }, []))).toBe(isIt);
});

it('finds a question about a pair that was ticked in another order', async () => {
  // Ids of unequal length, since the default sort compares them as text: 9 and 10 become "10,9" on
  // both sides.
  const about = (...ids: number[]) => JSON.stringify({ profiles: ids.map((id) => ({ id })) });
  server.on(list, () => ({ records: [entry] }));
  server.on(detail, () => ({ ...record, consultType: 3, toolParam: about(10, 9) }));
  const ask = (questionParam: string) =>
    findAsked({ ...toSomebody, consultType: 3, questionParam }, []);
  // The second pair shares one person with the record, which must not be enough.
  expect([await ask(about(9, 10)), await ask(about(9, 11))]).toMatchObject([
    { questionId: 'q' },
    undefined,
  ]);
});

it('does not take a refusal for "there is none"', async () => {
  server.on(list, () => refuse('系统繁忙'));
  // Undefined would mean that no such question exists, so an unknown answer has to reject.
  await expect(findAsked(toSomebody)).rejects.toThrow();
});
