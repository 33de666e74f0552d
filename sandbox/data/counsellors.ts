/*
 * Sets out what customers see of a counsellor at the start and adds it to the shared Person type.
 * presentedAtFirst layers three sources: the defaults for a newcomer, the seeded figures by user
 * id, and the schedule and introduction from the counsellor's page. An id found in neither table
 * comes out as a plain newcomer.
 */
import type { CounselorIntroduce, OnlineSchedule } from '#/api/counsellors';
import { filledInBy } from './counsellorPages';

/** What customers read about a counsellor. */
interface Presented {
  /** By which names of skills they are found. */
  skills: string[];
  /**
   * The rows take these from fieldNames by convention; the type is a plain string, so a
   * misspelling would still compile.
   */
  fields: string[];
  /** Null until the counsellor has set one. */
  schedule: OnlineSchedule | null;
  /** Text, pictures and voice. */
  introduce: CounselorIntroduce;
  /**
   * Absent for a newcomer. The type comes from levelNames, so a level outside that list does not
   * compile.
   */
  level?: (typeof levelNames)[number];
  score: number;
  /** Links and fans from before the sandbox began to count. */
  microphoneCount: number;
  followCount: number;
  /** Coins a minute of a link. */
  publicPrice: number;
  /**
   * Above the public price in every row here: 200004 asks 9.5 against 6.
   */
  anonymousPrice: number;
}

/**
 * Merges the field into the Person declared in server/state. This is a matter of types alone and
 * sets nothing at run time. Since the field is not optional, code that builds a Person has to
 * supply it.
 */
declare module '../server/state' {
  interface Person {
    /** Shown of counsellors only. */
    presented: Presented;
  }
}

/** What customers can filter by. */
export const levelNames = ['高级', '资深', '专家'] as const;
/**
 * The const assertion makes this a readonly tuple, which is why 200025 spreads it into a new array
 * to hold every name.
 */
export const skillNames = ['卡牌', '星图', '缘分', '生辰', '紫微', '数字', '解梦', '倾听'] as const;

/** What a counsellor can be good at. */
export const fieldNames = [
  '感情',
  '复合',
  '暧昧',
  '婚姻',
  '家庭',
  '人际',
  '事业',
  '职场',
  '财富',
  '学业',
  '情绪',
  '成长',
] as const;

/** By user id. */
const seeded: Record<string, Partial<Presented>> = {
  200003: {
    skills: ['星图', '生辰'],
    publicPrice: 5,
    fields: ['事业', '财富', '职场'],
    score: 4.8,
    microphoneCount: 860,
    followCount: 1203,
    anonymousPrice: 8,
    level: '资深',
  },
  200004: {
    skills: ['卡牌', '星图', '缘分', '生辰', '聊愈'],
    publicPrice: 6,
    fields: ['感情', '复合', '职场', '家庭'],
    score: 4.9,
    microphoneCount: 12_345,
    followCount: 0,
    anonymousPrice: 9.5,
    level: '专家',
  },
  200010: {
    skills: ['卡牌', '星图', '缘分', '生辰', '聊愈'],
    publicPrice: 6,
    fields: ['感情', '复合'],
    score: 4.7,
    microphoneCount: 1999,
    followCount: 932,
    anonymousPrice: 9,
    level: '资深',
  },
  200021: {
    skills: ['卡牌', '星图'],
    publicPrice: 8,
    fields: ['感情', '暧昧', '人际'],
    score: 4.9,
    microphoneCount: 6420,
    followCount: 3377,
    anonymousPrice: 12,
    level: '专家',
  },
  200022: {
    skills: ['卡牌'],
    publicPrice: 7,
    fields: ['婚姻', '复合', '家庭'],
    score: 4.8,
    microphoneCount: 2754,
    followCount: 1468,
    anonymousPrice: 10,
    level: '资深',
  },
  200023: {
    skills: ['生辰', '星图'],
    publicPrice: 5,
    fields: ['事业', '学业', '成长'],
    score: 4.8,
    microphoneCount: 1130,
    followCount: 706,
    anonymousPrice: 8,
    level: '资深',
  },
  200024: {
    skills: ['倾听', '情绪疏导'],
    publicPrice: 6,
    fields: ['情绪', '人际', '成长'],
    score: 5,
    microphoneCount: 918,
    followCount: 1254,
    anonymousPrice: 9,
    level: '专家',
  },
  200025: {
    skills: [...skillNames],
    publicPrice: 10,
    fields: ['感情', '事业', '家庭', '成长'],
    score: 4.9,
    microphoneCount: 8206,
    followCount: 12_345,
    anonymousPrice: 15,
    level: '专家',
  },
  200026: {
    skills: ['生辰', '紫微'],
    publicPrice: 6,
    fields: ['事业', '财富', '职场'],
    score: 4.8,
    microphoneCount: 1542,
    followCount: 887,
    anonymousPrice: 9,
    level: '资深',
  },
  200027: {
    skills: ['卡牌', '解梦'],
    publicPrice: 4,
    fields: ['暧昧', '人际'],
    score: 4.7,
    microphoneCount: 386,
    followCount: 241,
    anonymousPrice: 6,
    level: '高级',
  },
  200028: {
    skills: ['星图', '数字'],
    publicPrice: 4,
    fields: ['学业', '职场'],
    score: 4.6,
    microphoneCount: 274,
    followCount: 158,
    anonymousPrice: 6,
    level: '高级',
  },
  200029: {
    skills: ['缘分', '倾听'],
    publicPrice: 5,
    fields: ['婚姻', '复合', '感情'],
    score: 4.9,
    microphoneCount: 2093,
    followCount: 1312,
    anonymousPrice: 8,
    level: '资深',
  },
};

/** Somebody who has only just become one. */
const newcomer: Presented = {
  skills: ['卡牌'],
  fields: [],
  schedule: null,
  introduce: { introduceBrief: '', carouselImage: [], voiceUrl: '', voiceTime: 0 },
  score: 5,
  microphoneCount: 0,
  followCount: 0,
  publicPrice: 4,
  anonymousPrice: 6,
};

/**
 * Later spreads win: 200003 starts as a newcomer, takes score 4.8 and price 5 from seeded, then
 * schedule and introduce from the page. For an unknown id the last two are undefined, and
 * spreading undefined adds nothing. The deep clone gives each caller its own arrays and objects;
 * without it all newcomers would share one skills list, and a change to one would reach the others
 * and the tables here.
 */
export const presentedAtFirst = (userId: string): Presented =>
  structuredClone({ ...newcomer, ...seeded[userId], ...filledInBy(userId) });
