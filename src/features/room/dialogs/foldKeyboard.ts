import { isIos } from '#/platform/device';
import { nativeMethod } from '#/shell/nativeCalls';

/** On iOS the keyboard of the shell's own pages would cover a dialog. */
export function foldKeyboard() {
  // The dialog shows all the same.
  if (isIos) nativeMethod('foldKeyboardFocus').catch(() => {});
}
