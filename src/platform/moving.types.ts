import type { ReactNode } from 'react';
import type { ViewProps } from 'react-native';

/** How a movement gains and loses speed: the two control points of a Bézier curve. */
export type Curve = readonly [number, number, number, number];

export interface Pose {
  opacity?: number;
  transform?: Record<string, number | string | undefined>[];
}

/** A way from pose to pose that is known before it begins. */
export interface Motion {
  /** By their time in milliseconds; the first is 0, the last ends the way. */
  steps: readonly (readonly [time: number, pose: Pose])[];
  /** Between any two steps. */
  curve: Curve;
  /** Milliseconds. */
  delay?: number;
}

export interface MovingProps extends ViewProps {
  /** Begins as soon as it is there, and holds its last pose. */
  motion?: Motion;
  children?: ReactNode;
}

/** Which changes of a style take how many milliseconds. */
export type Gradual = Partial<
  Record<'transform' | 'opacity', readonly [time: number, curve: Curve]>
>;
