/*
 * Plays a customer's whole first day in one long test, where each helper drives one feature of the
 * app and leaves the page where the next can start. State builds up on the way: the profile name
 * comes back in the reading, the report and the comment, and the coins bought midway pay for what
 * follows. The closing count checks the balance, the ledger, one post and one follow against what
 * the earlier steps did. Steps can therefore not be moved, dropped or added without looking at
 * `countDay`. On an iPhone some purchases go through the store, so the sums differ there.
 */
import type { Page } from '@playwright/test';
import { pick } from './cards';
import { cardOf, pill } from './community';
import {
  answerFirstPopups,
  arrive,
  buyCoins,
  goBack,
  isIphone,
  logOut,
  look,
  makeProfile,
} from './day';
import { button, choice, press, see } from './finding';
import { expect, test } from './fixtures';
import { chooseKind, field } from './publishing';
import { passRoomGuide } from './roomGuide';
import { ask, sees, text } from './talking';

const newcomer = '13800000002';
/** For what a played person or an AI master takes their time over. */
const patiently = { timeout: 60_000 };

/**
 * A string matches any part of the accessible name, so '60分钟' would also find a radio whose label
 * goes on after it. A RegExp can pin the beginning, as `pay` does.
 */
const radio = (page: Page, name: string | RegExp) => page.getByRole('radio', { name });

/**
 * The picks run one after the other, because each is awaited before the next begins. The master's
 * reading and the counsellor's question both draw this way.
 */
async function drawThree(page: Page) {
  for (const number of [62, 60, 61]) await pick(page, number);
}

/** On an open offer. An iPhone pays in its store, the others in coins. */
async function pay(page: Page, picture: string) {
  // The checkbox has no name to go by, and Playwright refuses to act on a locator that matches
  // several elements, so the iPhone offer must show exactly one.
  await (isIphone ? page.getByRole('checkbox').check() : radio(page, /^璐米币/).click());
  await look(page, picture);
  // The optional 并 lets one pattern fit both 确认支付 and 确认并支付, whatever follows.
  await press(page, /^确认并?支付/);
  if (isIphone) await press(page, '购买');
}

async function readFortune(page: Page) {
  // Exactly two digits pass, so the check waits while the score is empty and would refuse 5 or
  // 100.
  await expect(page.getByTestId('fortune-score')).toHaveText(/^\d\d$/);
  await look(page, 'fortune');
  // Until the poster has been drawn, she is asked to try again.
  await expect(async () => {
    // `isVisible` answers at once without waiting. It ends the block if the poster came up after
    // an earlier round had given up, when the unlock button may no longer be there to click.
    if (await page.getByText('分享海报').isVisible()) return;
    // The limit makes a round that can't click fail after ten seconds, so that `toPass` starts
    // again from the check above.
    await button(page, '限时免费解锁').first().click({ timeout: 10_000 });
    await look(page, 'fortune-unlock');
    await press(page, '分享指数');
    await see(page, '分享海报');
  }).toPass();
  await look(page, 'fortune-poster');
  await press(page, '微信');
  if (isIphone) await press(page, '允许');
  await press(page, '发送');
  // Sharing must lift every lock: a single 限时免费解锁 left on the page fails here.
  await expect(page.getByText('限时免费解锁')).toHaveCount(0);
  await press(page, '关闭');
  // Waits until no element is marked as busy, so that the look at the unlocked page doesn't catch
  // it half loaded.
  await expect(page.locator('[aria-busy=true]')).toHaveCount(0);
  await look(page, 'fortune-open');
  await press(page, '回到首页');
  await look(page, 'home');
}

async function turnDailyCard(page: Page) {
  await press(page, '探索');
  await sees(page, '心中默念你的问题...');
  await look(page, 'explore');
  // `delay` is the time between pressing and releasing the mouse, which makes this a long press of
  // one and a half seconds.
  await button(page, '今日塔罗牌').click({ delay: 1500 });
  await sees(page, '你可能想问：');
  await look(page, 'daily-card');
  await press(page, '关闭');
}

