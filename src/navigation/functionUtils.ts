import { voiceRoomLog } from '#/shell/logUtils';

// Keys of the command bus. Behind a key: what its function takes, where that is not nothing.

export const FUNCTION_KEY_HOME_LUCK = 'function_key_home_luck';
/** Answers true when there was an open drawer to close. */
export const FUNCTION_KEY_HOME_LUCK_CLOSE = 'function_key_home_luck_close';
export const FUNCTION_KEY_HOME_TITLE_HOT_REFRESH = 'function_key_home_title_hot_refresh';
export const FUNCTION_KEY_HOME_TITLE_HOT_MORE = 'function_key_home_title_hot_more';
export const FUNCTION_KEY_HOME_TITLE_HOT_LIKE = 'function_key_home_title_hot_like';
export const FUNCTION_KEY_HOME_ADD_ARCHIVE = 'function_key_home_add_archive';
export const FUNCTION_KEY_HOME_MINDFULNESS = 'function_key_home_mindfulness';
/** Answers when the home page has its new data. */
export const FUNCTION_KEY_INIT_HOME = 'FUNCTION_KEY_INIT_HOME';
export const FUNCTION_KEY_COUPON_PROMOTION = 'function_key_coupon_promotion'; // the popup's record
export const USER_INTEREST_TAG_SELECTION_POPUP = 'USER_INTEREST_TAG_SELECTION_POPUP'; // visible?
export const LIVE_SCREEN_LIST_REFRESH = 'LIVE_SCREEN_LIST_REFRESH';
export const FUNCTION_KEY_NEW_MSG = 'function_key_new_msg';

export const FUNCTION_KEY_IV = 'function_key_iv'; // the pictures to view; nothing closes the viewer
export const FUNCTION_KEY_IV_FOOT = 'function_key_iv_foot'; // { max, index }
export const FUNCTION_KEY_ANDROID_UPDATE = 'function_key_android_update';
export const FUNCTION_KEY_YOUTH_CHANGE = 'function_key_youth_change';
export const FUNCTION_KEY_YOUTH_UPDATE = 'function_key_youth_update';
/** Takes away what lies over all pages. */
export const FUNCTION_KEY_CLEAR_POPUPS = 'function_key_clear_popups';
export const FUNCTION_KEY_MODAL_NOTIFICATION_PERMISSION_SHOW =
  'FUNCTION_KEY_MODAL_NOTIFICATION_PERMISSION_SHOW'; // true
export const FUNCTION_KEY_MODAL_NOTIFICATION_PERMISSION_CLOSE =
  'FUNCTION_KEY_MODAL_NOTIFICATION_PERMISSION_CLOSE';

export const FUNCTION_KEY_TREEHOLE_LIKE = 'function_key_treehole_like'; // { postId, type, tool }
export const FUNCTION_KEY_TOPIC_SCREEN_REFRESH = 'function_key_topic_screen_refresh'; // the same
export const FUNCTION_KEY_INSERT_POST = 'function_key_insert_post';
export const FUNCTION_KEY_PUBLISH_ABOUT_SCROLL_RESET = 'function_key_publish_about_scroll_reset';
export const FUNCTION_KEY_HELP_TITLE = 'function_key_help_title'; // is the list at its top?
export const FUNCTION_KEY_COMMUNITY_LIST_CURRENT_TAB = 'function_key_community_list_current_tab'; // its title
/** These three are never used alone: "_scene" (the square) or "_help" follows. */
export const FUNCTION_KEY_HELP_SCREEN_REFRESH = 'function_key_help_screen_refresh';
export const FUNCTION_KEY_HELP_CHANGE_TAB = 'function_key_help_change_tab';
export const FUNCTION_KEY_HELP_POST_STATE_BAR = 'function_key_help_post_state_bar';

/** Its calls are too many to log. */
export const FUNCTION_KEY_NET_STATUS = 'FUNCTION_KEY_NET_STATUS'; // the network-quality reports
export const FUNCTION_KEY_ROOM_SWITCH = 'function_key_room_switch'; // page number
/** The room's page on which what is shared lies. */
export const CHART_PAGE = 0;
export const FUNCTION_KEY_CAPTURE_BIRTHDAY_ROOM = 'function_key_capture_birthday_room'; // the picture
export const FUNCTION_KEY_CAPTURE_BIRTHDAY_PUBLISH = 'function_key_capture_birthday_publish'; // the picture
export const FUNCTION_KEY_GO_AI_CHART = 'function_key_go_ai_chart'; // { needProfilesNum, params }

