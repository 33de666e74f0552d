/*
 * Describes two AI personas for birth charts and six hot topics. Each topic row names its persona
 * by key, and birthTopics puts the whole persona into the finished topic.
 */
import type { BirthHotTopic } from '#/api/birthCalendar';
import type { MasterInfo } from '#/api/masters';
import { chartMasters } from './chartMasters';

/** The AI personas who read birth charts: the first for oneself, the second for what is harder. */
export const birthMasters: Record<'junior' | 'senior', MasterInfo> = {
  junior: {
    masterId: 28,
    masterType: 28,
    nickname: '苏禾',
    avatar: '/pictures/avatar/苏禾.svg',
    gender: 2,
    describes: '用大白话讲四柱：你像什么，需要什么，怎样对自己更好。',
    featureList: ['性格', '五行', '耐心'],
  },
  senior: {
    masterId: 40,
    masterType: 40,
    nickname: '莫云叟',
    avatar: '/pictures/avatar/莫云叟.svg',
    gender: 1,
    describes: `看大运流年，句句落在实处。两个人的事，去问${chartMasters.pair.nickname}。`,
    featureList: ['大运', '流年', '择时'],
  },
};

const topics: [name: string, text: string, master: keyof typeof birthMasters][] = [
  ['我的性格', '命盘里的我，和别人眼中的我有什么不同？', 'junior'],
  ['感情缘分', '我会被怎样的人吸引，又该怎样相处？', 'junior'],
  ['事业方向', '我的天赋适合用在哪里？', 'junior'],
  ['财富节奏', '我更适合稳稳积累，还是抓住机会？', 'junior'],
  ['人生大运', '现在这十年的主题是什么？', 'senior'],
  ['流年提醒', '接下来的一年，要留意什么？', 'senior'],
];

/**
 * Ids follow the position, 141 to 146, so a row added anywhere but at the end shifts those after
 * it. The name also picks the picture file, so the two have to be renamed together.
 */
export const birthTopics = topics.map(
  ([topicName, topicDesc, master], index): BirthHotTopic => ({
    topicId: 141 + index,
    topicName,
    topicDesc,
    iconUrl: `/pictures/subject/${topicName}.svg`,
    masterInfoVO: birthMasters[master],
  }),
);
