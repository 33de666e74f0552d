/*
 * Runs `pay`, `payOnce` and `alipayH5` against a fake server, shell, navigation and toast. The
 * cases compare what the caller gets with what the user is told, and check that a change of user,
 * a silent service or a second payment is handled. `said` collects the toasts and `pages` plays
 * the navigation state. The server, toasts, routes and device are renewed before each case, but
 * the shell's mock is not, so a case that needs a certain reply sets it itself.
 */
import { beforeEach, expect, it, onTestFinished, vi } from 'vitest';
import { maskParams } from '#/analytics/maskParams';
import { refuse, server } from '#/api/testClient';
import { logger } from '#/shell/logger';
import { toLogText } from '#/shell/mask';
import { mdRNEventEmitter as shell, store as stored } from '#/shell/testShell';
import { alipayH5 } from './alipayPage';
import { pay } from './pay';
import type { PayRequest } from './types';
import { Refused, Unsettled } from './unsettled';
import { payOnce } from './usePaying';

vi.mock('#/api/client', () => import('#/api/testClient'));
/**
 * Vitest lifts `vi.mock` above the imports, so what a factory uses has to be created by
 * `vi.hoisted` to exist in time.
 */
const said = vi.hoisted(() => [] as string[]);
vi.mock('#/shell/toast', () => ({ showToast: (text: string) => said.push(text) }));

const device = vi.hoisted(() => ({ isIos: false }));
// The real exports are copied onto `device` itself, so a case can switch the platform by setting
// `isIos`; `beforeEach` sets it back to false.
vi.mock('#/platform/device', async (original) => Object.assign(device, await original<object>()));
const pages = vi.hoisted(() => ({
  routes: [] as { name: string; params: { uri: string } }[],
  // Called by a case to report a navigation change. It does nothing while nobody listens, so
  // calling it is possible at any time.
  changed: () => {},
}));
vi.mock('#/navigation/service', () => ({
  NavigationService: {
    navigate: (page: (typeof pages.routes)[0]) => pages.routes.push(page),
    // `pages` itself serves as the state, so replacing `pages.routes` changes what the code sees
    // at its next look.
    getState: () => pages,
  },
  rootNavigationRef: {
    addListener(_: string, listener: () => void) {
      pages.changed = listener;
      return () => {
        pages.changed = () => {};
      };
    },
  },
}));

const placeOrder = '/lumi-server/pay/place/order';
const request = (payType: PayRequest['payType']): PayRequest => ({ skuId: 3, payType });
/**
 * Sets both halves of a payment: the order the server places and the shell's reply to the call
 * that follows.
 */
const answer = (order: object, reply: object) => {
  server.on(placeOrder, () => order);
  shell.nativeMethod.mockResolvedValue(reply);
};

beforeEach(() => {
  server.reset();
  said.length = 0;
  pages.routes = [];
  device.isIos = false;
});

// Each row holds the type, the service's reply, the expected result and the toasts. Types '9' and
// '' match no case in `payBy` and end up with WeChat, hence '1' in their results. A failure shows
// the service's own words if there are any, else the general text.
it.each([
  ['1', { errCode: 0 }, { success: true, payType: '1', errCode: 0 }, []],
  [
    '9',
    { errCode: -2, errMsg: '取消' },
    { success: false, payType: '1', errCode: -2, errMsg: '取消' },
    ['取消'],
  ],
  ['', { errCode: -1 }, { success: false, payType: '1', errCode: -1 }, ['支付失败,请重试']],
  ['2', { resultStatus: '9000' }, { success: true, payType: '2', resultStatus: '9000' }, []],
  [
    '2',
    { resultStatus: '4000' },
    { success: false, payType: '2', resultStatus: '4000' },
    ['支付失败,请重试'],
  ],
])('pays type %j by a payment service that answers %o', async (payType, reply, result, toasts) => {
  // The prepaid data has to be valid JSON, since the WeChat path parses it before calling the
  // shell.
  answer({ id: 1, prepayPaymentResult: '{"timestamp":5,"packageVal":"x"}' }, reply);
  expect(await pay(request(payType as '1'))).toEqual(result);
  // The order carries the type as it was requested, even '9' or '', and an empty `extraParams`
  // when none were given.
  expect(server.calls[0]!.sent).toEqual({ skuId: 3, extraParams: {}, payType });
  expect(said).toEqual(toasts);
});

