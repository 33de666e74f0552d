/*
 * Checks when a purchase by coins may go on, with a server whose balance and lost answers each
 * test sets. `press` runs the two steps in the order a buyer meets them, first `waitForBalance`
 * and then `judgeCoinPay`, and gives the decision together with the milliseconds it took. Each
 * test begins with a known balance of 12.5.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { server } from '#/api/testClient';
import StorageKeys from '#/shell/constants';
import { store as stored } from '#/shell/testShell';
import { store } from '#/store';
import { fetchLumiCoinBalance } from '#/store/lumiCoin';
import { setUpDrawing, wait } from '#/ui/testing';
import { Unsettled } from './unsettled';
import { useLumiCoinPopup } from './useLumiCoinPopup';

vi.mock('#/api/client', () => import('#/api/testClient'));

const draw = setUpDrawing();
const COINS = '/lumi-server/lumi/coin';
let popup: ReturnType<typeof useLumiCoinPopup>;
function Sheet() {
  popup = useLumiCoinPopup();
  return null;
}

let user = 0;
let balance: number;
let losses: number;
beforeEach(async () => {
  user += 1;
  stored.set(StorageKeys.APP_TOKEN_KEY, JSON.stringify({ userId: user }));
  server.reset();
  // Reads `balance` and `losses` at each request, so a test can change them later. With `losses`
  // at 1 the first question fails and the next is answered.
  server.on(COINS, () => {
    if (losses-- > 0) throw new Error('Network Error');
    return { lumiCoinBalance: balance };
  });
  balance = 12.5;
  losses = 0;
  draw(<Sheet />);
  void store.dispatch(fetchLumiCoinBalance());
  await wait(1500);
});

/** Whether a press for something of 30 coins goes on to the payment, and when. */
async function press(payType = '4') {
  // The time is taken when the outcome arrives, not after the wait of 5000 below: 0 means that no
  // new balance was waited for.
  const begin = Date.now();
  const outcome = popup
    .waitForBalance(30, payType)
    .then((goesOn) => [goesOn && popup.judgeCoinPay(30, payType), Date.now() - begin]);
  await wait(5000);
  return outcome;
}
const reload = () => void store.dispatch(fetchLumiCoinBalance());

/** `lost`: how many further questions for the balance get no answer. */
it.each([
  ['the number is current', { coins: 12.5, lost: 0, pause: 1500 }, false, 0],
  ['the coins suffice already', { coins: 30, lost: 0, pause: 1500 }, true, 0],
  ['a recharge has yet to show', { coins: 30, lost: 0, pause: 0 }, true, 1500],
  ['a recharge did not show', { coins: 30, lost: 1, pause: 1500 }, true, 1500],
  ['nobody can tell, so the server decides', { coins: 12.5, lost: 2, pause: 1500 }, true, 1500],
])('%s', async (_, { coins, lost, pause }, canPay, after) => {
  balance = coins;
  // Set before the reload, whose question is the first to be lost. With 2 lost, the one asked for
  // the press fails too, and 12.5 no longer counts as short of 30.
  losses = lost;
  reload();
  await wait(pause);
  expect(await press()).toEqual([canPay, after]);
  expect(popup.coinPayVisible).toBe(!canPay);
});

it('looks for coins that were paid for without a word', async () => {
  balance = 30;
  // The 30 coins are there, but the store still holds 12.5 as current, so the press is refused at
  // once.
  expect(await press()).toEqual([false, 0]);
  // Creating the error is enough: its constructor sets the flag that `mustLook` reads. Nothing in
  // that module clears it again, so it also stays set for the test that follows.
  new Unsettled('lost');
  expect(await press()).toEqual([true, 1500]);
});

it('does not take the answer to an earlier question for the balance of now', async () => {
  let answer = () => {};
  server.on(COINS, () => {
    // Fixed when the question is asked: the first answer says 12.5 however late it comes.
    const before = { lumiCoinBalance: balance };
    return new Promise((resolve) => {
      answer = () => resolve(before);
    });
  });
  reload();
  await wait(1500);
  balance = 30;
  reload();
  await wait(1500);
  answer();
  await wait(0);
  // `answer` belongs to the latest question, so a second call also serves one that was asked only
  // after the first answer.
  answer();
  await wait(0);
  expect(store.getState().lumiCoin.lumiCoinBalance).toBe(30);
});
