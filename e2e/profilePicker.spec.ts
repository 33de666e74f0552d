/*
 * Tests the list in which profiles are chosen, edited and deleted, and the screens that live on
 * the choice: birth calendar, conversations and the report about two people. A test writes
 * profiles and a saved pair into the sandbox, mostly before login, and opens the list through
 * openFor. The callback passed along runs in the browser and collects results on window, from
 * where picked reads them back. Server state and recorded requests then show what was saved and
 * how often.
 */
import type { Locator, Page } from '@playwright/test';
import type { ArchivePickResult } from '../src/features/profiles/picking';
import { button } from './finding';
import { expect, test } from './fixtures';
import { holdBack } from './holdBack';
import type { Sandbox } from './sandbox';

const newcomer = '13800000002';
const customer = '13800000001';

declare global {
  interface Window {
    /**
     * Stays undefined until a test sets it, so undefined, an empty array and a filled one tell
     * apart "not prepared or not called", "nothing chosen" and "chosen".
     */
    picked?: ArchivePickResult[];
  }
}

/**
 * Relation 1 yields the person's own profile with defaultSelection 1; any other value yields a
 * friend with 2. So friend(1, '甲', 1) is the own one and friend(2, '乙') is not. The birth data is
 * the same for all, which leaves id and nickname to tell them apart.
 */
const friend = (id: number, nickname: string, relation = 5) => ({
  id,
  nickname,
  gender: 1,
  birthdayStr: '1996-11-03',
  birthTimeStr: '21:15',
  birthplace: '浙江省-杭州市-西湖区',
  birthplaceLongitude: 120.12,
  birthplaceLatitude: 30.25,
  birthplaceTz: '8.00',
  profileRelationId: relation,
  profileRelationName: relation === 1 ? '自己' : '朋友',
  defaultSelection: relation === 1 ? 1 : 2,
  summerTimeState: 2,
});

/** Opens the list for somebody who wants to know the choice. */
const openFor = (page: Page, params: object) =>
  page.evaluate((params) => {
    // Starts afresh at each opening, so results of an earlier list don't mix in.
    window.picked = [];
    // Created inside evaluate because a function can't be passed from the test into the browser.
    const pageCb = (result: ArchivePickResult) => window.picked?.push(result);
    window.phone.open('ArchiveManage', { ...params, pageCb });
  }, params);
/**
 * Replaces the full profiles by their nicknames, in the order they were handed over, and keeps the
 * other properties so that toEqual also notices unexpected ones.
 */
const picked = (page: Page) =>
  page.evaluate(() =>
    window.picked?.map(({ data, ...rest }) => ({
      ...rest,
      names: data.map((one) => one.nickname),
    })),
  );
/**
 * A name also matches as part of a longer one: 友3 would find 友30 too, if both were rendered.
 */
const row = (page: Page, name: string) => page.getByRole('checkbox', { name });

async function drag(page: Page, row: Locator, way: number) {
  // The box is null for an element that isn't visible, so the row has to be on show before the
  // drag.
  const { x, y, width, height } = (await row.boundingBox())!;
  await page.mouse.move(x + width / 2, y + height / 2);
  await page.mouse.down();
  // A negative way goes left. The three pixels downwards make the drag slightly slanted, and the
  // steps let the page see it as a movement.
  await page.mouse.move(x + width / 2 + way, y + height / 2 + 3, { steps: 6 });
  await page.mouse.up();
}

test('somebody with one profile adds a second and chooses both', async ({ phone, sandbox }) => {
  const { page } = phone;
  await sandbox.setState({ phone: newcomer, profiles: [friend(11, '小明', 1)] });
  await phone.login(newcomer);
  await openFor(page, { select: 2 });
  await expect(page.getByText('缘分需要两个人的档案哦!')).toBeVisible();
  await expect(page.getByText('目前已有 1 个档案，还需添加 1 个')).toBeVisible();
  await button(page, '添加档案').click();

  await page.getByRole('textbox', { name: '昵称' }).fill('小雨');
  await page.getByRole('button', { name: '关系' }).click();
  await page.getByRole('radio', { name: '朋友' }).click();
  await page.getByRole('dialog').getByRole('button', { name: '确定' }).click();
  await page.getByRole('checkbox', { name: '女' }).click();
  await page.getByRole('button', { name: '出生地点' }).click();
  for (const name of ['北京市', '朝阳区']) await button(page, name).click();
  await button(page, '确定').click();

  // One tap is enough for two people, since 小明 is already ticked when the new profile arrives.
  await row(page, '小雨').click();
  await expect(page.getByText('已选择 2 人，需选择 2 人')).toBeVisible();
  await button(page, '确定').click();
  await expect
    .poll(() => picked(page))
    .toEqual([{ type: 'combin', names: ['小明', '小雨'], profilesCount: 2 }]);
  const { pair } = (await sandbox.state(newcomer)) as { pair: number[] };
  // The id of 小雨 is given out by the backend and not known here, so only the first place is
  // compared.
  expect(pair[0]).toBe(11);
  // The callback merely records, and the list is still open after the choice.
  await expect(page.getByText('选择档案')).toBeVisible();
});

