/*
 * Gathers the AI personas of four tables in one list and finds them by id.
 */
import type { MasterInfo } from '#/api/masters';
import { birthMasters } from './birthMasters';
import { chartMasters } from './chartMasters';
import { healers } from './healers';
import { tarotMasters } from './masters';

/** Every AI persona that one can talk to. */
export const allMasters: MasterInfo[] = [tarotMasters, chartMasters, birthMasters, healers].flatMap(
  Object.values,
);

/**
 * Number lets the string '28' match 28. Text that is no number becomes NaN, which equals nothing,
 * so the result is undefined.
 */
export const masterById = (id: unknown) =>
  allMasters.find(({ masterId }) => masterId === Number(id));

export const isHealer = (id: unknown) => masterById(id)?.masterType === 3;
