/*
 * Lists popular questions for card readings, each with its own id, a use count and the whole
 * record of the junior or senior master it belongs to.
 */
import { tarotMasters } from '../masters';

const { junior, senior } = tarotMasters;

/** Questions that many people ask; each belongs to a master. */
export const topics = [
  { topicId: 26, topicName: '恋爱指数', useCount: 647_015, master: junior },
  { topicId: 27, topicName: '复合机会', useCount: 332_011, master: senior },
  { topicId: 28, topicName: '事业发展', useCount: 205_007, master: senior },
  { topicId: 29, topicName: '财富之路', useCount: 188_010, master: senior },
  { topicId: 30, topicName: '今日心情', useCount: 149_999, master: junior },
  { topicId: 31, topicName: '要不要换工作', useCount: 96_420, master: senior },
];
