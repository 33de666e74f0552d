// @vitest-environment node
import { expect, it, onTestFinished, vi } from 'vitest';
import { startSandbox } from '../server/sandbox';

/**
 * A report that user 100001 already owns at the start; the offer of type 2 leads to it until it is
 * deleted.
 */
const CAREER = '5b1f0c2e-7a44-4d19-9c63-2f8e0d6a1b37';
/**
 * Owns neither of the reports that the tests try on this account.
 */
const stranger = '100013';

async function sandbox() {
  // The date alone is faked, so timers and network calls run as usual. The sandbox runs in this
  // same process and therefore sees the clock the test sets.
  vi.useFakeTimers({ toFake: ['Date'] });
  onTestFinished(() => void vi.useRealTimers());
  // Port 0 lets the system pick a free one, so sandboxes running side by side do not collide.
  const { addresses, close } = await startSandbox({ port: 0 });
  onTestFinished(close);
  // Gives the content on success and the error text otherwise, which is why the tests match
  // refusals as strings. A call with `json` is a POST, one without is a GET.
  async function ask(path: string, json?: object, user = '100001') {
    const options = { method: json ? 'POST' : 'GET', body: JSON.stringify(json) };
    const address = `${addresses[0]}/lumi-server${path}`;
    const reply = await (
      await fetch(address, { ...options, headers: { 'lumi-userid': user } })
    ).json();
    return reply.success ? reply.content : reply.errorMsg;
  }
  // Asks about profile 1 each time, the profile that the first test changes.
  const offer = (reportType: number, year = 2025) =>
    ask(
      `/annual-report/report_purchase_information?reportType=${reportType}&year=${year}&profileId=1`,
    );
  const order = (skuId: number, uuid: string, payType = '4', user?: string) =>
    ask('/pay/place/order', { skuId, payType, extraParams: { uuid } }, user);
  const read = (uuid: string) => ask(`/annual-report/detail/query?uuid=${uuid}`, undefined, '');
  return { ask, offer, order, read };
}

it('sells a report once and to its own buyer, and writes it from the profile as it was paid', async () => {
  const { ask, offer, order, read } = await sandbox();
  const { uuid, skuId, topYearText } = await offer(1);
  // Before payment the report cannot be read, a stranger cannot order it, and the product of
  // another report type does not fit its id.
  expect(await read(uuid)).toMatch('没有找到');
  expect(await order(skuId, uuid, '4', stranger)).toMatch('不存在');
  expect(await order((await offer(3)).skuId, uuid)).toMatch('不存在');
  // Placing the order is not enough; this second call pays for it.
  await ask('/pay/order', { orderId: (await order(skuId, uuid)).id });
  expect(await order(skuId, uuid)).toMatch('已购买');
  // Paid but not written yet, so the answer is null and not a refusal.
  expect(await read(uuid)).toBeNull();

  // `parseInt` reads the year at the head of the text and ignores the rest. The lucky score for
  // March of that year is what the report has to repeat.
  const date = `${Number.parseInt(topYearText, 10)}-03`;
  const march = await ask('/lucky/getLucky', { profileId: 1, type: 3, date });
  // Changed after payment and before the report is read, so the old nickname below proves that the
  // edit had no effect.
  const change = { profilesId: 1, nickname: '别人', birthdayStr: '1980-01-01' };
  await ask('/astrolabe/addOrUpdateUserProfiles', change);
  // Moves the clock past the time the writing takes, without really waiting.
  vi.setSystemTime(Date.now() + 8000);
  const { nickname, themes, months } = await read(uuid);
  // Months count from zero, so index 2 is March.
  expect([nickname, themes.length, months[2].score]).toEqual(['小满', 8, march.score]);
});

it('gives the money back when a second payment for one report is reported late', async () => {
  const { ask, offer, order } = await sandbox();
  const { uuid, skuId } = await offer(3);
  // Both orders are placed while the report is still unpaid; after a payment the second would be
  // refused.
  const orders = [await order(skuId, uuid, '1'), await order(skuId, uuid, '2')];
  const before = JSON.stringify(await ask('/lumi/coin'));
  for (const { outTradeNo } of orders)
    await ask('/pay/notify', { outTradeNo, payment: outTradeNo });
  // The balance rises by 12, from 128.5 to 140.5. Two accepted payments without a return would
  // leave it unchanged.
  expect([before, JSON.stringify(await ask('/lumi/coin'))]).toEqual([
    expect.stringContaining('128.5'),
    expect.stringContaining('140.5'),
  ]);
});

it('offers a new report after deletion or expiry, and shows the old one to nobody', async () => {
  const { ask, offer, read } = await sandbox();
  const remove = (user?: string) =>
    ask(`/annual-report/history/del?uuid=${CAREER}`, undefined, user);
  // The stranger's attempt must leave the report in place, which the next line confirms.
  expect(await remove(stranger)).toMatch('不存在');
  expect(await offer(2)).toMatchObject({ uuid: CAREER, buyState: 1, reportState: 1 });
  expect(await remove()).toBe(true);
  expect(await read(CAREER)).toMatch('没有找到');
  // The offer now has another id and counts as not bought, `buyState` 2 in place of 1.
  expect(await offer(2)).toMatchObject({ uuid: expect.not.stringMatching(CAREER), buyState: 2 });

  // Relies on an expired report standing first in the history. Its `time` begins with the year,
  // which the last offer needs in order to ask for the same report again.
  const [expired] = (await ask('/annual-report/history')).reportHistory;
  expect(await read(expired.uuid)).toMatch('已过期');
  expect(await offer(4, Number.parseInt(expired.time, 10))).toMatchObject({ buyState: 2 });
});
