import type { UserRight } from '#/api/masters';
import type { Person } from '../server/state';

declare module '../server/state' {
  interface Person {
    /** Paid questions and minutes that are still unused, and the healing membership. */
    rights: UserRight[];
    /** Of the last membership; 0: none yet. */
    membershipLevel: number;
  }
}

/** Adds to what the person has of the same kind. */
export function addRight(person: Person, right: UserRight) {
  const same = person.rights.find(
    ({ masterInfoId, rightType }) =>
      masterInfoId === right.masterInfoId && rightType === right.rightType,
  );
  if (same) same.rightNum += right.rightNum;
  else person.rights.push({ ...right });
}
