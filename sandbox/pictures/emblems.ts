/*
 * Turns names and questions into emblems and icon tiles built on one set of line drawings. Lookup
 * tables give a sign and a colour; `emblem` and `healerEmblem` set the sign in a round picture of
 * 160, `tile` in a rounded square of 108. Both kinds place it with `drawn`, which scales from the
 * box of 48. Apart from `masterEmblem`, the lookups have a fallback and so give a picture for
 * names they do not list.
 */
import { colour, softColour, starRing, svg } from './kit';

/** Line drawings in a box of 48. */
const drawings = {
  moon: 'M28 9a15 15 0 1 0 11 22A13 13 0 0 1 28 9zM35 12v7M31.5 15.5h7',
  river:
    'M24 6q0 8 8 8-8 0-8 8 0-8-8-8 8 0 8-8zM7 29q4-4 8.5 0t8.5 0 8.5 0 8.5 0M11 37q3-4 6.5 0t6.5 0 6.5 0 6.5 0',
  planet:
    'M14 24a10 10 0 1 0 20 0 10 10 0 1 0-20 0M14 23C7 27 4 31 5.5 33S16 34 26 29s18-11 16.5-14c-1-1.5-5-1-10 1',
  sun: 'M16 24a8 8 0 1 0 16 0 8 8 0 1 0-16 0M24 5v6M24 37v6M5 24h6M37 24h6M10.5 10.5l4 4M33.5 33.5l4 4M10.5 37.5l4-4M33.5 14.5l4-4',
  grain:
    'M24 43V16M24 18c-4-4-4-9 0-13 4 4 4 9 0 13zM24 28c-6 0-10-4-10-10 6 0 10 4 10 10zm0 0c6 0 10-4 10-10-6 0-10 4-10 10zM24 38c-6 0-10-4-10-10 6 0 10 4 10 10zm0 0c6 0 10-4 10-10-6 0-10 4-10 10z',
  cloud:
    'M14 33a7 7 0 0 1-1-14 11 11 0 0 1 21-2 8 8 0 0 1 1 16zM18 26a4 4 0 1 1 6 1M14 39h12M31 39h4',
  lotus:
    'M24 36c-8-6-8-17 0-25 8 8 8 19 0 25zm0 0C13 37 7 30 6 20c5 0 9 2 12 5M24 36c11 1 17-6 18-16-5 0-9 2-12 5M15 41h18',
  feather: 'M9 40l20-21M15 34c-3-14 7-24 24-26 0 17-9 28-24 26zM22 27h10M27 21v-7',
  leaf: 'M24 42V26M24 30C13 31 8 24 8 14c10 0 16 5 16 16zM24 26c0-10 5-17 16-18 1 11-5 18-16 18z',
  heart: 'M24 39C11 30 7 24 7 18a9 9 0 0 1 17-4 9 9 0 0 1 17 4c0 6-4 12-17 21z',
  blossom:
    'M18.7 16.7a7 7 0 1 1 10.6 0 7 7 0 1 1 3.3 10.1A7 7 0 1 1 24 33a7 7 0 1 1-8.6-6.2 7 7 0 1 1 3.3-10.1zM21 24a3 3 0 1 0 6 0 3 3 0 1 0-6 0',
  rings: 'M6 26a11 11 0 1 0 22 0 11 11 0 1 0-22 0M20 22a11 11 0 1 0 22 0 11 11 0 1 0-22 0',
  bag: 'M10 16h28a3 3 0 0 1 3 3v16a3 3 0 0 1-3 3H10a3 3 0 0 1-3-3V19a3 3 0 0 1 3-3zM18 16v-4a2 2 0 0 1 2-2h8a2 2 0 0 1 2 2v4M7 26h14M27 26h14M21 23h6v6h-6z',
  coin: 'M7 24a17 17 0 1 0 34 0 17 17 0 1 0-34 0M19 19h10v10H19zM24 11v3M24 34v3M11 24h3M34 24h3',
  cards:
    'M20 7h17a3 3 0 0 1 3 3v26a3 3 0 0 1-3 3H20a3 3 0 0 1-3-3V10a3 3 0 0 1 3-3zM12 12l-4 1a3 3 0 0 0-2 4l6 23a3 3 0 0 0 3 2M28.5 17q0 6 6 6-6 0-6 6 0-6-6-6 6 0 6-6z',
  rise: 'M7 35l11-12 8 7 15-17M31 13h10v10',
  thought:
    'M12 9h24a5 5 0 0 1 5 5v14a5 5 0 0 1-5 5H23l-9 7v-7h-2a5 5 0 0 1-5-5V14a5 5 0 0 1 5-5zM16 21h.5M24 21h.5M32 21h.5',
  endless:
    'M24 24c-4-6-7-8-11-8a8 8 0 0 0 0 16c4 0 7-2 11-8s7-8 11-8a8 8 0 0 1 0 16c-4 0-7-2-11-8z',
  umbrella: 'M6 25a18 17 0 0 1 36 0zM24 25v12a4 4 0 0 1-8 0M24 8V5',
  self: 'M16 16a8 8 0 1 0 16 0 8 8 0 1 0-16 0M9 40c1-8 7-11 15-11s14 3 15 11',
  hills: 'M5 38l13-22 8 13 5-7 12 16zM33 12a3 3 0 1 0 6 0 3 3 0 1 0-6 0',
  calendar:
    'M11 11h26a3 3 0 0 1 3 3v23a3 3 0 0 1-3 3H11a3 3 0 0 1-3-3V14a3 3 0 0 1 3-3zM8 19h32M16 7v7M32 7v7M19 29l4 4 7-7',
};

