import {
  FUNCTION_KEY_MODAL_CONSULTANT_ONLINE_REMINDER,
  FUNCTION_KEY_SHOW_MODAL_ACCOUNT_INFO,
  FUNCTION_KEY_SHOW_MODAL_JOIN_INFO,
  FUNCTION_KEY_SHOW_MODAL_ORDER_INFO,
  FUNCTION_KEY_SHOW_MODAL_ORDER_LIST,
  FunctionUtils,
  LIANMAI_COUPON_EXCHANGE_POPUP_MANAGE,
  PACKAGE_EXCHANGE_POPUP_MANAGE,
  TEXT_BUY_POPUP_MANAGE,
} from '#/navigation/functionUtils';

/** Asked to show nobody, each of them closes. */
export function closeServiceSheets() {
  for (const key of [
    FUNCTION_KEY_SHOW_MODAL_ORDER_LIST,
    FUNCTION_KEY_SHOW_MODAL_ORDER_INFO,
    FUNCTION_KEY_SHOW_MODAL_ACCOUNT_INFO,
    FUNCTION_KEY_SHOW_MODAL_JOIN_INFO,
  ])
    FunctionUtils.invoke(key);
}

/** Everything that a chat's buttons open for its peer, but the drawer of phrases. */
export function closePeerPopups() {
  closeServiceSheets();
  FunctionUtils.invoke(FUNCTION_KEY_MODAL_CONSULTANT_ONLINE_REMINDER);
  for (const key of [
    TEXT_BUY_POPUP_MANAGE,
    LIANMAI_COUPON_EXCHANGE_POPUP_MANAGE,
    PACKAGE_EXCHANGE_POPUP_MANAGE,
  ])
    FunctionUtils.invoke(key, { visible: false });
}
