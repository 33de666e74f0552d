import { useEffect, useState } from 'react';
import { isIos } from '#/platform/device';
import { size } from '#/platform/windowSize';

/** How much of the fortune shows above the feed at rest. */
export const PEEK_HEIGHT = Math.round(size(220));
/** The see-through stretch that the feed begins with. */
export const HEAD_HEIGHT = Math.round(size(isIos ? 400 : 600));
export const RESTING_OFFSET = HEAD_HEIGHT - PEEK_HEIGHT;
/** Let go at a smaller offset, the drawer opens. */
const OPEN_THRESHOLD = size(isIos ? 20 : 80);

/** Where the period tabs begin: clear of the edge also on a screen without a status bar. */
export const barTop = (insets: { top: number }) => Math.max(insets.top, size(6));

/** Of a section's header in the feed. */
export const MASK_ITEM_HEIGHT = size(50);

export enum PullState {
  RESTING = 0,
  SCROLLED = 1,
  /** The feed has just reached the top. */
  COVERING = 2,
  PULLING = 3,
  /** Far enough to open, or open. */
  OPENING = 4,
}

export function pullStateAt(offset: number) {
  if (offset === RESTING_OFFSET) return PullState.RESTING;
  if (offset === HEAD_HEIGHT) return PullState.COVERING;
  if (offset > RESTING_OFFSET) return PullState.SCROLLED;
  return offset < OPEN_THRESHOLD ? PullState.OPENING : PullState.PULLING;
}

type Listener = (state: PullState) => void;

/** Tells the few parts that follow the pull, so that the feed need not be drawn again for it. */
class MaskFortuneManager {
  private listeners: Listener[] = [];

  refreshStatus(state: PullState) {
    for (const listener of this.listeners) listener(state);
  }

  /** Returns what ends the subscription. */
  setRefresh(listener: Listener) {
    this.listeners = [...this.listeners, listener];
    return () => {
      this.listeners = this.listeners.filter((other) => other !== listener);
    };
  }
}

export const maskFortuneManager = new MaskFortuneManager();

export function usePullState() {
  const [state, setState] = useState(PullState.RESTING);
  useEffect(() => maskFortuneManager.setRefresh(setState), []);
  return state;
}
