/*
 * Composes the larger tarot pictures from the faces, suit emblems and shared sky: a spread on its
 * board, a topic banner, two backgrounds and a poster to share. The exported functions return a
 * finished SVG text, and those that take a name get from it what they need to look up a spread, a
 * topic or a card. Pieces are listed from back to front, so the sky or gradient has to come first.
 */
import { spreadOf } from '#/features/tarot/spreads';
import { cardAt } from '../../data/tarot/cards';
import { colour, sky, softColour, starRing, svg, words } from '../kit';
import { face } from './face';
import { at, ink, stroke } from './ink';
import { sun } from './parts';
import { height, width } from './size';
import { coin, cup, heart, sword, wand } from './suits';

/** The spread's cards, face down, as they will lie on the board. */
export function spreadPicture(name: string) {
  const { positions, cardSize } = spreadOf(name);
  const xs = positions.map(({ left }) => left / 2);
  const ys = positions.map(({ top }) => top / 2);
  // The leftmost and topmost cards give the corner that is later taken off every place, so the
  // board begins at 0 0 wherever the spread lies.
  const [left, top] = [Math.min(...xs), Math.min(...ys)];
  // The far edge is the last card's place plus the card itself. Halved lefts of 50 and 150 with a
  // card 60 wide give 150 - 50 + 60 = 160; 200 / 160 would enlarge it to 1.25, so the scale stops
  // at 0.9.
  const board = {
    width: Math.max(...xs) - left + cardSize.width,
    height: Math.max(...ys) - top + cardSize.height,
  };
  // Lists show the square in the middle only.
  const scale = Math.min(200 / board.width, 200 / board.height, 0.9);
  const size = `width="${cardSize.width}" height="${cardSize.height}"`;
  const card = `<rect ${size} rx="6" fill="${colour.violet}"/><circle cx="${cardSize.width / 2}" cy="${cardSize.height / 2}" r="${cardSize.width / 4}"/>`;
  // The group is moved so that the scaled board is centred on 171.5 120. Its stroke is divided by
  // the scale because scaling thins it again: at 0.5 a width of 2.4 comes out as 1.2.
  return svg(
    343,
    240,
    sky(343, 240, 0.5),
    starRing({ x: 171.5, y: 120, radius: 170, opacity: 0.16 }),
    `<defs><g id="card">${card}</g></defs>`,
    `<g fill="none" stroke="${colour.gold}" stroke-width="${(1.2 / scale).toFixed(1)}" transform="translate(${(171.5 - (board.width * scale) / 2).toFixed(1)} ${(120 - (board.height * scale) / 2).toFixed(1)})scale(${scale.toFixed(3)})">`,
    ...xs.map((x, index) => `<use href="#card" x="${x - left}" y="${ys[index]! - top}"/>`),
    '</g>',
  );
}

const topics: Record<string, [from: string, to: string, emblem: string]> = {
  恋爱指数: ['#B04A86', '#5B2FC4', heart],
  复合机会: ['#6A3FC0', '#3C2A8C', cup],
  事业发展: ['#3F63B8', '#33277C', wand],
  财富之路: ['#A8702B', '#5A2F6B', coin],
  今日心情: ['#C0743C', '#7A3F9E', sun(34, 14)],
  要不要换工作: ['#3C7F92', '#2E2A72', sword],
};

/** Stands behind white words; its emblem keeps to the right. */
export function topicPicture(name: string) {
  // A name without an entry still gets a banner, with a colour derived from the name itself and
  // the heart as emblem.
  const [from, to, emblem] = topics[name] ?? [softColour(name), colour.deep, heart];
  return svg(
    331,
    160,
    `<defs><linearGradient id="dusk" x2="1" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient></defs>`,
    '<rect width="331" height="160" fill="url(#dusk)"/>',
    starRing({ x: 262, y: 96, radius: 92, opacity: 0.4, line: 1 }),
    `<g fill="none" stroke="${ink}" stroke-width="${stroke}" stroke-linecap="round" stroke-linejoin="round" opacity=".92">${at(262, 98, emblem, { turn: 10, scale: 0.82 })}</g>`,
  );
}

/** Behind the card of the day. */
export const nightGround = () =>
  svg(343, 396, sky(343, 396, 0.42), starRing({ x: 171.5, y: 187, radius: 190, opacity: 0.3 }));

/**
 * Keeps the size and the ring's centre of nightGround, so one can replace the other without
 * shifting what lies on top.
 */
export const dayGround = () =>
  svg(
    343,
    396,
    '<defs><radialGradient id="air" cy=".45" r=".8"><stop stop-color="#FFFFFF"/><stop offset="1" stop-color="#E3DAFB"/></radialGradient></defs>',
    '<rect width="343" height="396" fill="url(#air)"/>',
    starRing({ x: 171.5, y: 187, radius: 190, opacity: 0.5 }),
  );

/** Breaks after so many letters, earlier at a full stop. */
const rows = (text: string, length: number) =>
  text.match(new RegExp(`.{1,${length}}[，。：；？、”]?`, 'gu')) ?? [];

/** The card of a day, to be shared: "2026-12-26_10" is that day's hermit. */
export function poster(name: string) {
  // A name without an underscore falls back to card 1, and its whole text is then shown as the
  // day.
  const [day = '', number = '1'] = name.split('_');
  const { title, isUpright, reading } = cardAt(Number(number));
  // Splitting at the full stop removes it, so it is put back when the rows are made. An upright
  // card uses its first positive text.
  const [sentence] = (isUpright ? reading.positive[0]! : reading.reverse).split('。');
  // The card shrinks evenly, 300 by 480 into 205 by 328. Rows of text follow 26 apart from 512,
  // which puts a fifth at 616; the closing line at 634 leaves no room for a sixth. A row may hold
  // 18 letters and one mark more, so that the mark does not begin the next row.
  return svg(
    375,
    667,
    sky(375, 667, 0.4),
    starRing({ x: 187.5, y: 272, radius: 240, opacity: 0.3 }),
    words('今日卡牌', { x: 190, y: 62, size: 24, fill: colour.cream, spacing: 5 }),
    words(day.replaceAll('-', '.'), { x: 188, y: 88, size: 13, fill: colour.mist, spacing: 2 }),
    `<svg x="85" y="108" width="205" height="328" viewBox="0 0 ${width} ${height}">${face(Number(number))}</svg>`,
    words(title, { x: 189, y: 478, size: 22, fill: colour.gold, spacing: 3 }),
    ...rows(`${sentence}。`, 18).map((row, index) =>
      words(row, { x: 187.5, y: 512 + index * 26, size: 15, fill: colour.cream }),
    ),
    words('澄观璐米 · 看见自己', { x: 189, y: 634, size: 14, fill: colour.mist, spacing: 3 }),
  );
}
