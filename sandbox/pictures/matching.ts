/*
 * Draws the matching page's pictures: corner labels that say how a question is answered, three
 * counsellors' portraits and a small triangle pointing down. The entries take no name, so each is
 * found by its whole path.
 */
import { catalogue } from './catalogue';
import { colour, svg } from './kit';
import { portrait } from './portraits';

/** Fills the upper left corner of a card, and says how its question is answered. */
const corner = (text: string, fill: string, ink: string) => () =>
  svg(
    176,
    56,
    `<path d="M0 56V40A40 40 0 0 1 40 0H176V24a32 32 0 0 1-32 32z" fill="${fill}"/>`,
    `<text x="92" y="37" font-size="24" font-weight="600" fill="${ink}" text-anchor="middle" font-family="PingFang SC, Noto Sans CJK SC, sans-serif">${text}</text>`,
  );

/**
 * One entry is the catalogue's own drawing under a second address, looked up once when this table
 * is built.
 */
export const matchingPictures: Record<string, () => string> = {
  'tarot/img/23': corner('语音解答', colour.action, '#FFFFFF'),
  'tarot/img/24': corner('文字解答', colour.cream, '#7A5A14'),
  'tarot/img/28': catalogue['tarot/img/6']!,
  'matching/counsellor1': () => portrait('望舒'),
  'matching/counsellor2': () => portrait('子墨'),
  'matching/counsellor3': () => portrait('青禾'),
  'tarot/img/25': () => svg(20, 10, '<path d="M0 0H20L10 10z" fill="#E34D59"/>'),
};
