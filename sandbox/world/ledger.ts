import type { CoinTransaction } from '#/api/coins';
import type { Person } from '../server/state';

declare module '../server/state' {
  interface Person {
    coins: number;
    /** Newest first. */
    ledger: CoinTransaction[];
  }
}

export const secondOf = (time: number) =>
  new Date(time).toLocaleString('sv-SE', { timeZone: 'Asia/Shanghai' });

/** "2026-12-26 09:30". */
export const minuteOf = (time: number) => secondOf(time).slice(0, 16);

/** "2026-12-26". */
export const dayOf = (time: number) => secondOf(time).slice(0, 10);

/** When two accounts become one. Both ledgers tell of it. */
export function moveCoins(from: Person, to: Person) {
  const amount = from.coins;
  if (!amount) return;
  book(from, '账号合并', -amount);
  book(to, '账号合并', amount);
}

/** Changes somebody's balance; a negative amount is spent. */
export function book(person: Person, description: string, amount: number, time = Date.now()) {
  // In hundredths: 128.5 - 10.1 has no end otherwise.
  person.coins = Math.round((person.coins + amount) * 100) / 100;
  person.ledger.unshift({
    description,
    createTime: secondOf(time),
    transactionType: amount > 0 ? 1 : 2,
    amount: Math.abs(amount),
  });
}
