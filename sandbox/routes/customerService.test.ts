// @vitest-environment node
import { expect, test } from 'vitest';
import type { PageResult } from '#/api/calls';
import type { OrderRecord } from '#/api/orders';
import { talkService } from '../talks/testService';

// The customer first reads an order of their own, which proves that the detail address works; the
// newcomer's refusal of the same address is then due to who is asking.
test('orders and accounts of others are for agents only', async () => {
  const { customer, newcomer } = await talkService();
  const { records } = await customer.ask<PageResult<OrderRecord>>('/order/customer', { pageNo: 1 });
  const detail = `/customer/order/detail?outTradeNo=${records[0]?.outTradeNo}`;
  expect(await customer.ask(detail)).toMatchObject({ orderTitle: records[0]?.description });

  // All four requests start while this array is being built and are awaited in turn. The pattern
  // takes either wording, as an order of somebody else is reported as not found, whereas the other
  // requests are refused as reserved for agents.
  for (const reply of [
    newcomer.reply(detail),
    newcomer.reply('/order/customer', { pageNo: 1, userId: '100001' }),
    newcomer.reply('/customer/user/info?userId=100001'),
    newcomer.reply('/lumi-master/registration/im-info/detail?examUserId=200004'),
  ])
    expect(await reply).toMatchObject({
      success: false,
      errorMsg: expect.stringMatching(/客服|订单/),
    });
});

// The second value is the expected success. Another person's id and an empty one must both fail,
// so the order has to name a fitting counsellor.
test.each([
  ['200004', true],
  ['100002', false],
  ['', false],
])('a text pack for "%s" can be ordered: %s', async (counselorId, success) => {
  const { customer } = await talkService();
  const order = { skuId: 10_001, payType: '4', extraParams: { counselorId } };
  expect(await customer.reply('/pay/place/order', order)).toMatchObject({ success });
});
