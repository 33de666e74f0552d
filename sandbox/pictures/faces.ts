/*
 * Draws sleeping animal faces for aliases and the small badge of the AI masters. `aliasPicture`
 * reads the creature from the end of the alias and the ground colour from the whole of it, so two
 * bears can differ in their ground. What comes in twos is drawn once and mirrored by `pair`.
 */
import { colour, softColour, svg } from './kit';

/**
 * Calls `draw` for the left side with -1 and for the right with 1, and joins the results.
 * Multiplying an offset from the middle, 80, by `side` mirrors it: 80 - 36 = 44 and 80 + 36 = 116
 * for a bear's ears.
 */
const pair = (draw: (side: number) => string) => draw(-1) + draw(1);

/** What stands on a creature's head, and its colour. */
const creatures: Record<string, [fur: string, ears: string]> = {
  小熊: ['#E9CBA7', pair((side) => `<circle cx="${80 + side * 36}" cy="54" r="17"/>`)],
  兔子: ['#FFFFFF', pair((side) => `<ellipse cx="${80 + side * 20}" cy="42" rx="12" ry="30"/>`)],
  狐狸: ['#F5B183', pair((side) => `<path d="M${80 + side * 48} 84V26L${80 + side * 8} 56z"/>`)],
  猫咪: [colour.cream, pair((side) => `<path d="M${80 + side * 47} 84l${-side * 4} -46L80 60z"/>`)],
  企鹅: ['#E4E9FA', `<ellipse cx="80" cy="90" rx="56" ry="54" fill="${colour.deep}"/>`],
  青蛙: ['#C4EBCF', pair((side) => `<circle cx="${80 + side * 24}" cy="58" r="19"/>`)],
};

/** The face of a tree-hole alias, whose name ends in its creature: asleep, and like nobody. */
export function aliasPicture(name: string) {
  // Compares the last two characters, so a new creature needs a name of exactly two. Any other
  // ending becomes a bear.
  const [fur, ears] = creatures[name.slice(-2)] ?? creatures.小熊!;
  // Path data and not an element, because the eyes share one path with the mouth. They start at 52
  // and 92 and are 16 wide, so their middles, 60 and 100, lie evenly around 80.
  const eyes = pair((side) => `M${72 + side * 20} 92q8 8 16 0`);
  return svg(
    160,
    160,
    `<rect width="160" height="160" fill="${softColour(name)}"/>`,
    `<g fill="${fur}">${ears}<ellipse cx="80" cy="96" rx="50" ry="44"/></g>`,
    pair((side) => `<circle cx="${80 + side * 32}" cy="109" r="7" fill="#F08A92" opacity=".5"/>`),
    `<path d="${eyes}M73 112q7 7 14 0" fill="none" stroke="${colour.ink}" stroke-width="4" stroke-linecap="round"/>`,
  );
}

/** On the avatar of an AI master. */
export const aiBadge = () =>
  svg(
    32,
    32,
    `<circle cx="16" cy="16" r="15" fill="${colour.action}" stroke="#FFFFFF" stroke-width="2"/>`,
    `<path d="M8 21.5l4.5-11 4.5 11M9.8 18h5.4M22 10.5v11" fill="none" stroke="#FFFFFF" stroke-width="2.4" stroke-linecap="round" stroke-linejoin="round"/>`,
  );
