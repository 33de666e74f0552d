import {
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

export function closePurchases() {
  for (const key of [
    TEXT_BUY_POPUP_MANAGE,
    LIANMAI_COUPON_EXCHANGE_POPUP_MANAGE,
    PACKAGE_EXCHANGE_POPUP_MANAGE,
  ])
    FunctionUtils.invoke(key, { visible: false });
}
