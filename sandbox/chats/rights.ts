import { PUBLIC } from '../rooms/records';
import type { Person, State } from '../server/state';
import { messagesFrom } from './messages';

declare module '../server/state' {
  interface Person {
    /** How many messages a customer has bought, by the counsellor's user id. */
    boughtTexts: Record<string, number>;
  }
}

const FREE_TEXTS = 3;

/** Only what a customer writes to a counsellor is counted. */
export const isCounted = (sender: Person, receiver: Person) =>
  sender.userType === 1 && receiver.userType === 2;

export function textsLeft(state: State, customer: Person, counsellor: Person) {
  const sent = messagesFrom(state, customer, counsellor).filter(
    ({ body }) => body.kind === 'text' || body.kind === 'picture',
  );
  return Math.max(0, FREE_TEXTS + (customer.boughtTexts[counsellor.userId] ?? 0) - sent.length);
}

/** What a text pack delivers. */
export function addTexts({ boughtTexts }: Person, counsellorId: string, count: number) {
  boughtTexts[counsellorId] = (boughtTexts[counsellorId] ?? 0) + count;
}

/** Why a counsellor may not write to a customer: the first step is always the customer's. */
export function objectionTo(state: State, counsellor: Person, customer: Person) {
  if (!isCounted(customer, counsellor)) return undefined;
  const isPair = (one: string, other: string | null) =>
    one === customer.userId && other === counsellor.userId;
  const haveMet =
    messagesFrom(state, customer, counsellor).length > 0 ||
    state.world.questions.some(({ askerId, counsellorId }) => isPair(askerId, counsellorId)) ||
    // After an anonymous link a new right to write would tell who the guest was.
    state.world.links.some(
      ({ guestId, hostId, type }) => type === PUBLIC && isPair(guestId, hostId),
    );
  return haveMet ? undefined : '对方私聊、提问或连麦后，你才能给TA发消息';
}
