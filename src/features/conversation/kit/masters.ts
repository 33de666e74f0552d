/*
 * Builds the tests that tell by `masterType` what a master is or reads; a missing master or type
 * counts as 0.
 */
import { MasterType } from '../masterType';
import type { ShownMaster } from './types';

const ofType =
  (...types: number[]) =>
  (master?: ShownMaster) =>
    types.includes(master?.masterType ?? 0);

export const isSenior = ofType(MasterType.seniorTarot, MasterType.seniorBirth);
export const isHealer = ofType(MasterType.healer);
export const readsCharts = ofType(MasterType.singleChart, MasterType.chart);
export const readsSingleChartsOnly = ofType(MasterType.singleChart);
export const readsBirthCharts = ofType(MasterType.birth, MasterType.seniorBirth);
