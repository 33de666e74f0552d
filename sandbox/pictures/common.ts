/*
 * Composes avatars, a splash, a banner and plain grounds as SVG strings from the helpers in `kit`.
 * `avatar` looks among the emblems first and then among the portraits. `blank` is the common way
 * out for other modules: the fortune pictures return it when they cannot draw what was asked for.
 */
import { masterEmblem } from './emblems';
import { colour, sky, starRing, svg, words } from './kit';
import { portrait } from './portraits';

/**
 * The order matters: `masterEmblem` gives undefined for a name that is no AI master's, and that is
 * what lets `??` go on to the portrait.
 */
export const avatar = (name: string) => masterEmblem(name) ?? portrait(name);

export const defaultAvatar = () =>
  svg(
    160,
    160,
    `<rect width="160" height="160" fill="#E4E0F5"/>`,
    `<g fill="#AF9FE0"><circle cx="80" cy="64" r="28"/><path d="M24 160a56 50 0 0 1 112 0z"/></g>`,
  );

/**
 * Letter spacing also follows the last letter, so centred words are moved right by about half of
 * it: the title from 187.5 to 191 for a spacing of 8, the last line to 190 for 5.
 */
export const splash = (title: string) =>
  svg(
    375,
    812,
    sky(375, 812, 0.3),
    starRing({ x: 187.5, y: 300, radius: 215, opacity: 0.45 }),
    words(title, { x: 191, y: 312, size: 36, fill: colour.cream, spacing: 8 }),
    words('今天，也留几分钟给自己', { x: 187.5, y: 640, size: 17, fill: colour.mist, spacing: 2 }),
    words('澄观璐米', { x: 190, y: 700, size: 18, fill: colour.cream, spacing: 5 }),
  );

export const banner = (title: string) =>
  svg(
    686,
    240,
    `<defs><linearGradient id="dusk" x2="1" y2=".5"><stop stop-color="${colour.ink}"/><stop offset="1" stop-color="${colour.violet}"/></linearGradient></defs>`,
    `<rect width="686" height="240" fill="url(#dusk)"/>`,
    starRing({ x: 560, y: 120, radius: 190, opacity: 0.5, line: 1 }),
    words(title, { x: 40, y: 134, size: 40, fill: colour.cream, anchor: 'start' }),
  );

/** A dark page's ground, for rooms and posters. */
export const ground = () =>
  svg(375, 812, sky(375, 812, 0.15), starRing({ x: 187.5, y: 190, radius: 230, opacity: 0.18 }));

/** Stands in for a picture that nobody has drawn yet. */
export const blank = () =>
  svg(
    200,
    200,
    `<rect width="200" height="200" fill="#EDEAF8"/>`,
    starRing({ x: 100, y: 100, radius: 70, opacity: 0.6 }),
  );
