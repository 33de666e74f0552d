import { refuse } from '../server/area';
import type { Person, State } from '../server/state';
import { moveCoins } from './ledger';
import { addRight } from './rights';

declare module '../server/state' {
  interface World {
    /** Whom a WeChat identity logs in once it was bound: user ids by the identity's number. */
    weChat: Record<string, string>;
  }
}

/** What the played phone gives for a carrier's token or a WeChat code: "sandbox-13800000001". */
export const accountOf = (token = '') =>
  /^sandbox-(\d+)$/.exec(token)?.[1] ?? refuse('登录凭证无效');

/** The identities that a WeChat identity opens; nothing when it is new here. */
export function weChatUsers({ world, people, byId }: State, account: string) {
  const bound = byId(world.weChat[account]);
  const users = bound ? [bound] : people.filter((person) => person.account === account);
  return users.length ? users : undefined;
}

/** Moves what the WeChat account has over to `person`, whom it logs in from now on. */
export function bindWeChat(state: State, person: Person, code?: string) {
  const account = accountOf(code);
  const others = (weChatUsers(state, account) ?? []).filter((other) => other !== person);
  if (others.some(({ userType }) => userType !== 1)) return { bindRes: false };
  for (const other of others) {
    moveCoins(other, person);
    person.coupons.push(...other.coupons);
    for (const right of other.rights) addRight(person, right);
    Object.assign(other, { coupons: [], rights: [] });
  }
  state.world.weChat[account] = person.userId;
  return { bindRes: true };
}
