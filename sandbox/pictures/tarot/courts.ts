/*
 * Composes the four court cards of a suit as drawn strings. The suit's name picks cloth, sign,
 * emblem and coat from tables with the same keys. The land is laid first, then the figure, the
 * sign, and last the fist and sleeve that hold it; this order makes the hand close over the sign.
 * Sign and holding arm stay outside the figure's own group, so their places are in card
 * coordinates and must be adjusted whenever the figure is moved or scaled.
 */
import { at, disc, ink, leaf, mirrored, paper, path, rose, tint, tube, wash } from './ink';
import { calm, cloud, crown, flower, horseHead, peaks, seated, sun, throne, waves } from './parts';
import { cloth, grapes } from './scenery';
import { coin, cup, sword, wand } from './suits';

/**
 * Taken from the keys of `cloth`, so a suit added there also needs a sign, an emblem, a grip and a
 * coat, and a branch in `land`.
 */
type Suit = keyof typeof cloth;

const signs = { wand, cup, sword, coin };

const flame = path(
  'M0 14C-16 8-12-8 0-24C12-8 16 8 0 14zM0 14C-6 8-4 0 0-6C4 0 6 8 0 14z',
  leaf,
  2.2,
);
const shell = path(
  'M0 12C-18 10-22-8-12-16C-8-22 8-22 12-16C22-8 18 10 0 12zM0 12L-10-14M0 12V-18M0 12L10-14',
  rose,
  2.2,
);
/**
 * One wing is drawn and mirrored; the body comes last to cover the seam.
 */
const butterfly =
  mirrored(path('M0-2C6-20 26-20 22-6C20 2 8 2 0 0C8 4 16 8 12 14C6 18 0 8 0 2', wash, 2.2)) +
  path('M0-6V12', undefined, 3);

const emblems = { wand: flame, cup: shell, sword: butterfly, coin: flower(14) };

/**
 * Faces right, with its middle at 0, so a negative turn lifts the head, as when it leaps from the
 * water in `land`.
 */
const fish =
  path('M-20 0C-8-14 12-12 20 0C12 12-8 14-20 0L-32-10V10z', leaf, 2.2) +
  disc(11, -3, 1.4, ink) +
  path('M2-8C6-2 6 4 2 9', undefined, 1.6);

/** What lies around everybody of a suit. */
const land = (suit: Suit, y: number) => {
  // Used twice: closed down to 170 for the tint, and open for the outline, so that no line is
  // drawn along the sides or bottom. The curve rises 9 in the middle, so 116 gives 107 there.
  const edge = `M-120 ${y}C-60 ${y - 12} 60 ${y - 12} 120 ${y}`;
  const ground = tint(`${edge}V170H-120z`, cloth[suit]) + path(edge);
  if (suit === 'wand') {
    // Drawn before the ground, which covers their feet.
    const dunes = path(
      `M-120 ${y}L-88 ${y - 46}L-62 ${y - 12}M62 ${y - 12}L92 ${y - 38}L120 ${y - 4}`,
      paper,
      2,
    );
    return (
      at(-86, -104, sun(14, 12)) +
      dunes +
      ground +
      [-92, 92].map((x) => at(x, y + 14, flame, { scale: 1.1 })).join('')
    );
  }
  if (suit === 'cup')
    return (
      path(`M-120 ${y - 52}H120`, undefined, 2) +
      at(-82, y - 50, fish, { turn: -30 }) +
      path(`M-112 ${y - 36}q8-8 16 0t16 0M80 ${y - 30}q8-8 16 0t16 0`, undefined, 2) +
      ground +
      waves(y + 14, 3)
    );
  if (suit === 'sword')
    return (
      at(-78, -104, cloud, { scale: 0.8 }) +
      at(86, -50, cloud, { scale: 0.6 }) +
      at(0, y - 50, peaks) +
      path('M-104-56q8-8 12 0q4-8 12 0M-84-38q6-6 9 0q3-6 9 0', undefined, 2) +
      ground
    );
  // What is left is the coin suit; no test guards it, so a further suit would get this vine too.
  // The middle grapes hang higher, at -122, because the arch is highest there.
  const vine = path('M-116 160V-80C-116-150 116-150 116-80V160', undefined, 4);
  return (
    vine +
    [-84, 0, 84].map((x) => at(x, x ? -96 : -122, grapes, { scale: 0.9 })).join('') +
    ground +
    [-96, -72, 74, 98]
      .map((x, index) => path(`M${x} ${y + 24}V${y}`) + at(x, y - 4 - (index % 2) * 8, flower(11)))
      .join('')
  );
};

/** In the right hand, as large as the figure can bear. */
const held = (suit: Suit, x: number, y: number, scale: number) => at(x, y, signs[suit], { scale });

/**
 * How far a sign's origin is moved from the hand. The wand is gripped at its middle, while the
 * others are raised so that the hand meets their lower part: a page's sword goes to -34 less 44,
 * so -78.
 */
const grip: Record<Suit, [number, number]> = {
  wand: [0, 0],
  cup: [0, -40],
  sword: [0, -44],
  coin: [0, -30],
};

/**
 * The cap's brim comes after hair and face and overlaps the forehead, and the feather goes over
 * the cap.
 */
const capped = (fill: string) =>
  path('M0-87C-17-87-17-70-14-60H14C17-70 17-87 0-87z', wash) +
  disc(0, -69, 11.5) +
  path(calm, undefined, 1.3) +
  path('M-17-74C-10-82 10-82 17-74C20-92-20-98-17-74z', fill) +
  path('M14-84C24-104 40-104 44-96C34-96 26-88 18-80z', leaf, 2);

