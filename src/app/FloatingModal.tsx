/*
 * Draws the popups and listeners that lie above all pages, from one table. An entry is either a
 * component, drawn as it is, or a description handed to LazyPopup: how to load the code and, where
 * needed, which commands, room condition or listener it goes with. Logging out and the clearing
 * command both raise a counter that is part of the keys, which mounts nearly every entry anew and
 * so drops what it showed.
 */
import { type ComponentType, useEffect, useReducer } from 'react';
import { listenForQuestions } from '#/features/matching/counsellor/reminders';
import { matchingManager } from '#/features/matching/matchingManager';
import {
  FUNCTION_KEY_CLEAR_POPUPS,
  FUNCTION_KEY_COUPON_PROMOTION,
  FUNCTION_KEY_IV,
  FUNCTION_KEY_MODAL_CONSULTANT_ONLINE_REMINDER,
  FUNCTION_KEY_MODAL_NOTIFICATION_PERMISSION_SHOW,
  FUNCTION_KEY_QUESTION_REMINDER,
  FUNCTION_KEY_SHOW_MODAL_ACCOUNT_INFO,
  FUNCTION_KEY_SHOW_MODAL_JOIN_INFO,
  FUNCTION_KEY_SHOW_MODAL_ORDER_INFO,
  FUNCTION_KEY_SHOW_MODAL_ORDER_LIST,
  FunctionUtils,
  LIANMAI_COUPON_EXCHANGE_POPUP_MANAGE,
  MATCH_CONSULTANT_POPUP_MANAGE,
  PACKAGE_EXCHANGE_POPUP_MANAGE,
  SHOW_ANSWER_COMPLETE_MODAL,
  USER_INTEREST_TAG_SELECTION_POPUP,
} from '#/navigation/functionUtils';
import { onLogout } from '#/session/logout';
import { ENV } from '#/shell/environment';
import { AppStateListener } from './AppStateListener';
import { LazyPopup, type PopupCode } from './LazyPopup';
import { withOrders, withOwnRoom, withRoom } from './withRoom';

/**
 * Popups and listeners that outlive the page that asked for them. Each decides by itself whether it
 * shows; of two, the later one lies on top.
 *
 * Only what listens from the first moment is imported here. What must show without a network, or
 * hear every change of a room, comes with the room: `when: (room) => room.roomInfo`.
 */
