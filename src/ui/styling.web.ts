import type { TextStyle, ViewStyle } from 'react-native';
import numbers from '#/assets/fonts/Numbers.ttf';

if (typeof FontFace !== 'undefined') {
  // For every weight: where bold figures are asked for, Safari and Firefox would thicken them once more.
  const all = { display: 'swap', weight: '1 1000' } as const;
  document.fonts.add(new FontFace('Numbers', `url(${numbers})`, all));
}

const plain = {
  fontFamily:
    '-apple-system, "PingFang SC", "Noto Sans CJK SC", "Noto Sans SC", "Microsoft YaHei", sans-serif',
};

export const fonts: Record<'plain' | 'title' | 'serif' | 'number', TextStyle> = {
  plain,
  title: plain,
  serif: {
    fontFamily:
      '"Songti SC", "Noto Serif CJK SC", "Noto Serif SC", "Source Han Serif SC", STSong, SimSun, serif',
  },
  number: { fontFamily: 'Numbers, "DIN Alternate", sans-serif' },
};

export const gradient = (css: string) => ({ backgroundImage: css }) as ViewStyle;

export const byPhrases = { wordBreak: 'keep-all' } as TextStyle;

export const nativeDriver = false;

export const unseen = { visibility: 'hidden' } as ViewStyle;

/** Painted together with a dialog that fades in, a backdrop comes out twice as dark at its corners. */
export const drawnApart = { willChange: 'opacity' } as ViewStyle;
