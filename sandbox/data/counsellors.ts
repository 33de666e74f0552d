import type { CounselorLiveItem } from '#/api/live';

type Card = CounselorLiveItem['counselor'];

interface Presented extends Pick<Card, 'adeptFields' | 'score'> {
  level?: (typeof levelNames)[number];
  /** Links and fans from before the sandbox began to count. */
  microphoneCount: number;
  followCount: number;
  anonymousMicPrice: number;
  /** By which names of skills they are found. */
  skills: string[];
  /** Coins a minute of a public link. */
  publicPrice: number;
}

/** What customers can filter by. */
export const levelNames = ['高级', '资深', '专家'] as const;
export const skillNames = ['卡牌', '星图', '缘分', '生辰', '紫微', '数字', '解梦', '倾听'] as const;

/** What customers read about a counsellor, by user id. */
const presented: Record<string, Presented> = {
  200003: {
    skills: ['星图', '生辰'],
    publicPrice: 5,
    adeptFields: ['事业', '财富', '择时'],
    score: 4.8,
    microphoneCount: 860,
    followCount: 1203,
    anonymousMicPrice: 8,
    level: '资深',
  },
  200004: {
    skills: ['卡牌', '星图', '缘分', '生辰', '聊愈'],
    publicPrice: 6,
    adeptFields: ['感情', '复合', '职场', '家庭'],
    score: 4.9,
    microphoneCount: 12_345,
    followCount: 5821,
    anonymousMicPrice: 9.5,
    level: '专家',
  },
  200010: {
    skills: ['卡牌', '星图', '缘分', '生辰', '聊愈'],
    publicPrice: 6,
    adeptFields: ['感情', '复合'],
    score: 4.7,
    microphoneCount: 1999,
    followCount: 932,
    anonymousMicPrice: 9,
    level: '资深',
  },
  200021: {
    skills: ['卡牌', '星图'],
    publicPrice: 8,
    adeptFields: ['感情', '暧昧', '人际'],
    score: 4.9,
    microphoneCount: 6420,
    followCount: 3377,
    anonymousMicPrice: 12,
    level: '专家',
  },
  200022: {
    skills: ['卡牌'],
    publicPrice: 7,
    adeptFields: ['婚姻', '复合', '家庭'],
    score: 4.8,
    microphoneCount: 2754,
    followCount: 1468,
    anonymousMicPrice: 10,
    level: '资深',
  },
  200023: {
    skills: ['生辰', '星图'],
    publicPrice: 5,
    adeptFields: ['事业', '学业', '择时'],
    score: 4.8,
    microphoneCount: 1130,
    followCount: 706,
    anonymousMicPrice: 8,
    level: '资深',
  },
  200024: {
    skills: ['倾听', '情绪疏导'],
    publicPrice: 6,
    adeptFields: ['焦虑', '睡眠', '亲密关系'],
    score: 5,
    microphoneCount: 918,
    followCount: 1254,
    anonymousMicPrice: 9,
    level: '专家',
  },
  200025: {
    skills: [...skillNames],
    publicPrice: 10,
    adeptFields: ['感情', '事业', '家庭', '成长'],
    score: 4.9,
    microphoneCount: 8206,
    followCount: 4630,
    anonymousMicPrice: 15,
    level: '专家',
  },
  200026: {
    skills: ['生辰', '紫微'],
    publicPrice: 6,
    adeptFields: ['事业', '财富', '择时'],
    score: 4.8,
    microphoneCount: 1542,
    followCount: 887,
    anonymousMicPrice: 9,
    level: '资深',
  },
  200027: {
    skills: ['卡牌', '解梦'],
    publicPrice: 4,
    adeptFields: ['暧昧', '人际'],
    score: 4.7,
    microphoneCount: 386,
    followCount: 241,
    anonymousMicPrice: 6,
    level: '高级',
  },
  200028: {
    skills: ['星图', '数字'],
    publicPrice: 4,
    adeptFields: ['学业', '职场'],
    score: 4.6,
    microphoneCount: 274,
    followCount: 158,
    anonymousMicPrice: 6,
    level: '高级',
  },
  200029: {
    skills: ['缘分', '倾听'],
    publicPrice: 5,
    adeptFields: ['婚姻', '复合', '亲密关系'],
    score: 4.9,
    microphoneCount: 2093,
    followCount: 1312,
    anonymousMicPrice: 8,
    level: '资深',
  },
};

/** Somebody who has only just become one. */
const newcomer: Presented = {
  skills: ['卡牌'],
  publicPrice: 4,
  adeptFields: [],
  score: 5,
  microphoneCount: 0,
  followCount: 0,
  anonymousMicPrice: 6,
};

export function presentedAs(userId: string) {
  const { skills, publicPrice, level, ...rest } = presented[userId] ?? newcomer;
  const card = { ...rest, levelNamePic: level && `/pictures/level/${level}.svg` };
  return { skills, publicPrice, level, card };
}
