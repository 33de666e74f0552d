/** The pages of the psychology tests. They reach their service through the application. */
const packageId = new URLSearchParams(location.search).get('packageId');
/**
 * Only the page with questions has a form; on a result page this is null, which the code below
 * uses to tell the two apart.
 */
const form = document.querySelector('form');

const element = (selector) => document.querySelector(selector);
const write = (selector, text) => {
  element(selector).textContent = text;
};
/**
 * The text is set as `textContent`, so markup in an advice would show as plain characters.
 */
const line = (tag, text) => Object.assign(document.createElement(tag), { textContent: text });
const toApp = (type, data) =>
  window.ReactNativeWebView?.postMessage(JSON.stringify({ type, data }));

/**
 * Sends the request through the application and returns nothing: the reply comes later as a window
 * message and ends in `showOutcome`.
 */
function ask(name, fields) {
  if (!window.ReactNativeWebView) return write('#state', '请在澄观璐米中打开这个页面。');
  write('#state', '加载中...');
  const path = `/lumi-server/evaluation/${name}`;
  toApp('PsychologyRequest', { path, method: 'POST', data: { packageId, ...fields } });
}

function showOutcome({ success, content, errorMsg }) {
  // Released after success and failure alike, so a failed submission can be sent again.
  if (form) element('form button').disabled = false;
  write('#state', success ? '' : errorMsg || '网络异常，请稍后再试。');
  if (!success) return;
  const { price, skuId, score, topScore, title, text, advice } = content;
  if (form) form.hidden = true;
  // A `skuId` in the reply means that the result must be paid for first: the offer is shown, and
  // the function ends before it touches the score.
  element('#offer').hidden = !skuId;
  element('#result').hidden = Boolean(skuId);
  if (skuId) {
    write('#price', `￥${price}`);
    element('#pay').onclick = () => toApp('onPaymentOption', { skuId, extraParams: { packageId } });
    return;
  }
  write('#score', score);
  write('#top', `/ ${topScore} 分`);
  Object.assign(element('meter'), { max: topScore, value: score });
  write('#result h2', title);
  write('#result p', text);
  element('dl').replaceChildren(
    ...advice.flatMap(({ statement, text }) => [line('dt', statement), line('dd', text)]),
  );
}

window.addEventListener('message', ({ source, data }) => {
  // Accepts messages posted by the page's own window or by the window around it, and drops those
  // from other frames.
  if (source !== window && source !== window.parent) return;
  if (data?.type === 'psychologyRequestResult') showOutcome(data.payload);
  // After the payment the result is asked for again, and the reply replaces the offer with the
  // score.
  if (data?.type === 'onPaymentOptionResult' && data.payload.success) ask('result');
});

// The button is missing on pages that open under a bar.
element('#back')?.addEventListener('click', () => toApp('webGoBack'));

form?.addEventListener('submit', (event) => {
  event.preventDefault();
  element('form button').disabled = true;
  // Form data keeps the order of the questions, and each value is the index of a choice. Picking
  // the first, third and second choice gives [0, 2, 1].
  ask('submit', { answers: [...new FormData(form).values()].map(Number) });
});

// The application answers only a page that it has seen loaded.
if (!form && element('#result')) window.addEventListener('load', () => ask('result'));
