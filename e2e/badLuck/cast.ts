import { visitsOf } from '../visits';

/** A page to go to, as a link or a notification would open it. */
export interface Place {
  route: string;
  params?: object;
  /** The buttons and fields that lead on from there; of those in sight, the first is taken. */
  way?: RegExp[];
}

interface Role {
  number: string;
  /** Where money, voices and private words are. */
  errands: Place[];
  /** All other pages that such a person has. */
  pages: Place[];
}

/** No link leads there: they belong to the start, to a room, to youth mode or to the developers. */
const outOfReach =
  /^(Splash|Youth|Debug|QuickTo|Test$|LiveRoom|FinishPage|EndLive|PhoneNumberLogin)/;

const pagesOf = (person: 'customer' | 'counsellor') =>
  visitsOf(person)
    .filter(({ route, logsOut }) => !logsOut && !outOfReach.test(route))
    .map(({ route, params }) => ({ route, params }));

const tab = (screen: string, params?: object) => ({
  route: 'TabNavigator',
  params: { screen, params },
});

const paying = [/^璐米币/, /^立即充值/, /^(确认并?|立即)?支付(?!宝|失败)/, /^去购买/];
const talking = [...paying, /^发送$/, /^请输入[您你]/];
const writing = [/^发送$/, /^输入消息/];

const customer = (number: string): Role => ({
  number,
  errands: [
    { route: 'LumiCoinRecharge', way: [/^立即充值/] },
    {
      ...tab('LiveBroadcast'),
      way: [/^立即(上麦|连麦|1v1)/, /^(免费|公开)连麦/, ...paying, /^说点什么/, /子墨$/],
    },
    {
      route: 'TarotSession',
      params: { masterId: 117 },
      way: [/^开始解牌|^去抽牌/, ...talking],
    },
    { route: 'ChatSession', params: { masterId: 12 }, way: [/^继续对话/, ...talking] },
    {
      route: 'MasterAsk',
      params: { masterId: '200010' },
      way: [...paying, /^输入问题/, /^确定$/],
    },
    {
      route: 'MasterQuickAskScreen',
      way: [/^立即(匹配|提问)/, ...paying, /^输入问题/, /^确定$/],
    },
    { route: 'BuyReport', params: { reportType: 1 }, way: [...paying, /^立即解锁/] },
    {
      route: 'InstantP2PMessagingPage',
      params: { sessionId: 'yx200004' },
      way: [...paying, ...writing],
    },
    { route: 'BlogDetail', params: { postId: 10002 }, way: [/^发送$/, /^说点什么/] },
    { route: 'Publish', way: [/^(正文|标题)$/, /^发布$/, /动态/] },
  ],
  pages: pagesOf('customer'),
});

const counsellor: Role = {
  number: '13800000004',
  errands: [
    {
      route: 'CreateRoomPage',
      way: [/^(开始认证|识别通过|接受|抢单)$/, /直播间标题/, /^事业$/, /^确定$/, /^开始直播/],
    },
    { route: 'AnsweringSquare', way: [/^(开始解答|去解答|抢答)/] },
    ...['303', '304'].map((questionId) => ({
      route: 'QuestionAndAnswerDetail',
      params: { questionId },
      way: [/^开始解答/, /^开始录音/, /^发送$/, /^请输入/, /^文字解答/, /^(下一步|提交|确定)$/],
    })),
    { route: 'InstantP2PMessagingPage', params: { sessionId: 'yx100001' }, way: writing },
  ],
  pages: pagesOf('counsellor'),
};

const agent: Role = {
  number: '13800000005',
  errands: [
    {
      route: 'InstantP2PMessagingPage',
      params: { sessionId: 'yx100001' },
      way: [...writing, /^(历史订单|账户信息)/],
    },
  ],
  pages: [],
};

/** In this order they take the phone. A customer often follows another, who has the same pages. */
export const cast = [
  customer('13800000001'),
  customer('13800000002'),
  counsellor,
  agent,
  customer('13800000013'),
  customer('13800000001'),
  counsellor,
];
