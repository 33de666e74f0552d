import { useSyncExternalStore } from 'react';
import { FunctionUtils } from '#/navigation/functionUtils';
import { NavigationService } from '#/navigation/service';
import { connectPhone } from '#/shell/browser/connect';

let crashes = false;
let redraw = () => {};

/** Hands the pages and the command bus to `window.phone`, which only builds for the sandbox have. */
export const connectPages = () =>
  connectPhone({
    open: (route, params) => NavigationService.navigate(route, params),
    invoke: (key, ...args) => FunctionUtils.invokeByParams(key, ...args),
    crash() {
      crashes = true;
      redraw();
      // The drawing has failed by then, and the next one is to succeed.
      setTimeout(() => {
        crashes = false;
      });
    },
  });

const subscribe = (listener: () => void) => {
  redraw = listener;
  return () => {
    redraw = () => {};
  };
};

/** Fails while it is drawn, after `phone.crash()`. */
export function PhoneCrash() {
  const isAsked = useSyncExternalStore(subscribe, () => crashes);
  if (isAsked) throw new Error('phone.crash()');
  return null;
}
