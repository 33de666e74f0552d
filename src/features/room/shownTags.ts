import { size } from '#/platform/windowSize';

/** How many of a counsellor's skills, from the first on, fit on one line of a room card. */
export function getShowTagCount(tags: readonly string[], budget = size(130)) {
  let used = 0;
  const firstTooMany = tags.findIndex((tag) => {
    used += [...tag].length * 9 + 4;
    return used > budget;
  });
  return firstTooMany < 0 ? tags.length : firstTooMany;
}
