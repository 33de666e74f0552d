import type { FontSource } from 'expo-font';
import type { ReactNode } from 'react';
import type { Step } from '#/lib/pen';

/** By the name that steps and texts call them. */
export type CanvasFonts = Record<string, FontSource>;

export interface CanvasPicture {
  steps: Step[];
  /** In points. */
  width: number;
  height: number;
  /** How many pixels a point has, each way. */
  ratio: number;
}

export interface Canvas {
  /** Belongs on the page, where nobody sees it: without it `paint` never answers. */
  view: ReactNode;
  /** Gives the picture as a PNG data URL. */
  paint(picture: CanvasPicture): Promise<string>;
}
