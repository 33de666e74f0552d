/** An amount with fixed decimals, in the device's own number format; "0.00" for what is no number. */
export function formatPrice(value: unknown, digits = 2, grouping = false) {
  if (typeof value !== 'number' || Number.isNaN(value)) return '0.00';
  return value.toLocaleString(undefined, {
    minimumFractionDigits: digits,
    maximumFractionDigits: digits,
    useGrouping: grouping,
  });
}
