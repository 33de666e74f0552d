/*
 * Two hand-written tables give each page its title, its header and gesture settings and its
 * tracking hints, and when the module loads they are mapped once into the lists `routes` and
 * `roomRoutes`. The keys of the tables are the page names, so `RouteName` follows from them and a
 * page added to a table extends the type by itself. Entries from `main` also get a finished
 * `trackConfig`, with defaults worked out from the name, unless they opt out; entries from `room`
 * carry none. The lists are plain data in the order of the tables: mounting pages and sending
 * reports is left to their readers.
 */
import type { ViewStyle } from 'react-native';

/** Page-tracking data of a route, as the analytics take it. */
export interface TrackConfig {
  /**
   * The route's name, taken from its key in the table. A key occurs once in a table, so this tells
   * two pages apart where `pageID` may not.
   */
  screenName: string;
  /**
   * Not unique: `CombinAstrolabePage` and `SingleAstrolabePage` both state "tarot_page", and
   * `TarotPage` gets the same id from its name. Use `screenName` to single out one page.
   */
  pageID: string;
  /**
   * A label for the reports. This module looks up no component by it, so changing it alters what
   * is reported and not which page opens.
   */
  pagePath: string;
  /** True keeps the route out of the page reports. */
  ignore?: boolean;
}

/** How a page is shown. What is absent is as the root stack has it: a header, a slide, a swipe back. */
interface RouteData {
  /** Pages without a header keep theirs for the browser's tab, and for when they switch it on. */
  title: string;
  /**
   * The tables write only false here; a page that keeps its header leaves the field out.
   */
  headerShown?: boolean;
  /**
   * Passed on as the same object, without being merged here with any other style.
   */
  headerStyle?: ViewStyle;
  /**
   * Needed where `headerStyle` darkens the bar: `CombinedReport` sets "#fff" on "#212036", so that
   * what the header draws stays readable.
   */
  headerTintColor?: string;
  /**
   * False on pages that a stray swipe must not close, such as `LiveRoom` and `WebViewContainer`.
   * It concerns the gesture alone; moves made in code are not held back by it.
   */
  gestureEnabled?: boolean;
  /** Slides up over the page before it, which stays in sight. */
  sheet?: boolean;
  /**
   * Overrides the id made from the name. `AIHistory` would become "a_i_history", since each
   * capital starts a new part, and states "question_history" instead.
   */
  pageID?: string;
  /**
   * Overrides the default, which assumes an `index` in a folder named after the route. `TarotPage`
   * states a path without `/index`, so it has to spell it out.
   */
  pagePath?: string;
  /**
   * Only an explicit false has an effect, and only in `main`: absent means tracked. In `room` the
   * field would be copied along but not acted on, because those entries get no `trackConfig` in
   * any case.
   */
  tracked?: boolean;
  /** No report and no log gets the page's parameters. */
  hasSecretParams?: boolean;
}

/**
 * `satisfies` checks each row against `RouteData` but keeps the literal keys. Annotating the
 * constant as a `Record<string, RouteData>` would widen `RouteName` to plain string, and misspelt
 * names would then compile. The order of the rows matters too, as it becomes the order of
 * `routes`.
 */
