import type { ReactNode } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

export type ScrollListener = (event: NativeSyntheticEvent<NativeScrollEvent>) => void;

export interface PinnedProps<Offset> {
  /** From `usePinning`. */
  offset: Offset;
  /** Its own place, from the top of the scrolled content. */
  top: number;
  /** Where it stops, from the top of the scroll view. */
  stop: number;
  children: ReactNode;
}
