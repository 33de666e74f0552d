import { useSyncExternalStore } from 'react';

const FULL = 59;

let seconds = FULL;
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
  reset: () => set(FULL),
  update: set,
};