/**
 * Taken from the keys of `drawings`, so a sign misspelt in the typed tables below does not
 * compile, and a new drawing can be used there as soon as it is added above.
 */
type Drawing = keyof typeof drawings;

/** In the middle of a square of `side`, `size` wide. */
const drawn = (name: Drawing, side: number, size: number, ink: string, line: number) =>
  `<path transform="translate(${(side - size) / 2} ${(side - size) / 2}) scale(${size / 48})" d="${drawings[name]}" fill="none" stroke="${ink}" stroke-width="${line}" stroke-linecap="round" stroke-linejoin="round"/>`;

/** AI masters and healers are no people: each has a sign in the star ring. */
const masters: Record<string, [sign: Drawing, glow: string]> = {
  沐夕: ['moon', '#7642EB'],
  洛川: ['river', '#2F5FB8'],
  星座学者: ['planet', '#2C7F94'],
  星座大师: ['sun', '#9A3F86'],
  苏禾: ['grain', '#8F6A22'],
  莫云叟: ['cloud', '#3B7360'],
};
/**
 * A Map finds nothing but what was put into it, so `healerEmblem` needs no `hasOwn` check as
 * `masterEmblem` does for its plain object.
 */
const healers = new Map<string, [sign: Drawing, glow: string]>([
  ['暖暖', ['lotus', '#EE9A9A']],
  ['安澜', ['feather', '#7FAEE6']],
  ['知予', ['leaf', '#74BFA2']],
]);

/**
 * The layers go from back to front: ground, ring, disc, sign. A sign 84 wide starts at (160 - 84)
 * / 2 = 38 and is scaled by 84 / 48 = 1.75. The stroke is scaled with it, so a line of 2.2 comes
 * out 3.85 thick.
 */
const emblem = (sign: Drawing, glow: string) =>
  svg(
    160,
    160,
    `<defs><radialGradient id="glow" r=".75"><stop stop-color="${glow}"/><stop offset="1" stop-color="${colour.ink}"/></radialGradient></defs>`,
    '<rect width="160" height="160" fill="url(#glow)"/>',
    starRing({ x: 80, y: 80, radius: 76, opacity: 0.4, line: 1 }),
    `<circle cx="80" cy="80" r="53" fill="${glow}"/>`,
    drawn(sign, 160, 84, colour.cream, 2.2),
  );

/** Nothing for a name that is no master's. */
export const masterEmblem = (name: string) =>
  Object.hasOwn(masters, name) ? emblem(...masters[name]!) : undefined;

