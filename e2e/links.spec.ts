/*
 * Checks what happens when something outside the page asks for a route: a tapped notification, or
 * a chat opened from the native side. The tests emit the native event themselves and then look for
 * the target page, or for the message that explains why it did not open.
 */
import { expect, test } from './fixtures';

const customer = '13800000001';
/**
 * Encoding keeps the target's own ? and = inside the url parameter: index?routeName=LiveRoom
 * becomes index%3FrouteName%3DLiveRoom.
 */
const jump = (path: string) => ({
  activityName: `cglumiAction://jump?url=${encodeURIComponent(path)}`,
});

test('a notification opens its target, or says why not', async ({ phone, page }) => {
  const tap = (path: string) => phone.emit('touchReceiveNotification', jump(path));
  await page.getByText('同意并接受').click();
  await expect(page.getByText('欢迎来到澄观璐米')).toBeVisible();
  await tap('index?routeName=LiveRoom');
  await phone.open('Login');
  await expect(page).toHaveTitle('登录');
  // Before the login the tap must have no effect, not even a message; the same tap is answered
  // after it.
  expect(await phone.calls('showToast')).toEqual([]);

  await phone.login(customer);
  await expect(page.getByText('首页', { exact: true })).toBeVisible();
  await tap('index?routeName=LiveRoom');
  await expect(page.getByText('直播已结束')).toBeVisible();
  await tap('index?routeName=TarotSession');
  await expect(page.getByText('操作太快了，请重试')).toBeVisible();
  await tap('Setting');
  await expect(page).toHaveTitle('设置');
});

test('a chat with somebody the user has blocked asks first', async ({ phone, page, sandbox }) => {
  await phone.login(customer);
  await expect(page.getByText('首页', { exact: true })).toBeVisible();
  const open = () => phone.emit('imToCustomRoute', { nim: '1', sessionId: 'yx100011', type: '0' });
  const question = page.getByText('您已将夜航拉黑，是否取消拉黑？');
  await open();
  await page.getByRole('button', { name: '否', exact: true }).click();
  await expect(question).toHaveCount(0);
  // Asking again shows that 否 left the block in place.
  await open();
  await expect(question).toBeVisible();
  // Only an answer closes the question, and the page below stays.
  await phone.back();
  await page.getByRole('button', { name: '是', exact: true }).click();
  await expect(page.getByText('已取消拉黑')).toBeVisible();
  await expect.poll(async () => (await phone.log()).join()).toContain('[InstantP2PMessagingPage]');
  expect(await sandbox.state(customer)).toMatchObject({ blocked: [] });
});
