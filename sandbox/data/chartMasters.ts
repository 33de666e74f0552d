/*
 * Supplies the personas behind chart readings and packs one of them, with the ready-made questions
 * for the chosen kind, into the object that masterCard returns. The kind, single or pair, selects
 * the persona, the topic names and the first topic number together, so the three tables need the
 * same two keys.
 */
import type { ChartMaster } from '#/api/charts';
import type { MasterInfo } from '#/api/masters';

/** The AI personas who read charts: the first reads one person's, the second two people's too. */
export const chartMasters: Record<'single' | 'pair', MasterInfo> = {
  single: {
    masterId: 5,
    masterType: 5,
    nickname: '星座学者',
    avatar: '/pictures/avatar/星座学者.svg',
    gender: 2,
    describes: '从你的本命盘说起：性格从哪里来，力气该往哪里使。',
    featureList: ['本命盘', '性格', '耐心'],
  },
  pair: {
    masterId: 27,
    masterType: 27,
    nickname: '星座大师',
    avatar: '/pictures/avatar/星座大师.svg',
    gender: 1,
    describes: '擅长合盘和流年：两个人为什么会这样相处，接下来会走到哪里。',
    featureList: ['合盘', '流年', '直接'],
  },
};

const card = (master: MasterInfo): ChartMaster => ({
  masterId: master.masterId,
  masterType: master.masterType,
  nickname: master.nickname,
  avatar: master.avatar,
  masterInfoVO: master,
});

/**
 * Each name is also the file name of its picture under /pictures/subject, so a new wording needs a
 * picture to match.
 */
const topics = {
  single: ['我适合做什么', '桃花什么时候来', '最近运势如何', '我的财运在哪里'],
  pair: ['我们合适吗', '他在想什么', '能走到最后吗', '怎样吵架不伤人'],
};

/** Numbers of the topics, behind those of the cards. */
const firstTopic = { single: 101, pair: 121 };

export function masterCard(kind: 'single' | 'pair') {
  const master = card(chartMasters[kind]);
  // Pair topics come out as 121 to 124; a single list of more than 20 would run into them.
  return {
    masterInfoVOList: [master],
    hotTopicVOList: topics[kind].map((topicName, index) => ({
      topicId: firstTopic[kind] + index,
      topicName,
      iconUrl: `/pictures/subject/${topicName}.svg`,
      masterInfoVO: master,
    })),
  };
}
