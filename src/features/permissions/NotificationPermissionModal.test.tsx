/*
 * Plays both answers to the notification prompt and checks that each closes it, is remembered and
 * tells the home page once. The prompt is opened through `FunctionUtils`, as other code would do
 * it, and the settings page is made to fail.
 */
import { act } from 'react';
import { expect, test, vi } from 'vitest';
import {
  FUNCTION_KEY_MODAL_NOTIFICATION_PERMISSION_CLOSE,
  FUNCTION_KEY_MODAL_NOTIFICATION_PERMISSION_SHOW,
  FunctionUtils,
} from '#/navigation/functionUtils';
import { alert } from '#/platform/alert';
import { openSettings } from '#/platform/settingsPage';
import { store } from '#/shell/testShell';
import { buttons, press, setUpDrawing, wait } from '#/ui/testing';
import { NotificationPermissionModal } from './NotificationPermissionModal';

vi.mock('#/platform/alert', () => ({ alert: vi.fn() }));
// Rejects each time, so the answer that opens the settings must also end in an alert; that is why
// one number, `opened`, serves for both counts.
vi.mock('#/platform/settingsPage', () => ({
  openSettings: vi.fn().mockRejectedValue(new Error('no such page')),
}));
// The packages as published load the phone's toolkit here.
vi.mock('lucide-react-native/icons/bell-ring', () => ({ default: () => null }));
vi.mock('react-native-safe-area-context', async () => {
  const { createContext } = await import('react');
  return { SafeAreaInsetsContext: createContext(null), initialWindowMetrics: null };
});

const draw = setUpDrawing();
const show = (visible: boolean) =>
  act(() => FunctionUtils.invoke(FUNCTION_KEY_MODAL_NOTIFICATION_PERMISSION_SHOW, visible));

test.each([
  ['拒绝', 0],
  ['好的', 1],
])('%s closes the prompt and lets the home page go on, once', async (answer, opened) => {
  store.clear();
  const goOn = vi.fn();
  FunctionUtils.register(FUNCTION_KEY_MODAL_NOTIFICATION_PERMISSION_CLOSE, goOn);
  draw(<NotificationPermissionModal />);
  show(true);
  // Hiding the prompt from outside is no answer: the buttons go, but the home page hears nothing.
  show(false);
  await wait(1000);
  expect([buttons(), goOn.mock.calls]).toEqual([[], []]);

  show(true);
  // A second request to show an open prompt changes nothing, and one answer still closes it.
  show(true);
  press(answer);
  await wait(1000);
  expect(buttons()).toEqual([]);
  expect(goOn).toHaveBeenCalledTimes(1);
  expect(store.get('popup_notify_status')).toBe('1');
  // The mocks are shared by both rows. The row with 0 runs before the one with 1, so the counts
  // hold even if nothing resets them in between.
  expect(openSettings).toHaveBeenCalledTimes(opened);
  expect(alert).toHaveBeenCalledTimes(opened);
});
