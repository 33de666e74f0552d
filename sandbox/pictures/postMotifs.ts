/*
 * Supplies pieces of svg markup to be laid over one another on one canvas. Some are ready-made
 * strings with a fixed place, others are functions that take a position, a size or a day. blossoms
 * builds on sprout, and sprout on leaves and pot, so a change to the plant shows in the flowers
 * too.
 */
import { colour } from './kit';

// What stands in the pictures of posts, which are 600 wide and high.

const [leaf, stem, clay, wood] = ['#6AC995', '#3F9A6B', '#D98E6B', '#B9825A'];

/**
 * x is the middle of the pot and y its bottom; the rim lies 110 higher.
 */
const pot = (x: number, y: number) =>
  `<path fill="${clay}" d="M${x - 72} ${y - 110}h144v28h-10l-14 82h-96l-14-82h-10z"/><path d="M${x - 62} ${y - 80}h124" stroke="${wood}" stroke-width="4"/>`;

const leaves = (x: number, y: number, size: number) =>
  [-1, 1]
    .map(
      (side) =>
        `<path fill="${leaf}" transform="translate(${x} ${y}) scale(${side * size} ${size})" d="M0 0C8-34 44-44 70-36 62-6 30 10 0 0z"/>`,
    )
    .join('');

/** A bean in its pot, taller with every day. */
export function sprout(day: number, x = 300) {
  // The tip rises 31 a day, from 410 on day 0, level with the pot's rim, to 131 on day 9.
  const top = 410 - day * 31;
  // Pairs hang 60 apart from the tip down, the lower ones larger. Day 5 has three, at 255, 315 and
  // 375, sized 0.55, 0.71 and 0.87. A pair is added every second day, in which the stalk gains 62,
  // so the lowest one stays above the rim.
  const pairs = Array.from({ length: Math.ceil(day / 2) }, (_, pair) =>
    leaves(x, top + pair * 60, Math.min(1.15, 0.3 + day * 0.05 + pair * 0.16)),
  );
  const bean = `<ellipse cx="${x}" cy="406" rx="24" ry="15" fill="${colour.gold}"/>`;
  const stalk = `<path d="M${x} 412V${top}" stroke="${stem}" stroke-width="8" stroke-linecap="round"/>`;
  // Day 0 shows the bean in place of a stalk. The pot comes last to cover the foot of the stalk
  // and the lower part of the bean.
  return `${day ? stalk : bean}${pairs.join('')}${pot(x, 520)}`;
}

export function blossoms(x: number) {
  const heads = [0, -52, 56, -24, 34].map((aside, place) => {
    const petals = [0, 72, 144, 216, 288].map(
      (turn) => `<ellipse cy="-15" rx="10" ry="15" transform="rotate(${turn})" fill="#FFF"/>`,
    );
    return `<g transform="translate(${x + aside} ${232 + place * 30})">${petals.join('')}<circle r="7" fill="${colour.gold}"/></g>`;
  });
  // The heads are joined after the sprout so that they lie over its leaves.
  return sprout(6, x) + heads.join('');
}

export const cup = `<g fill="none" stroke-linecap="round"><path d="M385 395c80-10 80 85-8 78" stroke="${colour.cream}" stroke-width="18"/><path d="M265 335c-30-40 30-55 0-100M325 335c-30-40 30-55 0-100" stroke="#FFF" stroke-width="9" opacity=".6"/></g><path fill="${colour.cream}" d="M205 365h185v95a60 60 0 0 1-60 60h-65a60 60 0 0 1-60-60z"/><path d="M205 405h185" stroke="${colour.action}" stroke-width="12"/>`;

export const notebook = `<g transform="rotate(-6 300 400)"><rect x="88" y="268" width="424" height="272" rx="14" fill="${colour.violet}"/><path fill="#FFFDF6" d="M102 270q100-26 198 6 98-32 198-6v252q-100-22-198 6-98-28-198-6z"/><path d="M300 276v252M132 330h136M132 375h136M132 420h90M332 330h136M332 375h110" stroke="${colour.mist}" stroke-width="6" stroke-linecap="round"/><path d="M385 490l120-95" stroke="${colour.gold}" stroke-width="15" stroke-linecap="round"/></g>`;

