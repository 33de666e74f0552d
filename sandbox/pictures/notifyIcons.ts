/*
 * Holds outlines drawn in a box of 24 and turns each into a small SVG in the action colour. The
 * bare outlines are exported too, for use without that colour.
 */
import { colour, svg } from './kit';

/** The outlines beside the switches of the notification settings. */
export const notifyIcons = {
  question:
    'M12 3a9 9 0 1 0 0 18 9 9 0 0 0 0-18zM9.4 9.6a2.6 2.6 0 1 1 3.8 2.3c-.8.4-1.2 1-1.2 1.8M12 16.8v.1',
  live: 'M12 10a2 2 0 1 0 0 4 2 2 0 0 0 0-4zM7.8 7.8a6 6 0 0 0 0 8.4M16.2 7.8a6 6 0 0 1 0 8.4M5 5a10 10 0 0 0 0 14M19 5a10 10 0 0 1 0 14',
  message:
    'M6.5 4.5h11a3 3 0 0 1 3 3v6.5a3 3 0 0 1-3 3H11l-4.5 3.5V17a3 3 0 0 1-3-3V7.5a3 3 0 0 1 3-3zM8 9h8M8 12.5h5',
  heart:
    'M12 20C6 16 3.5 12.6 3.5 9.3A4.5 4.5 0 0 1 12 7.2a4.5 4.5 0 0 1 8.5 2.1c0 3.3-2.5 6.7-8.5 10.7z',
  calendar:
    'M6.5 5h11A2.5 2.5 0 0 1 20 7.5V18a2.5 2.5 0 0 1-2.5 2.5h-11A2.5 2.5 0 0 1 4 18V7.5A2.5 2.5 0 0 1 6.5 5zM8.5 3v4M15.5 3v4M8.5 13.5l2.5 2.5 4.5-4.5',
};

/**
 * Addresses come from the keys above, so an added outline is served without another change:
 * `heart` becomes "notify/heart".
 */
export const notifyPictures = Object.fromEntries(
  Object.entries(notifyIcons).map(([name, outline]) => [
    `notify/${name}`,
    () =>
      svg(
        24,
        24,
        `<path d="${outline}" fill="none" stroke="${colour.action}" stroke-width="1.6" stroke-linecap="round" stroke-linejoin="round"/>`,
      ),
  ]),
);
