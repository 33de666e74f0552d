let last = 0;

/** The time in ms, or the next number that no item has had. */
export function newItemId() {
  last = Math.max(last + 1, Date.now());
  return last;
}
