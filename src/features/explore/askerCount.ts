const rounded = (count: number, unit: number) => Math.round((count / unit) * 10) / 10;

/** How many people asked, in thousands and ten thousands: "999", "1.3k", "1.5w". */
export function askerCount(count: number) {
  if (count < 1000) return String(count);
  return count < 10_000 ? `${rounded(count, 1000)}k` : `${rounded(count, 10_000)}w`;
}
