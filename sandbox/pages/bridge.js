/**
 * Test page for the messages between a web page and the application around it. The groups become
 * rows of buttons, each sending its type and data through send, and the form sends a message typed
 * by hand. Answers come back as message events and are printed with the newest on top. The script
 * runs once on load and needs the page's elements to exist already.
 */
const share = {
  shareContent: '来澄观璐米，看见自己',
  targetPage: {
    linkType: 'h5',
    title: '澄观璐米',
    desc: '看见自己',
    url: location.href,
    poster: `${location.origin}/pictures/tarot/poster/2026-01-01_1.svg`,
  },
};
const poster = { type: 'image', posterUrl: share.targetPage.poster };

/** Title on the page, type of the message, its data. */
const groups = {
  右上角: [
    ['显示文字按钮', 'setRightData', { type: 'textButton', params: '完成' }],
    ['显示分享链接', 'setRightData', { type: 'link', params: share }],
    ['显示分享海报', 'setRightData', { type: 'image', params: poster }],
    ['清空', 'setRightData', {}],
  ],
  用户: [
    ['读取用户信息', 'getUserInfo'],
    ['绑定手机号', 'BindPhoneNumber'],
    ['录制语音', 'startRecord'],
    ['选择图片', 'requestImag', { cropping: true, fileBizType: 1 }],
  ],
  服务: [
    ['支付商品', 'onPaymentOption', { skuId: 1, method: '1', extraParams: {} }],
    ['请求心理测试', 'PsychologyRequest', { path: '/evaluation/historyList', method: 'POST' }],
    [
      '打开应用内页面',
      'handleAppMessage',
      { activityName: 'cglumiAction://toast?toastInfo=%E4%BD%A0%E5%A5%BD' },
    ],
    ['报告支付宝结果', 'lumiAppAlipayH5PayResult', { out_trade_no: '1', trade_no: '2' }],
  ],
  离开: [
    ['返回时先问我', 'hookClose', { hook: true }],
    ['返回时不用问', 'hookClose', { hook: false }],
    ['返回上一页', 'webGoBack'],
    ['关闭页面', 'closeWebView'],
    ['允许侧滑返回', 'setOptions', { gestureEnabled: true }],
  ],
};

/**
 * Sets properties, not attributes, which is why className and a function as onclick work. Children
 * may be strings or elements.
 */
function make(tag, properties, ...children) {
  const element = Object.assign(document.createElement(tag), properties);
  element.append(...children);
  return element;
}

/**
 * Without the application's bridge object nothing is sent and nothing fails. A row without data
 * sends its type alone, since JSON leaves out undefined: {"type":"webGoBack"}.
 */
const send = (type, data) => window.ReactNativeWebView?.postMessage(JSON.stringify({ type, data }));

for (const [title, rows] of Object.entries(groups)) {
  const buttons = rows.map(([text, type, data]) =>
    make(
      'button',
      { className: 'row', onclick: () => send(type, data) },
      text,
      make('code', {}, type),
    ),
  );
  document
    .querySelector('#messages')
    .append(make('h2', {}, title), make('section', {}, ...buttons));
}

const form = document.querySelector('form');
form.onsubmit = (event) => {
  event.preventDefault();
  const { type, data } = form.elements;
  try {
    // An empty box counts as {}. Text that does not parse throws before anything is sent.
    send(type.value, JSON.parse(data.value || '{}'));
    data.setCustomValidity('');
  } catch {
    data.setCustomValidity('这不是 JSON');
    data.reportValidity();
  }
};
// An invalid mark keeps the browser from submitting, so onsubmit would not run again to clear it.
// Typing has to lift it.
form.oninput = () => form.elements.data.setCustomValidity('');

/** A recording and a picture, to hear and see that they have arrived. */
function attachment(type, payload) {
  if (type === 'RecordSuccess') return [make('audio', { src: payload.url, controls: true })];
  if (payload?.url) return [make('img', { src: payload.url, alt: '选择的图片' })];
  return [];
}

// The application answers from inside the page on a phone, and from around it in a browser.
window.addEventListener('message', ({ source, data }) => {
  if ((source !== window && source !== window.parent) || !data?.type) return;
  const { type, payload } = data;
  // A missing payload prints as nothing, while null prints as the word null.
  const text = payload === undefined ? '' : JSON.stringify(payload, null, 1);
  document
    .querySelector('#answers')
    .prepend(
      make('div', {}, make('b', {}, type), make('pre', {}, text), ...attachment(type, payload)),
    );
});

document.querySelector('#address').textContent = location.host;
const other = new URL(location.href);
// Another port makes another origin: from port 8082 the link leads to the same path on 8083.
other.port = Number(other.port) + 1;
document.querySelector('#untrusted').href = other.href;
