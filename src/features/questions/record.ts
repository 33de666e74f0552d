import type { Id } from '#/api/calls';
import type {
  AnswerItem,
  AnswerTurn,
  QuestionRecord,
  QuestionToolParam,
} from '#/api/questionRecords';
import { logger } from '#/shell/logger';

export const ANSWER_TYPE = { ANSWER: 'answer', QUESTION: 'question' } as const;
export const MSG_TYPE = { AUDIO: 'audio', TEXT: 'text' } as const;

export type ToolInfo = Partial<Pick<QuestionToolParam, 'cardList' | 'profiles'>>;

export interface PreparedDetail {
  id: Id;
  canDelete?: boolean | null;
  content: AnswerItem;
}

/** A turn whose items have been read, and of which it is settled whose it is. */
export interface PreparedTurn extends Omit<AnswerTurn, 'details' | 'answerType'> {
  answerType: string;
  details: PreparedDetail[];
}

export type QuestionData = Partial<
  Pick<
    QuestionRecord,
    'consultTypeTag' | 'consultTypeName' | 'question' | 'payTime' | 'questionType'
  >
>;

export function questionDataOf(record: QuestionData): QuestionData {
  const { consultTypeTag, consultTypeName, question, payTime, questionType } = record;
  return { consultTypeTag, consultTypeName, question, payTime, questionType };
}

/** In a turn the counsellor is 1, unlike in an account. */
export const isCounsellor = (author: AnswerTurn['userInfo']) => author?.userType === 1;

const records = (list: unknown) =>
  Array.isArray(list) ? list.filter((item) => item && typeof item === 'object') : [];

/** The asker's phone wrote it; what is no card or profile is left out. Throws at what is no JSON. */
function parseToolParam(text: string) {
  const { cardList, profiles } = JSON.parse(text);
  return {
    cardList: records(cardList).filter((card) => typeof card.name === 'string'),
    profiles: records(profiles),
  };
}

export function readToolInfo(text?: string | null): Required<ToolInfo> | undefined {
  if (!text) return undefined;
  try {
    return parseToolParam(text);
  } catch {
    // The error would quote the text, and with it somebody's birth.
    logger.error('[useQuestionDetail] JSON.parse [toolParam] error]');
  }
}

function readItem(text?: string | null): AnswerItem | undefined {
  try {
    const item = JSON.parse(text ?? '');
    if (item?.data && typeof (item.data.content ?? '') === 'string') return item;
  } catch {
    // Logged below, like one that is JSON but no item.
  }
  logger.error('[useQuestionDetail] JSON.parse error');
}

/** An item that cannot be read costs only itself. */
export const prepareTurns = (turns?: AnswerTurn[] | null): PreparedTurn[] =>
  (turns ?? []).filter(Boolean).map((turn) => ({
    ...turn,
    answerType:
      turn.answerType || (isCounsellor(turn.userInfo) ? ANSWER_TYPE.ANSWER : ANSWER_TYPE.QUESTION),
    details: (turn.details ?? []).flatMap((detail) => {
      const content = readItem(detail?.content);
      return content ? [{ ...detail, content }] : [];
    }),
  }));