export const lamp = `<path d="M268 440 90 0h420L332 440z" fill="${colour.cream}" opacity=".2"/><path fill="${colour.gold}" d="M255 430h90l-20 55v115h-50V485z"/>`;

export const lighthouse = `<path d="M400 195 0 110v170z" fill="${colour.cream}" opacity=".35"/><path fill="#FFF" d="M378 220h54l20 220h-94z"/><path fill="#E8707A" d="M372 285h66l4 45h-74zM364 375h82l4 42h-90zM372 178l33-34 33 34z"/><path fill="${colour.gold}" d="M382 178h46v42h-46z"/><path fill="${colour.deep}" d="M290 480q50-62 130-50t180 20v70z"/>`;

export const boat = `<path fill="#FFF" d="M205 425V290l92 135zM193 425V330l-58 95z"/><path fill="${colour.deep}" d="M120 436h190l-32 36H150z"/>`;

export const rain = Array.from({ length: 40 }, (_, drop) => {
  // Fixed steps that wrap around scatter the drops without chance, so the rain is the same on each
  // load: drop 5 starts at 685 % 600 = 85 and 1055 % 520 = 15.
  const [x, y] = [(drop * 137) % 600, (drop * 211) % 520];
  return `<path d="M${x} ${y}l-9 34" stroke="#FFF" stroke-width="3" stroke-linecap="round" opacity=".6"/>`;
}).join('');

/**
 * Radii shrink by 22, the width of the stroke, so the bands touch without a gap. The circles are
 * whole; the ground that postPicture paints later hides their lower half.
 */
export const rainbow = ['#E8A5B8', colour.gold, '#8CCDB0', '#9AA8E8']
  .map(
    (ink, band) =>
      `<circle cx="300" cy="470" r="${300 - band * 22}" fill="none" stroke="${ink}" stroke-width="22" opacity=".8"/>`,
  )
  .join('');

/**
 * The point given is the left end of the flat base, which is 120 wide.
 */
export const cloud = (x: number, y: number) =>
  `<path fill="#FFF" opacity=".8" d="M${x} ${y}a30 30 0 0 1 8-59 48 48 0 0 1 90-12 36 36 0 0 1 22 71z"/>`;

/**
 * y is the foot of the branches: at size 1 the tip is 200 above it and the trunk ends 30 below.
 */
export const fir = (x: number, y: number, size: number, fill: string) =>
  `<path fill="${fill}" transform="translate(${x} ${y}) scale(${size})" d="M0-200l42 70H24l38 64H38l40 66H8v30H-8V0h-70l40-66h-24l38-64h-18z"/>`;

/** The frame around a view, and the sill below it. */
export const windowFrame = `<path fill="#EFE6DA" fill-rule="evenodd" d="M0 0h600v600H0zM60 50v450h480V50z"/><path d="M60 50h480v450H60zM300 50v450M60 230h480" fill="none" stroke="#FFF" stroke-width="14"/><path fill="${wood}" d="M24 506h552v34H24z"/>`;

export const railing = `<path d="M0 420h600${[40, 144, 248, 352, 456, 560].map((x) => `M${x} 420v110`).join('')}" stroke="${colour.cream}" stroke-width="12" opacity=".85"/><path fill="${wood}" d="M0 520h600v80H0z"/>`;

/** Stars joined by lines: "x,y x,y" for each stroke. The very first star is the brightest. */
export function constellation(...strokes: string[]) {
  const lines = strokes.map((points) => `<polyline points="${points}"/>`);
  // Strokes repeat a point where they meet, and the set keeps it to one star, in order of first
  // mention. Points need exactly one blank between them, since an empty piece would count as a
  // star.
  const stars = [...new Set(strokes.join(' ').split(' '))].map((point, place) => {
    const [x, y] = point.split(',');
    const star = (radius: number, opacity: number) =>
      `<circle cx="${x}" cy="${y}" r="${radius}" fill="${colour.cream}" opacity="${opacity}"/>`;
    return place ? star(8, 1) : star(32, 0.2) + star(14, 1);
  });
  return `<g fill="none" stroke="${colour.gold}" stroke-width="3" opacity=".8">${lines.join('')}</g>${stars.join('')}`;
}
