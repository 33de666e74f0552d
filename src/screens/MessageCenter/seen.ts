import { type DisplayItem, ReadState } from './notices';

/**
 * Which cards have been in sight. It adds their heights up: a browser does not tell when a card
 * has only moved down, as all do for a new notice.
 */
export function seenCards() {
  const heights = new Map<DisplayItem['id'], number>();
  const readIds = new Set<DisplayItem['id']>();

  return {
    readIds,
    measureLayout: (id: DisplayItem['id'], height: number) => void heights.set(id, height),
    /** Marks what overlaps the band from `from` to `to`. */
    onScrollView(items: DisplayItem[], from: number, to: number) {
      let y = 0;
      for (const item of items) {
        const height = heights.get(item.id) ?? 0;
        if (height && y + height > from && y < to) {
          item.readState = ReadState.SEEN;
          readIds.add(item.id);
        }
        y += height;
      }
    },
  };
}
