import { colour, svg, words } from './kit';

/** How far a counsellor has come. */
export const level = (name: string) =>
  svg(
    96,
    32,
    `<rect width="96" height="32" rx="10" fill="${colour.gold}"/>`,
    words(name, { x: 48, y: 23, size: 20, fill: colour.ink }),
  );