test('a pair keeps the order of the taps, and a burst of taps confirms it once', async ({
  phone,
  sandbox,
}) => {
  const { page } = phone;
  const profiles = [friend(1, '甲', 1), friend(2, '乙'), friend(3, '丙')];
  await sandbox.setState({ phone: customer, profiles, pair: [] });
  await phone.login(customer);
  await openFor(page, { select: 2, showTab: true, selectLimit: 'single_or_combin' });
  // 甲 may be ticked from the start, and is then tapped only to untick it. 丙 and 乙 follow, against
  // their order in the list, so the result shows whether taps or rows decide.
  for (const name of ['甲', '丙', '乙']) {
    const isTicked = await row(page, name).getAttribute('aria-checked');
    if (name !== '甲' || isTicked === 'true') await row(page, name).click();
  }
  await expect(row(page, '丙')).toBeChecked();
  // With 丙 and 乙 ticked, a third person is refused with a message instead of pushing one of them
  // out.
  await row(page, '甲').click();
  await expect(page.getByText('最多选择两个档案进行缘分～')).toBeVisible();

  // The one refusal shows that the choice still reaches the caller when the server doesn't save
  // the pair.
  await sandbox.answer({ path: '/astrolabe/profile/change', errorMsg: '服务器忙', times: 1 });
  for (let tap = 0; tap < 4; tap++) await button(page, '确定').click();
  await expect(page.getByText('服务器忙')).toBeVisible();
  const pair = { type: 'combin', names: ['丙', '乙'], profilesCount: 3 };
  await expect.poll(() => picked(page)).toEqual([pair]);

  // The same list is still open, so the single choice is added behind the pair in window.picked.
  await page.getByRole('tab', { name: '个人盘' }).click();
  await row(page, '乙').click();
  await button(page, '确定').click();
  await expect
    .poll(() => picked(page))
    .toEqual([pair, { type: 'single', names: ['乙'], profilesCount: 3 }]);
  // One request in total: the extra taps sent none, and neither did the choice of a single person.
  await expect.poll(() => sandbox.requests('/astrolabe/profile/change')).toHaveLength(1);
});

test('a row opens by a drag that is no tap, and deletes its profile everywhere', async ({
  phone,
  sandbox,
}) => {
  const { page } = phone;
  const profiles = [friend(1, '甲', 1), friend(2, '乙'), friend(3, '丙')];
  // The saved pair contains 3, the profile that is deleted further down, so its removal can be
  // seen on the pair too.
  await sandbox.setState({ phone: customer, profiles, pair: [2, 3] });
  await phone.login(customer);
  await openFor(page, { select: 1 });
  await expect(page.getByText('1996/11/03 21:15 浙江省-杭州市')).toHaveCount(3);
  await row(page, '甲').click();

  // Sixty pixels are too few to open a row, ninety are enough; the limit lies somewhere between.
  await drag(page, row(page, '乙'), -60);
  await expect(button(page, '删除')).toHaveCount(0);
  await drag(page, row(page, '乙'), -90);
  await expect(button(page, '删除')).toBeVisible();
  await drag(page, row(page, '丙'), -90);
  // Opening 丙 has closed 乙, as no more than one row shows its buttons.
  await expect(button(page, '删除')).toHaveCount(1);
  // The choice made before the drags still stands, so none of them was taken for a tap.
  await expect(row(page, '甲')).toBeChecked();

  await sandbox.answer({ path: '/astrolabe/delProfiles', errorMsg: '稍后再试', times: 1 });
  await button(page, '删除').click();
  await expect(page.getByText('确认要删除档案吗？')).toBeVisible();
  await button(page, '删除档案').click();
  await expect(page.getByText('稍后再试')).toBeVisible();
  await expect(row(page, '丙')).toBeVisible();
  // The refused deletion keeps the profile but closes the row, which is why it is dragged open
  // again below.
  await expect(button(page, '删除')).toHaveCount(0);

  await drag(page, row(page, '丙'), -90);
  await button(page, '删除').click();
  await button(page, '删除档案').click();
  await expect(row(page, '丙')).toHaveCount(0);
  await expect(page.getByRole('dialog')).toHaveCount(0);
  // The pair is emptied although 2 still exists. toMatchObject compares array lengths, so exactly
  // two profiles remain.
  expect(await sandbox.state(customer)).toMatchObject({
    pair: [],
    profiles: [{ id: 1 }, { id: 2 }],
  });

  await drag(page, row(page, '乙'), -90);
  await button(page, '编辑').click();
  await expect(page.getByRole('textbox', { name: '昵称' })).toHaveValue('乙');
});

