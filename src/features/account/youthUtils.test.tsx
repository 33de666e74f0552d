/*
 * Runs the youth-mode monitor in a real React root under a fake clock, and reads the outcome from
 * the stored use time and from the calls that would open a page. Drawing the navigator starts the
 * counting; after that the tests move the clock, switch the application between front and back, or
 * change the token in the store. Each test starts with user 7 in youth mode at 15:00, and the root
 * is unmounted afterwards so that its timer ends.
 */
import { act, type ReactNode } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import StorageKeys from '#/shell/constants';
import { store } from '#/shell/testShell';
import { YouthUtils } from './youthUtils';

const openPage = vi.hoisted(() => vi.fn());
vi.mock('#/navigation/service', () => ({
  navigate: openPage,
  NavigationService: { getState: () => undefined },
}));

/**
 * Plays the platform's part: tell holds the listener that subscribed last, and does nothing until
 * there is one.
 */
const app = vi.hoisted(() => ({ inFront: true, tell: () => {} }));
vi.mock('#/platform/appState', () => ({
  isInFront: () => app.inFront,
  onInFront(listener: () => void) {
    app.tell = listener;
    return () => {};
  },
}));
const bringToFront = (inFront: boolean) =>
  act(async () => {
    // The state has to change before the listener is told, because React reads isInFront again at
    // that moment.
    app.inFront = inFront;
    app.tell();
  });

interface Root {
  render(node: ReactNode): void;
  unmount(): void;
}
const { createRoot } = await vi.importActual<{ createRoot(element: HTMLElement): Root }>(
  'react-dom/client',
);

let root: Root;

const Navigator = () => {
  YouthUtils.monitor();
  return null;
};
const YouthPage = () => <p>{YouthUtils.youthCreate()}</p>;

const draw = (page?: ReactNode) =>
  act(async () =>
    root.render(
      <>
        <Navigator />
        {page}
      </>,
    ),
  );
const pass = (seconds: number) => act(async () => vi.advanceTimersByTime(seconds * 1000));
/**
 * Only the store changes here; nothing is drawn again, so a running timer goes on as after a real
 * change of user.
 */
const login = (userId: number) => store.set(StorageKeys.APP_TOKEN_KEY, JSON.stringify({ userId }));

beforeEach(() => {
  vi.clearAllMocks();
  vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);
  // Months count from 0, so this is 9 March, the date in the key that the first test reads.
  vi.useFakeTimers({ now: new Date(2026, 2, 9, 15) });
  store.clear();
  login(7);
  YouthUtils.setYouth(true);
  root = createRoot(document.createElement('div'));
});
afterEach(async () => {
  await act(async () => root.unmount());
  vi.useRealTimers();
});

test('whole steps in front count, for one user and one day', async () => {
  await draw();
  await pass(29);
  // 29 seconds hold two whole steps of 10, and the last 9 seconds are not stored.
  expect(store.get('2026-03-09_kee_use_time7')).toBe('20000');

  await bringToFront(false);
  await pass(25);
  // Coming back starts a new timer, so the 9 seconds left over from before are lost: 9 more add
  // nothing, and the tenth completes the third step.
  await bringToFront(true);
  await pass(9);
  expect(YouthUtils.useTime()).toBe(20_000);
  await pass(1);
  expect(YouthUtils.useTime()).toBe(30_000);

  login(8);
  expect(YouthUtils.useTime()).toBe(0);
  await draw();
  await pass(60);
  expect(YouthUtils.useTime()).toBe(0);
});

test('the lock comes with the step that crosses the limit, and counting ends', async () => {
  // One step below the limit. The next reaches 2,400,000, which is not yet over it; the one after
  // makes 2,410,000 and opens the page. From then on the time stands still, but each step still
  // asks for the page.
  store.set(YouthUtils.getKey(), '2390000');
  await draw();
  await pass(10);
  expect([YouthUtils.useTime(), openPage.mock.calls.length]).toEqual([2_400_000, 0]);
  await pass(10);
  expect([YouthUtils.useTime(), openPage.mock.calls.length]).toEqual([2_410_000, 1]);
  await pass(10);
  expect([YouthUtils.useTime(), openPage.mock.calls]).toEqual([2_410_000, [['Youth'], ['Youth']]]);
});

// The monitor checks as soon as it starts, so no step has to pass first.
test('a start over the limit is locked at once', async () => {
  store.set(YouthUtils.getKey(), '2410000');
  await draw();
  expect(openPage).toHaveBeenCalledTimes(1);
});

test('the night lasts from 22:00 to 06:00', async () => {
  // After 10 seconds it is 21:59:55, after 20 it is 22:00:05, and only the second step falls into
  // the night.
  vi.setSystemTime(new Date(2026, 2, 9, 21, 59, 45));
  await draw();
  await pass(10);
  expect(openPage).not.toHaveBeenCalled();
  await pass(10);
  expect(openPage).toHaveBeenCalledTimes(1);
  vi.setSystemTime(new Date(2026, 2, 10, 5, 59, 45));
  expect(YouthUtils.isToLateYouth()).toBe(true);
  await pass(20);
  expect(YouthUtils.isToLateYouth()).toBe(false);
});

test('the night locks neither the login page nor the next user', async () => {
  vi.setSystemTime(new Date(2026, 2, 9, 21, 59, 55));
  await draw();
  // The timer of user 7 is still running when 22:00 passes, so it is the check inside the step
  // that keeps the page shut.
  store.set(StorageKeys.APP_TOKEN_KEY, '');
  await pass(10);
  login(8);
  await pass(10);
  expect([YouthUtils.useTime(), openPage.mock.calls]).toEqual([0, []]);
});

test('the youth page is drawn anew with every step', async () => {
  const element = document.createElement('div');
  root = createRoot(element);
  await draw(<YouthPage />);
  // Only the difference is compared, so it does not matter how often the page was drawn at the
  // start. Two steps make two updates, though both fall into one act.
  const before = Number(element.textContent);
  await pass(20);
  expect(Number(element.textContent)).toBe(before + 2);
});
