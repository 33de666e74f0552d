/*
 * Draws the pages a counsellor opens from the workbench: the management rules, the feedback form,
 * the contribution and level rules, and the banners' notices. Each is a function that returns a
 * whole HTML page, and `counsellorPages` ties them to their paths for the server's table. Rates,
 * level steps and the management text come from other modules, so the pages follow those when they
 * change.
 */
import { rulesText } from '../../src/features/workbench/rulesText';
import { COINS_A_POINT, levelSteps } from '../world/contribution';
import { feedbackForm } from './feedback';
import { chapters, page } from './frame';

/**
 * Turns the kind of a rule's line into its HTML element. A new kind in `rulesText` needs an entry
 * here, or its tag would read "undefined".
 */
const tags = { chapter: 'h2', section: 'h3', group: 'h4', body: 'p' };

const management = () =>
  page(
    '咨询师管理规范',
    `<style>h3, h4 { margin: 16px 0 6px; font-size: 15px; } h4 { font-weight: 500; } p { color: #5c5b6e; }</style>
    ${rulesText.map(({ kind, text }) => `<${tags[kind]}>${text}</${tags[kind]}>`).join('')}`,
  );

const transformRule = () =>
  page(
    '贡献值-收益转化规则',
    `<p class="note">每一次认真的服务，都会记入你的贡献值。</p>${chapters([
      [
        '怎样获得贡献值',
        `每 ${COINS_A_POINT} 璐米币的服务记 1 点贡献值：`,
        [
          '连麦：结束时记入，用户使用优惠券的时长照常计算。',
          '提问：提交解答后记入，付费追问在回复后另计。',
          '聊天：用户为你购买文字包时记入。',
        ],
      ],
      ['怎样转化为收益', '贡献值按自然月累计，次月依照合作协议中与你等级对应的比例结算。'],
      [
        '不计入的情况',
        '已取消、已退款或超时释放的订单不计贡献值。对明细有疑问，请使用“问题反馈”。',
      ],
    ])}`,
  );

/**
 * The first step belongs to Lv.1, as the index counts from 0. The sentence above the list names
 * twelve levels in plain text, so it has to change together with `levelSteps`.
 */
const levelRule = () =>
  page(
    '等级规则',
    `<p class="note">等级记录你在澄观璐米走过的路。</p>${chapters([
      ['怎样升级', '等级共 12 级，由累计的连麦次数决定，达到后自动升级。'],
      ['各级所需次数', levelSteps.map((links, index) => `Lv.${index + 1}：${links} 次`)],
    ])}`,
  );

/** What the workbench's banners lead to, by the name of their picture. */
export const announcements = {
  answering: () =>
    page(
      '六步写好一份解答',
      chapters([
        ['先读懂问题', '动笔之前，看一遍用户的问题、档案和牌面或星图，回应对方真正在意的事。'],
        [
          '一步一步来',
          '每一步都可以打字或录音，达到要求后再进入下一步。提交之前，用户看不到内容。',
        ],
        ['留下能做的事', '以一两条具体、温和的建议收尾，把决定留给用户。'],
      ]),
    ),
  square: () =>
    page(
      '答题广场接单须知',
      chapters([
        ['先到先得', '广场上的问题没有指定咨询师，先抢到的人解答。'],
        ['按时提交', '抢到后请在 30 分钟内提交，超时的订单会回到广场。'],
        ['量力而行', '近 7 天内释放 3 次订单，答题权限会暂停，到期自动恢复。'],
      ]),
    ),
  privacy: () =>
    page(
      '守护每一份信任',
      chapters([
        ['不外传', '用户的出生信息和咨询内容只用于本次服务，请不要截图、录音或转述。'],
        ['不离开平台', '请不要交换联系方式或私下收款，平台之外的交易我们无法保障。'],
        ['及时求助', '发现用户有伤害自己或他人的风险时，请建议其寻求专业帮助，并立即告知平台。'],
      ]),
    ),
};

/**
 * The key of an announcement becomes its address: `square` is served at
 * /app-h5/notice/square.html. Renaming a key therefore moves the page.
 */
export const counsellorPages = {
  '/app-h5/management.html': management,
  '/app-h5/feedback.html': () =>
    feedbackForm('问题反馈', '工作中遇到了问题？告诉我们，我们会尽快处理。'),
  '/app-h5/transformRule.html': transformRule,
  '/h5/levelRule.html': levelRule,
  ...Object.fromEntries(
    Object.entries(announcements).map(([name, draw]) => [`/app-h5/notice/${name}.html`, draw]),
  ),
};
