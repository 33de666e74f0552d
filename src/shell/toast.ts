import { mdRNEventEmitter } from './nativeModule';

/**
 * Shows a toast of the phone. A server that refuses may give no reason: without a text it names the
 * failure. `first` 1 marks notices that may come in quick succession; both numbers are the shell's
 * own and go to it unchanged.
 */
export function showToast(message: unknown, first = 0, second = 1) {
  mdRNEventEmitter.showToast(String(message ?? '') || '操作失败，请重试', first, second);
}
