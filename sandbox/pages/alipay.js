/**
 * Alipay's web page: places the order that the address names, takes the payment, and tells the
 * application. Going back is up to the person.
 */
const words = new URLSearchParams(location.search);
const wish = JSON.parse(words.get('skuInfo') || '{}');

const backend = new URL(location.href);
backend.port = Number(backend.port) - 1;

const send = (type, data = {}) =>
  window.ReactNativeWebView?.postMessage(JSON.stringify({ type, data }));

const at = (selector) => document.querySelector(selector);
const say = (text) => {
  at('#state').textContent = text;
};

class Refusal extends Error {}

async function ask(path, body) {
  const reply = await fetch(`${backend.origin}/lumi-server/pay/${path}`, {
    method: body ? 'POST' : 'GET',
    headers: { 'Content-Type': 'application/json', 'lumi-userid': words.get('userId') },
    body: body && JSON.stringify(body),
  });
  const { success, content, errorMsg } = await reply.json();
  if (!success) throw new Refusal(errorMsg);
  return content;
}

/** The same payment counts once, so it is reported until an answer comes. */
async function notify(outTradeNo, payment) {
  for (;;) {
    try {
      return await ask('notify', { outTradeNo, payment });
    } catch (error) {
      if (error instanceof Refusal) throw error;
      await new Promise((resolve) => setTimeout(resolve, 500));
    }
  }
}

at('#back').onclick = () => send('closeWebView');

async function open() {
  const { skuId, payType = '2', extraParams = {} } = wish;
  const { outTradeNo } = await ask('place/order', { skuId, payType, extraParams });
  const { title, price } = await ask(`cashier?outTradeNo=${outTradeNo}`);
  at('#goods').textContent = title;
  at('#price').textContent = `¥${price.toFixed(2)}`;
  say('这里不会产生真实扣款');

  const pay = at('#pay');
  pay.hidden = false;
  pay.onclick = async () => {
    // Leaving now would look like a payment that never was.
    pay.disabled = true;
    at('#back').disabled = true;
    say('正在支付…');
    const payment = crypto.randomUUID?.() ?? String(Math.random());
    try {
      await notify(outTradeNo, payment);
      pay.hidden = true;
      say('支付成功');
      send('lumiAppAlipayH5PayResult', { out_trade_no: outTradeNo, trade_no: payment });
    } catch (error) {
      say(error.message);
    }
    at('#back').disabled = false;
  };
}

open().catch((error) => say(error instanceof Refusal ? error.message : '网络异常，请返回重试'));