// A refusal is shown, with a general text when the server gives no reason. The third row is an
// order without prepaid data: parsing the empty text throws before the shell is asked, and no
// toast appears.
it.each([
  ['1', () => refuse('已下架'), ['已下架']],
  ['4', () => refuse(''), ['预下单失败']],
  ['1', () => ({ id: 1 }), []],
  // The request has told the user.
  ['4', () => Promise.reject(new Error('Network Error')), []],
] as const)('rejects when there is nothing to pay by %s', async (payType, order, toasts) => {
  server.on(placeOrder, order);
  await expect(pay(request(payType))).rejects.toThrow();
  expect(said).toEqual(toasts);
});

it('pays from the coins, and hands on what the server gave', async () => {
  server.on(placeOrder, () => ({ id: 8 }));
  server.on('/lumi-server/pay/order', () => ({ addRightVO: { questionId: 'q' } }));
  expect(await pay(request('4'))).toMatchObject({
    success: true,
    payType: '4',
    content: { addRightVO: { questionId: 'q' } },
  });
  // Both refusals reject with `Refused`; the empty one gets the general text.
  for (const refusal of ['订单已支付', '']) {
    server.on('/lumi-server/pay/order', () => refuse(refusal));
    await expect(pay(request('4'))).rejects.toBeInstanceOf(Refused);
  }
  // Without an order number there is nothing to pay, so this one resolves with `success: false`
  // instead of rejecting.
  server.on(placeOrder, () => null);
  expect(await pay(request('4'))).toEqual({ success: false, payType: '4' });
  expect(said).toEqual(['订单已支付', '支付失败，请重试', '下单失败']);
});

// The first row is a call that fails, which `kitAnswer` turns into `Unsettled` without a toast.
// The codes 8000 and 6004 come with one: the memo if present, else the warning not to pay again.
it.each([
  ['1', () => Promise.reject(new Error('The shell is silent')), []],
  ['2', async () => ({ resultStatus: '8000', memo: '正在处理中' }), ['正在处理中']],
  ['2', async () => ({ resultStatus: '6004' }), ['还没有收到支付结果，请勿重复支付']],
])('does not take %s for unpaid when the service cannot tell', async (payType, reply, toasts) => {
  server.on(placeOrder, () => ({ id: 1, prepayPaymentResult: '{}' }));
  shell.nativeMethod.mockImplementation(reply);
  await expect(pay(request(payType as '1'))).rejects.toBeInstanceOf(Unsettled);
  expect(said).toEqual(toasts);
});

it('tells nobody else of a payment, whatever became of it', async () => {
  server.on(placeOrder, () => ({ id: 1, prepayPaymentResult: '{}' }));
  for (const errCode of [0, -1]) {
    stored.set('LM_APP_TOKEN_INFO_STR', '{"userId":7}');
    shell.nativeMethod.mockImplementation(async () => {
      // The user changes while the service is at work, so neither the success nor the failure may
      // reach user 8.
      stored.set('LM_APP_TOKEN_INFO_STR', '{"userId":8}');
      return { errCode, errMsg: '取消' };
    });
    await expect(pay(request('1'))).rejects.toThrow('logged out');
  }
  expect(said).toEqual([]);
});

it.each(['1', '2', '4'] as const)('asks nobody else for money by %s', async (payType) => {
  stored.set('LM_APP_TOKEN_INFO_STR', '{"userId":7}');
  server.on(placeOrder, () => {
    stored.set('LM_APP_TOKEN_INFO_STR', '{"userId":8}');
    return { id: 1, prepayPaymentResult: '{}' };
  });
  // Forgets the calls of earlier cases, so that the check below sees this payment alone.
  shell.nativeMethod.mockClear();
  await expect(pay(request(payType))).rejects.toThrow('logged out');
  const methods = shell.nativeMethod.mock.calls.map(([method]) => method);
  // Only log lines reached the shell, so no payment service was opened; the paths show that no
  // coins were spent either.
  expect(new Set(methods)).toEqual(new Set(['writeLog']));
  expect([server.paths(), said]).toEqual([[placeOrder], []]);
});