test('a profile that is saved late leads nobody away from where they are by then', async ({
  phone,
}) => {
  const { page } = phone;
  await phone.login(customer);
  await page.evaluate(() => {
    const pageCb = () => {
      // Serves as a mark only: once the callback has run, picked is no longer undefined.
      window.picked = [];
    };
    window.phone.open('ModifyArchive', { id: 1, pageCb });
  });
  const release = await holdBack(page, /addOrUpdateUserProfiles/);
  const asked = page.waitForRequest(/addOrUpdateUserProfiles/);
  await button(page, '确定').click();
  await asked;
  // Leaves the form while its answer is still held back, so the save ends when another page is on
  // top.
  await phone.open('AboutLumi');
  await release();
  await expect(page.getByText('保存成功')).toBeVisible();
  // Read after the success message, when the answer has been dealt with; earlier, undefined would
  // say nothing.
  expect(await page.evaluate(() => window.picked)).toBeUndefined();
  await expect(page).toHaveTitle('关于澄观璐米');
});

test('a birth chart goes with the last profile, and comes with the next one', async ({
  phone,
  sandbox,
}) => {
  const { page } = phone;
  await sandbox.setState({ phone: customer, profiles: [friend(1, '甲', 1)], pair: [] });
  await phone.login(customer);
  await phone.open('BirthdayCalendar');
  await expect(button(page, '查看生辰历')).toBeVisible();
  await button(page, '选择档案').click();
  // Deletes the only profile from the list that the calendar itself opened, so the calendar has to
  // notice on return.
  await drag(page, row(page, '甲'), -90);
  await button(page, '删除').click();
  await button(page, '删除档案').click();
  await expect(row(page, '甲')).toHaveCount(0);
  await phone.back();
  await expect(button(page, '查看生辰历')).toHaveCount(0);

  // No relation is picked here, unlike in the first test, and the profile is saved all the same.
  await button(page, '添加档案').click();
  await page.getByRole('textbox', { name: '昵称' }).fill('小雨');
  await page.getByRole('checkbox', { name: '女' }).click();
  await page.getByRole('button', { name: '出生地点' }).click();
  for (const name of ['北京市', '朝阳区']) await button(page, name).click();
  await button(page, '确定').click();
  await expect(button(page, '查看生辰历')).toBeVisible();
});

test('the birth calendar leads to the list while nobody is chosen', async ({ phone, sandbox }) => {
  const { page } = phone;
  // Both have the default relation, so neither is the person's own profile, and the calendar has
  // nobody to start with.
  const profiles = [friend(2, '乙'), friend(3, '丙')];
  await sandbox.setState({ phone: customer, profiles, pair: [] });
  await phone.login(customer);
  await phone.open('BirthdayCalendar');
  await button(page, '去选择').click();
  await row(page, '丙').click();
  await button(page, '确定').click();
  await expect(button(page, '查看生辰历')).toBeVisible();
});

test('a conversation that a list has opened is still there after another choice', async ({
  phone,
  sandbox,
}) => {
  const { page } = phone;
  const profiles = [friend(2, '乙'), friend(3, '丙')];
  await sandbox.setState({ phone: customer, profiles, pair: [] });
  await phone.login(customer);
  // Encoded as a whole, so that its own & and = aren't read as parts of the outer address.
  const target = encodeURIComponent('index?routeName=TarotSession&masterId=5&needProfilesNum=2');
  await phone.emit('splashAdNavigation', { url: `cglumiAction://jump?url=${target}` });
  await row(page, '乙').click();
  await row(page, '丙').click();
  await button(page, '确定').click();
  const input = page.getByRole('textbox', { name: '请输入您的问题' });
  await input.fill('我适合换工作吗');

  // This second choice starts from the conversation itself, after text was typed that would be
  // lost if the conversation were built anew.
  await button(page, '请添加档案').click();
  await row(page, '丙').click();
  await button(page, '确定').click();
  await expect(button(page, '丙')).toBeVisible();
  await expect(input).toHaveValue('我适合换工作吗');
});