const main = {
  Login: { title: '登录', headerShown: false },
  CombinAstrolabePage: {
    title: '缘分',
    headerShown: false,
    pageID: 'tarot_page',
    pagePath: '/src/screens/Explore/CombinAstrolabePage',
  },
  SingleAstrolabePage: {
    title: '星图',
    headerShown: false,
    pageID: 'tarot_page',
    pagePath: '/src/screens/Explore/SingleAstrolabePage',
  },
  TarotPage: { title: '卡牌', headerShown: false, pagePath: '/src/screens/Explore/TarotPage' },
  TeacherDynamics: {
    title: '我的动态',
    headerStyle: { backgroundColor: '#F5F5FA' },
    pagePath: '/src/screens-teacher/TeacherDynamics/index',
  },
  Dynamics: { title: '我的动态', headerStyle: { backgroundColor: '#F5F5FA' } },
  LikeAndCollection: { title: '赞和收藏' },
  FeedBackSuccess: { title: '帮助与反馈' },
  FeedBack: { title: '帮助与反馈' },
  ConfirmOrder: { title: '确认订单' },
  MasterQuickAskConfirmOrder: {
    title: '确认订单',
    headerShown: false,
    pagePath: '/src/screens/ConfirmOrder/MasterQuickAskConfirmOrder',
  },
  MineOrder: { title: '我回答的', pagePath: '/src/screens-teacher/MineOrder/index' },
  CustomerServiceAndFeedback: { title: '客服与反馈', headerShown: false },
  CustomerServiceProblemDetail: { title: '问题详情' },
  LovePortraitIntroduce: {
    title: '真爱画像',
    headerShown: false,
    pagePath: '/src/screens/LovePortrait/Introduce',
  },
  LovePortraitReportList: {
    title: '我的报告',
    pagePath: '/src/screens/LovePortrait/ReportListScreen',
  },
  LovePortraitReportDetail: {
    title: '报告详情',
    headerShown: false,
    pagePath: '/src/screens/LovePortrait/ReportDetailScreen',
  },
  CustomerServiceMakeSuggestion: { title: '提个建议' },
  TarotCardBack: { title: '选择卡背', headerShown: false },
  MasterAsk: { title: '向咨询师提问' },
  MasterQuickAskScreen: { title: '提问', headerShown: false, pageID: 'master_quick_ask' },
  BuyReport: { title: '' },
  TarotListScreen: { title: '卡牌师搜索', headerShown: false, pageID: 'tarotListScreen' },
  RecommendReport: { title: '测试与报告', headerShown: false },
  IMEvaluation: { title: '', headerShown: false, pageID: 'IMEvaluation' },
  YearReport: { title: '', headerShown: false, pageID: 'YearReport' },
  Welcome: { title: '欢迎页', headerShown: false },
  Card: { title: '抽卡', headerShown: false },
  ChatLevelIntroduce: { title: '阶段介绍' },
  BirthdaySession: { title: '卡牌对话页', headerShown: false, pageID: 'tarot_session' },
  TarotSession: { title: '卡牌对话页', headerShown: false },
  ChatNewUserGuide: { title: '聊愈新人引导', headerShown: false },
  ChatSession: { title: '聊愈对话页', headerShown: false },
  CollectionThings: { title: '璐米眼中的我' },
  QuestionDetail: { title: '提问详情' },
  QuestionHistory: { title: '提问列表', headerShown: false },
  AIHistory: { title: '提问历史', headerShown: false, pageID: 'question_history' },
  ChatPay: { title: '聊愈会员', headerShown: false },
  CombinedReport: {
    title: '',
    headerStyle: { backgroundColor: '#212036' },
    headerTintColor: '#fff',
  },
  Setting: { title: '设置' },
  AppearanceSetting: { title: '外观设置' },
  TeacherConfig: { title: '设置', pageID: 'TeacherConfig' },
  AccountSecurity: { title: '账号与安全' },
  OriginQuestionnaire: { title: '来源调查页', headerShown: false },
  MindfulnessCheckIn: { title: '正念签到打卡页', headerShown: false },
  NewbieSharePage: {
    title: '新人分享页',
    headerShown: false,
    pagePath: '/src/screens/SharePage/NewbieSharePage/index',
  },
  OldSharePage: {
    title: '老用户分享页',
    headerShown: false,
    pagePath: '/src/screens/SharePage/OldSharePage/index',
  },
  PurchaseDetails: { title: '明细' },
  QuestionAndAnswerDetail: { title: '提问详情', headerShown: false },
  QuestionEvalution: { title: '评价', pagePath: '/src/screens/IMEvaluation/QuestionEvalution' },
  PurchaseHistory: { title: '', headerShown: false },
  OrderHistory: { title: '我的订单' },
  CardCoupons: { title: '卡券' },
  UserProfile: { title: '个人资料' },
  BirthdaySetting: { title: '生辰设置', headerShown: false },
  BirthdayCalendar: { title: '生辰历', headerShown: false },
  CardArrayDetail: { title: '牌阵详情' },
  NotifySetting: { title: '通知设置' },
  MusicSetting: { title: '背景音乐设置' },
  AboutLumi: { title: '关于澄观璐米' },
  MoreAction: {
    title: '更多操作',
    headerShown: false,
    pagePath: '/src/screens-teacher/MoreAction/index',
  },
  BlacklistIndex: { title: '黑名单' },
  // Among a user's own posts, the id of a tree-hole post would tell who wrote it.
  BlogDetail: { title: '帖子详情', headerShown: false, hasSecretParams: true },
  YouthBlogDetail: {
    title: '帖子详情',
    headerShown: false,
    pagePath: '/src/screens/Youth/YouthBlogDetail',
  },
  YouthPasswordScreen: {
    title: '青少年模式',
    headerShown: false,
    pagePath: '/src/screens/Youth/YouthPasswordScreen',
  },
  YouthConfirmPassword: {
    title: '青少年模式',
    headerShown: false,
    pagePath: '/src/screens/Youth/YouthConfirmPasswordScreen',
  },
  HelpScreen: {
    title: '求助在线等',
    headerShown: false,
    pagePath: '/src/screens/Explore/CommunityList/HelpScreen',
  },
  AnonymousScreen: {
    title: '匿名树洞',
    headerShown: false,
    // It is opened with a post's id only by whoever has just written that post.
    hasSecretParams: true,
    pagePath: '/src/screens/Explore/CommunityList/AnonymousScreen',
  },
  TopicScreen: {
    title: '话题广场',
    headerShown: false,
    pagePath: '/src/screens/Explore/CommunityList/TopicScreen',
  },
  TeacherBlacklistIndex: {
    title: '黑名单',
    pagePath: '/src/screens-teacher/TeacherBlacklistIndex/index',
  },
  ContentReport: { title: '内容举报' },
  AccountDeactivationAgreement: { title: '注销账号' },
  AccountDeactivationReason: { title: '选择注销原因' },
  AccountDeactivation: { title: '' },
  WebViewContainer: { title: '澄观璐米', headerShown: false, gestureEnabled: false },
  BindWeChat: { title: '绑定微信' },
  FateReport: { title: '', headerShown: false },
  PhoneNumberLogin: { title: '手机号登录', headerShown: false },
  BindPhoneNumber: { title: '手机号登录', headerShown: false },
  MessageCenter: { title: '' },
  ArchiveManage: { title: '档案管理', headerShown: false, tracked: false },
  ModifyArchive: { title: '添加档案', headerShown: false, tracked: false },
  Splash: { title: '', headerShown: false },
  LumiCoinRecharge: { title: '我的璐米币', headerShown: false },
  LumiCoinChangeDetail: { title: '明细' },
  ContactCustomerService: { title: '', headerStyle: { borderWidth: 0, shadowOpacity: 0 } },
  AstrolabeParams: {
    title: '本命盘参数',
    headerShown: false,
    pagePath: '/src/screens/Astrolabe/Params',
  },
  Test: { title: '澄观璐米' },
  AstrolabeSetting: { title: '星座设置', pagePath: '/src/screens/AstrolabeSetting' },
  BecomeTalent: { title: '', pagePath: '/src/screens/BecomeTalent' },
  ConsultantComplaint: { title: '咨询师投诉', pagePath: '/src/screens/ConsultantComplaint' },
  ComplaintCommunity: {
    title: '投诉',
    // Who reports a comment under their own post in the tree hole would be named with that post.
    hasSecretParams: true,
    pagePath: '/src/screens/ComplaintCommunity',
  },
  ContributionDetail: {
    title: '贡献详情',
    pagePath: '/src/screens-teacher/WorkbenchScreen/pages/ContributionDetail',
  },
  TeacherProfile: { title: '老师端个人信息', pagePath: '/src/screens/Teacher/TeacherProfile' },
  TeacherHomeSetting: { title: '个人主页', pagePath: '/src/screens/Teacher/TeacherHomeSetting' },
  TeacherSkills: { title: '擅长技能', pagePath: '/src/screens/Teacher/TeacherSkills' },
  TeacherDomains: { title: '擅长领域', pagePath: '/src/screens/Teacher/TeacherDomains' },
  TeacherFans: { title: '我的粉丝', pagePath: '/src/screens/Teacher/TeacherFans' },
  TeacherFeedback: { title: '问题反馈', pagePath: '/src/screens/Teacher/TeacherFeedback' },
  TeacherFollows: { title: '我的关注', pagePath: '/src/screens/Teacher/TeacherFollows' },
  ChatCure: { title: '聊愈', headerShown: false, pagePath: 'src/screens/ChatCure/index' },
  TeacherOnlineTime: { title: '在线时间', pagePath: '/src/screens/Teacher/TeacherOnlineTime' },
  TeacherInstro: {
    title: '',
    headerShown: false,
    pageID: 'Teacher_nstro',
    pagePath: '/src/screens/Teacher/TeacherInstro',
  },
  TeacherSelfIntro: { title: '个人介绍', pagePath: '/src/screens/Teacher/TeacherSelfIntro' },
  AstroList: { title: '星图', pagePath: '/src/screens/AstroList' },
  TeacherNotifyConfig: {
    title: '通知设置',
    pageID: 'teacher_setting',
    pagePath: '/src/screens/Teacher/TeacherNotifyConfig',
  },
  TeacherInfo: {
    title: '个人资料',
    pageID: 'teacher_setting',
    pagePath: '/src/screens/Teacher/TeacherInfo',
  },
  TalentIndex: { title: '老师详情页', headerShown: false, pagePath: '/src/screens/TalentIndex' },
  CustomerIndex: {
    title: '客户详情页',
    headerShown: false,
    pagePath: '/src/screens-teacher/CustomerIndex',
  },
  InstantP2PMessagingPage: {
    title: 'im会话页',
    headerShown: false,
    pageID: 'InstantP2PMessagingPage_index',
    pagePath: '/src/screens/IMMessaging',
  },
  UserFollow: { title: '关注', pagePath: '/screens/UserFollow/Follow' },
  UserFans: { title: '粉丝', pagePath: '/screens/UserFollow/Fans' },
  CommonPhrasesSorting: {
    title: '常用语排序',
    headerShown: false,
    pagePath: '/screens/CommonPhrasesSorting',
  },
  CommonPhrasesEditing: {
    title: '常用语编辑',
    headerShown: false,
    pagePath: '/screens/CommonPhrasesEditing',
  },
  CommonPhrasesAdd: {
    title: '常用语添加',
    headerShown: false,
    pagePath: '/screens/CommonPhrasesAdd',
  },
  AnsweringSquare: { title: '答题广场', pagePath: '/screens-teacher/AnsweringSquare/index' },
  UserInterestTagModify: {
    title: '用户兴趣标签修改',
    headerShown: false,
    pagePath: '/src/screens/UserInterestTagModify/TagModify',
  },
  DebugPage: { title: 'Debug 工具' },
  QuickToTargetPage: {
    title: '自定义页面跳转',
    pagePath: '/src/screens/DebugPage/QuickToTargetPage',
  },
} satisfies Record<string, RouteData>;

