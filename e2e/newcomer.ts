import { expect, type Page } from '@playwright/test';
import { button, choice, press, see } from './finding';

// What somebody without a profile or coins has to do before buying.

/** Fills in the open form and saves it. The first profile is one's own and needs no `relation`. */
export async function addProfile(page: Page, nickname: string, relation?: string) {
  await page.getByRole('textbox', { name: '昵称' }).fill(nickname);
  if (relation) {
    await press(page, /^关系/);
    await page.getByRole('radio', { name: relation }).click();
    await choice(page, relation, '确定').click();
  }
  await page.getByRole('checkbox', { name: '女' }).click();
  await press(page, /^出生地点/);
  for (const name of ['北京市', '朝阳区']) await press(page, name);
  await expect(button(page, /^出生地点/)).toContainText('朝阳区');
  await press(page, '确定');
}

/** Buys the package that the open recharge sheet proposes. */
export async function recharge(page: Page) {
  await press(page, '立即充值');
  await page.getByRole('dialog', { name: '微信支付' }).getByText('确认支付').click();
  await see(page, '充值成功');
  await expect(page.getByText('选择充值金额')).toHaveCount(0);
}
