import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

/** How something stands at one moment of a movement. All frames of a movement name the same fields. */
export interface Frame {
  /** From 0, the start, to 1, the end. */
  at: number;
  opacity?: number;
  x?: number;
  y?: number;
  scale?: number;
  /** Degrees, flat on the screen. */
  turn?: number;
  /** Degrees around the upright axis: at 180 the back shows. */
  flip?: number;
}

export interface MovingProps {
  /** Read once. */
  frames: readonly Frame[];
  /** 0 or 1; a change moves it there, in so many `ms`. */
  to: number;
  ms: number;
  /** Where it starts when it is first drawn; without this it is at `to` already. */
  from?: number;
  /** Over and over, from the start; it rests while its tab or pane is not in front. */
  loop?: boolean;
  style?: StyleProp<ViewStyle>;
  pointerEvents?: 'none' | 'box-none';
  children?: ReactNode;
}
