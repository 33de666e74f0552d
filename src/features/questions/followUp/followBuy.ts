import type { Id } from '#/api/calls';
import { popup } from '#/features/payments/popups';
import type { TarotCard } from '#/features/tarot/deck';
import { FOLLOW_BUY_POPUP_MANAGE } from '#/navigation/functionUtils';

export interface FollowBuyParams {
  /** The counsellor who is to answer. */
  userId?: Id;
  /** The question that is followed up, and its text. */
  questionId?: Id;
  content?: string;
  /** The follow-up itself: typed words, or the text that stands for the drawn card. */
  submitContent?: string;
  /** The drawn card; absent when words were typed. */
  selectCardList?: readonly TarotCard[];
}

export interface FollowBuyRequest {
  visible: boolean;
  params: FollowBuyParams;
  /** After the payment. */
  successCb?: () => void;
}

export const followBuyPopup = popup<FollowBuyRequest>(FOLLOW_BUY_POPUP_MANAGE, 'follow_buy_popup');

export const onFollowBuyPopup = followBuyPopup.open;
