import type { Body, NoticeData } from '#/shell/browser/im/wire';
import type { PersonBase, State } from '../server/state';
import { pageLink } from '../world/links';
import { questionById } from '../world/questions';
import { answerCard, writeMessage } from './messages';
import { writeNotice } from './notices';
import { addTexts } from './rights';

const hour = 3_600_000;
const [xiaoMan, wanFeng, yiHe, banTang] = ['100001', '100031', '100032', '100036'];
const [qingHe, ziMo, xiaoLu] = ['200004', '200010', '300005'];

const greetings = [
  '很高兴遇见你。最近有什么放不下的事，慢慢说给我听。',
  '不用急着把问题想清楚，从你最在意的那一句说起就好。',
  '谢谢你的信任。留下你的困惑，我看到后会认真回复。',
];

export const firstGreeting = ({ userType, userId, nickname }: PersonBase) =>
  userType === 2 ? `你好，我是${nickname}。${greetings[Number(userId) % greetings.length]}` : '';

/** A number stands for the card of that question's answer. */
type Said = [hoursAgo: number, from: string, to: string, what: string | number, state?: 'unread'];

// biome-ignore format: a table
const said: Said[] = [
  [120, xiaoMan, xiaoLu, '你好，有一个提问一直没有人解答，会退款吗？'],
  [119.95, xiaoLu, xiaoMan, '会的。超过24小时未解答会自动退回璐米币，可以在明细里查看。'],
  [74.7, ziMo, xiaoMan, 103],
  [54, wanFeng, qingHe, '老师，上次的解答我听了好几遍，谢谢您。'],
  [53.8, qingHe, wanFeng, '能帮到你就好。退缩不是缺点，只是你保护自己的方式。'],
  [49, qingHe, xiaoLu, '小璐你好，我想在主页加上「生辰」，需要补充材料吗？'],
  [48.9, xiaoLu, qingHe, '青禾老师好，不需要的。在个人资料里修改，审核通过后就会显示。'],
  [26.7, ziMo, xiaoMan, 101],
  [25, yiHe, qingHe, '老师这周还开播吗？想连麦聊聊工作的事。'],
  [24.9, qingHe, yiHe, '开的，一般在晚上八点，到时候见。'],
  [3, banTang, xiaoLu, '请问连麦券过期了还能用吗？', 'unread'],
  [2, ziMo, xiaoMan, '这两天和阿川聊得怎么样？不着急，按你自己的节奏来。', 'unread'],
  [0.5, wanFeng, qingHe, '他昨天又来点赞了，我有点乱，刚给您提了一个问题。', 'unread'],
];

// biome-ignore format: a table
const news: [title: string, content: string, page?: string][] = [
  ['欢迎来到澄观璐米', '从一张今日卡牌开始，慢慢看见自己。'],
  ['完善你的档案', '出生时间越准确，星图和生辰的解读就越贴近你。', 'ArchiveManage'],
  ['谨防私下交易', '咨询师不会要求你在平台之外转账，遇到请立即举报。'],
  ['正念打卡上线了', '每天三分钟，跟着呼吸把心放慢。', 'MindfulnessCheckIn'],
  ['关于你的隐私', '档案只有你和你选择的咨询师可以看到，随时可以删除。'],
  ['卡背可以更换了', '挑一款喜欢的卡背，陪你抽每一张牌。', 'TarotCardBack'],
  ['连麦也可以匿名', '选择1v1匿名连麦，直播间里的其他人不会知道你是谁。'],
  ['璐米币明细更清楚了', '每一笔充值和消费都可以查到。', 'LumiCoinChangeDetail'],
  ['社区公约更新', '友善表达，不评判他人的选择，不泄露他人的信息。'],
  ['星图支持更多宫位制', '在星图设置里，可以换成你习惯的那一种。'],
  ['解答之后可以追问', '收到解答后的一段时间内，可以免费追问一次。'],
  ['系统维护已完成', '凌晨的维护已经结束，所有服务恢复正常。'],
  ['查看你的卡券', '连麦券有使用期限，记得在到期前使用。', 'CardCoupons'],
  ['新的咨询师入驻', '几位擅长倾听的咨询师加入了我们。', 'LiveBroadcast'],
  ['青少年模式说明', '开启后将只保留适合青少年的内容。'],
  ['缘分合盘升级', '两张星图放在一起，相处的建议更具体了。'],
  ['账号安全提醒', '验证码不要告诉任何人，客服也不会向你索要。'],
  ['聊愈会记得你', '说过的重要的事，下一次不必从头讲起。'],
  ['感谢你的评价', '你的每一条评价，都在帮助别人找到合适的咨询师。'],
  ['开播提醒', '关注喜欢的咨询师，开播时会第一时间通知你。'],
  ['生辰排盘支持真太阳时', '按出生地校正时间，排出的四柱更准确。'],
  ['提问已退款', '你的一个提问超时未获解答，璐米币已退回。', 'LumiCoinChangeDetail'],
  ['通知可以分开设置', '只留下你想收到的提醒。', 'Setting'],
  ['理性看待解读', '解读是认识自己的一个角度，不能代替医疗、法律或投资建议。'],
  ['本周运势已更新', '看看这一周，哪几天适合把想说的话说出口。', 'Home'],
];

const activity: NoticeData = {
  title: '七日正念，和自己待一会儿',
  content: '每天三分钟，跟着呼吸慢下来。连续打卡七天，看看心里有什么不同。',
  backgroundUrl: '/pictures/notice/mindful-week.svg',
  jumpUrl: pageLink('MindfulnessCheckIn'),
};

function seedNotices(state: State) {
  const customer = state.byId(xiaoMan)!;
  const ago = (hours: number) => Math.floor((Date.now() - hours * hour) / 1000);
  for (const [place, [title, content, page]] of news.entries()) {
    const later = news.length - 1 - place;
    const data = { title, content, jumpUrl: page && pageLink(page) };
    writeNotice(state, customer, 'system_notice', data, {
      time: ago(5 + later * 47.3),
      isRead: later > 0,
    });
  }
  writeNotice(state, customer, 'activity_notice', activity, { time: ago(21) });
}

/** After the questions: two of their answers lie in a chat. */
export function seedChats(state: State) {
  if (state.world.messages.length) return;
  for (const [hoursAgo, from, to, what, unread] of said) {
    const body: Body =
      typeof what === 'string'
        ? { kind: 'text', text: what }
        : answerCard(questionById(state, what)!);
    writeMessage(state, state.byId(from)!, state.byId(to)!, body, {
      time: Date.now() - hoursAgo * hour,
      isRead: !unread,
    });
  }
  for (const regular of [wanFeng, yiHe]) addTexts(state.byId(regular)!, qingHe, 20);
  seedNotices(state);
}
