/*
 * Tests useQuestionDetail through a page that draws nothing and copies the hook's result into
 * `state`. Requests for the record stay pending until a test answers them, so each test sets the
 * order of replies, reloads and edits itself. Every test starts with the first load already
 * waiting.
 */
import { act } from 'react';
import { beforeEach, expect, it, vi } from 'vitest';
import { queryQuestionRecord } from '#/api/answering';
import { setUpDrawing, wait } from '#/ui/testing';
import { type QuestionDetailState, useQuestionDetail } from './useQuestionDetail';

vi.mock('#/shell/logger', () => ({ logger: { error: vi.fn() } }));
vi.mock('#/api/answering', () => ({
  queryQuestionRecord: vi.fn(),
  getStepConfig: async () => ({ content: [] }),
}));

const render = setUpDrawing();
let state: QuestionDetailState;
/**
 * The resolvers of unanswered requests, oldest first.
 */
let waiting: ((reply: never) => void)[];

/**
 * `state` is replaced at each render, so tests read it anew after a reply; a value destructured
 * earlier is a snapshot.
 */
function Page({ questionId = 1 }) {
  state = useQuestionDetail({ path: '/detail', questionId });
  return null;
}
beforeEach(async () => {
  waiting = [];
  vi.mocked(queryQuestionRecord).mockImplementation(() => new Promise((go) => waiting.push(go)));
  render(<Page />);
  await wait(0);
});

/**
 * Answers the oldest request, and throws if none is waiting.
 */
async function reply(content: object | null, errorMsg?: string) {
  waiting.shift()!({ content, errorMsg } as never);
  await wait(0);
}
/**
 * For use when no load is pending. The promise of fetchDetail is not awaited, as it settles only
 * after the reply given below.
 */
async function reload(content: object | null) {
  void state.fetchDetail();
  await wait(0);
  await reply(content);
}
const item = (id: number) => ({ id, content: '{"contentType":"text","data":{"content":"好"}}' });
const holding = (...ids: number[]) => ({ contents: [{ details: ids.map(item) }] });
const ids = () => state.chatList.flatMap((turn) => turn.details.map(({ id }) => id));

// The server counts steps from 1 to 6, the hook from 0: 4 gives 3, a 0 counts as step 1 and gives
// 0, and 9 is capped at 6 and gives 5. The second reply's step 2 would give 1, so it must have no
// effect.
it.each([
  [4, 3],
  [0, 0],
  [9, 5],
])('takes step %i from the first reply alone', async (step, index) => {
  await reply({ step });
  await reload({ step: 2 });
  expect(state.currentStep).toBe(index);
});

it.each([
  [1, false, false],
  [2, true, false],
  [4, false, true],
  [5, true, false],
  [6, false, true],
  [10, false, false],
])('reads status %i', async (status, isService, hideSubmitBtn) => {
  // Before any reply the question counts as completed, hence the hidden button.
  expect(state).toMatchObject({ isService: false, hideSubmitBtn: true, disabledSubmit: true });
  await reply({ status });
  expect(state).toMatchObject({ isService, hideSubmitBtn });
});

// A refusal counts as the first reply too, so the later step 3 does not move currentStep, and the
// tip is not cleared.
it('stays empty once the record was refused', async () => {
  await reply(null, '提问不存在');
  await reload({ step: 3 });
  expect(state).toMatchObject({ isEmpty: true, emptyTip: '提问不存在', currentStep: 0 });
});

it('drops unreadable items, settles whose turn each is and names the last counsellor', async () => {
  const unreadable = ['{', 'null', '"text"', '{"data":{"content":{}}}'].map((content) => ({
    content,
  }));
  await reply({
    contents: [
      { userInfo: { userType: 1, nickname: '青禾' }, details: [item(1), ...unreadable, item(2)] },
      { details: [...unreadable, null] },
      null,
      { userInfo: { userType: 1, nickname: '子墨' }, details: null },
    ],
  });
  // The null turn is gone, while turns left without items remain: the one without userInfo as a
  // question, the last one as an answer.
  expect(ids()).toEqual([1, 2]);
  expect(state.chatList.map((turn) => turn.answerType)).toEqual(['answer', 'question', 'answer']);
  expect(state.consultantInfo.consultantName).toBe('子墨');
});

it('keeps the very same tools over equal and over broken replies', async () => {
  const toolParam = '{"profiles":[{"id":7},null]}';
  await reply({ toolParam });
  const { toolInfo } = state;
  await reload({ toolParam });
  // Broken text differs from the previous toolParam, so it is parsed, but the failure must leave
  // the old tools in place.
  await reload({ toolParam: '{' });
  expect(toolInfo.profiles).toEqual([{ id: 7 }]);
  expect(state.toolInfo).toBe(toolInfo);
});

it('asks anew for a reload that comes during a load', async () => {
  void state.fetchDetail();
  await wait(0);
  // The reload sends nothing while the first load is open; its own request follows that reply.
  expect(waiting).toHaveLength(1);
  await reply(holding(1));
  await reply(holding(1, 2));
  expect(ids()).toEqual([1, 2]);
});

it('lets no older load bring a deleted item back', async () => {
  await reply(holding(1));
  void state.fetchDetail();
  await wait(0);
  // The edit falls between request and reply, so the reply holding 1 and 2 is discarded and the
  // hook asks once more.
  act(() => state.setChatList([]));
  await reply(holding(1, 2));
  expect(ids()).toEqual([]);
  await reply(holding(2));
  expect(ids()).toEqual([2]);
});

it('drops the reply for the question before', async () => {
  render(<Page questionId={2} />);
  await wait(0);
  // Lets the newer question be answered first, so that the reply for question 1 arrives late and
  // must be ignored.
  waiting.reverse();
  await reply(holding(2));
  await reply(holding(1));
  expect(ids()).toEqual([2]);
});
