import { colour, starRing, svg, words } from './kit';

/** Across the top of a notice's card, which is 343 by 112. */
export const mindfulWeek = () =>
  svg(
    686,
    224,
    `<defs><linearGradient id="dusk" x2="1" y2=".3"><stop stop-color="${colour.ink}"/><stop offset="1" stop-color="${colour.violet}"/></linearGradient></defs>`,
    '<rect width="686" height="224" fill="url(#dusk)"/>',
    starRing({ x: 570, y: 112, radius: 170, opacity: 0.55, line: 1.1 }),
    words('七日正念', { x: 44, y: 108, size: 48, fill: '#F7E9C9', anchor: 'start', spacing: 4 }),
    words('每天三分钟，把心放慢', { x: 44, y: 160, size: 26, fill: colour.mist, anchor: 'start' }),
  );