/**
 * Kept apart from `main` because its entries leave this module without a `trackConfig`. Moving a
 * row from one table to the other therefore changes how the page is tracked, not just where it is
 * listed. A name must stand in one table only: the union type would hide a double, and both lists
 * would then contain it.
 */
const room = {
  LiveRoom: { title: '语聊', headerShown: false, gestureEnabled: false },
  CreateRoomPage: { title: '', headerShown: false },
  FinishPage: { title: '' },
  EndLivePage: { title: '', headerShown: false },
  Search: { title: '', headerShown: false },
  SearchSessionResult: { title: '', headerShown: false },
  Publish: { title: '', headerShown: false, sheet: true },
  PublishAbout: { title: '', headerShown: false, gestureEnabled: false },
  MsgLikeAndCollection: { title: '收到的赞和收藏' },
  MsgNewFocus: { title: '新增关注' },
  MsgComment: { title: '评论' },
  ArchivalInformation: { title: '备案信息' },
  Youth: { title: '青少年模式', gestureEnabled: false },
} satisfies Record<string, RouteData>;

/**
 * Covers both tables, so a value of this type may belong to either list; a search in `routes`
 * alone can miss it.
 */
export type RouteName = keyof typeof main | keyof typeof room;

/**
 * One row of a table together with its name. The raw `pageID` and `pagePath` stay on the entry
 * beside the finished `trackConfig`, and they are undefined where the row states none, so read the
 * effective values from `trackConfig`.
 */
