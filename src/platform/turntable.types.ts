import type { ReactNode, Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export interface TurntableHandle {
  /** Degrees clockwise since the start. */
  turn(): number;
}

export interface TurntableProps {
  ref?: Ref<TurntableHandle>;
  /** How far a finger moves for one degree. */
  pointsPerDegree: number;
  /** Of the area that follows the finger. */
  style?: StyleProp<ViewStyle>;
  /** Of the plate in it that turns around its middle. */
  plateStyle?: StyleProp<ViewStyle>;
  children?: ReactNode;
}
