/*
 * Draws twelve card backs, chosen by number. The small helpers return pieces of SVG around the
 * point 0 0, and the motifs are joined from them once, on loading. `cardBack` then picks two
 * ground colours and a motif, moves the motif to the card's middle and lays the frames over it.
 * Helpers mostly leave out the stroke colour and the empty fill, since they inherit both from the
 * group in `cardBack`; outside that group they would look different. What lies off the middle is
 * largely drawn through `twice`, so that a half turn leaves the back alike.
 */
import { colour, starRing, svg } from '../kit';
import { around, circlePath, star } from './ink';
import { height, width } from './size';

const gold = colour.gold;

/**
 * `more` is put straight behind the last attribute, so it has to begin with a space.
 */
const line = (d: string, strokeWidth = 1.6, more = '') =>
  `<path d="${d}" stroke-width="${strokeWidth}"${more}/>`;
const solid = (d: string, fill: string = gold) => `<path d="${d}" fill="${fill}" stroke="none"/>`;
const ring = (r: number, strokeWidth = 1.6) => line(circlePath(0, 0, r), strokeWidth);
/**
 * The part is turned about its own origin and then moved, so `turn` does not change where it ends
 * up.
 */
const moved = (x: number, y: number, part: string, turn = 0) =>
  `<g transform="translate(${x} ${y})${turn ? `rotate(${turn})` : ''}">${part}</g>`;
const dots = (count: number, radius: number, size: number, from = 0) =>
  solid(
    around(count, radius, from)
      .map(([x, y]) => circlePath(x, y, size))
      .join(''),
  );
/**
 * Start and end points are paired by index, which works because both circles are divided by the
 * same count.
 */
const spokes = (count: number, from: number, to: number) => {
  const ends = around(count, to);
  return line(
    around(count, from)
      .map(([x, y], index) => `M${x} ${y}L${ends[index]!.join(' ')}`)
      .join(''),
  );
};
/**
 * The minus signs are written into the path, so `radius` and `half` must be positive. `half` is
 * how far the control points stand out, not the petal's real half width: 34 gives 25.5 at the
 * widest.
 */
const petals = (count: number, radius: number, half: number, turn = 0) =>
  Array.from(
    { length: count },
    (_, index) =>
      `<path transform="rotate(${turn + (index * 360) / count})" d="M0 0C${half}-${radius * 0.3} ${half}-${radius * 0.7} 0-${radius}C-${half}-${radius * 0.7}-${half}-${radius * 0.3} 0 0z"/>`,
  ).join('');

/** Horns to the right. */
const crescent = (r: number) =>
  solid(
    `M${r * 0.3}-${r * 0.954}A${r} ${r} 0 1 0 ${r * 0.3} ${r * 0.954}A${r} ${r} 0 0 1 ${r * 0.3}-${r * 0.954}z`,
  );

/** Above and below, the second one turned: a back must not tell how its card lies. */
const twice = (part: string) => `${part}<g transform="rotate(180)">${part}</g>`;

const sparkle = (x: number, y: number, r: number) => moved(x, y, solid(star(4, r, r * 0.28)));

/**
 * `y` is the distance from the middle, and the two small ones sit 10 nearer to it: 160 puts the
 * large one at -160 and the small ones at -150, then all three again below.
 */
const stars = (y: number) =>
  twice(sparkle(0, -y, 11) + sparkle(-28, 10 - y, 4.5) + sparkle(28, 10 - y, 4.5));

const filled = (r: number, fill: string, strokeWidth = 2.6) =>
  `<circle r="${r}" fill="${fill}" stroke-width="${strokeWidth}"/>`;

const chartWheel = starRing({ x: 0, y: 0, radius: 112, line: 1.6 }) + stars(160);

/**
 * Small moons flank the dot at the top, shrinking from 8 to 6 and sinking by 0, 2 and 8. Those on
 * the right are turned by 180 so that their horns face the dot like those on the left.
 */
const moons =
  filled(30, gold) +
  filled(23, '#F7E9C9', 0) +
  twice(moved(-62, 0, crescent(36)) + moved(0, -142, solid(circlePath(0, 0, 9)))) +
  twice(
    [18, 34, 50]
      .map((x, index) => moved(x, -142 + index * index * 2, crescent(8 - index), 180))
      .join(''),
  ) +
  twice(
    [18, 34, 50]
      .map((x, index) => moved(-x, -142 + index * index * 2, crescent(8 - index)))
      .join(''),
  ) +
  ring(114) +
  ring(122, 1) +
  dots(36, 118, 1.5);

