/*
 * Lets three pages meet in one live: a counsellor, a guest who links anonymously, and a bystander.
 * Sound is followed on two levels, by the seat numbers in the binary websocket frames that a page
 * receives and by the meters that show a seat's volume. The bystander's page must get neither
 * sound nor words while the link lasts, and must get sound again once it is over. At the end the
 * poster that is shared and the guest's ledger are checked.
 */
import type { Page } from '@playwright/test';
import { button } from './finding';
import { expect, test } from './fixtures';
import type { Phone } from './phone';

const [counsellor, customer, bystander] = ['13800000004', '13800000001', '13800000002'];

const chat = (page: Page) => page.getByRole('log');

async function enter(phone: Phone, liveId: string) {
  await expect(phone.page.getByText('探索', { exact: true })).toBeVisible();
  // Encoded as a whole, so that the room's id stays inside the url parameter and does not become
  // one of its own.
  const url = encodeURIComponent(`index?routeName=LiveRoom&liveId=${liveId}`);
  await phone.emit('touchReceiveNotification', { activityName: `cglumiAction://jump?url=${url}` });
  await expect(chat(phone.page).getByText('进入了直播间').first()).toBeVisible();
}

async function say(page: Page, text: string) {
  await button(page, '说点什么...').click();
  await page.getByRole('textbox', { name: '说点什么...' }).fill(text);
  await page.keyboard.press('Enter');
  // Waits for the text in the sender's own chat, so that two calls in a row keep their order.
  await expect(chat(page).getByText(text)).toBeVisible();
}

/** The seats from which this page gets sound, from its next start on. */
function listenIn(page: Page) {
  // The first byte of a binary frame is taken as the seat; text frames are passed over. A set
  // keeps each seat once, however many frames come.
  const seats = new Set<number>();
  page.on('websocket', (line) =>
    line.on(
      'framereceived',
      ({ payload }) => typeof payload !== 'string' && seats.add(payload[0]!),
    ),
  );
  return seats;
}

/** The browser's made-up microphone beeps, so the bar on an open seat rises now and then. */
const speaks = (page: Page, seat: 'counsellor' | 'guest') =>
  expect
    .poll(
      async () =>
        Number(
          await page
            .getByRole('meter')
            .nth(seat === 'guest' ? 1 : 0)
            .getAttribute('aria-valuenow'),
        ),
      { intervals: [200] },
    )
    .toBeGreaterThan(0);

test('two phones talk anonymously, and a third learns nothing of it', async ({
  phone: guest,
  anotherPhone,
  sandbox,
}) => {
  await sandbox.still();
  await sandbox.answer({ path: '/lumi-live/live/micro/upper/pop', content: false });
  for (const phone of [customer, bystander]) await sandbox.setState({ phone, knowsRooms: true });
  const liveId = await sandbox.createLive(counsellor);

  // Has to listen before the login, since a socket that is already open is not reported.
  const heardByGuest = listenIn(guest.page);
  const [host, third] = await Promise.all([
    anotherPhone(counsellor),
    anotherPhone(bystander),
    guest.login(customer),
  ]);
  const heardByThird = listenIn(third.page);
  // This phone was started before anybody listened, so the reload makes it open its sockets anew.
  await third.page.reload();
  for (const phone of [host, guest]) await phone.permission('microphone', 'granted');
  await button(host.page, '立即前往').click();
  await expect(button(host.page, '关闭麦克风')).toBeVisible();

  await enter(guest, liveId);
  await button(guest.page, '匿名连麦').click();
  await button(guest.page, '立即1v1匿名连麦').click();
  await button(host.page, '接受').click();
  await expect(button(guest.page, '下麦')).toBeVisible();
  await speaks(host.page, 'guest');
  await speaks(guest.page, 'counsellor');
  // Seat 1 alone, so the guest does not get the own voice back.
  expect([...heardByGuest]).toEqual([1]);

  await enter(third, liveId);
  await expect(third.page.getByText('1v1匿名连麦中')).toBeVisible();
  await expect(third.page.getByText('匿名用户').first()).toBeVisible();
  await say(guest.page, '我想问一件私事');
  await expect(chat(host.page).getByText('我想问一件私事')).toBeVisible();
  await say(host.page, '你慢慢说');
  await expect(chat(guest.page).getByText('你慢慢说')).toBeVisible();
  // Messages keep their order: once a later one is there, these two would be.
  await sandbox.enter('13800000034', liveId);
  await sandbox.say('13800000034', '我排下一个');
  await expect(chat(third.page).getByText('我排下一个')).toBeVisible();
  await expect(chat(third.page)).not.toContainText(/私事|慢慢说|小满/);
  // Checked at the end of the private part, so it covers all the sound since the reload.
  expect([...heardByThird]).toEqual([]);

  await sandbox.skip(liveId, 90);
  await button(guest.page, '下麦').click();
  await button(guest.page, '结束连麦').click();
  await speaks(third.page, 'counsellor');
  // The set was empty until now, so the counsellor's sound has come since the link ended.
  expect([...heardByThird]).toEqual([1]);
  // The chats of the two still show it, so what they share is the poster.
  await button(host.page, '分享').click();
  await host.page.getByText('微信', { exact: true }).click();
  await expect
    .poll(async () => JSON.stringify(await host.calls('share')))
    .toMatch(/shareImg=[^&]*%2Fshare%2Flive\.png/);
  const { ledger } = (await sandbox.state(customer)) as { ledger: { description: string }[] };
  // One entry for the whole link, however long it ran.
  expect(ledger.filter(({ description }) => description === '1v1匿名连麦')).toHaveLength(1);
});
