import type { Id } from '#/api/calls';
import type { Pages } from '#/ui/usePages';
import { requestFollow } from '../follow';

export interface Followable {
  userId: Id;
  followStatus: number;
}

/** Those of a page whom the list does not hold yet. */
export function withoutKnown<Person extends Followable>(page: Person[], known: Person[]) {
  const ids = new Set(known.map(({ userId }) => String(userId)));
  return page.filter(({ userId }) => !ids.has(String(userId)));
}

/** Follows or unfollows somebody, and changes their row in the list as it is by then. */
export async function toggleFollow<Person extends Followable>(
  pages: Pick<Pages<Person>, 'change'>,
  { userId, followStatus: before }: Person,
) {
  const followStatus = await requestFollow(userId, !before);
  if (followStatus === undefined) return;
  pages.change((rows) =>
    rows.map((row) => (row.userId === userId ? { ...row, followStatus } : row)),
  );
  return followStatus;
}
