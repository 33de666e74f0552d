import { colour, svg, words } from './kit';

/** How far a counsellor has come. */
export const level = (name: string) =>
  svg(
    96,
    32,
    `<defs><linearGradient id="gilt"><stop stop-color="#F7E9C9"/><stop offset="1" stop-color="${colour.gold}"/></linearGradient></defs>`,
    '<rect width="96" height="32" rx="16" fill="url(#gilt)"/>',
    `<path d="M21 6q2 8 10 10q-8 2-10 10q-2-8-10-10q8-2 10-10" fill="${colour.violet}"/>`,
    words(name, { x: 60, y: 24, size: 22, fill: colour.ink }),
  );