export const FUNCTION_KEY_QUESTION_REMINDER = 'function_key_question_reminder';
export const SHOW_ANSWER_COMPLETE_MODAL = 'SHOW_ANSWER_COMPLETE_MODAL'; // order status
export const FUNCTION_KEY_REALBLACK = 'function_key_realblack'; // { blockedUserId, reason, reasonDetail, blockImages }

/** Two arguments: the user id, and 1 to view the orders or 0 to pick one to send. */
export const FUNCTION_KEY_SHOW_MODAL_ORDER_LIST = 'function_key_show_modal_order_list';
export const FUNCTION_KEY_SHOW_MODAL_ORDER_INFO = 'function_key_show_modal_order_info'; // order number
export const FUNCTION_KEY_SHOW_MODAL_ACCOUNT_INFO = 'function_key_show_modal_account_info'; // user id
export const FUNCTION_KEY_SHOW_MODAL_JOIN_INFO = 'FUNCTION_KEY_SHOW_MODAL_JOIN_INFO'; // user id
export const FUNCTION_KEY_MODAL_COMMON_EXPRESSIONS = 'FUNCTION_KEY_MODAL_COMMON_EXPRESSIONS'; // true
export const FUNCTION_KEY_MODAL_CONSULTANT_ONLINE_REMINDER =
  'FUNCTION_KEY_MODAL_CONSULTANT_ONLINE_REMINDER'; // { userId, sessionId }

/** Popups that take their options, `visible` among them. */
export const MATCH_CONSULTANT_POPUP_MANAGE = 'match_consultant_popup_manage_key';
export const LIANMAI_COUPON_EXCHANGE_POPUP_MANAGE = 'lianmai_coupon_exchange_popup_manage_key';
export const FOLLOW_BUY_POPUP_MANAGE = 'follow_buy_popup_manage_key';
export const TEXT_BUY_POPUP_MANAGE = 'text_buy_popup_manage_key';
export const PACKAGE_EXCHANGE_POPUP_MANAGE = 'package_exchange_popup_manage_key';
export const GENERAL_PAYMENT_OPTIONS_MANAGE = 'general_payment_options_manage_key';
export const CARD_POPUP_MANAGE = 'card_popup_manage_key';
export const FOLLOW_SUGGESTIONS_POPUP_MANAGE = 'follow_suggestions_popup_manage_key';

type Command = (...args: never[]) => unknown;

const unlogged = new Set([FUNCTION_KEY_NET_STATUS, 'Dev_Manager_invoke']);

/**
 * The command bus: a page or popup registers what it can do under a key, and any code asks for it
 * by that key. One function a key, the last registration wins; a key without one does nothing.
 */
class CommandBus {
  private cache = new Map<string, Command>();

  /** Gives back what removes this very function; a newer one under the key stays. */
  register(key: string, fn: Command) {
    this.cache.set(key, fn);
    return () => {
      if (this.cache.get(key) === fn) this.cache.delete(key);
    };
  }

  get<Result = unknown>(key: string) {
    return this.cache.get(key) as ((...args: unknown[]) => Result) | undefined;
  }

  invoke<Result = unknown>(key: string, ...argument: [argument?: unknown]): Result | undefined {
    if (!unlogged.has(key)) voiceRoomLog('FunctionUtils', 'invoke', key, ...argument);
    return this.get<Result>(key)?.(...argument);
  }

  /** For functions that take several arguments. */
  invokeByParams<Result = unknown>(key: string, ...args: unknown[]): Result | undefined {
    voiceRoomLog('FunctionUtils', 'invokeByParams', key, ...args);
    return this.get<Result>(key)?.(...args);
  }

  /** Removes whatever the key holds, whoever registered it. */
  unRegister(key: string) {
    this.cache.delete(key);
  }
}

export const FunctionUtils = new CommandBus();
