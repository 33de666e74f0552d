// @vitest-environment node
import { expect, it, onTestFinished } from 'vitest';
import type { BaziChart } from '#/api/birthCalendar';
import { startSandbox } from '../server/sandbox';

/**
 * Sent as the `lumi-userid` header. Profile 1, which the chart path asks for, belongs to the first
 * of them.
 */
const customer = '100001';
const newcomer = '100002';
const counsellor = '200004';

/**
 * Each test gets a server of its own on a free port, closed when the test ends, so a changed
 * profile does not reach the next test.
 */
async function sandbox() {
  const { addresses, close } = await startSandbox({ port: 0 });
  onTestFinished(close);
  // The body decides the method: with one it is a POST, without one a GET.
  const call = async (user: string, path: string, body?: object) => {
    const reply = await fetch(addresses[0] + path, {
      method: body ? 'POST' : 'GET',
      headers: { 'lumi-userid': user },
      body: body && JSON.stringify(body),
    });
    // `never` lets a test cast the content to whatever type it expects.
    return (await reply.json()) as { success: boolean; content: never; errorMsg?: string };
  };
  return call;
}

const chart = '/lumi-server/birth-calendar/basic-chart?profileId=1';

it('reckons as the texts of the query say', async () => {
  const call = await sandbox();
  await call(customer, '/lumi-server/astrolabe/addOrUpdateUserProfiles', {
    profilesId: 1,
    birthTimeStr: '23:30',
  });
  // Born at 23:30, the answer depends on the late zi hour: with it the day stays 己亥, without it
  // the next day, 庚子, has already begun. True solar time is off so that the clock time is not
  // shifted. Read as a mere truthy text, "false" would give 己亥 both times.
  const day = async (lateZiHour: string) => {
    const path = `${chart}&trueSolarTime=false&lateZiHour=${lateZiHour}`;
    const { content } = await call(customer, path);
    return (content as BaziChart).detail_info.sizhu.day;
  };
  expect(await day('true')).toEqual({ tg: '己', dz: '亥' });
  expect(await day('false')).toEqual({ tg: '庚', dz: '子' });
});

it("shows a customer's chart to counsellors, and to no other customer", async () => {
  const call = await sandbox();
  // The same profile for two askers who do not own it; only the user type makes the difference.
  expect(await call(counsellor, chart)).toMatchObject({ success: true });
  expect(await call(newcomer, chart)).toMatchObject({ success: false });
});

it('refuses a chart without a date of birth', async () => {
  const call = await sandbox();
  const change = { profilesId: 1, birthdayStr: '99999' };
  await call(customer, '/lumi-server/astrolabe/addOrUpdateUserProfiles', change);
  expect(await call(customer, chart)).toMatchObject({ errorMsg: '请先在档案里填写出生日期' });
});

it('opens the post of a term, and of no other word', async () => {
  const call = await sandbox();
  const find = (text: string) =>
    call(
      customer,
      `/lumi-server/birth-calendar/get-postId-by-text?text=${encodeURIComponent(text)}`,
    );
  // Follows the id to the community post, which proves that it leads to the right term and not
  // just to some post.
  const { content: postId } = await find('正官');
  const detail = await call(customer, `/lumi-community/post/detail?postId=${postId}`);
  expect(detail).toMatchObject({ content: { post: { title: '正官' } } });
  expect(await find('空亡')).toMatchObject({ success: false });
});
