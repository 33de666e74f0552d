import { loadAsync } from 'expo-font';
import { type TextStyle, Platform as toolkit, type ViewStyle } from 'react-native';
import numbers from '#/assets/fonts/Numbers.ttf';

/** Until it is there, numbers stand in the system face. */
loadAsync({ Numbers: numbers }).catch((error) => console.warn('Numbers font', error));

/** Song for readings and the brand, a DIN-like face for large numbers, the system's own for all else. */
export const fonts: Record<'plain' | 'title' | 'serif' | 'number', TextStyle> = {
  plain: {},
  title: { fontFamily: 'PingFang SC' },
  serif: { fontFamily: toolkit.select({ ios: 'Songti SC', default: 'serif' }) },
  number: { fontFamily: 'Numbers' },
};

/** A background painted as CSS writes it: `linear-gradient(…)` or `radial-gradient(…)`. */
export const gradient = (css: string): ViewStyle => ({ experimental_backgroundImage: css });

/** Chinese breaks after a comma rather than within a word. Only browsers can be told so. */
export const byPhrases: TextStyle = {};

/** Movements run beside the script. */
export const nativeDriver = true;

/** For a page behind another. A phone's navigator takes it away by itself. */
export const unseen: ViewStyle = {};

/** For a half-clear backdrop. A phone draws every view by itself anyway. */
export const drawnApart: ViewStyle = {};