async function haveCardsRead(page: Page) {
  await text(page, '恋爱指数').click();
  await sees(page, '剩余: 1次');
  await sees(page, '你可能想问我：');
  await look(page, 'master');
  await ask(page, '他还会回来找我吗');
  await sees(page, '当前选择牌阵：');
  await look(page, 'master-spread');
  await press(page, '去抽牌');
  await look(page, 'wheel');
  await drawThree(page);
  await button(page, /^开始解牌/).waitFor();
  await look(page, 'drawn');
  await press(page, /^开始解牌/);
  const closing = text(page, '暂时没有问题，获取箴言指引');
  // The offer of a closing word is taken as the sign that the reading is complete. The checks
  // after it can then keep their shorter waits.
  await expect(closing).toBeVisible(patiently);
  // Ties the reading to this customer and this question: the name must equal the one given to
  // `makeProfile`, and the quotation the words asked above.
  await sees(page, /阿洛，关于“他还会回来找我吗”/);
  // The counter stood at 1 before the question, so the reading has used up exactly one turn.
  await sees(page, '剩余: 0次');
  await look(page, 'reading');
  await closing.click();
  await sees(page, '进一步探索:');
  await look(page, 'blessing');
  await goBack(page);
}

/**
 * Answers the guide's questions, says one thing, buys an hour and goes on talking. It needs the
 * coins to be there already, except on an iPhone, and ends two steps back, behind the list of
 * healers.
 */
async function talkToHealer(page: Page) {
  for (const name of ['首页', '聊愈']) await press(page, name);
  await look(page, 'healing-guide');
  await press(page, '放松心情，开始聊愈');
  await look(page, 'healing-question');
  for (const name of ['工作学业，压力很大', '选好了']) await press(page, name);
  await page.getByRole('checkbox', { name: '很难专心' }).click();
  await look(page, 'healing-signs');
  for (const name of ['选好了', '会影响一阵子的心情', '帮我理清思路']) await press(page, name);
  await look(page, 'healing-match');
  await sees(page, '我在听。');
  await ask(page, '最近工作让我很焦虑');

  await radio(page, '60分钟').click();
  await pay(page, 'healing-minutes');
  await sees(page, '已经获得时长');
  // The input bar keeps a pause between two messages.
  await expect(async () => {
    // An emptied input is the sign that the message went out. If the text still stands there after
    // two seconds, the pause was not over and the next round asks again.
    await ask(page, '晚上总是睡不着');
    await expect(page.getByRole('textbox', { name: '请输入你的问题' })).toBeEmpty({
      timeout: 2000,
    });
  }).toPass();
  // `last` takes the final 点赞 button in the page, since earlier messages may carry one too.
  await expect(button(page, '点赞').last()).toBeVisible(patiently);
  await sees(page, '你说“晚上总是睡不着”');
  await look(page, 'healing-chat');
  await goBack(page);
  await sees(page, '深度咨询');
  await look(page, 'healers');
  await goBack(page);
}

async function linkLive(page: Page) {
  await press(page, '在线');
  await look(page, 'rooms');
  // The name must start with 情感 and end with 子墨. The same counsellor answers the paid question
  // later, so `openAnswer` depends on this choice of room.
  await press(page, /^情感.*子墨$/);
  await button(page, '如何连麦？').waitFor();
  await look(page, 'room-guide');
  await passRoomGuide(page);
  await expect(choice(page, '邀请您上麦', '免费连麦')).toBeVisible(patiently);
  await look(page, 'room-invitation');
  await choice(page, '邀请您上麦', '免费连麦').click();
  await press(page, '允许');
  await look(page, 'room-application');
  // 免费连麦 stands in the invitation and again in the application, so `choice` is given the text that
  // tells the two apart.
  await choice(page, '连麦申请', '免费连麦').click();
  // The coupon begins to count after half a minute of trial.
  await expect(page.getByText('连麦券时长')).toBeVisible({ timeout: 90_000 });
  await look(page, 'room-link');
  await press(page, '下麦');
  await look(page, 'room-end');
  await press(page, '结束连麦');
  // The link must cost nothing, because `countDay` has no entry for it in the ledger.
  await sees(page, /总花费：\s*0璐米币/);
  await page.getByRole('checkbox', { name: '耐心细致' }).click();
  await look(page, 'room-evaluation');
  await press(page, '提交评价');
  await sees(page, '空闲中，可连麦');
  await look(page, 'room');
}

