/*
 * Supplies the sheets beside a customer service chat: orders, account details and a counsellor's
 * application. Agents may ask about anybody through `lookUp`, while other people reach only their
 * own orders. Orders come from `ordersOf` and are reshaped by `recordsOf` for both the list and
 * the detail, so the two agree. The account sheets share `identityRows` and add their own rows
 * after it.
 */
import type { AccountDetails, CopyableRow, OrderDetails } from '#/api/customerService';
import { textsLeft } from '../chats/rights';
import { masterById } from '../data/allMasters';
import { type Area, type Call, get, post, refuse } from '../server/area';
import { pageOf } from '../server/paging';
import type { Person, State } from '../server/state';
import { usableCoupons } from '../world/coupons';
import { minuteOf } from '../world/ledger';
import { ordersOf } from './orderHistory';

const isAgent = ({ userType }: Person) => userType === 3;

/** Somebody an agent asks about. */
function lookUp({ state, person }: Call, userId: unknown) {
  // The role is checked before the id, so somebody who isn't an agent gets the same answer whether
  // or not the user exists.
  if (!isAgent(person)) refuse('只有客服可以查看');
  return state.byId(userId) ?? refuse('用户不存在');
}

/**
 * Makes copies, so the stored orders stay untouched. `payTypeName` steps in only where
 * `paymentMethod` is null or undefined.
 */
const recordsOf = (state: State, buyer: Person) =>
  ordersOf(state, buyer).map((order) => ({
    ...order,
    paymentMethod: order.paymentMethod ?? order.payTypeName,
  }));

/**
 * Without a phone number the row says that none is bound and can't be copied.
 */
const identityRows = ({ nickname, avatar, userId, phone }: Person): CopyableRow[] => [
  { title: '昵称', content: nickname, pic: avatar },
  { title: '用户ID', content: userId, copy: true },
  { title: '手机号', content: phone || '未绑定', copy: Boolean(phone) },
];

function orderDetails({ state, person, query }: Call): OrderDetails {
  // This choice of buyers is the access rule: an agent searches everybody, anyone else only
  // themselves. Another person's order is therefore not found, with the same refusal as a number
  // that doesn't exist.
  for (const buyer of isAgent(person) ? state.people : [person]) {
    const order = recordsOf(state, buyer).find(({ outTradeNo }) => outTradeNo === query.outTradeNo);
    if (!order) continue;
    const { type, description, outTradeNo, payType, price, paymentMethod, paymentTime } = order;
    const counsellor = state.byId(order.counselorUserId);
    // The picture is named by the part of `type` before ' · ', so 'A · B' leads to A.svg, and a
    // type without that separator is used whole. The counsellor's row is left out when no such
    // person is found. Pay type 4 shows the price in coins and the others in yuan; the template
    // strings let it be a number or text.
    return {
      corner: `/pictures/order/corner/${type.split(' · ')[0]}.svg`,
      orderTitle: description,
      list: [
        { title: '订单编号', content: `${outTradeNo}`, copy: true },
        { title: '下单用户', content: buyer.nickname, pic: buyer.avatar },
        ...(counsellor
          ? [{ title: '咨询师', content: counsellor.nickname, pic: counsellor.avatar }]
          : []),
        { title: '实付金额', content: `${payType}` === '4' ? `${price}璐米币` : `¥${price}` },
        { title: '支付方式', content: paymentMethod ?? '' },
        { title: '支付时间', content: paymentTime },
      ],
    };
  }
  return refuse('订单不存在');
}

function rightsOf(state: State, user: Person) {
  const rights = user.rights.flatMap(({ masterInfoId, rightType, rightNum, endTime }) => {
    // This type is measured by its end time, so it is handled before the counted ones. One that
    // has run out, or has no end time, gives an empty list, which `flatMap` drops.
    if (rightType === 5)
      return endTime && endTime > Date.now()
        ? { title: '聊愈会员', content: `至 ${minuteOf(endTime)}` }
        : [];
    // Type 3 counts minutes and each remaining type counts questions. A right of type 3 with 30
    // left reads 30分钟, and one with 0 left is dropped below.
    const [kind, unit] = rightType === 3 ? ['聊愈时长', '分钟'] : ['提问', '次'];
    // If no master is found, `filter` removes the missing name and the title is just the kind,
    // with no stray separator.
    const title = [masterById(masterInfoId)?.nickname, kind].filter(Boolean).join(' · ');
    return rightNum > 0 ? { title, content: `${rightNum}${unit}` } : [];
  });
  const coupons = usableCoupons(user).map(({ title }) => ({ title: `${title}`, content: '1张' }));
  // Goes through all people because `boughtTexts` is keyed by the counsellor's id. The number
  // shown comes from `textsLeft`, not from what was bought.
  const texts = state.people
    .filter(({ userId }) => user.boughtTexts[userId])
    .map((counsellor) => ({
      title: `${counsellor.nickname} · 文字包`,
      content: `${textsLeft(state, user, counsellor)}条`,
    }));
  return [...rights, ...coupons, ...texts];
}

/** What the sheets of a chat with customer service show. */
export const customerService: Area = {
  routes: [
    post('/order/customer', (call) => {
      const { userId = call.person.userId, pageNo, pageSize } = call.body;
      // Asking for one's own id, or for none, skips the agent check. The id is turned into text
      // first, so a number matches as well.
      const buyer = `${userId}` === call.person.userId ? call.person : lookUp(call, userId);
      // A missing, zero or unreadable page number becomes 1, and a size likewise becomes 20.
      return pageOf(recordsOf(call.state, buyer), Number(pageNo) || 1, Number(pageSize) || 20);
    }),

    get('/customer/order/detail', orderDetails),

    get('/customer/user/info', (call): AccountDetails => {
      const user = lookUp(call, call.query.userId);
      return {
        userInfoList: [
          ...identityRows(user),
          { title: '注册时间', content: minuteOf(user.joinedAt) },
          { title: '璐米币', content: `${user.coins}` },
        ],
        rightList: rightsOf(call.state, user),
      };
    }),

    get('/lumi-master/registration/im-info/detail', (call): AccountDetails => {
      const user = lookUp(call, call.query.examUserId);
      // Only a counsellor has an application to show. The sheet is put together from the current
      // profile, so later changes to skills and fields appear in it, and the day of joining stands
      // for the day of application.
      if (user.userType !== 2) refuse('该用户没有提交过入驻申请');
      return {
        userInfoList: [
          ...identityRows(user),
          { title: '申请技能', content: user.presented.skills.join('、') },
          { title: '擅长领域', content: user.presented.fields.join('、') },
          { title: '申请时间', content: minuteOf(user.joinedAt) },
          { title: '审核状态', content: '已通过' },
        ],
      };
    }),
  ],
};
