import { useRef, useSyncExternalStore } from 'react';
import { isIos } from '#/platform/device';
import { PayType } from '#/shell/constants';
import { useDebounced } from '#/ui/hooks/useDebounced';
import type { PayMethod } from './payMethods';

/** How many payments have begun. */
let begun = 0;
/** One for all sheets: closing one and opening another must not pay twice either. */
let paying = false;
const watchers = new Set<() => void>();

const isPaying = () => paying;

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
  if (isPaying()) return undefined;
  begun += 1;
  setPaying(true);
  try {
    return await payment();
  } finally {
    setPaying(false);
  }
}

export const usePaying = () => ({ isPaying: useSyncExternalStore(watch, isPaying), payOnce });

/**
 * The debounced press of a pay button. Coins are paid faster than the debounce ends, so a press
 * dies when a payment is under way, or begins while it waits.
 */
export function usePayPress(action: () => void, ms: number) {
  const begunAtPress = useRef(0);
  const act = useDebounced(() => {
    if (begunAtPress.current === begun) action();
  }, ms);
  return () => {
    if (isPaying()) return;
    begunAtPress.current = begun;
    act();
  };
}

/** Such a payment happens on a page of its own, which lies above the caller until somebody leaves it. */
export const opensAlipayPage = (payType: string) => isIos && payType === PayType.ALIPAY;

/**
 * Whether the user is paying on a page of its own. A sheet hides meanwhile: it may lie over all
 * pages, and that one would be out of reach.
 */
export const usePaysOnPage = (method: PayMethod) => usePaying().isPaying && opensAlipayPage(method);
