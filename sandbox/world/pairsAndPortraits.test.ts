// @vitest-environment node
import { afterAll, afterEach, beforeAll, expect, it } from 'vitest';
import { startSandbox } from '../server/sandbox';

/**
 * Filled in once the sandbox runs. Until then closing does nothing, so the cleanup also works
 * after a failed start.
 */
const sandbox = { address: '', close: async () => {} };
beforeAll(async () => {
  const started = await startSandbox({ port: 0 });
  Object.assign(sandbox, { address: started.addresses[0], close: () => started.close() });
});
afterEach(() => call('/_sandbox/reset', {}));
afterAll(() => sandbox.close());

const stranger = '100013';

async function call(path: string, body?: object, userId = '100001') {
  // The sandbox's own paths begin with "/_" and are used as they are; the others get the server's
  // prefix.
  const url = sandbox.address + (path.startsWith('/_') ? path : `/lumi-server${path}`);
  const headers = { 'content-type': 'application/json', 'lumi-userid': userId };
  // Without a body this stays undefined, and spreading it adds nothing, so the request is a GET.
  const sent = body && { method: 'POST', body: JSON.stringify(body) };
  return (await fetch(url, { headers, ...sent })).json();
}

/** The sentence of the refusal, if there is one. */
async function buy(skuId: number, extraParams: object, userId?: string) {
  // Only the answer to placing the order is returned. A refusal at the payment itself would not
  // show here.
  const order = await call('/pay/place/order', { skuId, payType: '4', extraParams }, userId);
  if (order.success) await call('/pay/order', { orderId: order.content.id }, userId);
  return order.errorMsg || undefined;
}

const selection = async () => (await call('/astrolabe/profile/default')).content;

it('sells a pair one report in either order, and a new one after its deletion', async () => {
  const { compositeDetailId } = await selection();
  const detail = (userId?: string) =>
    call('/astrolabe/composite/detail', { compositeDetailId }, userId);
  // The report has its id from the moment it is offered, but it cannot be read before it is paid
  // for.
  expect(await detail()).toMatchObject({ success: false });
  // The stranger does not own this report, so to them it does not exist.
  expect(await buy(20_005, { compositeDetailId }, stranger)).toMatch('不存在');
  expect(await buy(20_005, { compositeDetailId })).toBeUndefined();
  expect(await buy(20_005, { compositeDetailId })).toMatch('已购买');
  expect(await detail(stranger)).toMatchObject({ success: false });

  // The same two profiles the other way round lead to the same paid report, because their ids are
  // sorted before they are compared.
  await call('/astrolabe/profile/change', { changeType: 2, profileIdList: [2, 1] });
  expect(await selection()).toMatchObject({ compositeDetailId, paidState: 1 });
  await call(`/astrolabe/composite/del?compositeDetailId=${compositeDetailId}`);
  expect(await selection()).toMatchObject({ paidState: 0 });
  // The deleted report is gone from its owner's list, so the next look at the pair creates one
  // with a new id.
  expect(await selection()).not.toMatchObject({ compositeDetailId });
  expect((await call('/astrolabe/composite/history')).content.compositeList).toEqual([]);
});

it('writes and lists a portrait only once its own buyer has paid', async () => {
  const wish = (await call('/love/image/create', { profileId: 1, partnerGender: 1 })).content;
  // Before the payment the detail holds the status and nothing else.
  expect((await call('/love/image/detail', wish)).content).toEqual({ reportStatus: 1 });
  expect((await call('/love/image/reportList', {})).content).toEqual([]);
  expect(await buy(20_003, wish, stranger)).toMatch('不存在');
  expect(await buy(20_003, wish)).toBeUndefined();
  expect(await buy(20_003, wish)).toMatch('已购买');
  // The list was empty before, so this one entry comes from the buyer's payment and not from the
  // stranger's attempt.
  expect((await call('/love/image/reportList', {})).content).toMatchObject([wish]);
});
