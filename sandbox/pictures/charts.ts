import { colour, starRing, svg, words } from './kit';
import { qrCode } from './payments';

const line = (size: number, stroke: string, d: string) => () =>
  svg(
    size,
    size,
    `<path d="${d}" fill="none" stroke="${stroke}" stroke-width="3.4" stroke-linecap="round" stroke-linejoin="round"/>`,
  );

const left = 'M29 10L15 24L29 38';
const right = 'M19 10L33 24L19 38';
const up = 'M10 30L24 16L38 30';
const down = 'M10 18L24 32L38 18';
/** Three sliders. */
const params = 'M8 13H26M34 13H40M8 24H14M22 24H40M8 35H24M32 35H40M30 9V17M18 20V28M28 31V39';
/** A shirt, for the look of the wheel. */
const style = 'M17 8L6 15L10 23L14 21V40H34V21L38 23L42 15L31 8C29 13 19 13 17 8z';

const grey = '#7B7B8C';

/** A ring with marks every thirty degrees. */
const degrees = () =>
  svg(
    48,
    48,
    `<circle cx="24" cy="24" r="21" fill="none" stroke="${colour.ink}" stroke-width="2"/>`,
    `<circle cx="24" cy="24" r="18" fill="none" stroke="${colour.ink}" stroke-width="6" stroke-dasharray="1.5 7.92"/>`,
  );

/** The first letter of a type of chart, in a wheel. */
const chartType = (name: string) =>
  svg(
    96,
    96,
    `<rect width="96" height="96" rx="24" fill="${colour.deep}"/>`,
    starRing({ x: 48, y: 48, radius: 42, opacity: 0.55 }),
    `<circle cx="48" cy="48" r="19" fill="${colour.deep}"/>`,
    words([...name][0] ?? '', { x: 48, y: 58, size: 28, fill: colour.cream }),
  );

/** 太阳 and 月亮 by the names that they have in a date, the others by their first letter. */
const planetLetter = (name: string) =>
  ({ 太阳: '日', 月亮: '月', 上升: '升' })[name] ?? [...name][0] ?? '';
const planetMark = (name: string) => mark(planetLetter(name), colour.deep, colour.cream);

/** The letter that no other sign has: 羊 of 白羊, but 狮 of 狮子. */
const signMark = (name: string) =>
  mark(/[子女手]$/.test(name) ? name.slice(0, 1) : name.slice(-1), '#F1EAFD', colour.action);

const mark = (letter: string, ground: string, ink: string) =>
  svg(
    96,
    96,
    `<circle cx="48" cy="48" r="48" fill="${ground}"/>`,
    words(letter, { x: 48, y: 64, size: 46, fill: ink }),
  );

/** Faint, because aspects run beneath it. */
const logo = () =>
  svg(
    172,
    40,
    `<g opacity=".55">${words('澄观璐米', { x: 89, y: 29, size: 26, fill: colour.gold, spacing: 6 })}</g>`,
  );

/** Around the chart wheel; by folder or by whole path. */
export const chartPictures: Record<string, (name: string) => string> = {
  'chart/type': chartType,
  'chart/planet': planetMark,
  'chart/sign': signMark,
  'flat/chart-logo': logo,
  'share/download': qrCode,
  'tarot/astrolabe/astrolabe-time-left': line(48, '#FFFFFF', left),
  'tarot/astrolabe/astrolabe-time-right': line(48, '#FFFFFF', right),
  'tarot/astrolabe/astrolabe-check-mode-up': line(48, '#FFFFFF', up),
  'tarot/astrolabe/astrolabe-choose-degree': degrees,
  'tarot/astrolabe/close-icon': line(48, grey, 'M12 12L36 36M36 12L12 36'),
  'tarot/masterInfo/arrowLeft': line(48, grey, left),
  'tarot/masterInfo/arrowRight': line(48, grey, right),
  'tarot/masterInfo/arrowBottom': line(48, grey, down),
  'tarot/masterInfo/paramsIcon': line(48, grey, params),
  'tarot/masterInfo/styleIcon': line(48, grey, style),
  'tarot/tarot/dark-left-icon': line(48, colour.ink, left),
  'tarot/tarot/dark-right-icon': line(48, colour.ink, right),
  'tarot/tarot/dark-down-icon': line(48, colour.ink, down),
  'tarot/tarot/dard-params-icon': line(48, colour.ink, params),
  'tarot/tarot/dard-theme-icon': line(48, colour.ink, style),
};
