/*
 * Covers the page with a chart's figures and the list from which a type of chart is picked for a
 * reading. In the first test the tabs and the scroll position of one long page must agree in both
 * directions, and the choice made on the chart decides where the page opens. In the second, the
 * list runs in the browser while its results are gathered in the test, through a function exposed
 * to the page before the list is opened.
 */
import type { Page } from '@playwright/test';
import { button } from './finding';
import { expect, test } from './fixtures';

const customer = '13800000001';
const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true });
const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true });

test('a chart shows its figures, the classical ones for those who want them', async ({ phone }) => {
  const { page } = phone;
  await phone.login(customer);
  await phone.open('SingleAstrolabePage');
  await expect(page.getByRole('img', { name: '星盘' })).toBeVisible();
  await button(page, '参数').click();
  await expect(heading(page, '本命参数')).toBeVisible();
  for (const name of ['主要行星', '宫主星', '相位表'])
    await expect(heading(page, name)).toBeVisible();
  await expect(tab(page, '现代')).toHaveAttribute('aria-selected', 'true');

  const zodiac = heading(page, '先天黄道');
  // The classical part is already on the page, only further down; its tab scrolls there.
  await expect(zodiac).not.toBeInViewport();
  await tab(page, '古典').click();
  await expect(zodiac).toBeInViewport();
  await expect(tab(page, '古典')).toHaveAttribute('aria-selected', 'true');
  await heading(page, '主要行星').scrollIntoViewIfNeeded();
  // It works the other way round too: scrolling back up moves the selection without a tap.
  await expect(tab(page, '现代')).toHaveAttribute('aria-selected', 'true');

  await phone.back();
  // The button names the present style and a tap changes it, so the figures opened next begin at
  // the classical part.
  await button(page, '现代').click();
  await expect(button(page, '古典')).toBeVisible();
  await expect(page.getByRole('img', { name: '星盘' })).toBeVisible();
  await button(page, '参数').click();
  await expect(zodiac).toBeInViewport();
  await expect(tab(page, '古典')).toHaveAttribute('aria-selected', 'true');
});

test('a reading goes by the type of chart that was chosen for it', async ({ phone }) => {
  const { page } = phone;
  const chosen: string[] = [];
  // Gives the page a function that runs in the test, so names chosen in the browser end up in
  // `chosen`.
  await page.exposeFunction('tell', (name: string) => chosen.push(name));
  const option = (name: string) => page.getByRole('radio', { name, exact: true });
  // onSelect is built inside the page because functions can't be passed as arguments to evaluate.
  const open = (params: object) =>
    page.evaluate((params) => {
      const { tell } = window as unknown as { tell: (name: string) => void };
      const onSelect = ({ englishName }: { englishName: string }) => tell(englishName);
      window.phone.open('AstroList', { ...params, onSelect });
    }, params);

  await phone.login(customer);
  await open({ masterType: 27, astrolabeUserList: [{}] });
  await option('组合盘').click();
  await expect(page.getByText('缘分需要选择两个档案～')).toBeVisible();
  await button(page, '确定').click();
  // With one person in the list 组合盘 is refused and doesn't stay selected, so confirming finds
  // nothing chosen and the list remains open.
  await expect(page.getByText('请选择一个星图类型')).toBeVisible();
  await option('行运盘').click();
  await expect(option('行运盘')).toBeChecked();
  await button(page, '确定').click();
  await expect(option('行运盘')).toHaveCount(0);

  // Here natal is selected from the start. The refused 天象盘 leaves that in place, so confirming
  // hands over natal.
  await open({ masterType: 5, astrolabeUserList: [{}], useAstro: { englishName: 'natal' } });
  await option('天象盘').click();
  await expect(page.getByText(/星座学者仅支持本命盘解读\s其他盘解读请咨询星座大师/)).toBeVisible();
  await button(page, '确定').click();
  await expect(option('天象盘')).toHaveCount(0);
  // Two names for three taps on 确定: the one without a selection reported nothing.
  expect(chosen).toEqual(['transit', 'natal']);
});