/** From the room, which waits in its small window meanwhile. */
async function askCounsellor(page: Page, question: string) {
  await press(page, '向TA提问');
  await page.getByRole('textbox', { name: '输入问题' }).fill(question);
  await look(page, 'question');
  await press(page, '确定');
  await drawThree(page);
  // Waits until a single 确定 is left, so that the next press can't meet a second button of that
  // name, such as the one pressed before the draw.
  await expect(button(page, '确定')).toHaveCount(1);
  await look(page, 'question-cards');
  await press(page, '确定');
  // A first digit from 1 to 9 keeps the check waiting while the balance is missing or still shown
  // as 0.
  await sees(page, /余额：[1-9]/);
  await look(page, 'question-order');
  await press(page, '立即支付');
  await sees(page, '可从「我的-提问」处找到该订单');
  await look(page, 'question-waits');
  await goBack(page);
  for (const name of ['返回直播间', '离开直播间']) await press(page, name);
  await look(page, 'room-leaving');
  // Leaving this way also follows the counsellor, which is the 1 关注 that `countDay` expects.
  await press(page, '关注并退出');
}

/** Waits among the messages for the answer, and then opens the order. */
async function openAnswer(page: Page, question: string) {
  await press(page, /^消息/);
  // The row must quote the question, so the answer to the first one can't pass for the answer to
  // the follow-up. The text goes into the pattern unescaped and must hold no characters special to
  // a RegExp.
  await expect(button(page, new RegExp(`^子墨 咨询师.*解答. ${question}`))).toBeVisible(patiently);
  await look(page, 'messages');
  // The entry is found with or without the mark 新解答 behind its name.
  for (const name of ['我的', /^提问( 新解答)?$/]) await press(page, name);
  await look(page, 'questions');
  await press(page, '去查看');
  await sees(page, '咨询师解答');
  await sees(page, `“${question}”`);
  await look(page, 'answer');
}

/**
 * Takes the titles from the innermost page outwards. Waiting for each heading before going back
 * keeps a second step from being made while the first is still under way.
 */
async function backToTabs(page: Page, ...titles: string[]) {
  for (const name of titles) {
    await expect(page.getByRole('heading', { name, exact: true })).toBeVisible();
    await goBack(page);
  }
}

async function askAndFollowUp(page: Page) {
  const [question, further] = ['我们还会复合吗', '我该等多久'];
  await askCounsellor(page, question);
  await openAnswer(page, question);
  await press(page, '追问');
  await page.getByPlaceholder(/^请输入和当前问题/).fill(further);
  await look(page, 'follow-up');
  await press(page, /^提交追问/);
  // The follow-up's dialog must be gone first, or going back might close it instead of leaving the
  // page.
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await backToTabs(page, '提问详情', '提问列表');
  // The follow-up is awaited like a question of its own, but it costs nothing more: the ledger
  // shows one price for both.
  await openAnswer(page, further);
  await backToTabs(page, '提问详情', '提问列表');
}

async function buyReport(page: Page) {
  await press(page, '测试与报告');
  await sees(page, '暂时没有报告~');
  await look(page, 'reports');
  await press(page, '桃花报告');
  await look(page, 'report-offer');
  await press(page, /^立即解锁/);
  await pay(page, 'report-payment');
  await look(page, 'report-waits');
  // The click itself waits up to a minute for the button, which covers the time the report takes
  // to be made.
  await button(page, '查看报告').click(patiently);
  // The report is shown in an iframe, whose content locators on the page itself don't reach.
  await expect(
    page.frameLocator('iframe').getByRole('heading', { name: '阿洛的桃花报告' }),
  ).toBeVisible();
  await look(page, 'report');
  await goBack(page);
  await expect(button(page, '切换档案：阿洛')).toBeVisible();
  await goBack(page);
  await expect(page.getByRole('article', { name: '阿洛的桃花报告' })).toBeVisible();
  await look(page, 'reports-bought');
  await goBack(page);
}

