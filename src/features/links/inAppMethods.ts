/*
 * Runs the methods that a link names, with the link's parameters as texts. `invokeMethod` looks
 * the name up in `methods`; `customer_server` leads on to a second table, picked by `click`. Most
 * entries open a popup or call a function registered under a key. Those that wait for the server
 * check afterwards that the user, the page or both are still the same.
 */
import { liveTop50Random, userConvertYx } from '#/api/live';
import { onMatchConsultantPopupChange } from '#/features/matching/popup';
import {
  handleAlertPayText,
  handleGoAppendPay,
  onLianMaiCouponExchangePopup,
  onPackageExchangePopup,
} from '#/features/payments/popups';
import { roomManager } from '#/features/room/roomManager';
import { isRecord, parseJson } from '#/lib/json';
import { timeout } from '#/lib/timing';
import {
  FUNCTION_KEY_HOME_TITLE_HOT_MORE,
  FUNCTION_KEY_MODAL_COMMON_EXPRESSIONS,
  FUNCTION_KEY_MODAL_CONSULTANT_ONLINE_REMINDER,
  FUNCTION_KEY_SHOW_MODAL_ACCOUNT_INFO,
  FUNCTION_KEY_SHOW_MODAL_JOIN_INFO,
  FUNCTION_KEY_SHOW_MODAL_ORDER_INFO,
  FUNCTION_KEY_SHOW_MODAL_ORDER_LIST,
  FunctionUtils,
  MATCH_CONSULTANT_POPUP_MANAGE,
} from '#/navigation/functionUtils';
import { rememberPage } from '#/navigation/rememberPage';
import { rememberUser } from '#/session/user';
import { nativeMethod, nativeSyncMethod } from '#/shell/nativeCalls';
import { showToast } from '#/shell/toast';

type LinkParams = Record<string, string | undefined>;
type IsWanted = () => boolean;
/**
 * Entries may be undefined, so a lookup by a name from a link has to allow for a method that does
 * not exist.
 */
type Methods = Record<string, ((params: LinkParams, isWanted: IsWanted) => unknown) | undefined>;

const doNothing = () => {};

/**
 * Both the user and the wish to open something can change during the request, so both are checked
 * before the toast. `isWanted` goes on to the room manager, because finding the room takes time
 * too.
 */
async function jumpLiveRandom({ limitType = '0' }: LinkParams, isWanted: IsWanted) {
  const isSameUser = rememberUser();
  const room = await liveTop50Random(limitType);
  if (!isSameUser() || !isWanted()) return;
  if (room?.toast) showToast(room.toast);
  const userId = room?.counselor?.userId;
  if (userId) roomManager.gotoLiveByUserId(userId, false, isWanted);
  else FunctionUtils.invoke(FUNCTION_KEY_HOME_TITLE_HOT_MORE);
}

/**
 * Does something just when the counsellor is not live: it then shows the reminder, with the
 * session to turn to.
 */
function joinChat({ userId = '', sessionId }: LinkParams) {
  roomManager.gotoLiveByUserIdCallBack(userId, (isLive: boolean) => {
    if (!isLive) {
      FunctionUtils.invoke(FUNCTION_KEY_MODAL_CONSULTANT_ONLINE_REMINDER, { userId, sessionId });
    }
  });
}

function buyTexts({ userId }: LinkParams) {
  const successCb = async () => {
    // The server needs a moment to count the new messages in.
    await timeout(1000);
    nativeSyncMethod('refresh_send_count', { userId });
  };
  handleAlertPayText({ visible: true, userId, questionId: '', successCb });
}

/**
 * Customers get nothing from this link. For the others, `orderInfo` is JSON text, and one that
 * does not give a record opens nothing: `{"outTradeNo":"T1"}` shows T1, a lone `{` is ignored.
 */
function showOrder({ orderInfo = '' }: LinkParams) {
  if (!roomManager.identityIsCustomer()) return;
  const order = parseJson(orderInfo);
  if (isRecord(order))
    FunctionUtils.invokeByParams(FUNCTION_KEY_SHOW_MODAL_ORDER_INFO, order.outTradeNo);
}

async function giveCoupons({ userId, sessionId }: LinkParams) {
  const isSamePage = rememberPage();
  // The id can arrive as the text "(null)", which would pass as a real one. With
  // `userId=(null)&sessionId=im8` the session id is converted to a user id instead; a known user
  // id skips that request.
  const isKnown = userId && userId !== '(null)';
  const receiver = sessionId && !isKnown ? (await userConvertYx(sessionId)).userId : userId;
  if (isSamePage())
    onPackageExchangePopup({ visible: true, userId: receiver, successCb: doNothing });
}

/** The buttons of a chat with customer service, by `click`. */
const customerService: Methods = {
  joinInfo: ({ userId }) => FunctionUtils.invoke(FUNCTION_KEY_SHOW_MODAL_JOIN_INFO, userId),
  accountInfo: ({ userId }) => FunctionUtils.invoke(FUNCTION_KEY_SHOW_MODAL_ACCOUNT_INFO, userId),
  orderList: ({ userId }) =>
    FunctionUtils.invokeByParams(FUNCTION_KEY_SHOW_MODAL_ORDER_LIST, userId, 1),
  sendOrder: () =>
    FunctionUtils.invokeByParams(FUNCTION_KEY_SHOW_MODAL_ORDER_LIST, roomManager.user?.userId, 0),
  orderInfo: showOrder,
  micCouponBuy: ({ rightType }) =>
    onLianMaiCouponExchangePopup({
      visible: true,
      rightType: Number(rightType ?? 0),
      successCb: doNothing,
    }),
  micCouponSend: giveCoupons,
};

const methods: Methods = {
  jumpLiveRandom,
  // `click` is taken out and the rest handed on: `click=orderList&userId=9` runs `orderList` with
  // just the user id.
  customer_server: ({ click = '', ...params }, isWanted) =>
    run(customerService, click, params, isWanted),
  common_expressions() {
    FunctionUtils.invoke(FUNCTION_KEY_MODAL_COMMON_EXPRESSIONS, true);
    // A keyboard that stays open is no reason to stop.
    nativeMethod('foldKeyboardFocus').catch(doNothing);
  },
  join_chat: joinChat,
  alert_pay_text: buyTexts,
  // Parameters of a link are texts, so the type is made a number here.
  go_append_ask: ({ userId = '', questionId = '', consultType, content }) =>
    handleGoAppendPay(userId, questionId, Number(consultType), content, doNothing),
  [MATCH_CONSULTANT_POPUP_MANAGE]: (params) =>
    onMatchConsultantPopupChange({ visible: true, ...params }),
};

/** Names come from links, so only the methods written here count, not what every record inherits. */
const run = (table: Methods, name: string, params: LinkParams, isWanted: IsWanted) =>
  Object.hasOwn(table, name) ? table[name]?.(params, isWanted) : undefined;

/** Runs one of the things a link may ask the application to do. */
export async function invokeMethod(
  method: string,
  params: LinkParams = {},
  isWanted = rememberPage(),
) {
  // Awaiting turns a failure inside the method, thrown or rejected, into a rejection for the
  // caller to handle. An unknown name resolves without doing anything.
  await run(methods, method, params, isWanted);
}