/**
 * The body is enlarged by 1.36 inside its group, but the raised arm is drawn at the end in card
 * units, so its line is wider, 19 against 13, to match the other sleeve.
 */
const page = (suit: Suit) =>
  land(suit, 116) +
  at(
    -22,
    26,
    [
      tube('M-10 20V74M12 20V74', 14, wash),
      path('M-16 76H-4M8 76H24', undefined, 7),
      tube('M-16-42C-44-30-48-10-22 0', 13, cloth[suit]),
      path(
        'M0-54C13-54 21-48 23-37L32 30C12 38-12 38-32 30L-23-37C-21-48-13-54 0-54z',
        cloth[suit],
      ),
      path('M-25 0C-10 7 10 7 25 0', undefined, 4),
      path('M-10 8L-14 32M10 8L14 32M-8-54C-4-44 4-44 8-54', undefined, 1.6),
      capped(cloth[suit]),
    ].join(''),
    { scale: 1.36 },
  ) +
  held(suit, 62 + grip[suit][0], -34 + grip[suit][1], suit === 'wand' ? 1.7 : 1.15) +
  disc(58, -24, 6, paper) +
  tube('M2-28C20-14 38-12 54-22', 19, cloth[suit]);

/**
 * The far legs come first so that the body hides their tops, and the cover comes last to lie over
 * the back. The hooves repeat the corners of the near legs and must follow any change to them.
 */
const horse = (fill: string, cover: string) =>
  [
    tube('M10 74L40 84L34 112', 15, fill),
    tube('M-80 78L-62 104L-68 134', 15, fill),
    path('M-98 44C-126 48-124 84-114 104C-106 88-104 66-96 58z', wash),
    path(
      'M22 40C32 54 30 68 22 76L26 104L22 136H8L10 106L0 82C-20 90-50 90-70 82L-78 106L-84 136H-98L-92 104L-98 74C-108 46-96 28-76 28C-56 28-44 34-28 30z',
      fill,
    ),
    path('M22 128H8V136H22zM-84 128H-98V136H-84z', ink),
    horseHead(fill, wash),
    path('M-70 30C-50 38-30 38-14 34L-12 70C-30 78-54 78-72 70z', cover),
  ].join('');

const coats = { wand: '#F3D9A0', cup: paper, sword: '#E9E6F5', coin: ink };

/**
 * The rider is nested in the horse's group: -42 and 26 within 30 and 2 put his origin at -12 and
 * 28 on the card. His leg is drawn between cover and body, so it hangs over the cover with its top
 * under the tunic. The grip's height is taken times 0.8, in keeping with the smaller signs.
 */
const knight = (suit: Suit) =>
  land(suit, 128) +
  at(
    30,
    2,
    [
      horse(coats[suit], cloth[suit]),
      tube('M-42 30L-22 58L-28 88', 15, wash),
      path('M-34 90H-18', undefined, 7),
      at(
        -42,
        26,
        [
          path('M-16-50C-40-40-56-10-62 14C-44 20-30 16-18 8z', rose),
          path('M0-54C13-54 21-48 22-37L22 8C8 14-8 14-22 8L-22-37C-21-48-13-54 0-54z', paper),
          path('M-22-4C-8 2 8 2 22-4', undefined, 4),
          disc(0, -69, 12),
          path('M-14-64C-18-92 18-92 14-64L12-74H-12L-10-62z', wash),
          path('M0-88C-6-104-28-106-36-92C-24-94-12-90 0-84z', leaf, 2),
        ].join(''),
      ),
    ].join(''),
  ) +
  held(
    suit,
    40 + grip[suit][0],
    (suit === 'wand' ? -70 : -64) + grip[suit][1] * 0.8,
    suit === 'wand' ? 1.05 : 0.8,
  ) +
  disc(38, -52, 5, paper, 2) +
  tube('M4-12C14-18 22-38 36-49', 15, paper);

/**
 * King and queen share this: the flag changes the throne's back, hair, resting arm, crown size and
 * beard. `seated` is given just one arm, since the other is the sleeve drawn last, over the sign.
 */
const onThrone = (suit: Suit, isKing: boolean) =>
  land(suit, 118) +
  at(
    -8,
    28,
    [
      throne(isKing ? 'L-44-96H44L44-60' : 'C-44-116 44-116 44-60'),
      at(0, isKing ? -108 : -112, emblems[suit], { scale: 0.9 }),
      seated({
        robe: cloth[suit],
        hair: isKing ? 'short' : 'long',
        hairFill: isKing ? wash : leaf,
        arms: [isKing ? 'M-19-40C-38-30-48-12-46 8' : 'M-19-40C-38-34-50-22-52-2'],
        top:
          at(0, -79, crown, { scale: isKing ? 1 : 0.85 }) +
          (isKing
            ? path('M-11-66C-12-48-6-40 0-36C6-40 12-48 11-66C4-60-4-60-11-66z', paper, 2)
            : ''),
      }),
    ].join(''),
    { scale: 1.22 },
  ) +
  held(suit, 70 + grip[suit][0], -14 + grip[suit][1], suit === 'wand' ? 1.6 : 1.1) +
  disc(66, -4, 6, paper) +
  tube('M16-20C36-12 48 4 62-2', 17, cloth[suit]);

/** Page, knight, queen and king. */
export const courts = (suit: Suit) => [
  page(suit),
  knight(suit),
  onThrone(suit, false),
  onThrone(suit, true),
];
