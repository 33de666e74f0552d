import type { ViewStyle } from 'react-native';
import { settings } from '#/shell/settings';

/** Of the partner, and of a birth profile. */
export enum GenderEnum {
  Female = 2,
  Male = 1,
}

export enum Portrait_Type {
  Lock = 'lock',
  /** The picture is being made. */
  Load = 'load',
  /** It is finished. */
  Unload = 'unload',
  /** It could not be made. */
  Failed = 'failed',
}

export enum TrueLovePortraitType {
  LoveAnalysis = 'loveAnalysis',
}

/** What a section tells of the partner. */
export enum Content_Type {
  Appearance = 1,
  CoreCharacter = 2,
  EncounterScenario = 3,
  InteractionStatus = 4,
  CareerAndLife = 5,
  ChallengesAndGrowth = 6,
}

/** The initials of the signs in pinyin, which Leo and Gemini share. */
export const EnName = {
  Scorpio: 'tx',
  Pisces: 'sy',
  Aquarius: 'sp',
  Capricorn: 'mj',
  Sagittarius: 'ss',
  Libra: 'tc',
  Virgo: 'cn',
  Leo: 'sz',
  Cancer: 'jx',
  Gemini: 'sz',
  Taurus: 'jn',
  Aries: 'by',
} as const;

/** A word on its frame, placed over the portrait. Saved with the report just as it is. */
export interface PortraitTag {
  text: string;
  uri: string;
  style: ViewStyle;
}

export const portraitPicture = (name: string) =>
  `${settings.PICTURE_HOST}/love-portrait/${name}.png`;

/** The portrait's own colour, beside the palette's violet and gold. */
export const rose = '#F08FA6';
