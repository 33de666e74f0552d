/*
 * Sells questions: quick ones put to one or more counsellors, a live one, and the follow-up to an
 * earlier question. Each of the goods runs its check both in `refusal` and again in `deliver`,
 * because the question is made from the order's `extraParams` only then. The checks throw, whereas
 * `refusal` must return a sentence; `objection` translates between the two.
 */
import { askEverybody, checkedDraft, checkedFollowUp, followUp } from '../consulting/asking';
import { Refusal } from '../server/area';
import { book } from '../world/ledger';
import { QuestionType } from '../world/questions';
import type { Goods, Shelf } from './goods';

/** The sentence with which a check refuses, if it does. */
function objection(check: () => unknown) {
  try {
    check();
    return undefined;
  } catch (error) {
    // Only a `Refusal` holds words for the buyer. Any other error goes on upwards, or a defect
    // would look like a refused sale.
    if (error instanceof Refusal) return error.message;
    throw error;
  }
}

type Offer = Pick<Goods, 'skuId' | 'price'> & Partial<Goods>;

/**
 * The price covers all places together: 45 for 3 places shows '¥15/位'. `offer` is spread after the
 * defaults, so it can replace the title or the texts, but not `refusal` or `deliver`, which follow
 * it.
 */
const quickQuestion = (questionType: number, places: number, offer: Offer): Goods => ({
  title: '快速提问',
  isQuestion: true,
  addCount: places,
  choosePayType: '4',
  supportPayTypes: ['4'],
  aboutPriceInfo: `¥${offer.price / places}/位`,
  discountInfo: `${places}位咨询师`,
  ...offer,
  refusal: (_, wish) => objection(() => checkedDraft(wish)),
  deliver({ state, buyer, order: { extraParams, price, payType } }) {
    // Each place carries its share of what was paid, so an order of 70 for 5 places gives
    // questions of 14 each.
    const draft = { ...checkedDraft(extraParams), questionType, price: price / places, payType };
    return { questionId: askEverybody(state, buyer, draft, places).questionId };
  },
});

const paidFollowUp: Goods = {
  skuId: 10_071,
  title: '追问',
  price: 20,
  choosePayType: '4',
  supportPayTypes: ['1', '2', '4'],
  refusal: (buyer, wish, state) => objection(() => checkedFollowUp(state, buyer, wish)),
  deliver({ state, buyer, order: { extraParams, price, payType } }) {
    // A payment service may report long after the order, when the question takes no follow-up any more.
    if (objection(() => checkedFollowUp(state, buyer, extraParams)))
      return book(buyer, '追问退款', price);
    return { questionId: followUp(state, buyer, extraParams, price, payType).questionId };
  },
};

const { UNDIRECTED, LIVE } = QuestionType;

export const paidQuestions: Shelf[] = [
  {
    masterTypes: [10_003],
    goods: [
      quickQuestion(UNDIRECTED, 1, { skuId: 10_031, price: 18, recommendInfo: '快速解惑' }),
      quickQuestion(UNDIRECTED, 3, {
        skuId: 10_032,
        price: 45,
        basePrice: 5400,
        recommendInfo: '最多人选',
      }),
      quickQuestion(UNDIRECTED, 5, {
        skuId: 10_033,
        price: 70,
        basePrice: 9000,
        recommendInfo: '多方参考',
      }),
    ],
    chosen: 1,
  },
  {
    masterTypes: [10_005],
    goods: [
      quickQuestion(LIVE, 1, {
        skuId: 10_051,
        price: 28,
        basePrice: 3800,
        recommendInfo: '在线解答',
        subDescribes: '直播间语音解答，可追问1次',
      }),
    ],
  },
  { masterTypes: [10_007], goods: [paidFollowUp] },
];
