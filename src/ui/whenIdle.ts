import { afterDrawing } from './afterDrawing';

/** A busy phone does the work after this long all the same. */
const LATEST = 2000;

/** Like `afterDrawing`, for work that may also wait for whatever else there is to do. */
export function whenIdle(work: () => void) {
  let idle: number | undefined;
  const cancel = afterDrawing(() => {
    // An iPhone's browser does not tell when it is idle.
    if (typeof requestIdleCallback === 'undefined') work();
    else idle = requestIdleCallback(() => work(), { timeout: LATEST });
  });
  return () => {
    cancel();
    if (idle !== undefined) cancelIdleCallback(idle);
  };
}
