/*
 * Draws the svg pictures that present a report: its head, a card with three figures, and sample
 * pages. A picture's name is split by read into a kind and a number, which means a year in
 * reportHead but a page in reportSample. The sample pages are filled by calling yearReport with a
 * fixed birth and the year 2025, so they follow what that function returns. Whether a kind has an
 * area decides both layout and inks.
 */
import { MakeTime } from 'astronomy-engine';
import { kindOf, type ReportKind, reportKinds } from '../data/reportKinds';
import { yearReport } from '../readings/yearReport';
import { spark } from './catalogue';
import { colour, escaped, outsideYears, starRing, svg, words } from './kit';

/** Between the margins of a page. */
const WIDTH = 343;

const dark = { card: colour.ink, text: '#F4F3F9', second: colour.mist, accent: colour.gold };
const light = { card: '#F5F5FA', text: colour.ink, second: '#7B7B8C', accent: colour.action };
type Inks = Record<keyof typeof dark, string>;

const inksOf = ({ area }: ReportKind) => (area ? light : dark);

/** "2-4" is the fourth picture of type 2, or its head in the year 4. */
function read(name: string) {
  // A name such as "2" leaves the number at 0. A type that kindOf does not know becomes the first
  // kind, so a picture is still drawn.
  const [type, number = 0] = name.split('-').map(Number);
  return [kindOf(type) ?? reportKinds[0]!, number] as const;
}

const plain = (text: string, x: number, y: number, fill: string, size = 13, anchor = 'start') =>
  `<text x="${x}" y="${y}" font-size="${size}" fill="${fill}" text-anchor="${anchor}" font-family="PingFang SC, Noto Sans CJK SC, sans-serif">${escaped(text)}</text>`;

const card = (height: number, { card: fill }: Inks, ...content: string[]) =>
  svg(
    WIDTH,
    height,
    `<rect width="${WIDTH}" height="${height}" rx="16" fill="${fill}"/>`,
    ...content,
  );

/**
 * Matched by position to reportKinds, so reordering that list changes the colours. A short name
 * that is not found, or stands past the fourth place, gets the fallback in glowOf.
 */
const glows = [colour.violet, '#3B56B5', '#B8527F', '#A8742A'];

/** The colour of a report, by its short name; what is no year's report shares one of its own. */
export const glowOf = (name: string) =>
  glows[reportKinds.findIndex(({ short }) => short === name)] ?? '#2F7F86';

export function reportHead(name: string) {
  const [kind, year] = read(name);
  const height = kind.area ? 220 : 308;
  // The centre shared by ring, glow and title. The gradient wants shares of the box, hence the
  // divisions below: 187.5 / 375 = 0.5.
  const [x, y] = kind.area ? [286, 110] : [187.5, 142];
  const title = kind.area
    ? [words(kind.short, { x, y: y + 9, size: 26, fill: colour.cream })]
    : [
        words(String(year), { x, y: y + 6, size: 54, fill: colour.cream, spacing: 2 }),
        words(kind.name, { x: x + 3, y: y + 40, size: 20, fill: colour.cream, spacing: 6 }),
      ];
  return svg(
    375,
    height,
    `<defs><radialGradient id="glow" cx="${x / 375}" cy="${y / height}" r="${kind.area ? 0.95 : 0.55}"><stop stop-color="${glowOf(kind.short)}"/><stop offset="1" stop-color="${kind.area ? colour.deep : colour.night}"/></radialGradient></defs>`,
    `<rect width="375" height="${height}" fill="url(#glow)"/>`,
    starRing({ x, y, radius: kind.area ? 124 : 134, opacity: 0.45 }),
    spark(kind.area ? 150 : 36, kind.area ? 132 : 44, 5, colour.cream),
    spark(352, height - 34, 4, colour.gold),
    ...title,
  );
}

/** What a report holds, in three figures. */
export function reportContents(name: string) {
  const [kind] = read(name);
  const inks = inksOf(kind);
  const figures = [
    [kind.themes.length, '个维度解析'],
    [12, '个月逐月解读'],
    [3, '年内随时回看'],
  ] as const;
  const columns = figures.map(([figure, label], place) => {
    // The middle of a third of the card: about 57, 171.5 and 286.
    const x = (WIDTH * (place + 0.5)) / 3;
    const number = words(String(figure), { x, y: 50, size: 30, fill: inks.accent });
    return number + plain(label, x, 74, inks.second, 12, 'middle');
  });
  return card(100, inks, ...columns);
}

/** Of nobody in particular. */
const sampleBirth = {
  time: MakeTime(new Date('1996-04-12T02:20Z')),
  longitude: 120.16,
  latitude: 30.27,
};

type Sample = ReturnType<typeof yearReport>;

