import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import type { AnswerGroup, CustomerQuestionRecord } from '#/api/questionRecords';
import { QUESTION_STATUS } from '#/api/questionRecords';
import { type QuestionKey, queryCustomerQuestion } from '#/api/questions';
import {
  type PreparedTurn,
  prepareTurns,
  type QuestionData,
  questionDataOf,
  readToolInfo,
  type ToolInfo,
} from '#/features/questions/record';
import { useNews } from '#/features/questions/useNews';
import { askAnew } from '#/lib/askAnew';
import { calculateTimestamp } from '#/lib/dates';
import { useIsMounted } from '#/ui/hooks/useIsMounted';

export const HIDE_BTN_STATUS: number[] = [QUESTION_STATUS.COMPLETED, QUESTION_STATUS.CANCELLED];

/** One card of the page: a counsellor's answer, with the follow-ups to it. */
export interface Group extends Omit<AnswerGroup, 'contents' | 'liveAskTimestamp'> {
  contents: PreparedTurn[];
  /** Seconds, from the reply on, in which a live counsellor can still be matched. */
  liveAskTimestamp: number;
}

export interface CustomerQuestionState {
  /** Before that the other values say nothing about the question. */
  isLoaded: boolean;
  /** A load got no reply, which matters only before that. */
  hasFailed: boolean;
  questionData: QuestionData;
  consultType: number;
  toolInfo: ToolInfo;
  questionStatus: number;
  consultantQuestionAnswerList: Group[];
  isWaitAnswer: boolean;
  isEmpty: boolean;
  emptyTip: string;
}

const unknown: CustomerQuestionState = {
  isLoaded: false,
  hasFailed: false,
  questionData: {},
  consultType: 0,
  toolInfo: {},
  questionStatus: QUESTION_STATUS.COMPLETED,
  consultantQuestionAnswerList: [],
  isWaitAnswer: false,
  isEmpty: false,
  emptyTip: '',
};

function read(record: CustomerQuestionRecord) {
  const questionStatus = Number(record.status);
  const toolInfo = readToolInfo(record.toolParam);
  return {
    isLoaded: true,
    questionStatus,
    isWaitAnswer: !HIDE_BTN_STATUS.includes(questionStatus) || (record.showComplaint ?? 0) > 0,
    questionData: questionDataOf(record),
    consultType: record.consultType,
    ...(toolInfo && { toolInfo }),
    consultantQuestionAnswerList: (record.questionAnswers ?? []).map((group) => ({
      ...group,
      contents: prepareTurns(group.contents),
      liveAskTimestamp: calculateTimestamp(group.liveAskTimestamp),
    })),
  };
}

/** What the customer's page knows of its question. It asks at every focus, and never polls. */
export function useQuestionDetail(query: QuestionKey) {
  const [state, setState] = useState(unknown);
  const isOpen = useIsMounted();

  // Anew: a reload after a follow-up must not get the reply of one that began before it.
  const [fetchDetail] = useState(() =>
    askAnew(async () => {
      if (!isOpen()) return;
      // A call that got no reply has told the user so.
      const reply = await queryCustomerQuestion(query).catch(() => undefined);
      if (!reply) return setState((before) => ({ ...before, hasFailed: true }));
      const { content, errorMsg } = reply;
      const news = content ? read(content) : { isEmpty: true, emptyTip: errorMsg ?? '' };
      setState((before) => ({ ...before, ...news }));
    }),
  );
  useFocusEffect(useCallback(() => void fetchDetail(), []));
  useNews(fetchDetail);

  return { ...state, fetchDetail };
}
