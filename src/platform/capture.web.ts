import type { RefObject } from 'react';
import type { View } from 'react-native';
import type { CaptureOptions } from './capture';

export type { CaptureOptions };

export async function capture(view: RefObject<View | null>, options: CaptureOptions) {
  // Rarely needed and large.
  const { captureRef } = await import('react-native-view-shot');
  const picture = await captureRef(view, { ...options, result: 'data-uri' });
  // A short address, like a file's: it is stored as a name and passed around.
  return URL.createObjectURL(await (await fetch(picture)).blob());
}
