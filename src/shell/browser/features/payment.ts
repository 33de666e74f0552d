import { sandboxOrigin } from '#/platform/origin';
import type { Params } from '../../contract';

class Refusal extends Error {}

/**
 * What a payment service asks the backend, again until it hears an answer. A refusal throws with
 * its sentence.
 */
async function askBackend(path: string, body?: object) {
  const address = `${sandboxOrigin()}/lumi-server/pay/${path}`;
  const headers = { 'Content-Type': 'application/json' };
  for (let attempt = 1; ; attempt += 1) {
    try {
      const reply = await fetch(
        address,
        body && { method: 'POST', headers, body: JSON.stringify(body) },
      );
      const { success, content, errorMsg } = await reply.json();
      if (!success) throw new Refusal(errorMsg);
      return content;
    } catch (error) {
      if (error instanceof Refusal || attempt === 20) throw error;
      await new Promise((resolve) => setTimeout(resolve, attempt * 100));
    }
  }
}

/** What a cashier shows of the order that is to be paid. */
export async function orderDetails(outTradeNo: string): Promise<[string, string][]> {
  const { title, price } = await askBackend(`cashier?outTradeNo=${encodeURIComponent(outTradeNo)}`);
  return [
    ['商品', title],
    ['金额', `¥${price.toFixed(2)}`],
  ];
}

/** The cashier of a payment service. Resolves once the backend knows of the payment. */
async function cashier(service: string, outTradeNo: string) {
  const { ask } = await import('#/platform/panels');
  const details = await orderDetails(outTradeNo);
  const choice = await ask<'paid' | 'failed' | 'cancelled'>({
    title: service,
    text: '这里不会产生真实扣款',
    details: [['商户', '澄观璐米'], ...details],
    choices: [
      { text: '确认支付', value: 'paid' },
      { text: '支付失败', value: 'failed', look: 'danger' },
      { text: '取消', value: 'cancelled', look: 'quiet' },
    ],
    back: { value: 'cancelled' },
    sheet: true,
  });
  // The same number counts once, however often it arrives.
  if (choice === 'paid') await askBackend('notify', { outTradeNo, payment: crypto.randomUUID() });
  if (choice === 'failed') throw new Refusal('支付失败');
  return choice;
}

const reasonOf = (error: unknown) =>
  error instanceof Refusal ? error.message : '网络异常，支付结果请稍后查看';

export const payment = {
  wxPay: ({ prepayId }: Params) =>
    cashier('微信支付', String(prepayId)).then(
      (choice) =>
        choice === 'paid' ? { errCode: 0, errMsg: '' } : { errCode: -2, errMsg: '用户取消支付' },
      (error) => ({ errCode: -1, errMsg: reasonOf(error) }),
    ),

  alipayPay: ({ orderString }: Params) =>
    cashier('支付宝', new URLSearchParams(String(orderString)).get('out_trade_no') ?? '').then(
      (choice) =>
        choice === 'paid'
          ? { resultStatus: '9000', memo: '' }
          : { resultStatus: '6001', memo: '用户取消支付' },
      (error) => ({ resultStatus: '4000', memo: reasonOf(error) }),
    ),
};
