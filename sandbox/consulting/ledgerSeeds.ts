/*
 * Gives the customer a ledger drawn from ended links and past questions. Charges and refunds are
 * first collected as plain entries, then sorted by time and booked one after another, because each
 * recharge depends on the balance at that point.
 */
import { ANSWER_TIME } from '../matching/asking';
import type { State } from '../server/state';
import { book } from '../world/ledger';
import { who } from '../world/people';
import { familyOf, QuestionStatus } from '../world/questions';
import { endedLinksOf } from '../world/reviews';

const minute = 60_000;

type Entry = [time: number, description: string, amount: number];

/** What the customer's first links and questions cost, and the recharges that it took. */
export function seedLedger(state: State) {
  const customer = state.byPhone(who.customer)[0];
  if (!customer || customer.ledger.length) return;
  const ofLinks = endedLinksOf(state, customer).map(
    ({ startedAt, seconds, cost }): Entry => [startedAt + seconds * 1000, '公开连麦', -cost],
  );
  // Only the first question of a family makes an entry, and it carries the sum of all places, so
  // three places at 15 are booked once as -45.
  const ofQuestions = state.world.questions
    .filter((one) => one.askerId === customer.userId && familyOf(state, one)[0] === one)
    .flatMap((question): Entry[] => {
      const { payTime, grabbedAt, counsellorId, status } = question;
      const price = familyOf(state, question).reduce((sum, place) => sum + place.price, 0);
      const to = grabbedAt ? '快速提问' : `向${state.byId(counsellorId)?.nickname}提问`;
      const paid: Entry = [payTime, to, -price];
      if (status !== QuestionStatus.CANCELLED) return [paid];
      return [paid, [payTime + ANSWER_TIME, '提问退款', price]];
    });

  customer.coins = 0;
  for (const [time, description, amount] of [...ofLinks, ...ofQuestions].sort(
    ([one], [other]) => one - other,
  )) {
    // With 20 coins left, a charge of 45 would reach -25, so 134 coins are booked five minutes
    // before it.
    if (customer.coins + amount < 0) {
      book(customer, '璐米币充值', 128, time - 5 * minute);
      book(customer, '充值赠送', 6, time - 5 * minute);
    }
    if (amount) book(customer, description, amount, time);
  }
}
