import { expect, type Page } from '@playwright/test';
import { button, press, see } from './finding';
import { addProfile } from './newcomer';

// What the journeys through a whole day share. They only tap and type, as a person does.
//
// To look at a day: LOOK=folder takes a picture at every `look`, LOOK_SIZE=320x568 chooses the
// screen and LOOK_IPHONE=1 the phone.

export { logOut } from './logOut';

const { LOOK: folder, LOOK_SIZE: size = '375x812', LOOK_IPHONE } = process.env;
const [width = 375, height = 812] = size.split('x').map(Number);

export const isIphone = Boolean(LOOK_IPHONE);

let pictures = 0;

/** A numbered picture of the page, when somebody asked for pictures. */
export async function look(page: Page, name: string) {
  if (!folder) return;
  // Sheets and pages come to rest; nothing that is tested waits for this.
  await page.waitForTimeout(700);
  await page.screenshot({ path: `${folder}/${String(++pictures).padStart(2, '0')}-${name}.png` });
}

/** From an empty browser, through consent and welcome, to the first tab of this number's person. */
export async function arrive(page: Page, number: string) {
  await page.setViewportSize({ width, height });
  await page.goto(isIphone ? '/?os=ios&brand=iphone' : '/');
  // An iPhone is not asked.
  if (!isIphone) {
    await see(page, '隐私政策协议');
    await look(page, 'consent');
    await press(page, '同意并接受');
  }
  await see(page, '欢迎来到澄观璐米');
  await look(page, 'welcome');
  await page.getByText('欢迎来到澄观璐米').click();
  await press(page, '准备好了');
  await logInByCode(page, number);
}

/** From the login page. */
async function logInByCode(page: Page, number: string) {
  await see(page, '一键登录');
  await look(page, 'login');
  await press(page, '手机号');
  await press(page, '同意并继续');
  await page.getByPlaceholder('请输入手机号').fill(number);
  await look(page, 'number');
  await press(page, '获取验证码');
  await press(page, '通过验证');
  const code = page.getByRole('textbox', { name: '验证码' });
  await code.pressSequentially('123');
  await look(page, 'code');
  await code.pressSequentially('456');
  await expect(code).toHaveCount(0);
}

/** The gift, the poll and the tags of a new customer. Whichever came last lies on top. */
export async function answerFirstPopups(page: Page) {
  const dialog = (text: string) => page.getByRole('dialog').filter({ hasText: text });
  const [gift, poll] = [dialog('新人见面礼'), dialog('听说澄观璐米的?')];
  await see(page, '新人见面礼');
  await look(page, 'first-popup');
  const answers = [
    gift.getByRole('button', { name: '关闭' }),
    poll.getByRole('button', { name: '朋友推荐' }),
  ];
  const tag = page.getByRole('checkbox', { name: '塔罗牌' });
  await expect(async () => {
    for (const answer of answers) {
      // The one below takes no tap yet, and gets it in the next round.
      if (await answer.isVisible()) await answer.click({ timeout: 2000 }).catch(() => {});
    }
    expect([await gift.count(), await tag.count()]).toEqual([0, 1]);
  }).toPass();
  await tag.click();
  await look(page, 'tags');
  await press(page, '开始探索');
  await expect(page.getByRole('dialog')).toHaveCount(0);
}

/** On the home tab. The first profile opens the day's fortune, which stays open. */
export async function makeProfile(page: Page, nickname: string) {
  // The invitation lies under the feed's see-through head, which takes the tap.
  await page.getByText('填写档案查看').click({ force: true });
  await see(page, '出生地点');
  await look(page, 'profile');
  await addProfile(page, nickname);
  await expect(button(page, '回到首页')).toBeVisible();
}

/** The arrow of the page in front. */
export async function goBack(page: Page) {
  await button(page, '返回').last().click();
  // The arrows take a further tap within this time for the second one of a double tap.
  await page.waitForTimeout(300);
}

/** From any tab, through the wallet, back to 我的. */
export async function buyCoins(page: Page, coins: number) {
  await press(page, '我的');
  await press(page, /璐米币/);
  await page.getByRole('radio', { name: new RegExp(`^${coins}璐米币`) }).click();
  await look(page, 'wallet');
  await press(page, /^立即充值/);
  if (isIphone) await press(page, '同意并继续');
  await look(page, 'cashier');
  await page
    .getByRole('dialog', { name: isIphone ? 'App Store' : '微信支付' })
    .getByText(isIphone ? '购买' : '确认支付', { exact: true })
    .click();
  await see(page, '充值成功');
  await goBack(page);
}
