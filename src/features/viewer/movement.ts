/** How a picture lies on its page: its scale, and how far its middle is from the page's. */
export interface Place {
  scale: number;
  x: number;
  y: number;
}

export const MAX_SCALE = 3;

export function clamp(value: number, min: number, max: number) {
  'worklet';
  return Math.min(Math.max(value, min), max);
}

/** How far a side of the picture can move before the page shows black beside it. */
export function room(length: number, scale: number, space: number) {
  'worklet';
  return Math.max(0, (length * scale - space) / 2);
}

/** Scales so that the point under the fingers, measured from the page's middle, stays there. */
export function scaled({ scale, x, y }: Place, next: number, fingers: { x: number; y: number }) {
  'worklet';
  const factor = next / scale;
  return {
    scale: next,
    x: fingers.x - (fingers.x - x) * factor,
    y: fingers.y - (fingers.y - y) * factor,
  };
}

/**
 * A finger moves sideways: the picture takes what it has room for, the row of pages the rest. The
 * row gives back first what it took, so both always lie where the finger has them.
 */
export function draggedSideways(x: number, room: number, pushed: number, by: number) {
  'worklet';
  const wanted = x + pushed + by;
  const inside = clamp(wanted, -room, room);
  return { x: inside, pushed: wanted - inside };
}

/** Beyond the first and the last page the row follows at a third. */
export function resisted(position: number, last: number) {
  'worklet';
  const inside = clamp(position, 0, last);
  return inside + (position - inside) / 3;
}

/**
 * The page that a released row comes to rest on. `position` counts in pages, `speed` in pages a
 * second: a flick turns one page, or takes it back, whatever the distance.
 */
export function restingPage(position: number, from: number, speed: number, last: number) {
  'worklet';
  let target = Math.round(position);
  if (Math.abs(speed) > 1) target = (position - from) * speed > 0 ? from + Math.sign(speed) : from;
  return clamp(target, Math.max(0, from - 1), Math.min(last, from + 1));
}
