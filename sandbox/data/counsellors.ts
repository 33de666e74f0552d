import type { CounselorLiveItem } from '#/api/live';

type Card = CounselorLiveItem['counselor'];

interface Presented
  extends Pick<
    Card,
    | 'adeptFields'
    | 'score'
    | 'microphoneCount'
    | 'followCount'
    | 'anonymousMicPrice'
    | 'levelNamePic'
  > {
  /** By which names of skills they are found. */
  skills: string[];
}

const level = (name: string) => `/pictures/level/${name}.svg`;

/** What customers read about a counsellor, by user id. */
const presented: Record<string, Presented> = {
  200003: {
    skills: ['星图', '生辰'],
    adeptFields: ['事业', '财富', '择时'],
    score: 4.8,
    microphoneCount: 860,
    followCount: 1203,
    anonymousMicPrice: 8,
    levelNamePic: level('资深'),
  },
  200004: {
    skills: ['卡牌', '缘分', '生辰'],
    adeptFields: ['感情', '复合', '职场', '家庭'],
    score: 4.9,
    microphoneCount: 12_345,
    followCount: 5821,
    anonymousMicPrice: 9.5,
    levelNamePic: level('专家'),
  },
  200010: {
    skills: ['卡牌', '星图', '缘分', '生辰'],
    adeptFields: ['感情', '复合'],
    score: 4.7,
    microphoneCount: 1999,
    followCount: 932,
    anonymousMicPrice: 9,
    levelNamePic: level('资深'),
  },
};

/** Somebody who has only just become one. */
const newcomer: Presented = {
  skills: ['卡牌'],
  adeptFields: [],
  score: 5,
  microphoneCount: 0,
  followCount: 0,
  anonymousMicPrice: 6,
};

export function presentedAs(userId: string) {
  const { skills, ...card } = presented[userId] ?? newcomer;
  return { skills, card };
}