it('opens the page of Alipay on an iPhone; leaving it ends the wait', async () => {
  device.isIos = true;
  stored.set('LM_APP_TOKEN_INFO_STR', '{"userId":7}');
  const content = '1+1=2 & 100% #?';
  const result = pay({ ...request('2'), extraParams: { content } });
  // There is no await before this: `pay` runs up to opening the page at once. The content holds
  // characters with a meaning in addresses, to show that they survive the encoding.
  const address = new URL(decodeURIComponent(pages.routes[0]!.params.uri));
  expect(address.searchParams.get('userId')).toBe('7');
  expect(JSON.parse(address.searchParams.get('skuInfo')!)).toMatchObject({
    extraParams: { content },
  });
  // The app itself has placed no order on this path.
  expect(server.calls).toEqual([]);

  // The first change is reported while the page is still in the routes, the second after it has
  // gone.
  pages.changed();
  pages.routes = [];
  pages.changed();
  await expect(result).rejects.toBeInstanceOf(Unsettled);
});

it('starts no payment while another one waits, and then does again', async () => {
  let answerFirst = (_: string) => {};
  const first = payOnce(() => new Promise((resolve) => (answerFirst = resolve)));
  const second = vi.fn(async () => 'second');
  expect(await payOnce(second)).toBeUndefined();
  answerFirst('first');
  expect(await first).toBe('first');
  // A payment that rejects has to free the place as well, or the next line would get undefined.
  await expect(payOnce(() => Promise.reject(new Error('no')))).rejects.toThrow('no');
  expect(await payOnce(second)).toBe('second');
});

it('starts no other payment while a service is silent, however long', async () => {
  vi.useFakeTimers();
  // Registered before anything can fail, so the real timers return even if the case breaks off.
  onTestFinished(() => void vi.useRealTimers());
  let answerLate = (_: object) => {};
  server.on(placeOrder, () => ({ prepayPaymentResult: '{}' }));
  shell.nativeMethod.mockImplementation(() => new Promise((reply) => (answerLate = reply)));
  const first = payOnce(() => pay(request('1')));
  // Ten minutes without an answer do not free the place; only the late reply below does.
  await vi.advanceTimersByTimeAsync(600_000);
  expect(await payOnce(async () => 'second')).toBeUndefined();

  answerLate({ errCode: 0 });
  expect(await first).toMatchObject({ success: true });
  expect(await payOnce(async () => 'third')).toBe('third');
});

const extraParams = { content: 'Why? He left', questionParam: '{"birthdayStr":"1996-03-08"}' };
/**
 * Pieces of the question above; none may turn up in a log line.
 */
const personal = /Why|He left|1996/;

it.each(['1', '2', '3', '4'] as const)('logs no question that is paid by %s', async (payType) => {
  const info = vi.spyOn(logger, 'info').mockClear();
  // The refusal ends every type right after its order, when the request has already been logged.
  server.on(placeOrder, () => refuse('已下架'));
  await expect(pay({ ...request(payType), extraParams })).rejects.toThrow();
  expect(info).toHaveBeenCalledWith('[支付]:', expect.stringContaining('"skuId":3'));
  expect(toLogText(info.mock.calls)).not.toMatch(personal);
});

it("hands a question to Alipay's page, and keeps it out of the log and the analytics", () => {
  const info = vi.spyOn(logger, 'info');
  void alipayH5({ ...request('2'), extraParams });
  // The spy may still hold calls of earlier cases, so the last matching line is taken.
  const [, logged] = info.mock.calls.findLast(([line]) => line === '[支付宝支付h5url]')!;
  expect(logged).toContain('m_alipay');
  expect(logged).not.toMatch(personal);
  const { params } = pages.routes[0]!;
  expect(params.uri).toContain('1996-03-08');
  // Decoded first, because encoded spaces would hide the words from the pattern.
  expect(decodeURIComponent(String(maskParams(params).uri))).not.toMatch(personal);
});
