import { size } from '#/platform/windowSize';

export const day = {
  night: false,
  page: '#F5F5FA',
  card: '#FFFFFF',
  raised: '#F4F3F9',
  /** Text fields and quiet buttons, on a card as on the page. */
  field: '#7174AD14',
  text: '#212036',
  second: '#7B7B8C',
  third: '#9A9AAB',
  line: '#F0F0F5',
  /** The one strong action of a page, and what stands on it. */
  action: '#7642EB',
  onAction: '#FFFFFF',
  actionText: '#7642EB',
  /** A field that is chosen. */
  chosen: '#F4EEFE',
  /** Cards, coins and readings. */
  gold: '#ECBE5E',
  goldText: '#97701B',
  danger: '#E34D59',
  good: '#6AC995',
  goodText: '#3E9E6B',
  warm: '#EB9D49',
  cool: '#6A8AEE',
};

export type Palette = typeof day;

export const night: Palette = {
  ...day,
  night: true,
  page: '#191822',
  card: '#212036',
  raised: '#2E2358',
  field: '#BBC2E31A',
  text: '#F4F3F9',
  second: '#BBC2E3',
  third: '#8F8EA6',
  line: 'rgba(255, 255, 255, 0.07)',
  actionText: '#C9B6FF',
  chosen: '#2E2358',
  goldText: '#F7E9C9',
  goodText: '#6AC995',
};

export const space = {
  /** Between a page's edge and what stands on it. */
  margin: size(16),
  gap: size(12),
};

export const radius = { card: size(16), hero: size(20), sheet: size(24) };

/** A finger needs this much, also on a narrow phone. */
export const touch = Math.max(44, size(44));

/** `#RRGGBB` made see-through. */
export const fade = (color: string, opacity: number) =>
  `${color}${Math.round(opacity * 255)
    .toString(16)
    .padStart(2, '0')}`;

/** One title bar, whether the navigator draws it or the page: title and arrow stay put between pages. */
export const titleBar = {
  height: touch,
  type: { fontSize: 18, fontWeight: '600' },
} as const;
