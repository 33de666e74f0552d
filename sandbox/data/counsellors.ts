import type { CounselorLiveItem } from '#/api/live';

type Card = CounselorLiveItem['counselor'];

interface Presented extends Pick<Card, 'adeptFields' | 'score' | 'levelNamePic'> {
  /** Links and fans from before the sandbox began to count. */
  microphoneCount: number;
  followCount: number;
  anonymousMicPrice: number;
  /** By which names of skills they are found. */
  skills: string[];
  /** Coins a minute of a public link. */
  publicPrice: number;
}

const level = (name: string) => `/pictures/level/${name}.svg`;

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
    levelNamePic: level('资深'),
  },
  200004: {
    skills: ['卡牌', '星图', '缘分', '生辰', '聊愈'],
    publicPrice: 6,
    adeptFields: ['感情', '复合', '职场', '家庭'],
    score: 4.9,
    microphoneCount: 12_345,
    followCount: 5821,
    anonymousMicPrice: 9.5,
    levelNamePic: level('专家'),
  },
  200010: {
    skills: ['卡牌', '星图', '缘分', '生辰', '聊愈'],
    publicPrice: 6,
    adeptFields: ['感情', '复合'],
    score: 4.7,
    microphoneCount: 1999,
    followCount: 932,
    anonymousMicPrice: 9,
    levelNamePic: level('资深'),
  },
  200021: {
    skills: ['卡牌', '星图'],
    publicPrice: 8,
    adeptFields: ['感情', '暧昧', '人际'],
    score: 4.9,
    microphoneCount: 6420,
    followCount: 3377,
    anonymousMicPrice: 12,
    levelNamePic: level('专家'),
  },
  200022: {
    skills: ['卡牌'],
    publicPrice: 7,
    adeptFields: ['婚姻', '复合', '家庭'],
    score: 4.8,
    microphoneCount: 2754,
    followCount: 1468,
    anonymousMicPrice: 10,
    levelNamePic: level('资深'),
  },
  200023: {
    skills: ['生辰', '星图'],
    publicPrice: 5,
    adeptFields: ['事业', '学业', '择时'],
    score: 4.8,
    microphoneCount: 1130,
    followCount: 706,
    anonymousMicPrice: 8,
    levelNamePic: level('资深'),
  },
  200024: {
    skills: ['倾听', '情绪疏导'],
    publicPrice: 6,
    adeptFields: ['焦虑', '睡眠', '亲密关系'],
    score: 5,
    microphoneCount: 918,
    followCount: 1254,
    anonymousMicPrice: 9,
    levelNamePic: level('专家'),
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
  const { skills, publicPrice, ...card } = presented[userId] ?? newcomer;
  return { skills, publicPrice, card };
}
