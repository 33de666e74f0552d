import { size, windowSize } from '#/platform/windowSize';

/** In the window. */
export interface Box {
  x: number;
  y: number;
  width: number;
  height: number;
}

export const MENU_HEIGHT = size(66);
export const POINTER = size(8);
const EDGE = size(8);
/** Kept free for the input bar. */
const FOOT = size(120);

const within = (value: number, least: number, most: number) =>
  Math.min(Math.max(value, least), most);

/** Over the middle of a bubble, or under one that begins near the top; always within the window. */
export function placeMenu(bubble: Box, entries: number) {
  const width = size(74 + 69.5 * (entries - 1));
  const middle = bubble.x + bubble.width / 2;
  const left = within(middle - width / 2, EDGE, windowSize.width - width - EDGE);
  const isBottomTriangle = bubble.y <= size(150);
  const top = isBottomTriangle
    ? Math.min(bubble.y + bubble.height + POINTER, windowSize.height - FOOT - MENU_HEIGHT)
    : bubble.y - MENU_HEIGHT - POINTER;
  const pointerLeft = within(middle - left - POINTER, size(16), width - size(16) - 2 * POINTER);
  return { position: { top, left, width }, isBottomTriangle, pointerLeft };
}
