import { useRef, useSyncExternalStore } from 'react';
import { isInFront, onInFront } from '#/platform/appState';
import { isIos } from '#/platform/device';
import { PayType } from '#/shell/constants';
import { useDebounced } from '#/ui/hooks/useDebounced';
import type { PayMethod } from './payMethods';

/** In ms. A payment service answers the moment the buyer is back from it, or never. */
const SERVICE_SILENCE = 15_000;

/** How many payments have begun. */
let begun = 0;
/** Which of them waits. One for all sheets: closing one and opening another must not pay twice. */
let waiting: number | undefined;
const watchers = new Set<() => void>();

const isPaying = () => waiting !== undefined;

function setWaiting(payment?: number) {
  waiting = payment;
  for (const tell of watchers) tell();
}

function release(payment?: number) {
  if (waiting === payment) setWaiting(undefined);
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
  const mine = ++begun;
  setWaiting(mine);
  try {
    return await payment();
  } finally {
    release(mine);
  }
}

/**
 * Waits for WeChat or Alipay, which say nothing of a buyer who just switches back to us. After a
 * silence other payments may begin again; an answer that comes later still counts.
 */
export async function awaitService<Reply>(answer: Promise<Reply>) {
  const mine = waiting;
  let timer: ReturnType<typeof setTimeout> | undefined;
  const countSilence = (inFront: boolean) => {
    clearTimeout(timer);
    if (inFront) timer = setTimeout(() => release(mine), SERVICE_SILENCE);
  };
  const stopWatching = onInFront(countSilence);
  countSilence(isInFront());
  try {
    return await answer;
  } finally {
    stopWatching();
    clearTimeout(timer);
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
