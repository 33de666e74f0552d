import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export interface FadeMaskProps {
  /** Of the height, from the top: below it nothing is faded. */
  share: number;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

export const fadeGradient = (share: number) =>
  `linear-gradient(to bottom, transparent, black ${share * 100}%)`;
