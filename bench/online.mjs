const subTabs = ['讨论', '1v1咨询', '直播'];

/** Counts what changes of sub-tab ask of the backend once every pane is there; answers lines to print. */
export async function measureOnline(browser, { address, phone, storageState }) {
  const context = await browser.newContext({ ...phone, storageState });
  const page = await context.newPage();
  await page.goto(address);
  await page.getByRole('button', { name: '在线', exact: true }).click();
  const show = (name) => page.getByRole('tab', { name, exact: true }).click();
  for (const name of subTabs) await show(name);
  await page.getByTestId('counsellors').waitFor();
  await page.waitForTimeout(1000);

  let requests = 0;
  page.on('request', (request) => {
    // The reports of the changes themselves go to another service.
    if (new URL(request.url()).pathname.startsWith('/lumi-')) requests += 1;
  });
  for (let change = 0; change < 10; change++) await show(subTabs[change % subTabs.length]);
  await page.waitForTimeout(500);
  await context.close();
  return [['Requests in ten changes of sub-tab of 在线', String(requests), '(aim 0)']];
}
