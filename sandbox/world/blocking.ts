import { refuse } from '../server/area';
import type { Person } from '../server/state';

/** Two people of whom one has blocked the other have nothing to do with each other. */
export function refuseBlocked(person: Person, other: Person) {
  if (person.blocked.includes(other.userId))
    refuse(`您已将${other.nickname}拉黑，无法进行相关操作`);
  if (other.blocked.includes(person.userId))
    refuse(`抱歉，您已被${other.nickname}拉黑，无法进行相关操作`);
}

export const areBlocked = (one: Person, other: Person) =>
  one.blocked.includes(other.userId) || other.blocked.includes(one.userId);
