/*
 * Checks the step rules as pure functions, with answers built by small helpers and no rendering or
 * server. `text` and `voice` make items, `turn` lists them as one turn, and `progress` runs them
 * through `progressOf` with a shared configuration. The move test feeds that result on into
 * `judgeMove`, while `nextOrder` and `wordHint` get their turns directly.
 */
import { describe, expect, test } from 'vitest';
import { type AnswerItem, QUESTION_STATUS } from '#/api/questionRecords';
import type { PreparedTurn } from '#/features/questions/record';
import { judgeMove, nextOrder, progressOf, wordHint } from './steps';

type Data = AnswerItem['data'];
const { IN_SERVICE, FOLLOW_UP_PENDING, COMPLETED } = QUESTION_STATUS;

const step = { title: '', promptText: '', requirement: '', example: '' };
/**
 * Every step asks for 10 characters or 60 seconds, so the rows below sit just under or exactly on
 * these limits.
 */
const stepContent = Array(6).fill({ ...step, minWords: 10, minSeconds: 60 });

const text = (type: number | undefined, length: number, order = 1): Data => ({
  type,
  order,
  content: '字'.repeat(length),
});
/**
 * Carries a transcript of 50 characters, well over the minimum of 10, so a recording of 59 seconds
 * would pass if transcripts counted.
 */
const voice = (type: number, totalSeconds: number): Data => ({
  ...text(type, 50),
  url: 'clip',
  totalSeconds,
});
/**
 * The id is the position in the list as given, which lets a test read off how the items were
 * reordered.
 */
const turn = (...items: Data[]): PreparedTurn => ({
  answerType: 'answer',
  details: items.map((data, id) => ({
    id,
    content: { contentType: data.url ? 'audio' : 'text', data },
  })),
});
const progress = (chatList: PreparedTurn[], currentStep = 0, questionStatus: number = IN_SERVICE) =>
  progressOf({ chatList, stepContent, currentStep, questionStatus });

test.each<[string, Data[], string]>([
  ['texts of a step add up', [text(0, 4), text(1, 9), text(0, 6)], '100000'],
  ['recordings add up', [voice(2, 30), voice(2, 30)], '001000'],
  ['characters, transcripts and seconds do not', [text(0, 9), voice(0, 59)], '000000'],
  ['an item without a step frees the empty steps', [text(undefined, 3)], '011111'],
  ['but not a short one', [text(undefined, 10), text(3, 1)], '111011'],
])('%s', (_name, items, done) => {
  // The second turn has 99 characters for step 5. The last digit still stays 0 in the first three
  // rows, because follow-ups do not count towards the steps.
  const { chatListState } = progress([turn(...items), turn(text(5, 99))]);
  expect(chatListState.map(Number).join('')).toBe(done);
});

test('shows the current step while answering, and afterwards all in their order', () => {
  const chatList = [turn(text(1, 1, 2), text(0, 1), text(1, 1, 1)), turn(text(4, 1))];
  const shown = (...args: [number, number]) =>
    progress(chatList, ...args).newChatList.map(({ details }) => details.map(({ id }) => id));
  expect(shown(1, IN_SERVICE)).toEqual([[2, 0], [0]]);
  expect(shown(1, COMPLETED)).toEqual([[1, 2, 0], [0]]);
  // Step 2 holds nothing, so the follow-up turn is left out as well.
  expect(shown(2, IN_SERVICE)).toEqual([]);
  // Sorting has to work on a copy: the caller's list keeps its order.
  expect(chatList[0]?.details.map(({ id }) => id)).toEqual([0, 1, 2]);
});

test('refuses an item of an unknown step', () => {
  expect(() => progress([turn(text(6, 1))])).toThrow();
});

describe('a move from the second step, the first being done', () => {
  test.each<[string, Data[], number, boolean, string]>([
    ['back from a done step', [text(1, 10)], 0, true, 'free'],
    ['back from an untouched step', [], 0, false, 'free'],
    ['back from an emptied step', [], 0, true, 'empty'],
    ['back from a short step', [text(1, 9)], 0, false, 'short'],
    ['on from an untouched step', [], 2, false, 'empty'],
    ['on from a short step', [text(1, 9), voice(1, 59)], 2, false, 'short'],
    ['on from a done step', [voice(1, 60)], 2, false, 'counted'],
  ])('%s', (_name, items, target, editState, verdict) => {
    const standing = progress([turn(text(0, 10), ...items)], 1);
    expect(judgeMove(target, { ...standing, stepContent, currentStep: 1, editState })).toBe(
      verdict,
    );
  });
});

test.each<[Data[], number]>([
  [[], 1],
  [[text(1, 1, 3), text(2, 1, 7)], 4],
  [[text(1, 1, 5), text(1, 1, 2)], 3],
  [[{ type: 1, content: '' }], 1],
])('the next order follows the last listed item of its step (%#)', (items, order) => {
  // In the third row the last listed item has order 2, so 3 follows, although a 5 exists.
  expect(nextOrder([turn(...items)], 1)).toBe(order);
});

test.each<[number, PreparedTurn[], string]>([
  [IN_SERVICE, [], '再输入10字即可满足字数要求'],
  [IN_SERVICE, [turn(text(0, 4), voice(0, 60))], '再输入6字即可满足字数要求'],
  [IN_SERVICE, [turn(text(0, 10))], '当前回答已满足字数要求'],
  [FOLLOW_UP_PENDING, [turn(text(0, 4))], '请输入你的解答...'],
])('the hint counts typed characters (%#)', (status, shown, hint) => {
  // In the second row 4 typed characters leave 6 to go, even though the 60 seconds alone would
  // complete the step.
  expect(wordHint(status, shown, 10)).toBe(hint);
});
