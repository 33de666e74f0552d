/** The invitation's page: names who sent it, and takes the friend's phone number. */
const code = new URLSearchParams(location.search).get('userInfo') ?? '';
const backend = `${location.protocol}//${location.hostname}:${Number(location.port) - 1}`;
const form = document.querySelector('form');

const write = (id, text) => {
  document.getElementById(id).textContent = text;
};

/** The reply's content; after a failure nothing, and the page says why. */
async function ask(path, body) {
  const json = { method: 'POST', headers: { 'Content-Type': 'application/json' } };
  const { content, errorMsg } = await fetch(
    `${backend}/lumi-server/invite/${path}`,
    body && { ...json, body: JSON.stringify(body) },
  )
    .then((reply) => reply.json())
    .catch(() => ({ errorMsg: '网络请求失败，请稍后再试。' }));
  write('state', errorMsg ?? '');
  return content;
}

form.addEventListener('submit', async (event) => {
  event.preventDefault();
  if (!(await ask('accept', { code, phone: form.phone.value }))) return;
  form.hidden = true;
  write('state', '已接受邀请。用这个手机号登录澄观璐米，就可以开始了。');
});

const inviter = await ask(`inviter?code=${encodeURIComponent(code)}`);
if (inviter) {
  write('from', `${inviter} 邀请你来澄观璐米，一起玩转星图、智慧卡牌、畅聊心事。`);
  form.hidden = false;
}
