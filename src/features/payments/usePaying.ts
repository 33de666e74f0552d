import { useSyncExternalStore } from 'react';
import { opensAlipayPage } from './pay';
import type { PayMethod } from './payMethods';

/** One for all sheets: closing one and opening another must not pay twice either. */
let paying = false;
const watchers = new Set<() => void>();

function setPaying(value: boolean) {
  paying = value;
  for (const tell of watchers) tell();
}

function watch(tell: () => void) {
  watchers.add(tell);
  return () => watchers.delete(tell);
}

/**
 * Runs a payment unless another one still waits for its answer; undefined: this one has not begun.
 * The payment's failure is the caller's.
 */
export async function payOnce<Result>(payment: () => Promise<Result>) {
  if (paying) return undefined;
  setPaying(true);
  try {
    return await payment();
  } finally {
    setPaying(false);
  }
}

export const usePaying = () => ({
  isPaying: useSyncExternalStore(watch, () => paying),
  payOnce,
});

/**
 * Whether the user is paying on a page of its own. A sheet hides meanwhile: it may lie over all
 * pages, and that one would be out of reach.
 */
export const usePaysOnPage = (method: PayMethod) => usePaying().isPaying && opensAlipayPage(method);
