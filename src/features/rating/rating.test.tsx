/*
 * Checks when a scene leads to a request for a rating, in which form it appears and what is
 * reported. Two inputs steer each test: the status that /score/state answers with, and the
 * scorePop record in the store. The helper after mounts the provider round a Screen that hands out
 * the hook's result, then starts the scene. The outcome is read from the drawn text and from the
 * recorded calls of the mocks.
 */
import { act } from 'react';
import { beforeEach, expect, it, vi } from 'vitest';
import { request } from '#/api/request';
import { openURL } from '#/platform/openUrl';
import { clearTokenInfo } from '#/session/logout';
import StorageKeys from '#/shell/constants';
import { setDataSync } from '#/shell/storage';
import { mdRNEventEmitter } from '#/shell/testShell';
import { store } from '#/store';
import { setScorePop } from '#/store/alert';
import { press, setUpDrawing, shown, wait } from '#/ui/testing';
import { EvaluateProvider, EvaluateType, useEvaluate } from '.';

vi.mock('#/api/request', () => ({ request: vi.fn(), handleRequestWithMsg: vi.fn() }));
// Has to give a promise, because onAppValuation calls catch on the result.
vi.mock('#/platform/openUrl', () => ({ openURL: vi.fn(async () => {}) }));
vi.mock('expo-image', () => ({ Image: () => null }));

const draw = setUpDrawing();
let due: number;
/**
 * Screen sets this at each render, so a test calls what the latest render returned.
 */
let evaluate: ReturnType<typeof useEvaluate>;
function Screen() {
  evaluate = useEvaluate();
  return null;
}
async function after(scene: EvaluateType) {
  draw(
    <EvaluateProvider>
      <Screen />
    </EvaluateProvider>,
  );
  await act(async () => evaluate.onEvaluateInit(scene));
}
/**
 * Turns each report into the bare values of its data, such as [1, 4, 1]. The keys are not
 * compared, but their order in the data matters.
 */
const reports = () =>
  vi
    .mocked(request)
    .mock.calls.filter(([{ path }]) => path === '/score/valuation')
    .map(([{ data }]) => Object.values(data ?? {}));
const reviews = () =>
  mdRNEventEmitter.nativeMethod.mock.calls.filter(([name]) => name === 'requestAppReview').length;
const card = '给个好评';

beforeEach(() => {
  vi.clearAllMocks();
  // With 2 the server's check asks for nothing; a test that wants a due rating sets 1 before it
  // starts the scene. The mock reads the variable at each request.
  due = 2;
  vi.mocked(request).mockImplementation(async ({ path }) => ({
    success: true,
    content: (path === '/score/state' ? { status: due } : null) as never,
  }));
  mdRNEventEmitter.getAppParameter.mockReturnValue({ brand: 'oppo' });
  // Arms the scene of CardShare but not that of CheckinSuccessful, so the latter depends on the
  // server's status alone.
  store.dispatch(setScorePop({ status: 1, triggerScenarios: [4] }));
});

it('asks nobody when neither check says so', async () => {
  await after(EvaluateType.CheckinSuccessful);
  await wait(2000);
  expect([shown(), reports(), reviews()]).toEqual(['', [], 0]);
});

// The report goes out at once, while the system's sheet follows after 1200 ms: at 1199 nothing has
// been called yet. The stored status moves from 1 to 2, and a second start adds no report.
it('an armed scene brings the sheet of the system, once', async () => {
  await after(EvaluateType.CardShare);
  expect([shown(), reports()]).toEqual(['', [[1, 4, 1]]]);
  expect(store.getState().alert.scorePop).toEqual({ status: 2, triggerScenarios: [4] });
  await wait(1199);
  expect(reviews()).toBe(0);
  await wait(1);
  expect(reviews()).toBe(1);
  await act(async () => evaluate.onEvaluateInit(EvaluateType.CardShare));
  expect(reports()).toHaveLength(1);
});

// Closing the card leaves the scene armed, so the second start shows it again. That makes two
// reports for two starts, and one review request from the button.
it('on vivo it brings the card, whose buttons report nothing more', async () => {
  mdRNEventEmitter.getAppParameter.mockReturnValue({ brand: 'vivo' });
  await after(EvaluateType.CardShare);
  expect(shown()).toContain('初阶卡牌师问询机会');
  press('关闭');
  await wait(400);
  expect(shown()).toBe('');
  await act(async () => evaluate.onEvaluateInit(EvaluateType.CardShare));
  press(card);
  await wait(1200);
  expect([reports().length, reviews()]).toEqual([2, 1]);
});

// Each row holds the button, the reports in their order and the number of calls to openURL. Only
// the good answer goes on to the store, which accounts for its second report, [1, 2].
it.each([
  [
    card,
    [
      [1, 14],
      [1, 2],
    ],
    1,
  ],
  ['吐槽一下', [[2, 14]], 0],
  ['关闭', [[3, 14]], 0],
])('a due rating answered with %s', async (button, reported, opened) => {
  due = 1;
  await after(EvaluateType.CheckinSuccessful);
  press(button);
  await wait(1200);
  expect(reports()).toEqual(reported);
  expect([vi.mocked(openURL).mock.calls.length, reviews(), shown()]).toEqual([opened, 0, '']);
});

it('leaves with the user it asks', async () => {
  setDataSync(StorageKeys.APP_TOKEN_KEY, '{"userId":"1"}');
  due = 1;
  await after(EvaluateType.CheckinSuccessful);
  expect(shown()).toContain(card);
  act(() => void clearTokenInfo());
  await wait(400);
  expect(shown()).toBe('');
});

it.each(['/score/state', '/score/valuation'])(
  'a reply of %s that comes after the logout opens nothing',
  async (late) => {
    mdRNEventEmitter.getAppParameter.mockReturnValue({ brand: 'vivo' });
    setDataSync(StorageKeys.APP_TOKEN_KEY, '{"userId":"1"}');
    let reply = () => {};
    // Holds back the path under test until reply is called, which happens after the logout; other
    // requests are answered at once.
    vi.mocked(request).mockImplementation(async ({ path }) => {
      if (path === late) await new Promise<void>((resolve) => (reply = resolve));
      // A late /score/state says 1, a rating that is due. When the report is the late one, the
      // state says 2 and the armed scene is what would open the card.
      return { success: true, content: { status: path === late ? 1 : 2 } as never };
    });
    await after(EvaluateType.CardShare);
    await act(async () => {
      clearTokenInfo();
      reply();
    });
    expect(shown()).toBe('');
  },
);