async function postAndComment(page: Page) {
  const [post, comment] = ['今天第一次连麦，心里轻松多了。', '看得我也想去海边了'];
  await press(page, '在线');
  await pill(page, '讨论').click();
  await expect(cardOf(page, '去海边住了三天')).toBeVisible();
  await look(page, 'square');
  await chooseKind(page, '发动态');
  await field(page, '正文').fill(post);
  await look(page, 'editor');
  await press(page, '发布');
  await expect(cardOf(page, post)).toBeVisible(patiently);
  await look(page, 'posted');

  // The comment goes under another post than the one just published, so the customer still has a
  // single post of her own.
  await press(page, /^没有安排任何行程/);
  await page.getByRole('toolbar').getByRole('button', { name: '说点什么...' }).click();
  await page.getByRole('dialog').getByRole('textbox').fill(comment);
  await look(page, 'composer');
  await press(page, '发送');
  // Looks up the entry by its text and then checks the author, so the comment must appear under
  // the profile's name.
  await expect(page.getByRole('article').filter({ hasText: comment })).toContainText('阿洛');
  await look(page, 'post');
  await goBack(page);
}

async function checkIn(page: Page) {
  for (const name of ['我的', '签到']) await press(page, name);
  await look(page, 'breathing');
  await expect(button(page, '第1天，已打卡')).toBeVisible(patiently);
  await look(page, 'calendar');
  await press(page, '收起日历');
  await look(page, 'checked-in');
  // Ends on the tab 我的, where `chooseNight` and `countDay` expect to start.
  await goBack(page);
  await expect(button(page, '已签到')).toBeVisible();
}

async function chooseNight(page: Page) {
  await press(page, '设置');
  await look(page, 'settings');
  await press(page, '外观设置');
  const night = page.getByRole('switch', { name: '夜间模式' });
  await night.click();
  await expect(night).toBeChecked();
  await look(page, 'appearance');
  await backToTabs(page, '外观设置', '设置');
}

/** 128 coins and 6 as a gift, less the minutes, the question and the report. */
async function countDay(page: Page) {
  for (const name of ['1 动态', '1 关注']) await expect(button(page, name)).toBeVisible();
  await sees(page, '在澄观璐米的第1天');
  await look(page, 'mine');
  // On an iPhone the minutes and the report were paid in the store, which leaves the question's 38
  // as the only coins spent.
  const spent = isIphone ? [38] : [12, 38, 18];
  // 134 less 12, 38 and 18 leaves 66 coins; on an iPhone 134 less 38 leaves 96.
  const left = spent.reduce((coins, price) => coins - price, 134);
  for (const name of [`${left} 璐米币`, '明细']) await press(page, name);
  // Given an array, `toHaveText` wants as many elements as entries, in the same order. An
  // unexpected charge fails here, while coins received have no minus sign and are not matched.
  await expect(page.getByText(/^-\d+\.00$/)).toHaveText(spent.map((price) => `-${price}.00`));
  await look(page, 'ledger');
  await backToTabs(page, '明细', '我的璐米币');
}

// Naming `uncaught` among the fixtures is enough to have Playwright set it up, though the body
// never uses it.
test('the first day of a new customer', async ({ page, sandbox, uncaught: _watched }) => {
  test.setTimeout(900_000);
  // The popups have to be switched on before the first page is opened, since `answerFirstPopups`
  // waits for them soon after the login.
  await sandbox.setWorld({ homePopups: true });

  await test.step('consent and login', () => arrive(page, newcomer));
  await test.step('the first popups', () => answerFirstPopups(page));
  await test.step('a profile', () => makeProfile(page, '阿洛'));
  await test.step("the day's fortune", () => readFortune(page));
  await test.step('the daily card', () => turnDailyCard(page));
  await test.step('a reading with an AI master', () => haveCardsRead(page));
  await test.step('coins', () => buyCoins(page, 128));
  await test.step('the healing chat', () => talkToHealer(page));
  await test.step('a live link', () => linkLive(page));
  await test.step('a paid question and its follow-up', () => askAndFollowUp(page));
  await test.step('a report', () => buyReport(page));
  await test.step('a post and a comment', () => postAndComment(page));
  await test.step('the check-in', () => checkIn(page));
  await test.step('a setting', () => chooseNight(page));
  await test.step('what the day has left', () => countDay(page));
  await test.step('logout', () => logOut(page));
  expect(await sandbox.missing()).toEqual([]);
});