/**
 * The paler star is turned by 11.25, half of the 22.5 between two of sixteen points, so its points
 * fall between those of the star beneath.
 */
const sun =
  solid(star(16, 104, 60)) +
  solid(star(16, 84, 56, 11.25), '#F7E9C9') +
  filled(50, '#4A1F70', 3) +
  ring(40, 1) +
  solid(star(8, 30, 12)) +
  spokes(32, 112, 124) +
  stars(164);

/**
 * Wheels of radius 84 stand 148 apart and overlap by 20 in the middle, where the filled disc
 * covers the crossing.
 */
const twinWheels =
  twice(starRing({ x: 0, y: -74, radius: 84, line: 1.3 })) +
  filled(17, '#241F55', 1.6) +
  solid(star(8, 18, 8));

const eye =
  ring(116, 1) +
  spokes(36, 82, 112) +
  line('M-78 0C-44-46 44-46 78 0C44 46-44 46-78 0z', 3) +
  line('M-64 0C-36-34 36-34 64 0C36 34-36 34-64 0z', 1) +
  solid(circlePath(0, 0, 27)) +
  solid(circlePath(0, 0, 17), '#241F55') +
  solid(star(4, 15, 4), '#F7E9C9') +
  twice(sparkle(0, -156, 14) + moved(0, -156, ring(20, 1)));

/**
 * The inner petals are turned by 15, half the step of 30, so they show between the outer ones.
 */
const lotus =
  `<g stroke-width="1.6">${petals(12, 116, 34)}${petals(12, 78, 24, 15)}</g>` +
  filled(20, '#4A2A68') +
  solid(star(6, 13, 6)) +
  dots(12, 122, 2.6, 15) +
  stars(168);

/**
 * Thirteen circles of radius 44. The first six centres are also 44 from the middle, so neighbours
 * pass through each other's centres; the outer six stand at 44 times the root of 3, about 76.2,
 * halfway between. They reach 120.2, just inside the ring of 122.
 */
const rosette =
  [[0, 0], ...around(6, 44), ...around(6, 76.2, 30)]
    .map(([x, y]) => line(circlePath(x!, y!, 44), 1.4))
    .join('') +
  ring(122, 2.4) +
  ring(128, 1) +
  dots(6, 44, 4) +
  dots(6, 76.2, 3, 30) +
  solid(circlePath(0, 0, 5)) +
  stars(164);

/**
 * The planets are placed to sit on the rings: -42 and 56 lie 70 from the middle, 30 and -89 about
 * 94, 113 and 34 about 118. Moving one means keeping that distance.
 */
const orbits =
  [46, 70, 94, 118].map((r) => ring(r, 1.4)).join('') +
  solid(star(16, 34, 20)) +
  filled(16, '#23397A', 2) +
  twice(
    moved(46, 0, filled(5, gold, 0)) +
      moved(-42, 56, filled(8, '#2F4A96') + solid('M0-8A8 8 0 0 1 0 8z')) +
      moved(30, -89, filled(11, gold, 0) + line('M-20 8C-10 12 12-4 20-9', 1.8)) +
      moved(113, 34, filled(6, '#F7E9C9', 0)),
  ) +
  stars(162);

/**
 * The slanting lines run past the card's inner frame and rely on the clip in `cardBack`. The
 * filled diamond comes after them and hides the middle of the net.
 */
const lattice =
  line(
    [-4, -3, -2, -1, 0, 1, 2, 3, 4]
      .map((step) => `M${step * 56 - 240}-240l480 480M${step * 56 + 240}-240l-480 480`)
      .join(''),
    0.9,
    ' opacity=".5"',
  ) +
  `<path d="M0-112L78 0L0 112L-78 0z" fill="#2E1B40" stroke-width="2.6"/>` +
  line('M0-98L68 0L0 98L-68 0z', 1) +
  solid(star(8, 46, 17)) +
  solid(star(8, 24, 10, 22.5), '#F7E9C9') +
  twice(sparkle(0, -74, 8));

