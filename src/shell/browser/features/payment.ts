import type { Params } from '../../contract';

/** Shows the cashier of a payment service and resolves with the answer that was chosen there. */
async function cashier<Answer>(
  service: string,
  order: unknown,
  answers: { paid: Answer; cancelled: Answer; failed: Answer },
) {
  const { ask } = await import('#/platform/panels');
  return ask({
    title: service,
    text: '这里不会产生真实扣款',
    details: [
      ['商户', '澄观璐米'],
      ['订单', String(order)],
    ],
    choices: [
      { text: '确认支付', value: answers.paid },
      { text: '支付失败', value: answers.failed, look: 'danger' },
      { text: '取消', value: answers.cancelled, look: 'quiet' },
    ],
    back: { value: answers.cancelled },
    sheet: true,
  });
}

export const payment = {
  wxPay: ({ prepayId }: Params) =>
    cashier('微信支付', prepayId, {
      paid: { errCode: 0, errMsg: '' },
      cancelled: { errCode: -2, errMsg: '用户取消支付' },
      failed: { errCode: -1, errMsg: '支付失败' },
    }),
  alipayPay: ({ orderString }: Params) =>
    cashier('支付宝', orderString, {
      paid: { resultStatus: '9000', memo: '' },
      cancelled: { resultStatus: '6001', memo: '用户取消支付' },
      failed: { resultStatus: '4000', memo: '订单支付失败' },
    }),
};
