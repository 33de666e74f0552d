import { expect, type Page } from '@playwright/test';

/** Anybody leaves from any tab, as a person does: 我的, 设置, 退出账号. */
export async function logOut(page: Page) {
  for (const name of ['我的', '设置', '退出账号']) {
    await page.getByRole('button', { name, exact: true }).click();
  }
  await expect(page.getByText('一键登录')).toBeVisible();
}
