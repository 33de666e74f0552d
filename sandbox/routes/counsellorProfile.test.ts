// @vitest-environment node
import { afterAll, expect, it } from 'vitest';
import { startSandbox } from '../server/sandbox';

/**
 * Port 0 lets the system choose a free port, and `addresses` tells which one. One sandbox serves
 * all tests here, so changes made by one test are still there for the next.
 */
const { addresses, close } = await startSandbox({ port: 0 });
afterAll(close);

async function ask(path: string, body?: object, user = '200004') {
  // A body makes the call a POST. Without one `JSON.stringify` gives undefined, so the GET carries
  // no body, which `fetch` would reject. The `lumi-userid` header says who is asking.
  const reply = await fetch(`${addresses[0]}/lumi-master/${path}`, {
    method: body ? 'POST' : 'GET',
    headers: { 'lumi-userid': user, 'content-type': 'application/json' },
    body: JSON.stringify(body),
  });
  return (await reply.json()) as { success: boolean; content: unknown; errorMsg?: string };
}

const fields = 'person/good-at-setting/field';
const me = 'counselor/editMeInfo';
const introduce = { introduceBrief: '你好', carouselImage: [], voiceUrl: '', voiceTime: 0 };
/**
 * One more than the six that are allowed. The same list serves for fields and for background
 * pictures, since both limits are six.
 */
const seven = ['感情', '复合', '暧昧', '婚姻', '家庭', '人际', '事业'];

// The long text has 301 characters, one above the limit. The last two cases send a field that may
// not be edited, once alone and once beside a valid nickname, and both are refused. `%#` prints
// the index, as several cases share a path.
it.each<[string, object, string]>([
  [fields, { list: seven }, '最多勾选六个擅长领域'],
  [fields, { list: ['炒股'] }, '所选内容不存在'],
  [
    'person/update/introduce',
    { ...introduce, introduceBrief: '好'.repeat(301) },
    '个人简介最多300字',
  ],
  ['person/update/introduce', { ...introduce, carouselImage: seven }, '背景图最多6张'],
  [me, { id: '', gender: 1 }, '资料不存在，请重新进入页面'],
  [me, { id: '200010', gender: 1 }, '资料不存在，请重新进入页面'],
  [me, { id: '200004', coins: 999 }, '资料填写有误'],
  [me, { id: '200004', nickname: '禾', coins: 999 }, '资料填写有误'],
])('%s refuses case %#', async (path, body, errorMsg) => {
  expect(await ask(path, body)).toMatchObject({ success: false, errorMsg });
});

it('refuses a customer', async () => {
  expect((await ask('person/introduce', undefined, '100001')).success).toBe(false);
  expect((await ask(me, { id: '100001', gender: 1 }, '100001')).success).toBe(false);
});

it('shows customers what a counsellor has changed', async () => {
  await ask(fields, { list: ['学业'] });
  await ask(me, { id: '200004', nickname: '青禾老师' });
  // Read as the customer and through another route than the changes, so the new values must have
  // been stored and not merely echoed.
  const { content } = await ask('counselor/brief?counselorId=200004', undefined, '100001');
  expect(content).toMatchObject({ nickname: '青禾老师', fields: ['学业'] });
});

it('gives the public page the sun sign of her birthday', async () => {
  // A function, so that the page is fetched again after the change of birthday.
  const page = async () => (await ask('counselor/detailByUserId?userId=200004')).content;
  expect(await page()).toMatchObject({ constellation: '天秤座' });
  // The first of March lies in Pisces, so the sign has to change from Libra.
  await ask(me, { id: '200004', birthday: '1998-03-01' });
  expect(await page()).toMatchObject({ constellation: '双鱼座' });
});
