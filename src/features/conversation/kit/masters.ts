import type { ShownMaster } from './types';

const ofType =
  (...types: number[]) =>
  (master?: ShownMaster) =>
    types.includes(master?.masterType ?? 0);

export const isSenior = ofType(2, 40);
export const isHealer = ofType(3);
export const readsCharts = ofType(5, 27);
export const readsSingleChartsOnly = ofType(5);
export const readsBirthCharts = ofType(28, 40);
