import type { ChartSign, SignPosition } from '#/api/charts';
import { points } from './points';

interface Sign {
  english: string;
  chinese: string;
  /** The codes of its rulers, the classical one first. */
  rulers: number[];
}

const sign = (english: string, chinese: string, ...rulers: number[]): Sign => ({
  english,
  chinese,
  rulers,
});

/** From Aries on. */
export const signs = [
  sign('Aries', '白羊', 4),
  sign('Taurus', '金牛', 3),
  sign('Gemini', '双子', 2),
  sign('Cancer', '巨蟹', 1),
  sign('Leo', '狮子', 0),
  sign('Virgo', '处女', 2),
  sign('Libra', '天秤', 3),
  sign('Scorpio', '天蝎', 4, 9),
  sign('Sagittarius', '射手', 5),
  sign('Capricorn', '摩羯', 6),
  sign('Aquarius', '水瓶', 6, 7),
  sign('Pisces', '双鱼', 5, 8),
];

/** Glyphs A to L. */
const glyph = (index: number) => String.fromCharCode(65 + index);

export const signIndex = (longitude: number) => Math.floor(longitude / 30) % 12;

/** Whole degrees and minutes, as they are read on a dial: only what is complete counts. */
export function dial(angle: number) {
  const minutes = Math.floor(angle * 60 + 1e-6);
  return { deg: Math.floor(minutes / 60), min: minutes % 60 };
}

export function signPosition(longitude: number): SignPosition {
  const index = signIndex(longitude);
  const { english, chinese } = signs[index]!;
  return {
    sign_id: index,
    sign_english: english,
    sign_chinese: chinese,
    sign_font: glyph(index),
    ...dial(longitude % 30),
  };
}

export const signRing: ChartSign[] = signs.map(({ rulers }, index) => ({
  sign_font: glyph(index),
  sign_guardian: rulers.map((code) => ({ planet_english: points[code]!.english })),
}));
