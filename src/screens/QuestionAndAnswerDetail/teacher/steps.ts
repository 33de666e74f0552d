import { type AnswerStepConfig, QUESTION_STATUS } from '#/api/questionRecords';
import type { PreparedTurn } from '#/features/questions/record';

// The rules of answering step by step. Steps count from 0 here.

export const STEP_COUNT = 6;

type Details = PreparedTurn['details'];

const stepOf = ({ content }: Details[number]) => content.data.type ?? 0;
const orderOf = ({ content }: Details[number]) => content.data.order ?? 0;

/** Only the first turn is the answer in steps; further ones belong to follow-ups. */
const answerOf = (turns: PreparedTurn[]) => turns[0]?.details ?? [];

/** A recording counts by its length alone, never by its transcript. */
function measure(details: Details) {
  const sum = { characters: 0, seconds: 0 };
  for (const { data } of details.map(({ content }) => content)) {
    if (data.url) sum.seconds += data.totalSeconds ?? 0;
    else sum.characters += data.content?.length ?? 0;
  }
  return sum;
}

function isEnough(details: Details, { minWords, minSeconds }: AnswerStepConfig) {
  const { characters, seconds } = measure(details);
  return characters >= minWords || seconds >= minSeconds;
}

interface Progress {
  /** For each step, whether it is done. */
  chatListState: boolean[];
  /** The turns as they are shown. */
  newChatList: PreparedTurn[];
}

export const noProgress: Progress = {
  chatListState: Array(STEP_COUNT).fill(false),
  newChatList: [],
};

interface Answer {
  chatList: PreparedTurn[];
  stepContent: AnswerStepConfig[];
  currentStep: number;
  questionStatus: number;
}

/** Throws for an item of a step that has no configuration. */
export function progressOf({
  chatList,
  stepContent,
  currentStep,
  questionStatus,
}: Answer): Progress {
  const [first, ...others] = chatList;
  const items = [...answerOf(chatList)].sort(
    (a, b) => stepOf(a) - stepOf(b) || orderOf(a) - orderOf(b),
  );
  const stray = items.find((item) => !stepContent[stepOf(item)]);
  if (stray) throw new Error(`Step ${stepOf(stray)} has no configuration`);

  const itemsOf = (step: number) => items.filter((item) => stepOf(item) === step);
  // An answer from before there were steps owes the later ones nothing.
  const isStepless = items.some(({ content }) => typeof content.data.type !== 'number');
  const details = questionStatus === QUESTION_STATUS.IN_SERVICE ? itemsOf(currentStep) : items;
  return {
    chatListState: noProgress.chatListState.map((_, step) => {
      const own = itemsOf(step);
      return own.length ? isEnough(own, stepContent[step]!) : isStepless;
    }),
    newChatList: first && details.length ? [{ ...first, details }, ...others] : [],
  };
}

interface Standing extends Progress {
  stepContent: AnswerStepConfig[];
  currentStep: number;
  /** Something was deleted since the last move. */
  editState: boolean;
}

/** `free` rests on the done steps alone, `counted` on what the current one holds. */
export function judgeMove(target: number, standing: Standing) {
  const { chatListState, newChatList, stepContent, currentStep, editState } = standing;
  const shown = answerOf(newChatList);
  const isUntouched = !shown.length && !editState;
  if (chatListState[target] && (chatListState[currentStep] || isUntouched)) return 'free';
  if (!shown.length) return 'empty';
  const step = stepContent[currentStep];
  return step && isEnough(shown, step) ? 'counted' : 'short';
}

/** Follows the step's last listed item; deleting leaves gaps, so the count would repeat a number. */
export function nextOrder(chatList: PreparedTurn[], step: number) {
  const last = answerOf(chatList).findLast(({ content }) => content.data.type === step);
  return (Number(last?.content.data.order) || 0) + 1;
}

export const holdsRecording = (turns: PreparedTurn[], url: string) =>
  turns.some(({ details }) => details.some(({ content }) => content.data.url === url));

/** What the empty text field says. */
export function wordHint(questionStatus: number, newChatList: PreparedTurn[], minWords = 0) {
  if (questionStatus === QUESTION_STATUS.FOLLOW_UP_PENDING) return '请输入你的解答...';
  const missing = minWords - measure(answerOf(newChatList)).characters;
  return missing <= 0 && newChatList.length
    ? '当前回答已满足字数要求'
    : `再输入${missing}字即可满足字数要求`;
}
