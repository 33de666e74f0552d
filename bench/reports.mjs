/*
 * Opens the purchase page twice with a canned answer that keeps its report in the making, and
 * leaves it each time while it still polls. The backend's own record of requests tells how many
 * polls came after leaving, and the script put in before loading tells how many timers are
 * pending. Polls of both visits are added up, but timers are compared between them.
 */
import { keepCount } from './matching.mjs';

/** What the purchase page leaves behind when it is closed while its report is written. */
export async function measureReports(browser, { address, phone, storageState }) {
  const context = await browser.newContext({ ...phone, storageState });
  const page = await context.newPage();
  const steer = (path, data) => page.request.post(`${address}/_sandbox/${path}`, { data });
  const polls = async () => {
    const asked = `${address}/_sandbox/requests?path=/annual-report/detail/query`;
    return (await (await page.request.get(asked)).json()).length;
  };
  async function visit() {
    // The wait begins before the page opens, or a quick response could come and go unnoticed.
    const polled = page.waitForResponse(/detail\/query/);
    await page.evaluate(() => window.phone.open('BuyReport', { reportType: 1 }));
    await polled;
    await page.getByText('报告生成中').hover();
    await page.evaluate(() => window.phone.back());
    const atLeaving = await polls();
    await page.waitForTimeout(10_000);
    const timers = await page.evaluate(() => globalThis.pending().timers);
    // The record is read again after the ten seconds: 4 requests at leaving and 6 now make 2
    // polls.
    return { polls: (await polls()) - atLeaving, timers };
  }

  await steer('state', { homePopups: false, played: false });
  await steer('answer', {
    path: '/annual-report/report_purchase_information',
    content: { uuid: 'unwritten', buyState: 1, reportState: 2 },
  });
  await page.addInitScript(keepCount);
  await page.goto(address);
  await page.getByText('热门直播', { exact: true }).waitFor();
  // The start's own timers run out during the first visit.
  const first = await visit();
  const second = await visit();
  await context.close();
  return [
    ["ten seconds after leaving a report's page", `${first.polls + second.polls} polls`, '(aim 0)'],
    ['  and', `${second.timers - first.timers} timers`, '(aim 0)'],
  ];
}
