/*
 * Checks how `kitAnswer` treats somebody who comes back from a payment service without an answer.
 * Each case starts a payment through `payOnce`, plays leaving and returning by calling the
 * captured AppState listeners, and lets time pass with `wait`. What counts then is the dialog on
 * screen, the reads of the balance and the listeners left over. A user is logged in before each
 * payment, because `kitAnswer` remembers who that is when it starts.
 */
import { act } from 'react';
import { AppState, type AppStateStatus } from 'react-native';
import { beforeEach, expect, it, vi } from 'vitest';
import { server } from '#/api/testClient';
import StorageKeys from '#/shell/constants';
import { store as stored } from '#/shell/testShell';
import { DialogProvider, DialogUtils } from '#/ui/Dialog';
import { press, setUpDrawing, shown, wait } from '#/ui/testing';
import { kitAnswer } from './kitAnswer';
import { payOnce } from './usePaying';

vi.mock('#/api/client', () => import('#/api/testClient'));

const draw = setUpDrawing();
const asks = '还没有收到支付结果';
const balance = '/lumi-server/lumi/coin';

let listeners: Set<(state: AppStateStatus) => void>;
const turn = (state: AppStateStatus) =>
  act(() => {
    for (const tell of listeners) tell(state);
  });
const leave = () => turn('background');
const comeBack = () => turn('active');
const login = (userId: number) => stored.set(StorageKeys.APP_TOKEN_KEY, JSON.stringify({ userId }));
const balanceReads = () => server.calls.filter(({ path }) => path === balance).length;

/** A payment whose service says nothing until `answer` is called. */
function begin() {
  // Replaced by the promise's `resolve` once `kitAnswer` is called; the returned function reads
  // the variable only when used, so it gets the real one.
  let answer = (_: string) => {};
  const outcome = payOnce(() =>
    kitAnswer(new Promise<string>((resolve) => (answer = resolve))),
  ).catch(() => 'stopped');
  return { outcome, answer: (text: string) => act(async () => answer(text)) };
}
/**
 * `payOnce` resolves with undefined, without running the callback, while another payment waits.
 */
const isFree = async () => (await payOnce(async () => true)) ?? false;

beforeEach(() => {
  listeners = new Set();
  vi.spyOn(AppState, 'addEventListener').mockImplementation((_event, listener) => {
    listeners.add(listener);
    // Removal must really shrink the set, as the cases read `listeners.size` to see that the
    // watching has ended.
    return { remove: () => listeners.delete(listener) } as never;
  });
  server.reset();
  server.on(balance, () => ({ lumiCoinBalance: 5 }));
  login(7);
  draw(<DialogProvider />);
});

it('lets somebody who is back stop waiting; a late answer then only renews the balance', async () => {
  const { outcome, answer } = begin();
  await wait(60_000);
  leave();
  await wait(60_000);
  comeBack();
  // The minute before leaving brought no question, and the 5000 ms count from the return: nothing
  // at 4900, the dialog at 5000.
  await wait(4900);
  expect(shown()).toBe('');
  await wait(100);
  expect(shown()).toContain(asks);
  expect(await isFree()).toBe(false);

  press('停止等待');
  expect(await outcome).toBe('stopped');
  expect(await isFree()).toBe(true);
  await wait(2000);
  expect([shown(), balanceReads(), listeners.size]).toEqual(['', 0, 0]);
  // The payment has already been rejected, so this answer can't change its outcome; it only sets
  // off the one read that `stop` arranged.
  await answer('paid');
  await wait(20_000);
  expect([shown(), balanceReads()]).toEqual(['', 1]);
});

it('asks again after a while, or at the next return, until the answer comes', async () => {
  const { outcome, answer } = begin();
  leave();
  comeBack();
  await wait(5000);
  press('继续等待');
  // The button starts a new 15,000 ms, so 14,900 is still too early.
  await wait(14_900);
  expect(shown()).toBe('');
  await wait(100);
  expect(shown()).toContain(asks);
  press('继续等待');
  await wait(1000);
  // Leaving drops the running 15,000 ms, and the return sets 5000: the question comes 6 seconds
  // after the button, not 15.
  leave();
  comeBack();
  await wait(5000);
  expect(shown()).toContain(asks);

  await answer('paid');
  expect(await outcome).toBe('paid');
  await wait(20_000);
  expect([shown(), balanceReads(), listeners.size]).toEqual(['', 0, 0]);
});

it('leaves a dialog alone that has taken the place of its own, and asks again later', async () => {
  const { answer } = begin();
  leave();
  comeBack();
  await wait(5000);
  act(() => DialogUtils.showDialog({ title: '进入新直播间？' }));
  await wait(14_900);
  expect(shown()).not.toContain(asks);
  await wait(100);
  expect(shown()).toContain(asks);
  act(() => DialogUtils.showDialog({ title: '进入新直播间？' }));
  // The answer closes only the dialog of `kitAnswer`, so the other one must still be there.
  await answer('paid');
  await wait(400);
  expect(shown()).toContain('进入新直播间？');
});

it('asks nobody else, and does not keep them from paying', async () => {
  const { outcome } = begin();
  leave();
  login(8);
  comeBack();
  // The question falls due after 5000 ms, finds user 8 instead of 7, and stops the wait without
  // showing anything.
  await wait(7000);
  expect(await outcome).toBe('stopped');
  expect([shown(), balanceReads()]).toEqual(['', 0]);
});
