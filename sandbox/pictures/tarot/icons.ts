/*
 * Draws the small interface pictures as SVG strings, found by path in one table. Every entry is a
 * function without arguments, so nothing is drawn until it is called. Helpers that need a colour
 * or a size return such a function, which is why the table calls back or badge but names close or
 * shine without calling them. The index spreads this table into the larger one, whose callers pass
 * a name that these functions ignore.
 */
import { colour, svg } from '../kit';
import { spark } from './parts';

/**
 * Nothing is scaled here: d must already fit a square of the given size, with room for half the
 * line width.
 */
const lines = (size: number, stroke: string, d: string, width = 2) =>
  svg(
    size,
    size,
    `<path d="${d}" fill="none" stroke="${stroke}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`,
  );

/**
 * The outer call fixes the colour and the inner one draws. The tip lies at y 28, half the height
 * of 56.
 */
const back = (stroke: string) => () => lines(56, stroke, 'M34 12L18 28L34 44', 4);

/** Two cards, one behind the other. */
const cards =
  'M11 9V5.5A2.5 2.5 0 0 1 13.5 3H26A2.5 2.5 0 0 1 28.5 5.5V20A2.5 2.5 0 0 1 26 22.5H22M6 9H18A2.5 2.5 0 0 1 20.5 11.5V26.5A2.5 2.5 0 0 1 18 29H6A2.5 2.5 0 0 1 3.5 26.5V11.5A2.5 2.5 0 0 1 6 9zM12 14.5L14.5 19L12 23.5L9.5 19z';

/**
 * Drawn for a square of 36 and used as an outline, since lines sets fill none.
 */
const share = 'M20 8l10 9-10 9v-6C12 20 7 23 4 28C4 18 10 13 20 13z';

/**
 * The width is given in thirds: 28 makes a badge 84 wide with its text centred at 42. The text
 * isn't fitted to the box, so a longer word needs a larger width, and it enters the markup
 * unescaped.
 */
const badge = (width: number, text: string, from: string, to: string) => () =>
  svg(
    width * 3,
    48,
    `<defs><linearGradient id="badge"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient></defs>`,
    `<rect width="${width * 3}" height="48" rx="12" fill="url(#badge)"/>`,
    `<text x="${width * 1.5}" y="35" font-size="30" font-weight="700" font-style="italic" fill="#FFFFFF" text-anchor="middle" font-family="DIN Alternate, Helvetica, Arial, sans-serif">${text}</text>`,
  );

/**
 * A width of 36 gives 108 units, 32 gives 96.
 */
const pro = (width: number) => badge(width, 'PRO', '#B98A2E', colour.gold);

/**
 * Radius 20 and half the line reach 21.5, nearly the 22 of the chosen circle, so the two can
 * change places without a visible jump.
 */
const empty = (stroke: string) => () =>
  svg(48, 48, `<circle cx="24" cy="24" r="20" fill="none" stroke="${stroke}" stroke-width="3"/>`);

const chosen = () =>
  svg(
    48,
    48,
    `<circle cx="24" cy="24" r="22" fill="${colour.action}"/><path d="M14 25L21 32L34 17" fill="none" stroke="#FFFFFF" stroke-width="4" stroke-linecap="round" stroke-linejoin="round"/>`,
  );

/**
 * Radius 38 and half the line of 4 touch the edge of the 80 box exactly.
 */
const close = () =>
  svg(
    80,
    80,
    '<g stroke="#FFFFFF" stroke-width="4" stroke-linecap="round"><circle cx="40" cy="40" r="38" fill="#212036"/><path d="M28 28L52 52M52 28L28 52"/></g>',
  );

/**
 * The border is inset by 1, half its width, so it isn't cut off. The two cards, drawn for a square
 * of 32, move down 16 to sit in the middle of 64.
 */
const switchBack = () =>
  svg(
    152,
    64,
    `<rect x="1" y="1" width="150" height="62" rx="31" fill="${colour.deep}" stroke="${colour.gold}" stroke-width="2"/>`,
    `<path transform="translate(18 16)" d="${cards}" fill="none" stroke="${colour.cream}" stroke-width="2.4" stroke-linejoin="round"/>`,
    `<text x="96" y="41" font-size="26" fill="${colour.cream}" text-anchor="middle" font-family="PingFang SC, Noto Sans CJK SC, sans-serif">卡背</text>`,
  );

/**
 * The spark moves to 22 22, well inside the slanted edge from 66 0 to 0 64.
 */
const bookmark = () =>
  svg(
    66,
    64,
    `<path d="M16 0H66L0 64V16A16 16 0 0 1 16 0z" fill="${colour.action}"/>`,
    `<g transform="translate(22 22)" stroke="none">${spark(15)}</g>`,
  );

/**
 * The gradient runs straight across the bounding box, not along the slant, and is clear at both
 * ends.
 */
const shine = () =>
  svg(
    40,
    56,
    '<defs><linearGradient id="shine"><stop stop-color="#FFFFFF" stop-opacity="0"/><stop offset=".5" stop-color="#FFFFFF" stop-opacity=".75"/><stop offset="1" stop-color="#FFFFFF" stop-opacity="0"/></linearGradient></defs>',
    '<path d="M20 0H40L20 56H0z" fill="url(#shine)"/>',
  );

/** By the path of each picture. */
export const icons: Record<string, () => string> = {
  'newDesign/newTitleBackWhite': back('#FFFFFF'),
  'newDesign/pro': pro(36),
  'tarot/astrolabe/customNavigationBackIcon': back('#FFFFFF'),
  'tarot/astrolabe/changeCardBack': switchBack,
  'tarot/astrolabe/tarotNewIcon': badge(28, 'NEW', '#F971AF', '#E34D59'),
  'tarot/astrolabe/share-icon': () => lines(36, '#FFFFFF', share, 2.6),
  'tarot/birthday/birthPro': pro(32),
  'tarot/card/closeTip': close,
  'tarot/card-list/pro-badge': pro(36),
  'tarot/card-list/hot-badge': badge(37, 'HOT', '#EB9D49', '#E34D59'),
  'tarot/card-list/new-badge': badge(43, 'NEW', '#6AC995', '#3E9BC4'),
  'tarot/changeTarotCard/tarotCardBack': back('#FFFFFF'),
  'tarot/changeTarotCard/selectedCircle': chosen,
  'tarot/changeTarotCard/noSelectCircle': empty('#8F8EA6'),
  'tarot/home/freeIcon': shine,
  'tarot/tarot/additem': () => lines(32, colour.action, cards, 2.4),
  'tarot/tarot/collection': bookmark,
  'tarot/tarot/dard-arrow-icon': back(colour.ink),
  'tarot/tarot/dark-additem': () => lines(32, '#A6A5B3', cards, 2.4),
  'tarot/tarot/dark-noSelectCircle-icon': empty('#C9C8D6'),
  'tarot/tarot/dark-share-icon': () => lines(36, colour.action, share, 2.6),
  'tarot/tarot/tarot_share': () => lines(36, '#FFFFFF', share, 2.6),
  'flat/2492914634_yhxdvvnp': pro(32),
  'flat/2492915884_9ptmmg3u': () => lines(32, '#9A9AAB', 'M12 7L21 16L12 25', 2.6),
};
