/*
 * Draws a remembered sentence on a card, under the face of its emotion. The address carries all
 * the text, so nothing is looked up: `memoryPosterAddress` packs three parts, `memoryPoster`
 * unpacks them in the same order, and `linesOf` breaks the sentence.
 */
import { face } from './healing';
import { colour, outsideYears, starRing, svg, words } from './kit';

/**
 * At the largest size, 30, thirteen full-width letters take 390 of the card's 504.
 */
const LETTERS_A_LINE = 13;

/** The address holds all that is drawn, in letters that a path leaves alone. */
export const memoryPosterAddress = (sentence: string, emotion: string, note: string) =>
  `/pictures/memory/poster/${Buffer.from([emotion, note, sentence].join('\n')).toString('base64url')}.svg`;

/** Breaks after a comma where the next phrase would not fit, and within a phrase only when it must. */
export function linesOf(sentence: string, most = LETTERS_A_LINE) {
  // Closing punctuation stays with its phrase and is not counted, so a piece can be slightly
  // longer than `most`.
  const pieces = new RegExp(`[^，。！？；]{1,${most}}${outsideYears}[，。！？；…]*`, 'gu');
  const lines: string[] = [];
  for (const piece of sentence.match(pieces) ?? []) {
    const joined = `${lines.at(-1)}${piece}`;
    // The length is tested first because `joined` begins with "undefined" while there is no line
    // yet. Spreading counts whole characters, as the pattern's `u` flag does.
    if (lines.length && [...joined].length <= most) lines[lines.length - 1] = joined;
    else lines.push(piece);
  }
  return lines;
}

export function memoryPoster(name: string) {
  const [emotion = '', note = '', sentence = ''] = Buffer.from(name, 'base64url')
    .toString()
    .split('\n');
  const lines = linesOf(sentence);
  // Up to four lines stand 52 apart; eight close up to 31.25, with letters of 25. No lines give
  // Infinity here, which the minimum turns into 52.
  const step = Math.min(52, 250 / lines.length);
  const size = Math.min(30, step * 0.8);
  // Centres the block on 525: three lines stand at 473, 525 and 577.
  const top = 525 - ((lines.length - 1) * step) / 2;
  return svg(
    600,
    900,
    '<defs><linearGradient id="dawn" x2="0" y2="1"><stop stop-color="#DDD2FA"/><stop offset=".55" stop-color="#F4EEFE"/><stop offset="1" stop-color="#FDEDE6"/></linearGradient></defs>',
    '<rect width="600" height="900" fill="url(#dawn)"/>',
    starRing({ x: 300, y: 180, radius: 270, opacity: 0.45, line: 1 }),
    `<g transform="translate(228 90) scale(1.5)">${face(emotion)}</g>`,
    words(emotion, { x: 304, y: 290, size: 42, fill: colour.violet, spacing: 8 }),
    '<rect x="48" y="340" width="504" height="400" rx="36" fill="#FFF"/>',
    words('“', { x: 84, y: 430, size: 80, fill: '#DDD2FA' }),
    ...lines.map((text, row) =>
      words(text, { x: 300, y: top + row * step, size, fill: colour.ink }),
    ),
    words(note, { x: 300, y: 696, size: 20, fill: '#9A9AAB' }),
    words('你说过的事被珍藏', { x: 302, y: 806, size: 26, fill: colour.violet, spacing: 4 }),
    words('澄观璐米 · 聊愈', { x: 301, y: 846, size: 18, fill: '#9A9AAB', spacing: 2 }),
  );
}
