import { type SpreadPosition, spreadNameIn, spreadOf } from '#/features/tarot/spreads';
import { cardAt, cardNamed, deckSize } from '../data/tarot/cards';
import { colour, sky, starRing, svg, words } from './kit';
import { face } from './tarot/face';
import { width as faceWidth } from './tarot/size';

/** As tall as the conversation's thumbnail is. */
const width = 750;
const height = 1596;

export const handAddress = (spread: string, titles: string[]) =>
  `/pictures/tarot/hand/${spreadNameIn(spread) ?? '三牌阵'}_${titles.flatMap((title) => cardNamed(title)?.number ?? []).join('-')}.svg`;

function label({ name, fontPosition }: SpreadPosition, across: number, down: number) {
  const text = name.trim();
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

/** The cards as they lay on the board, as large as fits around `middle`. */
function board(spread: string, numbers: number[], middle: number) {
  const { positions, cardSize } = spreadOf(spread);
  const [across, down] = [cardSize.width * 2, cardSize.height * 2];
  const room = (side: string, { name, fontPosition }: SpreadPosition) =>
    fontPosition === side ? name.trim().length * 22 + 12 : 0;
  const left = Math.min(...positions.map((place) => place.left - room('left', place)));
  const right = Math.max(...positions.map((place) => place.left + across + room('right', place)));
  const top = Math.min(...positions.map((place) => place.top));
  const bottom = Math.max(...positions.map((place) => place.top)) + down;
  const scale = Math.min(660 / (right - left), 780 / (bottom - top));
  const cards = numbers.map((number, index) => {
    const place = positions[index]!;
    return `<g transform="translate(${place.left} ${place.top})"><g transform="scale(${across / faceWidth})">${face(number)}</g>${label(place, across, down)}</g>`;
  });
  return `<g transform="translate(${width / 2} ${middle})scale(${scale.toFixed(3)})translate(${-(left + right) / 2} ${-(top + bottom) / 2})">${cards.join('')}</g>`;
}

/** From "三牌阵_1-80-17": the spread and the numbers of its cards. */
export function handPicture(name: string) {
  const [spread = '', drawn = ''] = name.split('_');
  const numbers = drawn
    .split('-')
    .map(Number)
    .filter((number) => Number.isInteger(number) && number >= 1 && number <= 2 * deckSize)
    .slice(0, spreadOf(spread).positions.length);
  const titles = numbers.map((number) => cardAt(number).title);
  const lines = [0, 3, 6, 9].map((first) => titles.slice(first, first + 3).join(' · '));
  return svg(
    width,
    height,
    sky(width, height, 0.45),
    starRing({ x: width / 2, y: 740, radius: 520, opacity: 0.22, line: 1.4 }),
    words(spread, { x: 379, y: 200, size: 60, fill: colour.cream, spacing: 8 }),
    board(spread, numbers, 740),
    ...lines.map((line, row) =>
      words(line, { x: 375, y: 1260 + row * 50, size: 29, fill: colour.mist }),
    ),
    words('澄观璐米', { x: 380, y: 1520, size: 28, fill: colour.gold, spacing: 10 }),
  );
}
