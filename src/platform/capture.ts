import type { RefObject } from 'react';
import type { View } from 'react-native';
import { captureRef } from 'react-native-view-shot';

export interface CaptureOptions {
  format: 'png' | 'jpg';
  /** From 0 to 1. */
  quality: number;
}

/** Takes a picture of a view. Gives the address of a temporary file. */
export const capture = (view: RefObject<View | null>, options: CaptureOptions): Promise<string> =>
  captureRef(view, options);
