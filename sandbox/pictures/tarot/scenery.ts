/*
 * Scenery shared by the suits, built once as strings of SVG when the module loads. Two pieces
 * depend on where they stand and so are functions; the rest are fixed drawings around their own 0
 * 0, which a scene moves and scales with at.
 */
import { around, at, circlePath, coloured, disc, ink, leaf, paper, path, tint, wash } from './ink';
import { cloud } from './parts';

/** Each suit has one soft colour of its own for the ground it stands on. */
export const cloth = { wand: '#F7DCCB', cup: '#D9E0F8', sword: wash, coin: '#F6E3B4' };

/**
 * The ends lie at y and the curve rises 10.5 above it in the middle, so 100 gives a crest at 89.5.
 * The closed shape runs down to 170, and the edge is drawn after it.
 */
export const ground = (y: number, fill: string) => {
  const edge = `M-120 ${y}C-60 ${y - 14} 60 ${y - 14} 120 ${y}`;
  return tint(`${edge}V170H-120z`, fill) + path(edge);
};

/**
 * The three rings need the same count, because a ray joins points of equal index. Odd rays stop
 * halfway: from 66 to 100 they end at 83.
 */
export const rays = (y: number, from: number, to: number) => {
  const inner = around(24, from);
  const outer = around(24, to);
  const short = around(24, (from + to) / 2);
  const lines = inner.map(
    ([x, top], index) => `M${x} ${top}L${(index % 2 ? short : outer)[index]!.join(' ')}`,
  );
  return coloured('#D9A94A', at(0, y, path(lines.join(''), undefined, 1.8)));
};

export const clouds =
  at(-44, 136, cloud) + at(50, 136, cloud, { flip: true }) + at(0, 148, cloud, { scale: 1.15 });

export const ship =
  path('M-28 0H28L18 16H-18z', leaf, 2.2) +
  path('M0 0V-40M2-36C22-28 22-10 2-6zM-3-32L-20-6H-3z', paper, 2.2);
export const castle =
  path(
    'M-30 20V-14H-22V-8H-14V-14H-6V-30H-10V-42H-4V-36H4V-42H10V-30H6V-14H14V-8H22V-14H30V20z',
    paper,
    2.2,
  ) + path('M-5 20V8C-5 0 5 0 5 8V20', ink, 1.6);
export const grapes =
  path(
    [
      [-9, 0],
      [0, 0],
      [9, 0],
      [-5, 8],
      [5, 8],
      [0, 16],
    ]
      .map(([x, y]) => circlePath(x!, y!, 5))
      .join(''),
    wash,
    1.8,
  ) + path('M0-6V-14M0-10C10-20 20-12 16-4', undefined, 1.8);
export const leafy = path('M0 0C4-14 18-18 28-14C26-2 14 6 0 0z', wash, 1.8);

export const dove =
  path(
    'M-30-4C-18-12-8-10 0-4C6-20 22-30 40-28C34-14 26-6 16 0C16 12 4 18-8 14L-26 22L-20 8C-26 6-30 2-30-4z',
    paper,
    2.4,
  ) + disc(-18, -2, 1.4, ink);
