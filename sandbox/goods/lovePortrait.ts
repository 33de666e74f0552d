import type { ArchiveProfile } from '#/api/profiles';
import type { Person } from '../server/state';
import { book } from '../world/ledger';
import type { Goods, Shelf } from './goods';

/** Made for each attempt to buy one; only a paid one is written and listed. */
export interface LovePortrait {
  reportId: number;
  /** A copy: a later change of the profile changes no report. */
  profile: ArchiveProfile;
  partnerGender: number;
  /** How far it has come follows from this. */
  paidAt?: number;
  /** Set from outside: the picture never comes. */
  hasFailed?: boolean;
  tagStyle?: string;
}

declare module '../server/state' {
  interface Person {
    lovePortraits: LovePortrait[];
  }
}

export const lovePortraitOf = (person: Person, id: unknown) =>
  person.lovePortraits.find(({ reportId }) => reportId === Number(id));

export const lovePortraitGoods: Goods = {
  skuId: 20_003,
  title: '真爱画像',
  describes: 'TA的样子、性格，和你们的相遇',
  price: 29,
  basePrice: 5800,
  choosePayType: '4',
  supportPayTypes: ['1', '2', '4'],
  refusal(buyer, { reportId }) {
    const portrait = lovePortraitOf(buyer, reportId);
    if (!portrait) return '报告不存在，请刷新页面重新购买';
    return portrait.paidAt ? '该报告已购买，无需重复支付' : undefined;
  },
  deliver({ buyer, order }) {
    const portrait = lovePortraitOf(buyer, order.extraParams.reportId);
    if (!portrait || portrait.paidAt) book(buyer, '真爱画像退款', order.price);
    else portrait.paidAt = Date.now();
  },
};

export const lovePortraits: Shelf = { goods: [lovePortraitGoods] };
