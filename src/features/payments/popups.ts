import { reportBuryingPoint } from '#/analytics';
import { get } from '#/api/calls';
import { isSameId } from '#/lib/ids';
import {
  CARD_POPUP_MANAGE,
  FOLLOW_SUGGESTIONS_POPUP_MANAGE,
  FunctionUtils,
  LIANMAI_COUPON_EXCHANGE_POPUP_MANAGE,
  PACKAGE_EXCHANGE_POPUP_MANAGE,
  TEXT_BUY_POPUP_MANAGE,
} from '#/navigation/functionUtils';
import { rememberPage } from '#/navigation/rememberPage';
import { showToast } from '#/shell/toast';
import { DialogUtils } from '#/ui/Dialog';

type Id = string | number;

export interface PopupOptions {
  visible: boolean;
  /** The counsellor, or for a gift the customer. */
  userId?: Id;
  questionId?: Id;
  /** The text of the question. */
  content?: string;
  rightType?: number;
  /** After a purchase or a gift. */
  successCb?: () => void;
}

/**
 * How a popup that any code may open is reached. It registers while it is mounted, in an effect:
 * `useEffect(() => lianMaiCouponPopup.register(open), [])`. Until then nothing opens.
 */
export const popup = <Options = PopupOptions>(key: string, event?: string) => ({
  open(options: Options) {
    FunctionUtils.invoke(key, options);
    if (event) reportBuryingPoint(event);
  },
  /** Gives back what removes this handler. */
  register: (handler: (options: Options) => void) => FunctionUtils.register(key, handler),
  /** Removes the handler, whoever registered it. */
  unRegister: () => FunctionUtils.unRegister(key),
});

export const textBuyPopup = popup(TEXT_BUY_POPUP_MANAGE, 'text_buy_popup');
export const cardPopup = popup(CARD_POPUP_MANAGE, 'card_popup');
export const followSuggestionsPopup = popup(
  FOLLOW_SUGGESTIONS_POPUP_MANAGE,
  'follow_suggestions_popup',
);
export const lianMaiCouponPopup = popup(
  LIANMAI_COUPON_EXCHANGE_POPUP_MANAGE,
  'lianmai_coupon_exchange',
);
export const packageExchangePopup = popup(PACKAGE_EXCHANGE_POPUP_MANAGE);

export const handleAlertPayText = textBuyPopup.open;
export const onCardPopup = cardPopup.open;
export const onFollowSuggestionsPopup = followSuggestionsPopup.open;
export const onLianMaiCouponExchangePopup = lianMaiCouponPopup.open;
export const onPackageExchangePopup = packageExchangePopup.open;

/** Sells a follow-up question, to another counsellor when this one has gone offline. */
export async function handleGoAppendPay(
  counselorUserId: Id,
  questionId: Id,
  consultType: number,
  content = '我是谁',
  successCb?: () => void,
) {
  const isSamePage = rememberPage();
  const { content: available, errorMsg } = await get<{ counselorUserId: Id } | null>(
    '/lumi-master/live-question/counselor/check',
    { counselorUserId },
  );
  // The popups of another page would sell a follow-up to a question that is not theirs.
  if (!isSamePage()) return;
  if (!available?.counselorUserId) {
    if (errorMsg) showToast(errorMsg);
    return;
  }

  const userId = available.counselorUserId;
  const open = () => {
    const options = { visible: true, userId, questionId, successCb };
    if (consultType === 1) onCardPopup({ ...options, content });
    else if (consultType === 100) handleAlertPayText(options);
    else onFollowSuggestionsPopup({ ...options, content });
  };
  if (isSameId(userId, counselorUserId)) {
    open();
    return;
  }
  DialogUtils.showDialog({
    title: '咨询师已下线',
    description: '非常抱歉，该咨询师已下线，我们为您推荐了另一位专业咨询师即刻为您解答',
    cancelText: '暂不需要',
    confirmText: '立即追问',
    onCancel: () => {},
    onConfirm: open,
  });
}
