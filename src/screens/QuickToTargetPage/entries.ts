/*
 * Holds the table of jumps that the page beside it lists, and the actions for entries that are
 * more than a plain route. The page looks up `type` in `actions` first and takes it as a route
 * name when nothing is found, so both kinds share one set of names. Longer sample parameters are
 * built above the table.
 */
import { defaultAvatar } from '#/api/constants';
import { handleAppMessage } from '#/features/links';
import { onLianMaiCouponExchangePopup } from '#/features/payments/popups';
import { NavigationService } from '#/navigation/service';
import { AppUpdate, SettingType } from '#/shell/constants';
import { NUXT_H5_BASE_URL } from '#/shell/environment';
import { settings } from '#/shell/settings';
import { setDataSync } from '#/shell/storage';
import { showToast } from '#/shell/toast';

export interface JumpEntry {
  /** A route, or one of the `actions`. */
  type: string;
  /**
   * Also the key of the row in the page, so no two entries may share a title.
   */
  title: string;
  /**
   * Go to the route as they are, or, with `isHandleIptParams`, are shown in the dialog as a sample
   * to copy.
   */
  params?: object;
  /** The parameters are typed first. */
  isHandleIptParams?: boolean;
}

/**
 * The rating screen takes just `questionId` from its route and loads the question and counsellor
 * by it.
 */
const question = {
  consultTypeName: '卡牌',
  consultTypeTag: `${settings.PICTURE_HOST}/tool/卡牌.svg`,
  payTime: '2025/03/18 21:06',
  question: '和阿川最近总是话说一半就停了，我们的关系会怎样发展？我该主动一些，还是再等一等？',
  questionId: '101',
  consultantAvatar: settings.DEBUG_MATCH_AVATAR,
  consultantName: settings.DEBUG_MATCH_NICKNAME,
  notice: '咨询师将尽快为您解答',
};

/**
 * The target is percent-encoded because it is itself the value of `url`. Its
 * `%3FconsecutiveDays%3D2%26signInStatus%3Dtrue` stands for
 * `?consecutiveDays=2&signInStatus=true`; left plain, the `&` would end the value of `url` early.
 */
const checkInLink =
  'cglumiAction://jump?url=%2Fpages%2Fpush-notifications%2Fpages%2Fmindfulness-check-in%2Fmindfulness-check-in%3FconsecutiveDays%3D2%26signInStatus%3Dtrue%26routeName%3DMindfulnessCheckIn';

/**
 * Kept unencoded here; the table encodes it once, where it becomes the `uri` parameter.
 */
const report = `${NUXT_H5_BASE_URL}/m_horoscope_report/?uuid=5b1f0c2e-7a44-4d19-9c63-2f8e0d6a1b37`;

/** The sample ids are those of the sandbox. */
// biome-ignore format: a table
export const entries: JumpEntry[] = [
  { title: '登录', type: 'Login' },
  { title: '连麦券兑换弹窗', type: 'onLianMaiCouponExchangePopup' },
  { title: 'Test', type: 'Test' },
  { title: '帖子详情', type: 'BlogDetail', params: { postId: 10001, topFirstLevelId: 0, topSecondLevelId: 0 }, isHandleIptParams: true },
  { title: '提问评价', type: 'QuestionEvalution', params: question },
  { title: '聊愈对话页', type: 'ChatSession' },
  { title: '选择档案', type: 'ArchiveManage', params: { select: 1 } },
  { title: '结束直播', type: 'EndLivePage', params: { liveId: settings.DEBUG_MATCH_LIVE_ID, bgVideoUrl: `${settings.PICTURE_HOST}/live/bg/bg1.jpg` } },
  { title: '连麦结束', type: 'FinishPage', params: { avatarUrl: defaultAvatar } },
  { title: '注销手机号验证码', type: 'AccountDeactivation' },
  { title: '咨询师投诉', type: 'ConsultantComplaint', params: { masterUserId: '200004' } },
  { title: '星座设置页面', type: 'AstrolabeSetting' },
  { title: '兴趣标签修改', type: 'UserInterestTagModify' },
  { title: '清除版本更新信息', type: 'clearUpdateInfo' },
  { title: '新年报告', type: 'WebViewContainer', params: { title: '2025年全年报告', uri: encodeURIComponent(report) } },
  { title: '消息跳转', type: 'messageTest' },
  { title: '清除音乐本地缓存', type: 'clearMusic' },
  { title: '消息', type: 'InstantMessagingPage' },
  { title: '老师端-贡献详情', type: 'ContributionDetail' },
  { title: '老师端-个人信息', type: 'TeacherProfile' },
  { title: '老师端-个人主页设置', type: 'TeacherHomeSetting' },
  { title: '老师端-擅长技能', type: 'TeacherSkills' },
  { title: '老师端-擅长领域', type: 'TeacherDomains' },
  { title: '老师端-我的粉丝', type: 'TeacherFans' },
  { title: '老师端-我的关注', type: 'TeacherFollows' },
  { title: '老师端-反馈', type: 'TeacherFeedback' },
  { title: '老师端-在线时间', type: 'TeacherOnlineTime' },
  { title: '老师端-自我介绍', type: 'TeacherSelfIntro' },
  { title: '老师端-直播开播页', type: 'CreateRoomPage' },
  { title: '老师详情页', type: 'TalentIndex' },
];

/**
 * `Partial` types a lookup as possibly undefined, so the caller has to deal with a `type` that is
 * a route and has no action.
 */
export const actions: Partial<Record<string, () => void>> = {
  onLianMaiCouponExchangePopup: () =>
    onLianMaiCouponExchangePopup({ visible: true, successCb() {} }),
  // Gives the link as JSON text in `custom`, so the jump runs through `handleAppMessage` instead
  // of going straight to a page.
  messageTest: () => handleAppMessage({ custom: JSON.stringify({ url: checkInLink }) }),
  // Overwrites both stored values; the keys themselves are not removed.
  clearUpdateInfo() {
    setDataSync(AppUpdate.APP_VERSION_KEY, '');
    setDataSync(AppUpdate.STORAGE_KEY, '0');
    showToast('清除成功');
  },
  clearMusic() {
    setDataSync(SettingType.MUSIC, '');
    showToast('清除成功');
  },
  // The screen is reached through the navigator that holds it: `screen` names the tab, and the
  // inner `params` are passed on to it.
  InstantMessagingPage: () =>
    NavigationService.navigate('TabNavigator', {
      screen: 'InstantMessaging',
      params: { param1: 'value1', param2: 'value2' },
    }),
};
