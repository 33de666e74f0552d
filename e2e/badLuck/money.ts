import type { Sandbox } from '../sandbox';
import type { Exchange } from './network';

interface Books {
  people: {
    userId: string;
    coins: number;
    /** Newest first. */
    ledger: { transactionType: number; amount: number }[];
  }[];
  world: { orders: { id: number; outTradeNo: string; payType: string; payments: string[] }[] };
}

const booksOf = async ({ address }: Sandbox) =>
  (await (await fetch(`${address}/_sandbox/state`)).json()) as Books;

/** Follows every coin and every order of a run. */
export class Money {
  /** Counted by whoever taps. */
  presses = 0;
  /** For each order, what was wished for and at which press. */
  private readonly wishes = new Map<number, string>();
  /** For each order, what the cashier took, also where the backend would not have it. */
  private readonly taken = new Map<string, Set<string>>();

  private constructor(
    private readonly sandbox: Sandbox,
    private readonly start: Books,
  ) {}

  static from = async (sandbox: Sandbox) => new Money(sandbox, await booksOf(sandbox));

  hear({ path, userId, sent, reply }: Exchange) {
    if (path.endsWith('/pay/place/order'))
      this.wishes.set(JSON.parse(reply).content?.id, `${userId} ${sent} at press ${this.presses}`);
    if (path.endsWith('/pay/notify')) {
      const { outTradeNo, payment } = JSON.parse(sent);
      this.taken.set(outTradeNo, (this.taken.get(outTradeNo) ?? new Set()).add(payment));
    }
  }

  async audit() {
    const { people, world } = await booksOf(this.sandbox);
    const faults: string[] = [];
    let bookings = 0;

    for (const { userId, coins, ledger } of people) {
      const start = this.start.people.find((person) => person.userId === userId);
      const added = ledger.slice(0, ledger.length - (start?.ledger.length ?? 0));
      const due = added.reduce(
        (sum, { transactionType, amount }) => sum + (transactionType === 1 ? amount : -amount),
        start?.coins ?? 0,
      );
      bookings += added.length;
      if (coins < 0 || !(Math.abs(coins - due) < 0.005))
        faults.push(`${userId} has ${coins} coins, and ${due} by the ledger`);
    }

    // A new press makes a new order, also after a reply that was lost: the two are not one.
    const paid = world.orders.filter(({ payments }) => payments.length);
    const granted = new Set<string>();
    for (const { id, outTradeNo, payments } of paid) {
      const wish = this.wishes.get(id) ?? `order ${id}`;
      const times = Math.max(payments.length, this.taken.get(outTradeNo)?.size ?? 0);
      if (times > 1 || granted.has(wish)) faults.push(`paid twice: ${wish}`);
      granted.add(wish);
    }

    const withCoins = paid.filter(({ payType }) => payType === '4').length;
    const summary = `${paid.length} orders paid (${withCoins} with coins), ${bookings} bookings`;
    return { faults, summary, paid: paid.length };
  }
}
