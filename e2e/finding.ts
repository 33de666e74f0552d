import { expect, type Locator, type Page } from '@playwright/test';

// How journeys find what a person sees.

export const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true });

export const press = (page: Page, name: string | RegExp) => button(page, name).click();

/** A button of the dialog or sheet that shows this text. */
export const choice = (page: Page, text: string, name: string | RegExp) =>
  page.getByRole('dialog').filter({ hasText: text }).getByRole('button', { name, exact: true });

/** Presses a button of the web page in front. It slides in, and a click within it would not follow. */
export async function pressInWeb(page: Page, name: string) {
  const frame = page.locator('iframe').last();
  const target = frame.contentFrame().getByRole('button', { name });
  await target.waitFor();
  await frame.hover();
  await target.click();
}

/** Says yes twice to the sheet that offers "删除". A press on a sheet that still moves is lost. */
export async function deleteChosen(page: Page) {
  const question = '确定要删除吗?';
  const sheet = page.getByRole('dialog').filter({ hasNotText: question });
  await expect(async () => {
    if (!(await page.getByText(question).isVisible()))
      await sheet.getByRole('button', { name: '删除', exact: true }).click({ timeout: 2000 });
    await expect(page.getByText(question)).toBeVisible({ timeout: 1500 });
  }).toPass();
  await choice(page, question, '删除').click();
}

/** The pages below the one in front keep their texts, hidden, and those come first. */
export const see = (page: Page, text: string | RegExp) =>
  expect(page.getByText(text).filter({ visible: true }).first()).toBeVisible();

/**
 * Waits for a toast, also for one that has gone again: it stands for two seconds, which pass while a
 * journey awaits something else. Each counts once.
 */
export const toast = (page: Page, text: string) =>
  expect
    .poll(
      () =>
        page.evaluate((text) => {
          const shown = window.phone
            .calls('showToast')
            .map(({ params }) => params as { text: string; isCounted?: true })
            .find((toast) => toast.text === text && !toast.isCounted);
          if (shown) shown.isCounted = true;
          return Boolean(shown);
        }, text),
      { message: `the toast "${text}"` },
    )
    .toBe(true);

/**
 * Repeats a press that may count for nothing until something shows, however late: by then the
 * button has gone or lies below, and one more press would wait for it in vain.
 */
export const repeatUntil = (outcome: Locator, press: () => Promise<unknown>) =>
  expect(async () => {
    if (!(await outcome.isVisible())) await press();
    await expect(outcome).toBeVisible({ timeout: 1500 });
  }).toPass();

/** The follow-up popups hear nothing in the first second of their page, and after each change. */
export const pressUntil = (page: Page, name: string, text: string) =>
  repeatUntil(page.getByText(text).first(), () =>
    button(page, name).last().click({ timeout: 2000 }),
  );

/** Closes what shows `text` by a tap beside it. One that comes while something still moves there is lost. */
export const tapBeside = (page: Page, text: string, x: number, y: number) =>
  expect(async () => {
    if (await page.getByText(text).first().isVisible()) await page.mouse.click(x, y);
    await expect(page.getByText(text).first()).toBeHidden({ timeout: 3000 });
  }).toPass();
