import { QuestionType } from '#/api/questionRecords';

interface WaitingNews {
  lines: string[];
  /** What is offered under them; `lead` stands before its link. */
  offer?: { kind: 'others' | 'complaint'; lead?: string };
}

const { DIRECTED, FOLLOW_UP, UNDIRECTED, LIVE } = QuestionType;

/** What a customer is told while there is no answer; the first case that fits wins. */
export function waitingNews(questionType?: number | null, showComplaint = 0): WaitingNews {
  if (showComplaint > 0 && questionType === UNDIRECTED)
    return { lines: ['咨询师可能在忙，已为您找到其他咨询师'], offer: { kind: 'others' } };
  if (showComplaint === 1)
    return { lines: ['24小时内未解答，已退还璐米币'], offer: { kind: 'complaint', lead: '可 ' } };
  if (showComplaint === 2)
    return { lines: [], offer: { kind: 'complaint', lead: '24小时内未解答，可 ' } };
  if (questionType === UNDIRECTED || questionType === LIVE)
    return { lines: ['问题正分配至专业咨询师，预计30分钟内回复，感谢耐心等待～'] };
  if (questionType === DIRECTED || questionType === FOLLOW_UP)
    return { lines: ['咨询师将会尽快解答，感谢耐心等候', '24小时后未解答将为您退回璐米币'] };
  return { lines: [] };
}

export const complaintType = (questionType?: number | null) =>
  questionType === UNDIRECTED ? 4 : 2;
