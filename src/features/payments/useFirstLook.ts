import { useState } from 'react';
import { timeout } from '#/lib/timing';

/** In ms: the second half of a double tap comes sooner. */
const DOUBLE_TAP = 300;

/**
 * For a button that is pressed before anybody knows what it would buy: that press only loads it.
 * The button waits until it has stood there for a moment, or the next tap would buy it unseen.
 */
export function useFirstLook() {
  const [isLooking, setLooking] = useState(false);

  async function look(load: () => Promise<unknown>) {
    setLooking(true);
    await load();
    await timeout(DOUBLE_TAP);
    setLooking(false);
  }
  return { isLooking, look };
}
