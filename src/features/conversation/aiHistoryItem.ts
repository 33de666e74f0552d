import type { AiQuestionRecord } from '#/api/questions';

/** A past reading as the list shows it, and hands it to its page. */
export const aiHistoryItem = ({ consultTypeName, consultIcon, ...record }: AiQuestionRecord) => ({
  ...record,
  avatar: record.masterInfo?.avatar,
  nickName: record.masterInfo?.nickname,
  consultDesc: consultTypeName,
  consultUrl: consultIcon,
});

export type AiHistoryItem = ReturnType<typeof aiHistoryItem>;
