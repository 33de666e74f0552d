/*
 * Draws the payment widgets and checks what they show and whom they call. Platform and toast are
 * mocked, so a case decides whether it runs on an iPhone and sees a refusal as a plain call. The
 * later tests step through time with `wait`, since the buttons answer a burst of presses by the
 * clock: `BottomBar` acts once the presses have stopped, `BuyButton` ignores presses that come too
 * soon.
 */
import { act } from 'react';
import { Provider } from 'react-redux';
import { expect, it, vi } from 'vitest';
import { ConfigSettingsContext } from '#/features/settings/configSettings';
import { defaultConfig } from '#/session/defaultConfig';
import { showToast } from '#/shell/toast';
import { store } from '#/store';
import { press, setUpDrawing, shown, wait } from '#/ui/testing';
import { BottomBar } from './BottomBar';
import { BuyButton } from './BuyButton';
import { formatPrice } from './formatPrice';
import { MethodRow, PaymentMethod } from './PaymentMethod';
import { offeredPayMethods, type PayMethod } from './payMethods';
import { payOnce } from './usePaying';

/**
 * `vi.mock` is moved above the imports, so the object that its factory reads has to be hoisted
 * with it.
 */
const phone = vi.hoisted(() => ({ isIos: false }));
vi.mock('#/platform/device', async (original) => ({
  ...(await original<object>()),
  // A getter looks at `phone` on each access. A plain value would stay what it was when the module
  // was first loaded, and no case could change the platform.
  get isIos() {
    return phone.isIos;
  },
}));
vi.mock('#/shell/toast', () => ({ showToast: vi.fn() }));

const draw = setUpDrawing();

// The last column is the offer in its fixed order, joined by commas. In the last case only '3' is
// asked for, which App Store mode takes out, so the joined text is empty.
it.each<[string, boolean, boolean, PayMethod[], string[], string]>([
  ['Android, everything', false, true, [], [], '4,1,2'],
  ['Android, hidden by the server', false, true, ['1', '2'], ['2'], '1'],
  ['iPhone', true, true, [], [], '4,1,2,3'],
  ['App Store mode', true, false, [], [], '4,1,2'],
  ['App Store mode, sold there only', true, false, ['3'], [], ''],
])('%s', (_, isIos, hideForIosIAP, showTypes, hidePayMethods, offered) => {
  phone.isIos = isIos;
  expect(String(offeredPayMethods(showTypes, { hideForIosIAP, hidePayMethods }))).toBe(offered);
});

it('ticks what its caller holds, and reports only what the user chooses', () => {
  // `phone` is shared, and the last case of the table above leaves it on iPhone.
  phone.isIos = false;
  const onChange = vi.fn();
  const choose = (defaultMethod: PayMethod) =>
    draw(
      <Provider store={store}>
        <ConfigSettingsContext value={{ ...defaultConfig, hidePayMethods: [] }}>
          <PaymentMethod
            showTypes={['1', '2']}
            defaultMethod={defaultMethod}
            onPayMethodChange={onChange}
          />
        </ConfigSettingsContext>
      </Provider>,
    );
  const ticked = () =>
    document.querySelector('[role=radio][aria-checked=true]')?.getAttribute('aria-label');
  const tap = (name: string) =>
    act(() => document.querySelector<HTMLElement>(`[role=radio][aria-label=${name}]`)?.click());

  // '4' is not among the `showTypes`, so no row is ticked; the chooser does not fall back to its
  // first row.
  choose('4');
  expect(ticked()).toBeUndefined();
  choose('2');
  expect(ticked()).toBe('支付宝');
  tap('支付宝');
  // Covers both draws too: neither a default that is not offered, nor a changed default, nor a tap
  // on the row already ticked is reported.
  expect(onChange).not.toHaveBeenCalled();
  tap('微信支付');
  expect(onChange.mock.calls).toEqual([['1']]);
});

it('calls nobody poor whose balance has not come', () => {
  draw(
    <Provider store={store}>
      <MethodRow method="4" ticked onPress={() => {}} />
    </Provider>,
  );
  // No balance was loaded into the store, and the row writes '--' for that, because a 0 would read
  // as an empty purse.
  expect(shown()).toBe('璐米币余额：--');
});

