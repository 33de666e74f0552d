import { useCallback, useEffect, useRef, useState } from 'react';
import { getDataSync, setDataSync } from '#/shell/storage';
import type { WheelSpot } from './CardWheel';

/** A card of the wheel on its way; flight i brings the hand's card i to position i. */
interface Flight {
  card: number;
  from: WheelSpot;
}

/** From the last landing until the wheel fades, and until it has gone. */
const FADES = 800;
const FADED = 1800;

/**
 * The draw of `count` cards, one after the other. A finished one is kept under `storageKey`, and
 * shows again when the page is opened with the same key.
 */
export function useDraw(count: number, storageKey?: string) {
  const [isRestored] = useState(() => Boolean(storageKey) && getDataSync(storageKey!) === 'true');
  const [phase, setPhase] = useState<'drawing' | 'fading' | 'finished'>(
    isRestored ? 'finished' : 'drawing',
  );
  const [flights, setFlights] = useState<Flight[]>([]);
  const [landed, setLanded] = useState(isRestored ? count : 0);
  /** Flights whose card has been replaced by the one on the board. */
  const [gone, setGone] = useState(isRestored ? count : 0);

  const picked = useRef(landed);
  const isTurning = useRef(false);
  const canPick = useCallback(() => !isTurning.current && picked.current < count, [count]);
  const pick = useCallback(
    (card: number, from: WheelSpot) => {
      if (!canPick()) return;
      isTurning.current = true;
      picked.current += 1;
      setFlights((all) => [...all, { card, from }]);
    },
    [canPick],
  );

  /** The next card may be picked as soon as this one shows its face. */
  const onFaceUp = useCallback(() => {
    isTurning.current = false;
  }, []);
  const onLanded = useCallback((position: number) => setLanded(position + 1), []);
  const onGone = useCallback((position: number) => setGone(position + 1), []);

  const isComplete = count > 0 && landed === count;
  useEffect(() => {
    if (!isComplete || isRestored) return;
    const timers = [
      setTimeout(() => setPhase('fading'), FADES),
      setTimeout(() => {
        setPhase('finished');
        if (storageKey) setDataSync(storageKey, true);
      }, FADED),
    ];
    return () => timers.forEach(clearTimeout);
  }, [isComplete]);

  return {
    ...{ phase, isRestored, isComplete, flights, landed, gone },
    ...{ canPick, pick, onFaceUp, onLanded, onGone },
  };
}
