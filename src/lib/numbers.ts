/** A count as it stands under posts and pictures: 9999, 1.2万, 12万. Cut, never rounded up. */
export function formatNumber(count?: number | null) {
  if (!count || count < 10_000) return String(count ?? 0);
  const digits = count < 100_000 ? 10 : 1;
  return `${Math.floor((count / 10_000) * digits) / digits}万`;
}
