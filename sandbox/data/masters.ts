import type { MasterInfo } from '#/api/masters';

/** The AI personas who read cards. */
export const tarotMasters: Record<'junior' | 'senior', MasterInfo> = {
  junior: {
    masterId: 117,
    masterType: 1,
    nickname: '沐夕',
    avatar: '/pictures/avatar/沐夕.svg',
    gender: 2,
    describes: '陪你把心里的问题说清楚，再一起看牌面怎么回应。',
    featureList: ['感情', '日常', '温柔'],
  },
  senior: {
    masterId: 2,
    masterType: 2,
    nickname: '洛川',
    avatar: '/pictures/avatar/洛川.svg',
    gender: 1,
    describes: '擅长用多张牌的牌阵拆解复杂处境，说得直接，也给出下一步。',
    featureList: ['事业', '抉择', '深度'],
  },
};
