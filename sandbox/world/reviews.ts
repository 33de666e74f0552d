import { type LinkRecord, linksOf, openLiveOf } from '../rooms/records';
import { roomOf } from '../rooms/room';
import type { Person, State } from '../server/state';

/** What a customer said of a counsellor after a link or a bought product. */
export interface Review {
  counsellorId: string;
  authorId: string;
  isAnonymous: boolean;
  /** 0.5 to 5. */
  score: number;
  tags: string[];
  content: string;
  /** In ms. */
  createdAt: number;
  /** What it is about; each is reviewed once. */
  liveMicrophoneId?: number;
  outTradeNo?: string;
}

/** Something that a counsellor sells outside the rooms and the questions, paid in yuan. */
interface ProductOrder {
  outTradeNo: string;
  buyerId: string;
  counsellorId: string;
  title: string;
  price: number;
  /** In ms. */
  paidAt: number;
}

declare module '../server/state' {
  interface World {
    /** Both oldest first. */
    reviews: Review[];
    productOrders: ProductOrder[];
  }
}

export const isLinkRated = ({ world }: State, link: LinkRecord) =>
  world.reviews.some((one) => one.liveMicrophoneId === link.liveMicrophoneId);

export const isProductRated = ({ world }: State, { outTradeNo }: ProductOrder) =>
  world.reviews.some((review) => review.outTradeNo === outTradeNo);

export function isRunning(state: State, link: LinkRecord) {
  const live = openLiveOf(state, link.hostId);
  return live !== undefined && roomOf(state, live).link?.record === link;
}

/** Both oldest first. */
export const endedLinksOf = (state: State, guest: Person) =>
  linksOf(state, guest).filter((link) => !isRunning(state, link));

export const productsOf = ({ world }: State, { userId }: Person) =>
  world.productOrders.filter(({ buyerId }) => buyerId === userId);

const week = 7 * 86_400_000;

/** A link can be rated for a week. */
export const isRecent = ({ startedAt }: LinkRecord) => Date.now() - startedAt < week;

/** What this customer can still rate; both oldest first. */
export const unratedOf = (state: State, person: Person) => ({
  links: endedLinksOf(state, person).filter((link) => isRecent(link) && !isLinkRated(state, link)),
  products: productsOf(state, person).filter((order) => !isProductRated(state, order)),
});
