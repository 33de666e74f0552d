import { useEffect, useState } from 'react';
import { isIos } from '#/platform/device';

/** How long the wheel takes to rise, and how soon it follows when the shuffle was stopped. */
export const RISE = isIos ? 800 : 0;
const STOPPED = 500;

/**
 * What comes before the draw: on iOS cards are shuffled, then the wheel rises; on Android it is
 * there half a second after the page. A finished draw has no wheel and skips the shuffle.
 */
export function useIntro(isRestored: boolean) {
  const [stage, setStage] = useState<'shuffle' | 'rise' | 'over'>('shuffle');
  const [isStopped, setIsStopped] = useState(false);

  const open = () => setStage((now) => (now === 'shuffle' ? 'rise' : now));
  const stop = () => {
    setIsStopped(true);
    open();
  };

  useEffect(() => {
    if (isRestored) return open();
    if (isIos) return;
    const timer = setTimeout(open, 500);
    return () => clearTimeout(timer);
  }, []);

  useEffect(() => {
    if (stage !== 'rise') return;
    const timer = setTimeout(() => setStage('over'), isStopped ? STOPPED : RISE);
    return () => clearTimeout(timer);
  }, [stage]);

  return { isOpen: stage !== 'shuffle', isOver: stage === 'over', isStopped, open, stop };
}
