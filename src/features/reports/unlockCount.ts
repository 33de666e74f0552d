/** How many have bought a report. Exactly ten thousand is still written out. */
export function unlockCount(count?: number | null) {
  const buyers = count ?? 0;
  return buyers > 10_000 ? `${(buyers / 10_000).toFixed(1)} 万` : String(buyers);
}
