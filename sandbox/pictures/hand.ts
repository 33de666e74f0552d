/*
 * Draws tarot cards that have been laid, as a tall picture for a conversation or as a square for a
 * post. `handAddress` writes a spread and its card numbers into an address, and `handPicture`
 * reads them back by the same signs, "_" and "-". `board` lays the cards out by the spread's own
 * positions, and `fan` shows the first three larger when the spread is a single row.
 */
import { type SpreadPosition, spreadNameIn, spreadOf } from '#/features/tarot/spreads';
import { cardAt, cardNamed, deckSize } from '../data/tarot/cards';
import { colour, sky, starRing, svg, words } from './kit';
import { face } from './tarot/face';
import { height as faceHeight, width as faceWidth } from './tarot/size';

/** As tall as the conversation's thumbnail is. */
const width = 750;
const height = 1596;

/**
 * A title that is no card's is dropped, since `flatMap` swallows the empty array, and the cards
 * after it move up a place. A spread without a known name is written as 三牌阵.
 */
export const handAddress = (spread: string, titles: string[]) =>
  `/pictures/tarot/hand/${spreadNameIn(spread) ?? '三牌阵'}_${titles.flatMap((title) => cardNamed(title)?.number ?? []).join('-')}.svg`;

function label({ name, fontPosition }: SpreadPosition, across: number, down: number) {
  const text = name.trim();
  // Half the width of the text at size 22, plus a gap of 12. Two letters give 34, so a label on
  // the left is centred 34 before the card and ends 12 short of it.
  const half = text.length * 11 + 12;
  const places = {
    top: [across / 2, -12],
    bottom: [across / 2, down + 28],
    left: [-half, down / 2 + 8],
    right: [across + half, down / 2 + 8],
  } as const;
  if (fontPosition === 'none') return '';
  const [x, y] = places[fontPosition];
  return words(text, { x, y, size: 22, fill: colour.cream });
}

/** The cards as they lay on the board, as large as fits into `tall` around `middle`. */
function board(spread: string, numbers: number[], middle: number, tall: number) {
  const { positions, cardSize } = spreadOf(spread);
  // The card size is doubled while `left` and `top` are used as they are, so these have to be
  // given on the doubled scale.
  const [across, down] = [cardSize.width * 2, cardSize.height * 2];
  // The width that a label at the side needs beyond the card. It must agree with `label`: two
  // letters take 2 * 22 + 12 = 56 here, and there they reach from -56 to -12.
  const room = (side: string, { name, fontPosition }: SpreadPosition) =>
    fontPosition === side ? name.trim().length * 22 + 12 : 0;
  const left = Math.min(...positions.map((place) => place.left - room('left', place)));
  const right = Math.max(...positions.map((place) => place.left + across + room('right', place)));
  const top = Math.min(...positions.map((place) => place.top));
  const bottom = Math.max(...positions.map((place) => place.top)) + down;
  // The tighter of the two limits decides. 660 of the 750 leaves a margin of 45 on both sides.
  // Labels above and below the cards are not counted in the height.
  const scale = Math.min(660 / (right - left), tall / (bottom - top));
  const cards = numbers.map((number, index) => {
    // The `!` relies on the callers, who cut the numbers down to the places of the spread first.
    const place = positions[index]!;
    return `<g transform="translate(${place.left} ${place.top})"><g transform="scale(${across / faceWidth})">${face(number)}</g>${label(place, across, down)}</g>`;
  });
  // Transforms apply from right to left: the middle of the layout moves to the origin, is scaled
  // there, and then goes to its place in the picture. The bounds come from all positions, so a
  // spread with few cards drawn keeps its full frame.
  return `<g transform="translate(${width / 2} ${middle})scale(${scale.toFixed(3)})translate(${-(left + right) / 2} ${-(top + bottom) / 2})">${cards.join('')}</g>`;
}

/** The first cards, held in a hand: large enough to be known in the thumbnail, as those of a row are not. */
function fan(numbers: number[], middle: number) {
  const held = numbers.slice(0, 3);
  const cards = held.map((number, index) => {
    // Spreads the cards evenly around upright: three are turned by -12, 0 and 12 degrees, two by
    // -6 and 6, one not at all.
    const turn = (index - (held.length - 1) / 2) * 12;
    const shadow = `<rect x="-7" y="2" width="${faceWidth}" height="${faceHeight}" rx="22" opacity=".3"/>`;
    // The cards turn about a point 60 below their lower edge, where a hand would hold them. The
    // shadow is inside the group and turns along, darkening the card beneath.
    return `<g transform="rotate(${turn} ${faceWidth / 2} ${faceHeight + 60})">${shadow}${face(number)}</g>`;
  });
  return `<g transform="translate(${width / 2} ${middle})scale(1.3)translate(${-faceWidth / 2} ${-faceHeight / 2})">${cards.join('')}</g>`;
}

/**
 * An empty list splits into one empty string, which `Number` reads as 0, and the lower limit drops
 * it. Letters become NaN and fail `isInteger`. What is left lies between 1 and twice the deck.
 */
const numbersIn = (list: string) =>
  list
    .split('-')
    .map(Number)
    .filter((number) => Number.isInteger(number) && number >= 1 && number <= 2 * deckSize);

/** From "1-80-17": three cards side by side on a square, as a post shows them. */
export function threeCardsPicture(name: string) {
  return svg(
    width,
    width,
    sky(width, width, 0.5),
    starRing({ x: width / 2, y: width / 2, radius: 350, opacity: 0.3, line: 1.4 }),
    board('三牌阵', numbersIn(name).slice(0, 3), width / 2, 600),
  );
}

/** From "三牌阵_1-80-17": the spread and the numbers of its cards. */
export function handPicture(name: string) {
  // Without a "_" there are no cards, and the picture shows the spread's name alone.
  const [spread = '', drawn = ''] = name.split('_');
  const numbers = numbersIn(drawn).slice(0, spreadOf(spread).positions.length);
  const titles = numbers.map((number) => cardAt(number).title);
  // Up to twelve titles in rows of four: ten cards give rows of 4, 4 and 2. Rows left over are
  // empty strings.
  const lines = [0, 4, 8].map((first) => titles.slice(first, first + 4).join(' · '));
  const isSingle = numbers.length === 1;
  // One row of cards leaves most of the picture empty.
  const isRow = !isSingle && new Set(spreadOf(spread).positions.map(({ top }) => top)).size === 1;
  // A row puts the fan at 540 and the whole spread small at 1130. Other spreads, and a single
  // card, get one large board around 760. Sky and ring follow the same middle.
  const middle = isRow ? 540 : 760;
  return svg(
    width,
    height,
    sky(width, height, middle / height),
    starRing({ x: width / 2, y: middle, radius: 520, opacity: 0.22, line: 1.4 }),
    words(spread, { x: 379, y: 140, size: 60, fill: colour.cream, spacing: 8 }),
    isRow
      ? fan(numbers, middle) + board(spread, numbers, 1130, 300)
      : board(spread, numbers, middle, 1020),
    ...lines.map((line, row) =>
      words(line, { x: 375, y: 1420 + row * 38, size: isSingle ? 40 : 25, fill: colour.mist }),
    ),
    words('澄观璐米', { x: 380, y: 1556, size: 28, fill: colour.gold, spacing: 10 }),
  );
}
