/** The application's own colours; see "The look". */
export const colour = {
  night: '#191822',
  ink: '#212036',
  violet: '#462693',
  deep: '#2E2358',
  action: '#7642EB',
  gold: '#ECBE5E',
  cream: '#F7E9C9',
  mist: '#BBC2E3',
} as const;

const soft = [
  '#AF9FE0',
  '#7FBDEB',
  '#E8A5B8',
  '#8CCDB0',
  '#E9BE8A',
  '#9AA8E8',
  '#C79ADB',
  '#7FC4C9',
];

/** Always the same colour for the same name. */
export function softColour(name: string) {
  const sum = [...name].reduce((total, letter) => (total * 31 + letter.codePointAt(0)!) % 1009, 0);
  return soft[sum % soft.length]!;
}

/** Ends a line in a pattern: not within a year. */
export const outsideYears = String.raw`(?!(?<=\D\d{1,3})\d)`;

export const escaped = (text: string) =>
  text.replace(/[&<>"']/g, (letter) => `&#${letter.charCodeAt(0)};`);

export const svg = (width: number, height: number, ...content: string[]) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${content.join('')}</svg>`;

const serif = `font-family="Songti SC, Noto Serif CJK SC, serif" font-weight="700"`;

interface Words {
  x: number;
  y: number;
  size: number;
  fill: string;
  anchor?: 'start' | 'middle';
  spacing?: number;
}

/** One line in the Song serif of headings. */
export const words = (text: string, { x, y, size, fill, anchor = 'middle', spacing = 0 }: Words) =>
  `<text x="${x}" y="${y}" font-size="${size}" fill="${fill}" text-anchor="${anchor}" letter-spacing="${spacing}" ${serif}>${escaped(text)}</text>`;

/** The violet sky behind everything that is dark: lightest at `cy`, 0 the top and 1 the bottom. */
export const sky = (width: number, height: number, cy = 0.2, radius = 0) =>
  `<defs><radialGradient id="sky" cx=".5" cy="${cy}" r=".8"><stop offset="0" stop-color="${colour.violet}"/><stop offset=".9" stop-color="${colour.night}"/></radialGradient></defs>` +
  `<rect width="${width}" height="${height}" rx="${radius}" fill="url(#sky)"/>`;

interface Ring {
  x: number;
  y: number;
  radius: number;
  opacity?: number;
  /** Line width. */
  line?: number;
}

const stars = [8, 75, 128, 190, 247, 310];
const aspects = [
  [0, 2],
  [2, 4],
  [4, 0],
  [1, 3],
  [3, 5],
  [1, 4],
] as const;

/** The star ring, our one ornament: a chart wheel with six planets and the lines between them. */
export function starRing({ x, y, radius, opacity = 1, line = 0.7 }: Ring) {
  const at = (angle: number, share: number) => {
    const turn = (angle * Math.PI) / 180;
    const place = (middle: number, side: number) => (middle + radius * share * side).toFixed(1);
    return `${place(x, Math.cos(turn))} ${place(y, Math.sin(turn))}`;
  };
  const ticks = Array.from({ length: 72 }, (_, index) => {
    const inner = index % 6 ? 0.87 : 0.72;
    return `M${at(index * 5, 0.9)}L${at(index * 5, inner)}`;
  }).join('');
  const lines = aspects.map(([a, b]) => `M${at(stars[a]!, 0.72)}L${at(stars[b]!, 0.72)}`).join('');
  const circles = [0.98, 0.9, 0.72, 0.4].map(
    (share) => `<circle cx="${x}" cy="${y}" r="${(radius * share).toFixed(1)}"/>`,
  );
  const planets = stars.map((angle) => {
    const [cx, cy] = at(angle, 0.72).split(' ');
    const size = (radius * 0.018 + 0.5).toFixed(1);
    return `<circle cx="${cx}" cy="${cy}" r="${size}" fill="${colour.gold}" stroke="none"/>`;
  });
  return `<g fill="none" stroke="${colour.gold}" stroke-width="${line}" opacity="${opacity}">${circles.join('')}<path d="${ticks}"/><path d="${lines}" stroke-opacity=".7"/>${planets.join('')}</g>`;
}
