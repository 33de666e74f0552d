import type { ChartData, ChartHouse, ChartPlanet, FirdariaPeriod } from '#/api/charts';
import type { Pen } from '#/lib/pen';
import type { Skin } from './tables';
import { type Labelled, Wheel } from './wheel';

export interface WheelStyle {
  pifu: Skin;
  /** Symbols instead of characters. */
  iconType: boolean;
}

/** The font that writes glyph letters, in the wheel and around it. */
export const fontStyleOf = (iconType: boolean) => (iconType ? 'vozovedo' : 'rerozezava');

/**
 * Copies of the chart's entries that know where their labels stand. One without a place was not
 * labelled.
 */
export interface Anchors {
  house: Labelled<ChartHouse>[];
  planet: Labelled<ChartPlanet>[];
  planet_second: Labelled<ChartPlanet>[];
  developed_big: Labelled<FirdariaPeriod>[];
  developed_small: Labelled<FirdariaPeriod>[];
}

/** Draws a whole chart on a square with this side, over whatever is there. */
export type Drawing = (pen: Pen, side: number, data: ChartData, style: WheelStyle) => Anchors;

export const noAnchors: Anchors = {
  house: [],
  planet: [],
  planet_second: [],
  developed_big: [],
  developed_small: [],
};

export const wheelFor = (pen: Pen, side: number, { iconType }: WheelStyle) =>
  new Wheel(pen, side, { family: fontStyleOf(iconType), isLarge: iconType });

/** The ascendant lies at nine o'clock. */
export function turnToAscendant(wheel: Wheel, { house }: ChartData) {
  wheel.chartLongitude = house[0]?.longitude ?? 90;
}
