/*
 * Sells a pack of private messages for one counsellor, and refuses when the order's `counselorId`
 * leads to nobody of `userType` 2.
 */
import { addTexts } from '../chats/rights';
import type { Goods, Shelf } from './goods';

/**
 * Title, description and delivery all take the number from here, so they cannot disagree.
 */
const TEXTS = 20;

/** Further private messages to the one counsellor whom the order names. */
export const textPack: Goods = {
  skuId: 10_001,
  title: `文字包（${TEXTS}条）`,
  describes: `${TEXTS}条私聊消息`,
  price: 15,
  supportPayTypes: ['1', '2', '4'],
  refusal: (_, { counselorId }, state) =>
    state.byId(counselorId)?.userType === 2 ? undefined : '咨询师不存在',
  deliver: ({ buyer, order }) => addTexts(buyer, String(order.extraParams.counselorId), TEXTS),
};

export const textPacks: Shelf = { masterTypes: [1000], goods: [textPack] };
