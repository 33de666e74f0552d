import { useSyncExternalStore } from 'react';
import { countDown } from '#/platform/backgroundTimer';

const FULL = 59;

let seconds = FULL;
/** By the clock: the room's page may close and open again meanwhile. */
let end = 0;
const readers = new Set<() => void>();

function set(value: number) {
  seconds = value;
  for (const reader of readers) reader();
}

function subscribe(reader: () => void) {
  readers.add(reader);
  return () => readers.delete(reader);
}

const useSeconds = () => useSyncExternalStore(subscribe, () => seconds);

/** The seconds until a guest's coins end: one number for the banner and the dialog. */
export const YuEManager = {
  /** A hook: the view that asks is drawn again at every change. */
  getValue: useSeconds,
  /** Counts down, or goes on with it. Returns what stops it. */
  run() {
    if (end <= Date.now()) end = Date.now() + FULL * 1000;
    return countDown((end - Date.now()) / 1000, set);
  },
  reset() {
    end = 0;
    set(FULL);
  },
};
