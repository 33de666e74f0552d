const inTenThousands = (count: number) => `${Math.trunc(count / 10_000)}万`;

/** For the post's own counters. */
export const countFormat = (count: number) => (count > 9999 ? inTenThousands(count) : `${count}`);

/** For a comment's likes, which still spell out 10000. */
export const likeCountFormat = (count: number) =>
  count > 10_000 ? inTenThousands(count) : `${count}`;

/** Cut, not rounded: the shares of a vote need not add up to 100. */
export const percentOf = (count: number, total: number) =>
  total ? Math.trunc((count * 100) / total) : 0;
