import type { RefObject } from 'react';
import { PixelRatio, type View } from 'react-native';
import { captureRef } from 'react-native-view-shot';

export interface CaptureOptions {
  format: 'png' | 'jpg';
  /** From 0 to 1. */
  quality: number;
}

/** In pixels. An iPhone's usual way gives an empty picture of what is much higher. */
const TALL = 8000;

/** Takes a picture of a view of this height. Gives the address of a temporary file. */
export const capture = (
  view: RefObject<View | null>,
  options: CaptureOptions,
  height = 0,
): Promise<string> =>
  captureRef(view, { ...options, useRenderInContext: height * PixelRatio.get() > TALL });