// Two decimals are the default. What is not a number gives '0.00': the string '10' is not
// converted, and NaN ignores the 0 decimals asked for. The third argument groups thousands. The
// cast is there to let the string past the types.
it.each([
  [[10], '10.00'],
  [['10'], '0.00'],
  [[Number.NaN, 0], '0.00'],
  [[3, 0], '3'],
  [[1234.567], '1234.57'],
  [[1234.5, 2, true], '1,234.50'],
] as [[number, number?, boolean?], string][])('writes the amount %o as %s', (given, text) => {
  expect(formatPrice(...given)).toBe(text);
});

// The first case is disabled as well, yet it asks: the missing agreement is dealt with before
// `disabled` is looked at.
it.each([
  { agreed: false, disabled: true, happens: 'asks' },
  { agreed: true, disabled: true, happens: 'refuses' },
  { agreed: true, disabled: false, happens: 'pays' },
])('a burst of presses $happens once', async ({ agreed, disabled, happens }) => {
  const done: string[] = [];
  vi.mocked(showToast).mockImplementation(() => void done.push('refuses'));
  draw(
    <BottomBar
      // What is free can be had too.
      price={0}
      load={async () => {}}
      payMethod="4"
      disabled={disabled}
      isRredArgeement={agreed}
      setIsRredArgeement={() => {}}
      openModal={() => done.push('asks')}
      handlePay={() => done.push('pays')}
      setUrl={() => {}}
    />,
  );
  expect(shown()).toContain('确认并支付0币');
  // The second press comes at 200 ms and starts the wait of 300 ms again: nothing has happened at
  // 499 ms, and exactly one thing at 500 ms.
  press('确认并支付0币');
  await wait(200);
  press('确认并支付0币');
  await wait(299);
  expect(done).toEqual([]);
  await wait(1);
  expect(done).toEqual([happens]);
});

it('ticks by its words too, and waits for whatever is being paid', async () => {
  const [setAgreed, setUrl] = [vi.fn(), vi.fn()];
  const pays = vi.fn();
  draw(
    <BottomBar
      price={10}
      load={async () => {}}
      payMethod="4"
      isRredArgeement
      setIsRredArgeement={setAgreed}
      openModal={() => {}}
      handlePay={pays}
      setUrl={setUrl}
    />,
  );
  // Takes the first element whose whole text matches. Words that are not found are passed over
  // silently, and the counts below would show it.
  const tap = (words: string) =>
    act(() =>
      [...document.querySelectorAll('div')].find((one) => one.textContent === words)?.click(),
    );
  tap('已阅读并同意');
  expect([setAgreed.mock.calls, setUrl.mock.calls.length]).toEqual([[[false]], 0]);
  tap('《璐米币充值协议》');
  expect([setAgreed.mock.calls.length, setUrl.mock.calls.length]).toEqual([1, 1]);

  // `answer` becomes the resolver of a payment that stays open until the test calls it. `void`
  // keeps `act` from waiting for that payment, which would never end.
  let answer = () => {};
  await act(async () => void payOnce(() => new Promise<void>((paid) => (answer = paid))));
  const isBusy = () => document.querySelector('[aria-busy=true]') !== null;
  expect(isBusy()).toBe(true);
  press('确认并支付10币');
  // As long as the button waits after a press, so a press that had been accepted would have paid
  // by now.
  await wait(300);
  await act(async () => answer());
  expect([isBusy(), pays.mock.calls.length]).toEqual([false, 0]);
});

it('asks for what came only under the finger, and takes no second half of a double tap', async () => {
  const [load, pays] = [vi.fn(async () => {}), vi.fn()];
  const show = (price?: number) =>
    draw(<BuyButton title={`支付${price}`} load={price === undefined && load} onPress={pays} />);
  show();
  const button = document.querySelector('button')!;
  // Only the start of a press: it calls `load` while the price is still unknown. The price then
  // arrives before the finger lifts, and the click that follows must not buy at a price nobody has
  // read.
  act(() => void button.dispatchEvent(new MouseEvent('mousedown', { bubbles: true })));
  show(10);
  press('支付10');
  // Everything so far happened at 0 ms. The press at 299 ms buys nothing and the one at 300 ms
  // does, so an ignored press does not prolong the wait.
  await wait(299);
  press('支付10');
  expect([load.mock.calls.length, pays.mock.calls.length]).toEqual([1, 0]);
  await wait(1);
  press('支付10');
  expect([load.mock.calls.length, pays.mock.calls.length]).toEqual([1, 1]);
});
