/** How many have bought a report. Exactly ten thousand is still written out. */
export const unlockCount = (count: number) =>
  count > 10_000 ? `${(count / 10_000).toFixed(1)} 万` : String(count);
