import { sky, starRing, svg } from './kit';

/** Heads the card that tells of a newer version: the ring rises at its right end. */
export const updateHeader = () =>
  svg(
    675,
    304,
    sky(675, 304, 0.1),
    starRing({ x: 560, y: 150, radius: 190, opacity: 0.6, line: 1.2 }),
  );
