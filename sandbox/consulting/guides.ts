/*
 * Holds the advice on asking, one entry for each kind of consultation, looked up by its
 * ConsultType number; a number without an entry gives undefined. An entry goes from short
 * questions ready to use, through topics that suit the tool and topics that don't, to longer
 * examples with background. The unsuitable topics often point to a better place, such as the cards
 * for small matters of today, or a doctor.
 */
import type { QuestionGuide } from '#/api/questions';
import { ConsultType } from '../world/questions';

/**
 * Spread in after the tool's own limit for the four kinds that read cards, charts or pillars, so a
 * change here reaches all four. Counselling leaves it out and lists its own two limits, the second
 * of which names the numbers to call in an emergency.
 */
const neverAsked = [
  '健康与生死：疾病、孕产和寿命，请交给医生',
  '投机与官司：彩票、股票涨跌和案件的输赢',
];

/** What to ask with each tool, and what not. */
export const guides: Record<number, QuestionGuide> = {
  [ConsultType.TAROT]: {
    recommendedQuestions: [
      '对方现在怎么看我？',
      '我们还有机会复合吗？',
      '这段暧昧会有结果吗？',
      '近三个月适合换工作吗？',
      '这次面试要注意什么？',
      '最近的桃花运怎么样？',
    ],
    suitableQuestions: [
      '近期的走向：三个月内，一件具体的事会怎样发展',
      '对方的心意：一段关系里，彼此的想法和顾虑',
      '两难的选择：两条路各有什么得失',
    ],
    unsuitableQuestions: ['太远的将来：十年以后、一辈子这样的问题', ...neverAsked],
    examples: [
      '我和男友在一起两年，上个月因为异地吵了一架，之后联系越来越少。想知道接下来三个月，我们的关系会怎样发展？',
      '我做运营四年，手里有一份小公司的邀请，薪水更高但不太稳定。留下和离开，各会遇到什么？',
    ],
  },
  [ConsultType.ASTRO]: {
    recommendedQuestions: [
      '我适合做什么工作？',
      '我的天赋在哪里？',
      '我会被什么样的人吸引？',
      '今年的运势重点是什么？',
      '我的财运从哪里来？',
      '怎样和自己的情绪相处？',
    ],
    suitableQuestions: [
      '认识自己：性格、天赋和反复出现的习惯',
      '长远的方向：适合的行业、环境和生活方式',
      '阶段的主题：这一两年该把力气放在哪里',
    ],
    unsuitableQuestions: ['别人的想法：一个人的星图看不到对方的心思', ...neverAsked],
    examples: [
      '我28岁，做了五年设计，最近总提不起劲。从星图看，我更适合继续钻研专业，还是转去带团队？',
    ],
  },
  [ConsultType.COMBIN]: {
    recommendedQuestions: [
      '我们两个人合适吗？',
      '我们为什么总是吵架？',
      '我们适合结婚吗？',
      '彼此吸引的是什么？',
      '怎样沟通才不伤人？',
      '我们适合一起创业吗？',
    ],
    suitableQuestions: [
      '相处的方式：哪里合拍，哪里需要磨合',
      '关系的前景：能不能走得长久，要过哪些关',
      '伙伴与家人：合伙、亲子之间怎样配合',
    ],
    unsuitableQuestions: ['打探隐私：对方瞒着你的事，或第三个人的事', ...neverAsked],
    examples: [
      '我们交往一年，我遇事想马上说清楚，他习惯自己消化。想知道我们的差别在哪里，适不适合一起生活？',
    ],
  },
  [ConsultType.BIRTHDAY]: {
    recommendedQuestions: [
      '明年的流年怎么样？',
      '我的正缘什么时候来？',
      '我适合创业吗？',
      '现在这步大运如何？',
      '我的五行喜什么？',
      '哪几年财运比较好？',
    ],
    suitableQuestions: [
      '人生的节奏：大运和流年里，何时进、何时守',
      '事业与财富：适合的行业，以及积累的方式',
      '婚恋的时机：缘分大约在哪几年到来',
    ],
    unsuitableQuestions: ['眼前的小事：今天、这周的一件事，更适合问卡牌', ...neverAsked],
    examples: ['我在国企工作六年，想和朋友合伙开一家小店。从生辰看，明后两年适合迈出这一步吗？'],
  },
  [ConsultType.COUNSELLING]: {
    recommendedQuestions: [
      '总是焦虑怎么办？',
      '怎样走出一段感情？',
      '我不会拒绝别人',
      '和父母没法好好说话',
      '对什么都提不起兴趣',
      '怎样不再否定自己？',
    ],
    suitableQuestions: [
      '情绪的困扰：焦虑、低落、委屈和孤单',
      '关系的难处：和伴侣、家人、同事的相处',
      '自我的成长：自信、边界和方向感',
    ],
    unsuitableQuestions: [
      '诊断与用药：请到医院的精神科或心理科就诊',
      '紧急的情况：有伤害自己的念头时，请立即拨打 12356 或 120',
    ],
    examples: [
      '换了部门以后，我每天睡前都在回想白天哪句话说错了，已经持续两个月。我该怎么让自己放松下来？',
    ],
  },
};
