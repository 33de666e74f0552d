import type { MasterInfo } from '#/api/masters';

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
    describes: '看大运流年，也看两个人的命盘。说得少，句句落在实处。',
    featureList: ['大运', '合婚', '择时'],
  },
};