test('a master who reads for one person leads to one who reads for two', async ({ phone }) => {
  const { page } = phone;
  await phone.login(customer);
  await phone.open('AboutLumi');
  await openFor(page, { select: 1, showTab: true });
  await page.getByRole('tab', { name: '缘分' }).click();
  await expect(page.getByText('星座学者暂不支持解答缘分问题，请前往星座大师咨询')).toBeVisible();
  await button(page, '咨询星座大师').click();
  await expect(page).toHaveTitle('卡牌对话页');
  // Neither the list nor the page that opened it is still there.
  await expect(page.getByText('选择档案')).toHaveCount(0);
  await expect(page.getByText('关于澄观璐米')).toHaveCount(0);
});

test('whose fortune to show is chosen without a word to the server or the caller', async ({
  phone,
  sandbox,
}) => {
  const { page } = phone;
  await phone.login(customer);
  await openFor(page, { select: 1, selectLimit: 'fate' });
  await row(page, '阿川').click();
  await button(page, '确定').click();
  // The hint belongs to the list. Its absence shows that the list has closed, so the checks below
  // come after the choice is done.
  await expect(page.getByText('温馨提示：向左滑动可以修改或删除档案')).toHaveCount(0);
  expect(await picked(page)).toEqual([]);
  expect(await sandbox.requests('/astrolabe/addOrUpdateUserProfiles')).toEqual([]);
  // Opened a second time to show that the choice was kept, though no profile was saved on the
  // server for it.
  await openFor(page, { select: 1, selectLimit: 'fate' });
  await expect(row(page, '阿川')).toBeChecked();
});

test('a list of thousands is as quick as a short one', async ({ phone, sandbox }) => {
  const { page } = phone;
  const profiles = Array.from({ length: 2000 }, (_, index) => friend(index + 1, `友${index + 1}`));
  await sandbox.setState({ phone: customer, profiles });
  await phone.login(customer);
  await openFor(page, { select: 1 });
  // The wheel acts on whatever lies under the mouse, so the mouse has to be over the list first.
  await row(page, '友3').hover();
  // Counts 88 pixels for a row: a thousand rows further, 友3 gives way to 友1003.
  await page.mouse.wheel(0, 88 * 1000);
  await expect(row(page, '友1003')).toBeInViewport();
  await row(page, '友1003').click();
  // Another thousand rows would lead to 友2003, so the list stops at its end, 友2000.
  await page.mouse.wheel(0, 88 * 1000);
  await expect(row(page, '友2000')).toBeInViewport();
  // Far fewer rows than profiles are in the document, so the ticked one has most likely been taken
  // out meanwhile.
  expect(await page.getByRole('checkbox').count()).toBeLessThan(30);
  // Goes back 997 rows, from 2000 to 1003, where the tick must still be there.
  await page.mouse.wheel(0, -88 * 997);
  await expect(row(page, '友1003')).toBeChecked();
});

/** Has bought the report with the id 7 about her pair. */
async function setPairReport(sandbox: Sandbox, paidAt: number) {
  // Takes the profiles the account has now, so the report is about them. The reports are replaced
  // as a whole, which lets a second call change paidAt of the same one.
  const { profiles } = await sandbox.state(customer);
  const report = { reportType: 5, year: 0, uuid: 'pair', compositeDetailId: 7, profiles, paidAt };
  await sandbox.setState({ phone: customer, reports: [report] });
}

test('the report about two people shows as soon as it is written', async ({ phone, sandbox }) => {
  const { page } = phone;
  await phone.login(customer);
  // Paid a minute in the future, the report counts as unwritten however fast the test runs.
  await setPairReport(sandbox, Date.now() + 60_000);
  // The first request for the report gets no answer, so the page must ask again to get any
  // further.
  await sandbox.answer({ path: '/astrolabe/composite/detail', drop: true, times: 1 });
  await phone.open('FateReport', { id: 7 });
  await expect(page.getByText('报告生成中...')).toBeVisible();
  // Moves the time into the past while the page stays open; the report has to appear without being
  // opened again.
  await setPairReport(sandbox, Date.now() - 60_000);
  await expect(page.getByRole('heading', { name: '缘分报告' })).toBeVisible();
  await expect(page.getByText('小满与阿川的相处')).toBeVisible();
  await expect(page.getByText('- 我是有底线的哦 -').filter({ visible: true })).toHaveCount(1);
});

test('who does not want to wait for a report gets word', async ({ phone, sandbox }) => {
  const { page } = phone;
  await setPairReport(sandbox, Date.now() + 60_000);
  await phone.login(customer);
  await phone.open('FateReport', { id: 7 });
  await button(page, '完成后第一时间通知我').click();
  await expect(page.getByText('您已成功订阅通知')).toBeVisible();
  // What was opened meanwhile stays.
  await phone.open('AboutLumi');
  // The waiting page has left the document without taking the page above it along.
  await expect(page.getByText('报告生成中...')).toHaveCount(0);
  await expect(page).toHaveTitle('关于澄观璐米');
});