function themeTiles(height: number, { themes }: Sample, inks: Inks) {
  // Tiles stand four to a row, so the number of themes must be a multiple of four. Eight make 2
  // rows, centred at 45 and 135 on a page 180 high; six would make 1.5 and put the second row's
  // centre on the lower edge.
  const rows = themes.length / 4;
  return themes.map(({ title, note }, place) => {
    const x = 12 + ((WIDTH - 24) * ((place % 4) + 0.5)) / 4;
    const y = (height * (Math.floor(place / 4) + 0.5)) / rows;
    return [
      spark(x, y - 20, 6, inks.accent),
      words(title, { x, y: y + 8, size: 15, fill: inks.text }),
      plain(note.split(' ')[0]!, x, y + 25, inks.second, 11, 'middle'),
    ].join('');
  });
}

function monthChart(height: number, { months }: Sample, inks: Inks) {
  const floor = height - 38;
  const columns = months.map(({ month, score }, place) => {
    const x = 12 + ((WIDTH - 24) * (place + 0.5)) / 12;
    // Scores from 35 to 95 are stretched over the space between 64 and floor. On a page 233 high
    // floor is 195, so a score of 65 gives 30 / 60 * 131 = 65.5. Scores must not fall below 35, as
    // a rect cannot have a negative height.
    const tall = ((score - 35) / 60) * (floor - 64);
    return [
      `<rect x="${x - 5}" y="${floor - tall}" width="10" height="${tall}" rx="5" fill="${inks.accent}" opacity="${score / 100}"/>`,
      plain(String(score), x, floor - tall - 6, inks.text, 11, 'middle'),
      plain(`${month}月`, x, floor + 20, inks.second, 10, 'middle'),
    ].join('');
  });
  return [
    words('每月指数', { x: 16, y: 34, size: 16, fill: inks.text, anchor: 'start' }),
    ...columns,
  ];
}

type Passage = [heading: string, aside: string, text: string];

/** None begins with a punctuation mark. */
const LINE = new RegExp(`.{1,23}${outsideYears}[，。；：、”]?`, 'g');

/** As many passages as the page holds; the last one fades out. */
function textPage(height: number, passages: Passage[], inks: Inks) {
  const drawn: string[] = [];
  let y = 36;
  for (const [heading, aside, text] of passages) {
    // The latest heading sits at height - 50 and its first line at height - 24, which is still
    // drawn, so a heading does not stand without its text.
    if (y > height - 50) break;
    drawn.push(words(heading, { x: 16, y, size: 16, fill: inks.text, anchor: 'start' }));
    drawn.push(plain(aside, WIDTH - 16, y, inks.accent, 12, 'end'));
    y += 26;
    for (const line of text.match(LINE) ?? []) {
      // Lines beyond the bottom are skipped, but y still grows, and that is what ends the outer
      // loop at the next heading.
      if (y < height - 10) drawn.push(plain(line, 16, y, inks.second));
      y += 22;
    }
    y += 20;
  }
  // The fade must come last to lie over the text. It is solid from 0.8 of its 80 on, which leaves
  // the lowest 16 in plain card colour.
  return [
    ...drawn,
    `<defs><linearGradient id="fade" x2="0" y2="1"><stop stop-color="${inks.card}" stop-opacity="0"/><stop offset=".8" stop-color="${inks.card}"/></linearGradient></defs>`,
    `<rect y="${height - 80}" width="${WIDTH}" height="80" rx="16" fill="url(#fade)"/>`,
  ];
}

/** The pages of a sample report, as high as the purchase page shows them. */
export function reportSample(name: string) {
  const [kind, number] = read(name);
  const inks = inksOf(kind);
  const sample = yearReport(sampleBirth, 2025, kind);
  // Heights by picture number, counted from 1; a number outside the list, 0 included, gets 376.
  const height = (kind.area ? [82, 256, 588, 403] : [180, 233, 539, 583, 376])[number - 1] ?? 376;
  const themes = sample.themes.map(
    ({ title, note, paragraphs }): Passage => [title, note, paragraphs.slice(0, 2).join('')],
  );
  const months = sample.months.map(
    ({ month, score, summary }): Passage => [`${month}月`, `${score}分`, summary],
  );
  // Months without an influence drop out, and one that returns in later months is kept at its
  // first appearance, recognised by its title.
  const influences = sample.months
    .flatMap(({ influence }) => influence ?? [])
    .filter((one, place, all) => all.findIndex(({ title }) => title === one.title) === place)
    .map(({ title, aspect, text }): Passage => [title, aspect, text]);

  if (number === 1) return card(height, inks, ...themeTiles(height, sample, inks));
  if (number === 2) return card(height, inks, ...monthChart(height, sample, inks));
  // Page 3 shows the themes followed by the influences, page 4 the months. Other numbers, such as
  // 5, miss this pair and get the influences alone.
  const passages = [[...themes, ...influences], months][number - 3] ?? influences;
  return card(height, inks, ...textPage(height, passages, inks));
}