const wave = [22, 14, 6].map((r) => `M${-r} 0a${r} ${r} 0 0 1 ${2 * r} 0`).join('');
/**
 * A scale is 44 wide, twice its largest radius, so the copies touch. Odd rows are shifted by 22,
 * half a scale, to sit between those of the row before.
 */
const waves =
  `<defs><path id="w" d="${wave}"/><g id="r">${[-3, -2, -1, 0, 1, 2, 3].map((step) => `<use href="#w" x="${step * 44}"/>`).join('')}</g></defs>` +
  twice(
    [0, 1, 2, 3]
      .map(
        (row) => `<use href="#r" x="${(row % 2) * 22}" y="${-112 - row * 22}" stroke-width="1.2"/>`,
      )
      .join(''),
  ) +
  filled(84, '#24265C') +
  starRing({ x: 0, y: 0, radius: 77, line: 1.2 });

/**
 * The leaf is moved 100 out from the middle and then swung round in steps of 15 degrees; even ones
 * are nearly solid, odd ones faint.
 */
const garland =
  '<defs><path id="l" d="M-15 0C-7-11 7-11 16-3C8 8-7 8-15 0z" stroke-width="1.2"/></defs>' +
  Array.from(
    { length: 24 },
    (_, index) =>
      `<use href="#l" transform="rotate(${index * 15})translate(0 -100)" fill="${gold}" fill-opacity="${index % 2 ? 0.2 : 0.9}"/>`,
  ).join('') +
  line(circlePath(-22, 0, 42) + circlePath(22, 0, 42), 2.6) +
  line(circlePath(-22, 0, 35) + circlePath(22, 0, 35), 1) +
  sparkle(0, 0, 18) +
  stars(158);

const tenfoldStar =
  line(star(10, 116, 50), 1.6) +
  line(star(10, 116, 50, 18), 1.6, ' opacity=".5"') +
  ring(118, 2.2) +
  ring(50, 1) +
  solid(star(10, 42, 20)) +
  filled(11, '#1B1750', 1.6) +
  dots(20, 127, 2) +
  twice(moved(0, -160, crescent(13), 90));

/** The light in the middle, the dark towards the edge, and what is drawn on it; the id is the place from 1. */
const backs: [string, string, string][] = [
  ['#4B2A9E', '#1D1A38', chartWheel],
  ['#3A3F9C', '#15183A', moons],
  ['#6B2F8F', '#241536', sun],
  ['#3B2C86', '#17152F', twinWheels],
  ['#4E3AA8', '#191640', eye],
  ['#7A4A9C', '#2B1B40', lotus],
  ['#423A8E', '#14142E', rosette],
  ['#2F4A96', '#121A38', orbits],
  ['#5B3474', '#1E1428', lattice],
  ['#4A4AA0', '#17183A', waves],
  ['#8A3F9E', '#2A1238', garland],
  ['#4433B0', '#100F2A', tenfoldStar],
];

/** The corners stay free: the wheel of cards writes a number there. */
export function cardBack(name: string) {
  // Names count from 1 and may have leading zeros or a tail: `03` gives the third back. Without a
  // number, or with one outside 1 to 12, the lookup finds nothing and the first back is used.
  const [light, dark, motif] = backs[Number.parseInt(name, 10) - 1] ?? backs[0]!;
  const frame = (inset: number, radius: number, strokeWidth: number) =>
    `<rect x="${inset}" y="${inset}" width="${width - 2 * inset}" height="${height - 2 * inset}" rx="${radius}" stroke-width="${strokeWidth}"/>`;
  // The clip and the shift to 150 240 are written out for a card of 300 by 480, and the clip
  // matches the frame at inset 14. They have to change together with the size. The frames come
  // after the clipped motif so that their lines stay whole.
  return svg(
    width,
    height,
    `<defs><radialGradient id="sky" r=".72"><stop stop-color="${light}"/><stop offset="1" stop-color="${dark}"/></radialGradient><clipPath id="in"><rect x="14" y="14" width="272" height="452" rx="12"/></clipPath></defs>`,
    `<rect width="${width}" height="${height}" rx="20" fill="url(#sky)"/>`,
    `<g fill="none" stroke="${gold}" stroke-linecap="round" stroke-linejoin="round"><g clip-path="url(#in)"><g transform="translate(150 240)">${motif}</g></g>`,
    frame(2, 18, 4),
    frame(14, 12, 1.4),
    '</g>',
  );
}
