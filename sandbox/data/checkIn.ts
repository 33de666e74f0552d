/*
 * Holds what the daily check-in hands out: a thought for each day, prizes for days 3 and 7 of a
 * cycle, and a few sample questions. Each prize is built by a helper that derives the text to show
 * and the right to grant from the same number, so the two cannot disagree. Names, pictures and ids
 * of the personas come from their own tables.
 */
import type { SignPrize, SignQuestion } from '#/api/checkIn';
import type { MasterInfo, UserRight } from '#/api/masters';
import { birthMasters } from './birthMasters';
import { chartMasters } from './chartMasters';
import { tarotMasters } from './masters';

/** One for each day, in turn; a thought's id is its place, from 1. */
export const thoughts = [
  '允许一切发生，也允许自己慢慢来',
  '把心放回此刻，此刻就已经足够',
  '不必追赶谁，你有自己的时节',
  '情绪只是天气，而你是整片天空',
  '先照顾好呼吸，再去照顾世界',
  '今天的小事，也值得认真欢喜',
  '想不通的事，先交给一夜好眠',
  '走得慢一些，才看得见沿路的花',
  '对自己说话时，请再温柔一点',
  '月亮不圆的夜里，也一样在发光',
  '松开握紧的手，才接得住新的风',
  '你已经走了很远，歇一歇也无妨',
  '水静下来，自然照得见星星',
  '答案不必今天有，日子会慢慢说',
  '好好吃一顿饭，也是在爱自己',
  '心里留一点空，好让光照进来',
  '昨天已经放下，明天还不必拿起',
];

interface Prize {
  shown: SignPrize;
  right: UserRight;
}

/**
 * With 星图 and 2 the text reads 星图提问 2 次, and the right carries rightNum 2 for the same master.
 */
const questions = (master: MasterInfo, subject: string, rightNum: number): Prize => ({
  shown: {
    prizeName: master.nickname,
    prizeUrl: master.avatar,
    authorityDescription: `${subject}提问 ${rightNum} 次`,
    masterType: master.masterType,
    masterId: master.masterId,
  },
  right: { masterInfoId: master.masterId, rightType: 1, rightNum },
});

/**
 * Here rightNum counts minutes, not questions, and masterId 0 stands in both halves in place of a
 * persona's id.
 */
const healing = (rightNum: number): Prize => ({
  shown: {
    prizeName: '心灵聊愈',
    prizeUrl: '/pictures/avatar/healer/心灵聊愈.svg',
    authorityDescription: `聊愈时长 ${rightNum} 分钟`,
    masterType: 3,
    masterId: 0,
  },
  right: { masterInfoId: 0, rightType: 3, rightNum },
});

/** By the day of the cycle. */
export const prizes: Partial<Record<number, Prize[]>> = {
  3: [questions(tarotMasters.junior, '卡牌', 1), questions(chartMasters.single, '星图', 1)],
  7: [
    questions(chartMasters.single, '星图', 2),
    questions(chartMasters.pair, '缘分', 1),
    questions(birthMasters.junior, '生辰', 1),
    healing(10),
  ],
};

/**
 * The picture is named after the question without its full-width question mark, so 我最近的运势怎么样？
 * looks for 我最近的运势怎么样.svg. Given a string, replace takes out the first mark only.
 */
const asked = (master: MasterInfo, question: string): SignQuestion => ({
  ...master,
  highFrequencyIssues: question,
  highFrequencyIssuesUrl: `/pictures/subject/${question.replace('？', '')}.svg`,
});

export const commonQuestions = [
  asked(tarotMasters.junior, '我最近的运势怎么样？'),
  asked(tarotMasters.senior, '事业的下一步怎么走？'),
  asked(tarotMasters.junior, '这段感情会有新进展吗？'),
];
