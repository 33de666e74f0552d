/*
 * Makes posters whose whole content travels in their address, and small icons for consult types.
 * readingPosterAddress packs master, question and answer as three lines of base64url text, and
 * readingPoster unpacks them by position, so the two must change together. The master's name must
 * hold no line break, or the fields after it would shift.
 */
import { spark } from './catalogue';
import { colour, sky, starRing, svg, words } from './kit';
import { linesOf } from './memoryPoster';

/**
 * Line breaks become blanks here, which keeps question and answer to one line each in the address.
 * Cutting by code points does not split a surrogate pair.
 */
const head = (text: string, most: number) => {
  const letters = [...text.replace(/\s+/g, ' ')];
  return letters.length > most ? `${letters.slice(0, most).join('')}…` : letters.join('');
};

/** The address holds all that is drawn, in letters that a path leaves alone. */
export const readingPosterAddress = (question: string, answer: string, master: string) =>
  `/pictures/reading/poster/${Buffer.from([master, head(question, 28), head(answer, 110)].join('\n')).toString('base64url')}.svg`;

export function readingPoster(name: string) {
  const [master = '', question = '', answer = ''] = Buffer.from(name, 'base64url')
    .toString()
    .split('\n');
  // The lines centre on 181: a single one stands there, three stand at 133, 181 and 229.
  const asked = linesOf(question, 15).slice(0, 3);
  return svg(
    600,
    900,
    sky(600, 900),
    starRing({ x: 300, y: 170, radius: 250, opacity: 0.3, line: 1 }),
    ...asked.map((text, row) =>
      words(text, { x: 300, y: 205 - asked.length * 24 + row * 48, size: 32, fill: colour.cream }),
    ),
    '<rect x="44" y="310" width="512" height="460" rx="32" fill="#FFF" fill-opacity=".08"/>',
    words(`${master}的解读`, { x: 76, y: 366, size: 22, fill: colour.gold, anchor: 'start' }),
    ...linesOf(answer, 19)
      .slice(0, 9)
      .map((text, row) =>
        words(text, { x: 76, y: 416 + row * 40, size: 22, fill: '#F4F3F9', anchor: 'start' }),
      ),
    words('澄观璐米', { x: 302, y: 842, size: 26, fill: colour.cream, spacing: 6 }),
  );
}

/**
 * An unknown type falls back to entry 1, which must therefore stay.
 */
const kinds: Record<string, string> = {
  1: `<rect x="13" y="9" width="22" height="30" rx="4"/>${spark(24, 24, 7, colour.action)}`,
  2: '<circle cx="24" cy="24" r="15"/><path d="M24 9l13 22.5H11z"/>',
  3: '<circle cx="18" cy="24" r="11"/><circle cx="30" cy="24" r="11"/>',
  4: '<path d="M12 12v24M20 12v24M28 12v24M36 12v24"/>',
};

/** By consult type. */
export const readingKind = (type: string) =>
  svg(
    48,
    48,
    `<g fill="none" stroke="${colour.action}" stroke-width="2.6" stroke-linecap="round" stroke-linejoin="round">${kinds[type] ?? kinds[1]}</g>`,
  );
