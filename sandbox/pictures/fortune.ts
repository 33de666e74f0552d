/*
 * Draws fortune posters from data that travels in their address, and the marks for three areas of
 * life. `posterAddress` packs a poster as JSON in base64url; `posterIn` unpacks that same text and
 * hands it to `draw` with the inks of day or night. Whoever changes the shape of `Poster` changes
 * both ends, and addresses made earlier still carry the old shape. What cannot be read or is not
 * known becomes `blank`.
 */
import { blank } from './common';
import { colour, sky, starRing, svg, words } from './kit';

/** All that a poster shows. */
interface Poster {
  name: string;
  period: string;
  score: number;
  /**
   * The layout is made for three: their middles fall on x 150, 320 and 490.
   */
  parts: { title: string; score: number }[];
  /** A line each. */
  motto: string[];
}

/** Pictures know no state, so the address carries what is drawn, in letters that no path minds. */
export const posterAddress = (mode: 'day' | 'night', poster: Poster) =>
  `/pictures/fortune/${mode}/${Buffer.from(JSON.stringify(poster)).toString('base64url')}.svg`;

/**
 * Both modes share this size, and `x` is the middle on which most of the text is centred.
 */
const [width, height] = [640, 900];
const x = width / 2;

/**
 * The keys here are the roles that `draw` paints with. The type of `byDay` is derived from them,
 * so a role added here has to be added there before the code compiles.
 */
const byNight = {
  ground: sky(width, height, 0.36),
  ring: colour.gold,
  heart: '#2B1B5C',
  strong: colour.cream,
  text: '#F4F3F9',
  quiet: colour.mist,
};

const byDay: Record<keyof typeof byNight, string> = {
  ground:
    '<defs><linearGradient id="dawn" x2="0" y2="1"><stop stop-color="#E4DCFF"/><stop offset=".8" stop-color="#FCFAFF"/></linearGradient></defs>' +
    `<rect width="${width}" height="${height}" fill="url(#dawn)"/>`,
  ring: colour.action,
  heart: '#FFFFFF',
  strong: colour.violet,
  text: colour.ink,
  quiet: '#7B7B8C',
};

function draw({ name, period, score, parts, motto }: Poster, ink: typeof byDay) {
  // `flatMap` lays the three pieces of a part, its words, the pale track and the bar, into one
  // flat list. The bar follows the track so that it lies on top.
  const bars = parts.flatMap((part, place) => {
    // The second part stands in the middle and its neighbours 170 to either side. A full track is
    // 112 wide, hence the 56 to its left edge and the factor 1.12: a score of 75 gives 84, and 100
    // fills it.
    const middle = x + (place - 1) * 170;
    const bar = (length: number, paint: string) =>
      `<rect x="${middle - 56}" y="622" width="${length}" height="6" rx="3" ${paint}/>`;
    return [
      words(`${part.title} ${part.score}`, { x: middle, y: 606, size: 28, fill: ink.text }),
      bar(112, `fill="${ink.quiet}" opacity=".25"`),
      bar(1.12 * part.score, 'fill="#9854FD"'),
    ];
  });
  // Long names shrink to fit 576: 20 letters get size 28.8, while up to 15 keep 38. An empty name
  // divides by zero, and `min` still gives 38. The ring comes in gold and is recoloured in its
  // markup. Lines of the motto stand at 708, 758 and 808; a fourth would run into the signature at
  // 848.
  return svg(
    width,
    height,
    ink.ground,
    words(name, { x, y: 84, size: Math.min(38, (width - 64) / name.length), fill: ink.text }),
    words(period, { x, y: 126, size: 22, fill: ink.quiet, spacing: 1 }),
    starRing({ x, y: 350, radius: 200, opacity: 0.55, line: 1.1 }).replaceAll(
      colour.gold,
      ink.ring,
    ),
    `<circle cx="${x}" cy="350" r="104" fill="${ink.heart}" fill-opacity=".94" stroke="${ink.ring}" stroke-opacity=".5"/>`,
    words(String(score), { x, y: 376, size: 108, fill: ink.strong }),
    words('/100', { x, y: 418, size: 22, fill: ink.quiet }),
    ...bars,
    ...motto.map((line, row) =>
      words(line, { x, y: 708 + 50 * row, size: 30, fill: ink.strong, spacing: 2 }),
    ),
    words('澄观璐米 · 看见自己', { x: x + 2, y: 848, size: 20, fill: ink.quiet, spacing: 4 }),
  );
}

const posterIn = (ink: typeof byDay) => (name: string) => {
  // Decoding base64url does not complain about odd letters; it is `JSON.parse` that throws on the
  // result. `draw` stands inside the `try` too, because JSON without `parts` fails there and
  // should end in the same blank picture.
  try {
    return draw(JSON.parse(Buffer.from(name, 'base64url').toString()), ink);
  } catch {
    // The address is none of ours.
    return blank();
  }
};

const areaMarks = new Map([
  [
    '爱情',
    [
      '#E8618C',
      'M22 31C15 26.5 12 23 12 19.3a5.3 5.3 0 0 1 10-2.4 5.3 5.3 0 0 1 10 2.4C32 23 29 26.5 22 31z',
    ],
  ],
  [
    '事业',
    [
      '#6A8AEE',
      'M14 17h16a2 2 0 0 1 2 2v9a2 2 0 0 1-2 2H14a2 2 0 0 1-2-2v-9a2 2 0 0 1 2-2zM18 17v-4h8v4M12 23h20',
    ],
  ],
  ['财富', ['#EB9D49', 'M12 22a10 10 0 1 0 20 0 10 10 0 1 0-20 0M19 19h6v6h-6z']],
]);

/** A heart, a case or a coin on a tinted tile. */
function area(name: string) {
  // An unknown area leaves both places undefined, and testing `d` is enough to tell.
  const [tint, d] = areaMarks.get(name) ?? [];
  if (!d) return blank();
  return svg(
    44,
    44,
    `<rect width="44" height="44" rx="14" fill="${tint}" opacity=".16"/>`,
    `<path d="${d}" fill="none" stroke="${tint}" stroke-width="2.6" stroke-linejoin="round"/>`,
  );
}

export const fortunePictures = {
  'fortune/area': area,
  'fortune/day': posterIn(byDay),
  'fortune/night': posterIn(byNight),
};