/** Healers glow in the colours of the morning. */
export function healerEmblem(name: string) {
  // A healer who is not listed still gets a picture: a heart, with a glow that `softColour`
  // derives from the name.
  const [sign, glow] = healers.get(name) ?? ['heart', softColour(name)];
  // Differs from a master's emblem by running from cream at the top left into the glow, and by a
  // pale disc where the star ring would be.
  return svg(
    160,
    160,
    `<defs><linearGradient id="dawn" x2=".6" y2="1"><stop stop-color="${colour.cream}"/><stop offset=".7" stop-color="${glow}"/></linearGradient></defs>`,
    '<rect width="160" height="160" fill="url(#dawn)"/>',
    '<circle cx="80" cy="80" r="68" fill="#FFFFFF" opacity=".2"/>',
    `<circle cx="80" cy="80" r="54" fill="${glow}"/>`,
    drawn(sign, 160, 84, '#FFFFFF', 2.4),
  );
}

/** What a question is about, by its words; the first that fits. */
const subjects: [words: RegExp, sign: Drawing, tint: string][] = [
  [/财/, 'coin', '#D99A2B'],
  [/桃花/, 'blossom', '#EE7FA2'],
  [/合适/, 'rings', '#9A6BEF'],
  [/在想/, 'thought', '#5C9BE0'],
  [/最后/, 'endless', '#E8707C'],
  [/吵架/, 'umbrella', '#4DB58A'],
  [/感情|缘分/, 'heart', '#E8707C'],
  [/事业|适合做/, 'bag', '#5C82E6'],
  [/性格/, 'self', '#9A6BEF'],
  [/大运/, 'hills', '#4DB58A'],
  [/流年/, 'calendar', '#E88F4F'],
  [/运势/, 'rise', '#9A6BEF'],
];

/** Stands beside a question that people ask about a chart. */
export function subjectIcon(question: string) {
  // The first match wins, so the order of `subjects` counts: a question with both 感情 and 运势 gets
  // the heart, because that row stands before the one for 运势. When nothing matches, the empty
  // array leaves both places undefined and the defaults step in: a moon, tinted by the question's
  // own text.
  const [, sign = 'moon', tint = softColour(question)] =
    subjects.find(([words]) => words.test(question)) ?? [];
  return tile(sign, tint);
}

/**
 * Signs without an entry are tinted by their name in `topicIcon`. Removing the heart's entry would
 * also change the tile of unknown names, as they are drawn with a heart.
 */
const topicTints: Partial<Record<Drawing, string>> = {
  cloud: '#86AEEC',
  hills: '#72C2A0',
  heart: '#EE97AE',
  moon: '#A48CEC',
  umbrella: '#EDB273',
  thought: '#74BFCB',
};

/** Stands beside something to talk about with a healer. */
export function topicIcon(name: string) {
  // The cast holds because of the check before it. Here `name` is the key of a drawing, such as
  // "leaf", and not a word that people read.
  const sign = Object.hasOwn(drawings, name) ? (name as Drawing) : 'heart';
  // The tint is looked up by the sign and not by the name: an unknown name becomes a heart and
  // takes the heart's #EE97AE, while "leaf" has no tint of its own and gets one from `softColour`.
  return tile(sign, topicTints[sign] ?? softColour(name));
}

/**
 * Keyed by the tool's name as it is shown; another name gets the lotus on green in `toolIcon`.
 */
const tools = new Map<string, [sign: Drawing, tint: string]>([
  ['卡牌', ['cards', '#9A6BEF']],
  ['星图', ['planet', '#6A8AEE']],
  ['缘分', ['rings', '#EE7FA0']],
  ['生辰', ['calendar', '#E8A04F']],
]);

/** Stands for the tool that a counsellor is asked with. */
export const toolIcon = (name: string) => tile(...(tools.get(name) ?? ['lotus', '#5DBB97']));

/**
 * The sign is 68 wide in a square of 108, which leaves 20 on each side. Its line of 3 grows by 68
 * / 48 to 4.25.
 */
function tile(sign: Drawing, tint: string) {
  return svg(
    108,
    108,
    `<rect width="108" height="108" rx="28" fill="${tint}"/>`,
    '<circle cx="92" cy="12" r="50" fill="#FFFFFF" opacity=".12"/>',
    drawn(sign, 108, 68, '#FFFFFF', 3),
  );
}