export interface RouteEntry extends RouteData {
  /**
   * Stored in the entry because the key is lost once the table has become an array.
   */
  name: RouteName;
  /**
   * Absent for every entry of `roomRoutes` and for rows of `main` with `tracked: false`, so
   * readers have to allow for undefined.
   */
  trackConfig?: TrackConfig;
}

/** "TarotSession" gives "tarot_session": the id of a page that names none of its own. */
export const pageIdOf = (routeName: string) =>
  routeName
    .replace(/[A-Z]/g, (letter) => `_${letter}`)
    .toLowerCase()
    .replace(/^_/, '');

/** Every page of the root stack by its name, in the order in which the stack declares them. */
export const routes: readonly RouteEntry[] = Object.entries<RouteData>(main).map(([key, data]) => {
  // `Object.entries` types its keys as plain strings. The cast holds because the keys come
  // straight from `main`, whose names are part of `RouteName`.
  const name = key as RouteName;
  // The comparison is with false itself, since a test for a falsy value would also drop the many
  // rows that leave the field out. `ArchiveManage` and `ModifyArchive` end here: they stay in the
  // list and can be opened, but have no `trackConfig`.
  if (data.tracked === false) return { ...data, name };
  // The defaults fill in only what is undefined; an empty string in a row would be kept. `Setting`
  // states neither value and gets "setting" and "/src/screens/Setting/index", while
  // `QuickToTargetPage` keeps its own path and gets only the id "quick_to_target_page".
  const { pageID = pageIdOf(name), pagePath = `/src/screens/${name}/index` } = data;
  // The whole row is spread, so display settings and `hasSecretParams` travel with the entry. That
  // flag is merely carried here and changes nothing in `trackConfig`; whoever reports or logs has
  // to check it. `ignore` is false for every tracked page, as no row can set it.
  return { ...data, name, trackConfig: { screenName: name, pageID, pagePath, ignore: false } };
});

/** Pages of the voice room, of publishing and of messages; the analytics derive their page ids. */
export const roomRoutes: readonly RouteEntry[] = Object.entries<RouteData>(room).map(
  ([name, data]) => ({ ...data, name: name as RouteName }),
);