const popups: Record<string, ComponentType | PopupCode> = {
  LianMaiCouponExchangePopup: {
    commands: [LIANMAI_COUPON_EXCHANGE_POPUP_MANAGE],
    // The import stands inside the function so that loading this table does not load the popup. It
    // yields the whole module, from which the one component is picked. The other `load` functions
    // work the same way; moving such an import to the top would bring its code in at the start.
    load: async () =>
      (await import('#/features/payments/LianMaiCouponExchangePopup')).LianMaiCouponExchangePopup,
  },
  PackageExchangeModal: {
    commands: [PACKAGE_EXCHANGE_POPUP_MANAGE],
    load: async () =>
      (await import('#/features/payments/PackageExchangeModal')).PackageExchangeModal,
  },
  AppStateListener,
  CancelledQueueComponent: {
    // Returns the field as it is, not a boolean. A popup that hangs on the room in this way needs
    // no command of its own.
    when: (room) => room.showCancelMai,
    load: async () =>
      (await import('#/features/room/dialogs/CancelledQueueComponent')).CancelledQueueComponent,
  },
  CloseModal: withRoom('CloseModal'),
  ConsultantOnlineReminderModal: {
    commands: [FUNCTION_KEY_MODAL_CONSULTANT_ONLINE_REMINDER],
    load: async () =>
      (await import('#/features/room/dialogs/ConsultantOnlineReminderModal'))
        .ConsultantOnlineReminderModal,
  },
  XIaMai: withRoom('XIaMai'),
  RtcWarnModal: withRoom('RtcWarnModal'),
  MicrophoneModal: withRoom('MicrophoneModal'),
  WriteNote: {
    when: (room) => room.writeNoteInfo,
    load: async () => (await import('#/features/room/dialogs/WriteNote')).WriteNote,
  },
  BeiZhu: {
    when: (room) => room.beiZhu,
    load: async () => (await import('#/features/room/dialogs/BeiZhu')).BeiZhu,
  },
  FullScreenImageViewer: {
    commands: [FUNCTION_KEY_IV],
    load: async () =>
      (await import('#/features/viewer/FullScreenImageViewer')).FullScreenImageViewer,
  },
  QuestionReminder: {
    commands: [FUNCTION_KEY_QUESTION_REMINDER],
    load: async () =>
      (await import('#/features/matching/counsellor/QuestionReminder')).QuestionReminder,
  },
  OrderListModal: {
    commands: [FUNCTION_KEY_SHOW_MODAL_ORDER_LIST],
    // Four entries load from this one module. It is evaluated once, so the first of them to load
    // brings the code for the other three.
    load: async () => (await import('#/features/messaging/customerService')).OrderListModal,
  },
  OrderInfoModal: {
    commands: [FUNCTION_KEY_SHOW_MODAL_ORDER_INFO],
    load: async () => (await import('#/features/messaging/customerService')).OrderInfoModal,
  },
  AccountInfoModal: {
    commands: [FUNCTION_KEY_SHOW_MODAL_ACCOUNT_INFO],
    load: async () => (await import('#/features/messaging/customerService')).AccountInfoModal,
  },
  JoinInfoModal: {
    commands: [FUNCTION_KEY_SHOW_MODAL_JOIN_INFO],
    load: async () => (await import('#/features/messaging/customerService')).JoinInfoModal,
  },
  MatchSuccessModal: {
    hears: matchingManager.addListener,
    // The `hears` above is handed over detached from matchingManager, so addListener has to work
    // without `this`; as an ordinary method that uses it, it would fail when called.
    load: async () => (await import('#/features/matching/customer')).MatchSuccessModal,
  },
  MicroQuestionModalWrapper: withOwnRoom('MicroQuestionModalWrapper'),
  AnswerCompleteModal: {
    ...withOrders('AnswerCompleteModal'),
    commands: [SHOW_ANSWER_COMPLETE_MODAL],
  },
  BroadcasterOfflineModal: withOrders('BroadcasterOfflineModal'),
  InsufficientTimeModal: withOwnRoom('InsufficientTimeModal'),
  UserFollowUpCompleteModal: withOwnRoom('UserFollowUpCompleteModal'),
  VoiceDeliveryStatusListener: withOrders('VoiceDeliveryStatusListener'),
  InvitationModalComponent: withRoom('InvitationModalComponent'),
  ShenQingShangmai: withRoom('ShenQingShangmai'),
  Reload: withRoom('Reload'),
  CouponPromotion: {
    commands: [FUNCTION_KEY_COUPON_PROMOTION],
    load: async () => (await import('#/features/coupons/CouponPromotion')).CouponPromotion,
  },
  TagSelectionPopup: {
    commands: [USER_INTEREST_TAG_SELECTION_POPUP],
    load: async () =>
      (await import('#/features/account/interestTags/TagSelectionPopup')).TagSelectionPopup,
  },
  MatchConsultantPopup: {
    commands: [MATCH_CONSULTANT_POPUP_MANAGE],
    load: async () => (await import('#/features/matching/customer')).MatchConsultantPopup,
  },
  NotificationPermissionModal: {
    commands: [FUNCTION_KEY_MODAL_NOTIFICATION_PERMISSION_SHOW],
    load: async () =>
      (await import('#/features/permissions/NotificationPermissionModal'))
        .NotificationPermissionModal,
  },
  UpdatePrompt: {
    // Has neither command nor condition nor listener, so nothing in this table ties it to an
    // event. It is also on the list below that spares it from clearings.
    load: async () => (await import('#/features/update/UpdatePrompt')).UpdatePrompt,
  },
  Dev: {
    // The environment is tested first: outside "dev" this is false whatever the room holds, and in
    // "dev" the room's info decides.
    when: (room) => ENV === 'dev' && room.roomInfo,
    load: async () => (await import('#/features/room/dialogs/Dev')).Dev,
  },
};

/** What the others show is for one user: it goes when that user logs out or is locked out. */
const forEverybody = ['AppStateListener', 'UpdatePrompt'];

export function FloatingModal() {
  // Only the change matters, not the number. The reducer ignores whatever it is called with, so
  // `clear` can be handed to both registrations below as it is, and since React keeps it the same
  // for good, the effects need no dependencies.
  const [clearings, clear] = useReducer((before: number) => before + 1, 0);
  // The arrow without braces returns what onLogout gives back, and React takes that as the
  // effect's cleanup. The next line relies on the same.
  useEffect(() => onLogout(clear), []);
  useEffect(() => FunctionUtils.register(FUNCTION_KEY_CLEAR_POPUPS, clear), []);
  // Runs as the effect itself, so what it returns is its cleanup. Being here and not in the table,
  // it isn't restarted by a clearing.
  useEffect(listenForQuestions, []);

  // Object.entries keeps the order in which names are written, and so the table's order decides
  // what lies on top. A name that is a whole number would break this, as such keys come first.
  return Object.entries(popups).map(([name, Popup]) => {
    // At the first clearing "WriteNote 0" becomes "WriteNote 1". To React that is another
    // component: the old one is unmounted with its state and a fresh one takes its place.
    // AppStateListener keeps its bare name, and with it its subscription and the app state it
    // remembers.
    const key = forEverybody.includes(name) ? name : `${name} ${clearings}`;
    // Descriptions are objects, so the type tells the two apart. A component wrapped in memo is an
    // object as well and would be taken for a description; one entered directly must be a plain
    // function.
    if (typeof Popup === 'function') return <Popup key={key} />;
    return <LazyPopup key={key} {...Popup} />;
  });
}
