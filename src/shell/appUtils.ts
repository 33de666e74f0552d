import { useReducer } from 'react';
import { deepCompare } from '#/lib/deepCompare';
import { parseJson } from '#/lib/json';
import { obfuscateString } from '#/lib/texts';
import { timeout } from '#/lib/timing';
import { BackgroundMusic, SettingType } from './constants';
import { getDataSync } from './storage';
import { goToIndex } from './userPages';

/** Replaces, in place, every field that holds a record's JSON text by that record. */
function parseMapValues<Fields extends object>(record: Fields): Fields {
  for (const [field, value] of Object.entries(record)) {
    if (typeof value !== 'string' || !value.startsWith('{')) continue;
    // A text that only looks like JSON stays a text.
    Object.assign(record, { [field]: parseJson(value) ?? value });
  }
  return record;
}

/** For pages that read long-lived objects, which React does not watch. */
function useRedraw() {
  const [, update] = useReducer((count: number) => count + 1, 0);
  return { update: update as () => void };
}

export const Utils = {
  obfuscateString,
  parseMapValues,
  timeout,
  deepCompare,
  goToIndex,
  updateState: useRedraw,
  isMusicPlay: () => Number(getDataSync(SettingType.MUSIC)) === BackgroundMusic.PLAY,
  nowTime: () => Date.now(),
};
