import { existsSync } from 'node:fs';
import { type RouteName, roomRoutes, routes } from '../src/navigation/routes';
import type { Answer } from './sandbox';

export const people = { customer: '13800000001', counsellor: '13800000004' };
export type Person = keyof typeof people;

/** The tabs that a person comes back to between two visits. */
export const homeOf = { customer: 'TabNavigator', counsellor: 'TeacherTabs' };

interface Needs {
  params?: object;
  /** A customer, unless the page lies in `screens-teacher`. */
  person?: Person;
  /** What the backend says in place of its fresh data, where that has nothing to show. */
  answer?: Answer;
  /** Nobody is logged in after it, and the pages that follow would pass while empty. */
  logsOut?: boolean;
  /** It has nothing to show by itself. */
  isEmpty?: boolean;
}

/** Nobody is asked for it: the journey answers itself. */
export const webPage = 'https://example.com/';

/** Every route is visited. Only a page that cannot be opened just so needs a line here. */
const needs: Partial<Record<RouteName, Needs>> = {
  BindWeChat: { logsOut: true },
  BuyReport: { params: { reportType: 1 } },
  CardArrayDetail: { params: { spreadId: 1 } },
  ChatLevelIntroduce: { params: { masterId: 12 } },
  CollectionThings: { params: { master: { masterId: 12, nickname: '暖暖' } } },
  CreateRoomPage: { person: 'counsellor' },
  CustomerIndex: { params: { masterUserId: '100001' } },
  CustomerServiceProblemDetail: { params: { questionId: 101 } },
  EndLivePage: {
    person: 'counsellor',
    params: { liveId: '1' },
    answer: { path: '/lumi-live/live/result/get', content: { liveStatus: 2, liveSeconds: 600 } },
  },
  MasterAsk: { params: { masterId: '200004' } },
  InstantP2PMessagingPage: { params: { sessionId: 'yx200004' } },
  IMEvaluation: { params: { liveId: '879004', userId: '100001', masterUserId: '200004' } },
  LiveRoom: { isEmpty: true },
  Login: { logsOut: true },
  LovePortraitReportDetail: {
    params: { reportId: '1' },
    answer: {
      path: '/love/image/detail',
      content: {
        reportStatus: 4,
        image: '/pictures/love-portrait/frame.png',
        contentList: [{ type: 1, content: '目光很深。' }],
      },
    },
  },
  MoreAction: { params: { userId: '100001', yxUserId: 'yx100001' } },
  Welcome: { logsOut: true },
  TalentIndex: { params: { masterUserId: '200004' } },
  QuestionAndAnswerDetail: { params: { questionId: '101' } },
  QuestionDetail: { params: { item: { question: '他会回来吗？', answer: '先别急着等。' } } },
  QuestionEvalution: { params: { questionId: '106' } },
  TarotSession: { params: { masterId: 117 } },
  TopicScreen: { params: { topicId: 5, topicTitle: '#今日一牌' } },
  BlogDetail: { params: { postId: 10002 } },
  WebViewContainer: { params: { uri: encodeURIComponent(webPage) } },
  YouthBlogDetail: { params: { postId: 9001 } },
  YouthPasswordScreen: { params: { mode: 'set' } },
};

interface Visit extends Needs {
  /** Its name in a report. */
  title: string;
  route: string;
  person: Person;
}

const tab = (person: Person, screen: string, section?: string): Visit => ({
  title: `the tab ${screen}${section ? `, ${section}` : ''}`,
  route: homeOf[person],
  params: { screen, params: section && { tab: section } },
  person,
});

const visits: Visit[] = [
  ...['Home', 'LiveBroadcast', 'InstantMessaging', 'Mine'].map((name) => tab('customer', name)),
  ...['tarot', 'astrolabe', 'combin', 'chat_cure'].map((part) => tab('customer', 'Explore', part)),
  ...['WorkbenchScreen', 'CommunityList', 'MessageScreen', 'MineScreen'].map((name) =>
    tab('counsellor', name),
  ),
  // The counsellor's side of this route: before the start, in its steps, and with a follow-up.
  ...['303', '304', '305'].map(
    (questionId): Visit => ({
      title: `QuestionAndAnswerDetail, answering ${questionId}`,
      route: 'QuestionAndAnswerDetail',
      params: { questionId },
      person: 'counsellor',
    }),
  ),
  ...[...routes, ...roomRoutes].map(
    ({ name }): Visit => ({
      title: name,
      route: name,
      person: existsSync(`src/screens-teacher/${name}`) ? 'counsellor' : 'customer',
      ...needs[name],
    }),
  ),
];

/** What the browser's journey and the phones' run open for a person, in this order. */
export const visitsOf = (person: Person) =>
  visits
    .filter((visit) => visit.person === person)
    .sort((a, b) => Number(a.logsOut ?? false) - Number(b.logsOut ?? false));

/** What a page shows beside its title once it is there: something, and no failure. */
export const loadedText = /^(?!.*重试)(?!\s*加载中\S*\s*$).*\S/s;

/** What a missing value looks like once it is printed, and the page that follows a crash. */
export const brokenText = /.{0,20}(undefined|NaN|\[object Object\]|发生错误).{0,20}/g;
