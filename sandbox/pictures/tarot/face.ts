/*
 * Turns a card number into the complete SVG of its face. The name given to cardFace is parsed to a
 * number, cardAt supplies the title and the orientation, and the place in the deck picks both the
 * drawing and the numeral. The drawings are joined once at load, and one entry too many or too few
 * in any list shifts every card after it. The group round the drawing sets fill none, the ink, the
 * line width and the round caps that the fragments rely on.
 */
import { cardAt, deckSize } from '../../data/tarot/cards';
import { colour, svg, words } from '../kit';
import { coins } from './coins';
import { courts } from './courts';
import { cups } from './cups';
import { firstMajors } from './firstMajors';
import { ink, stroke } from './ink';
import { lastMajors } from './lastMajors';
import { height, width } from './size';
import { swords } from './swords';
import { wands } from './wands';

/**
 * Eleven and eleven make 22, and numeral uses this length as the border between the majors and the
 * suits.
 */
const majors = [...firstMajors, ...lastMajors];

/** In the order of the deck. */
const drawings = [
  ...majors,
  ...wands,
  ...courts('wand'),
  ...cups,
  ...courts('cup'),
  ...swords,
  ...courts('sword'),
  ...coins,
  ...courts('coin'),
];

const roman = 'O I II III IV V VI VII VIII IX X XI XII XIII XIV XV XVI XVII XVIII XIX XX XXI'.split(
  ' ',
);

/** The fool is 0; a suit runs from I to the king's XIV. */
const numeral = (place: number) =>
  roman[place < majors.length ? place : ((place - majors.length) % 14) + 1]!;

/** A cream field with a gold edge, one drawing, the number above and the name below. */
export function face(number: number) {
  const { name, isUpright } = cardAt(number);
  // Numbers start at 1 and wrap after a whole deck, so deckSize + 1 gives place 0 again.
  const place = (number - 1) % deckSize;
  // A reversed card turns as a whole about its centre, with frame, name and numeral, because all
  // of them sit in this one group.
  const turn = isUpright ? '' : ` transform="rotate(180 ${width / 2} ${height / 2})"`;
  const top = numeral(place);
  return [
    '<defs><radialGradient id="field" cy=".42" r=".75"><stop stop-color="#FFFEFA"/><stop offset=".55" stop-color="#FDF4DD"/><stop offset="1" stop-color="#F1DCAA"/></radialGradient><rect id="edge" x="20" y="20" width="260" height="384" rx="12"/><clipPath id="panel"><use href="#edge"/></clipPath></defs>',
    `<g${turn}><rect width="${width}" height="${height}" rx="20" fill="#FFFBF0"/>`,
    `<g fill="none" stroke="${colour.gold}"><rect x="2" y="2" width="296" height="476" rx="18" stroke-width="4"/>`,
    '<use href="#edge" fill="url(#field)"/></g>',
    words(name, { x: 152, y: 452, size: 34, fill: ink, spacing: 4 }),
    `<g clip-path="url(#panel)"><g transform="translate(150 218) scale(1.12)" fill="none" stroke="${ink}" stroke-width="${stroke}" stroke-linecap="round" stroke-linejoin="round">${drawings[place]}</g></g>`,
    '<use href="#edge" fill="none" stroke="#D9A94A" stroke-width="2"/>',
    `${words(top, { x: 150, y: 48, size: 19, fill: '#B98A2E', spacing: 1 })}</g>`,
  ].join('');
}

export const cardFace = (name: string) => svg(width, height, face(Number.parseInt(name, 10)));
