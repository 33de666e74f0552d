/*
 * Checks that a counsellor's page whose first request fails shows a notice, and that 重试 then loads
 * it. The table gives the pages, `failures` the ways to fail, and each way becomes one test that
 * logs in once and visits all the pages in turn.
 */
import { press, see } from './finding';
import { expect, test } from './fixtures';
import { failures } from './sandbox';

/**
 * The path is the request made to fail, and the text is something that shows only once the page
 * has loaded.
 */
const pages: [route: string, path: string, text: string | RegExp, params?: object][] = [
  ['AnsweringSquare', '/lumi-master/grab/list', '剩余回答:'],
  ['ContributionDetail', '/lumi-live/live/user/contribution/detail', /年\d+月/],
  ['CustomerIndex', '/lumi-master/counselor/user/info', '小满', { masterUserId: '100001' }],
  ['TeacherBlacklistIndex', '/lumi-user/user/blacklist/list', '取消拉黑'],
  ['TeacherDynamics', '/lumi-community/post/list-my', '写给常来的你们'],
  ['TeacherFans', '/lumi-user/user-follow/fans-list', '向晚'],
  ['TeacherInfo', '/lumi-master/counselor/me', '青禾'],
  ['TeacherInstro', '/lumi-master/person/introduce', '主页背景图'],
  ['TeacherNotifyConfig', '/lumi-master/person/buttonState', '新订单提醒'],
  ['TeacherOnlineTime', '/lumi-master/person/online-time/get', '选择时间段'],
  ['TeacherSelfIntro', '/lumi-master/person/introduce', '文字介绍'],
  ['TeacherSkills', '/lumi-master/person/good-at/skill', '卡牌'],
];

/** Lists tell the server's own reason. */
const notice = /加载失败，请检查网络后重试|系统繁忙/;

for (const [what, failure] of Object.entries(failures)) {
  test(`a counsellor's page whose load ${what} says so, and loads at the second try`, async ({
    phone,
    page,
    sandbox,
  }) => {
    await phone.login('13800000004');
    for (const [route, path, text, params] of pages) {
      await test.step(route, async () => {
        await sandbox.answer({ path, ...failure });
        await phone.open(route, params);
        await see(page, notice);
        // Takes the failure back before the retry, which would otherwise meet it again.
        await sandbox.answer({ path, times: 0 });
        await press(page, '重试');
        await see(page, text);
        await expect(page.getByText(notice)).toHaveCount(0);
        // Leaves for the tabs, so that the next page's checks don't find this one's text.
        await phone.open('TeacherTabs');
      });
    }
  });
}
