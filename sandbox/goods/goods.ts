import type { GoodsSku } from '#/api/orders';
import type { Person, State } from '../server/state';
import type { Order } from '../world/orders';

interface Sale {
  buyer: Person;
  order: Order;
  state: State;
}

/** Something on sale; what the application reads of it, and how it reaches its buyer. */
export interface Goods extends GoodsSku {
  skuId: number;
  /** On the ledger and in the cashier. */
  title: string;
  supportPayTypes: NonNullable<GoodsSku['supportPayTypes']>;
  /** Its name in the App Store, where it needs one of a certain form. */
  product?: string;
  /** A subscription; of two, the higher level has more. */
  level?: number;
  /** The customer's orders list the questions that it becomes, in its place. */
  isQuestion?: boolean;
  /** Why this person cannot have it, if so. */
  refusal?: (buyer: Person, extraParams: Order['extraParams'], state: State) => string | undefined;
  /** Called once for each payment. What it gives back is `addRightVO` of the paid order. */
  deliver: (sale: Sale) => unknown;
}

/** Goods that are shown together. */
export interface Shelf {
  /** Whose "/order/queryGoodsList" shows them. */
  masterTypes?: number[];
  goods: Goods[];
  /** Position of the one to preselect. */
  chosen?: number;
}
