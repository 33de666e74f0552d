import { device } from '#/platform/device.web';
import { sandboxOrigin } from '#/platform/origin';
import type { ShellModule } from '../contract';
import { type CallForm, shellMethods } from '../methods';
import { settings } from '../settings';
import { answerAtOnce, answerCall, recordCall } from './calls';
import { emit, onChannelEvent } from './events';
import { features } from './features';
import { phone } from './phone';
import { readNumber, readString, writeNumber, writeString } from './store';

export { onChannelEvent };

/** The form in which callers expect the answer; a name or a way of calling that no shell knows fails. */
function formOf(name: string, ...allowed: CallForm[]) {
  const form = shellMethods.get(name);
  if (!form || !allowed.includes(form)) throw new Error(`The shell has no method "${name}" here`);
  return form;
}

/**
 * Plays the native shell in a browser. It is part of the very first script: what a feature needs
 * beyond a plain answer, it loads when it is asked.
 */
export const mdRNEventEmitter: ShellModule = {
  async nativeMethod(name, params) {
    const form = formOf(name, 'asked', 'parsed');
    const answer = (await answerCall(name, params, () => features[name]?.(params))) ?? {};
    return form === 'parsed' ? { rtcResult: JSON.stringify(answer) } : answer;
  },
  syncNativeMethod(name, params) {
    const form = formOf(name, 'instant', 'instantParsed');
    const answer = answerAtOnce(name, params, () => features[name]?.(params));
    if (form === 'instantParsed') return { result: JSON.stringify(answer ?? {}) };
    return answer === undefined ? {} : { result: answer };
  },
  writeString,
  readString,
  writeInt: writeNumber,
  readInt: readNumber,
  writeDouble: writeNumber,
  readDouble: readNumber,
  getAppParameter: () => device,
  imSwitchToTabSync: () => recordCall('imSwitchToTabSync', {}),
  showToast(text, first, second) {
    recordCall('showToast', { text, first, second });
    // The first number marks the few notices that need a longer look.
    import('#/platform/panels').then((panels) => panels.showToast(text, first ? 3500 : 2000));
  },
};

document.addEventListener('visibilitychange', () =>
  emit(document.hidden ? 'applicationDidEnterBackground' : 'applicationWillEnterForeground'),
);

// What tells that the network is gone must be here before it goes.
document.addEventListener('readystatechange', () => {
  if (document.readyState === 'complete')
    setTimeout(() => import('#/platform/panels').catch(() => {}), 1500);
});

// A build for a real backend is nobody's toy.
if (__DEV__ || settings.PROD_BACKEND === sandboxOrigin()) window.phone = phone;
