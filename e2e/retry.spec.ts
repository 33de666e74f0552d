/*
 * Makes the loads of many pages fail and checks that each page offers to try again and recovers
 * when asked. The first test lets two requests of one page fail together and expects a single
 * press to bring both back. The others are generated, one for each kind of failure in `failures`,
 * and walk through the routes in `requests`. The order within a visit matters: the failure is set
 * before the page opens and lifted before the button is pressed.
 */
import { button, press, see } from './finding';
import { expect, test } from './fixtures';
import { failures } from './sandbox';
import { people, visitsOf } from './visits';

/** The request that each page is about. */
const requests = {
  AIHistory: '/lumi-server/ai-question/list',
  AnonymousScreen: '/lumi-community/post/list',
  AstroList: '/astrolabe/brief/list',
  BirthdaySetting: '/lumi-server/birth-calendar/settings/query',
  BlacklistIndex: '/lumi-user/user/blacklist/list',
  BlogDetail: '/lumi-community/post/detail',
  BuyReport: '/lumi-server/annual-report/report_purchase_information',
  CardArrayDetail: '/lumi-server/tarot/spread/details',
  ChatLevelIntroduce: '/lumi-server/user/memory/level/details',
  CollectionThings: '/lumi-server/user/memory/details',
  ComplaintCommunity: '/lumi-community/post-action/complaint/reason',
  ConsultantComplaint: '/lumi-master/consultant/queryComplaintTagList',
  CustomerServiceAndFeedback: '/lumi-server/customer/faq',
  CustomerServiceProblemDetail: '/lumi-server/customer/faq/detail',
  Dynamics: '/lumi-community/post/list-my',
  LovePortraitReportList: '/lumi-server/love/image/reportList',
  MasterAsk: '/lumi-master/live-question/skillQuery',
  MasterQuickAskScreen: '/lumi-server/live-question/consult-type',
  MsgComment: '/lumi-community/message/list',
  NotifySetting: '/lumi-server/notification/buttonState',
  OriginQuestionnaire: '/lumi-server/mini/originQuestionnaireList',
  PurchaseDetails: '/lumi-server/order/queryCostLumiBeanList',
  PurchaseHistory: '/lumi-server/astrolabe/composite/history',
  QuestionAndAnswerDetail: '/lumi-server/live-question/ask/detail-v2',
  QuestionHistory: '/lumi-server/live-question/list-v2',
  RecommendReport: '/lumi-server/annual-report/history',
  SingleAstrolabePage: '/lumi-server/astrolabe/natal/interpreting',
  TalentIndex: '/lumi-master/counselor/detailByUserId',
  TarotCardBack: '/lumi-server/card/back',
  UserFollow: '/lumi-user/user-follow/follow-list/normal',
  UserInterestTagModify: '/lumi-server/interest-tags/query',
  YearReport: '/lumi-server/annual-report/list',
  YouthBlogDetail: '/lumi-community/post/detail',
};

test('one "重试" brings back all that a page has missed', async ({ phone, page, sandbox }) => {
  await phone.login(people.customer);
  const missed: [route: string, paths: string[], texts: (string | RegExp)[], params: object][] = [
    [
      'TopicScreen',
      ['/lumi-community/post/topic', '/lumi-community/post/list'],
      [/^[1-9]\d* 人参与/, '宫廷牌怎么记'],
      { topicId: 5 },
    ],
    [
      'RecommendReport',
      ['/lumi-server/annual-report/history', '/lumi-server/annual-report/list'],
      ['查看报告', '桃花报告'],
      {},
    ],
  ];
  for (const [route, paths, texts, params] of missed) {
    for (const path of paths) await sandbox.answer({ path, status: 500 });
    await phone.open(route, params);
    await expect(button(page, '重试')).toBeVisible();
    for (const text of texts) await expect(page.getByText(text)).toHaveCount(0);
    // Both paths work again before the one press, so a page that reloads only one of them still
    // lacks a text below.
    for (const path of paths) await sandbox.answer({ path, times: 0 });
    await press(page, '重试');
    for (const text of texts) await see(page, text);
  }
});

// The key becomes part of the test's title, and the value is spread into the sandbox's answer for
// the path.
for (const [what, failure] of Object.entries(failures)) {
  test(`a page whose load ${what} offers to try again, and never says that there is nothing`, async ({
    phone,
    page,
    sandbox,
  }) => {
    await phone.login(people.customer);
    const visits = visitsOf('customer');
    // Accepts longer names that end in the same word, and counts only what is visible, so hidden
    // elements do not disturb the check.
    const again = page.getByRole('button', { name: /重试$/ }).filter({ visible: true });
    const nothing = page
      .getByText(/暂无|暂时没有|还没有|什么都没有|去完善档案/)
      .filter({ visible: true });

    for (const [route, path] of Object.entries(requests)) {
      // The server refuses what has been deleted, and these pages say so.
      if (what === 'was refused' && /^(BlogDetail|QuestionAndAnswerDetail)$/.test(route)) continue;
      await test.step(route, async () => {
        await sandbox.answer({ path, ...failure });
        // Returns to the same starting page between routes, so each one is opened from there and
        // not from the page before it.
        await phone.open('TabNavigator', { screen: 'InstantMessaging' });
        // A route without a recorded visit is opened without parameters.
        await phone.open(route, visits.find((visit) => visit.route === route)?.params);
        await expect(again, route).toBeVisible();
        // Checked after the button has appeared, when the load has surely failed. Earlier, a page
        // still loading would pass as well.
        await expect(nothing, route).toHaveCount(0);
        await sandbox.answer({ path, times: 0 });
        await again.click();
        await expect(again, route).toHaveCount(0);
      });
    }
  });
}
