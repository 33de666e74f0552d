/*
 * Draws the backgrounds of a live room and the small signs for its seats as SVG text. A background
 * is a list of layers handed to `room`, painted in the order given: the night first, then haze,
 * and stars and shapes over them. Nothing is random at run time, since the stars come from a seed,
 * so calling an entry again gives the same picture. Gradients and filters are found by id within a
 * picture, so layers that are combined need ids of their own.
 */
import { colour, starRing, svg } from './kit';

/**
 * The stars, ridges and ground follow these two, but the paths and hazes are written for 375 by
 * 812 and would not move with them.
 */
const WIDTH = 375;
const HEIGHT = 812;

/** Night from `glow` at the top down to the dark in which the chat is read. */
const night = (glow: string, middle: string) =>
  `<defs><linearGradient id="night" x2="0" y2="1"><stop stop-color="${glow}"/><stop offset=".42" stop-color="${middle}"/><stop offset="1" stop-color="${colour.night}"/></linearGradient></defs>` +
  `<rect width="${WIDTH}" height="${HEIGHT}" fill="url(#night)"/>`;

/** A soft patch of light. */
const haze = (id: string, x: number, y: number, radius: number, fill: string, opacity: number) =>
  `<defs><radialGradient id="${id}"><stop stop-color="${fill}" stop-opacity="${opacity}"/><stop offset="1" stop-color="${fill}" stop-opacity="0"/></radialGradient></defs>` +
  `<circle cx="${x}" cy="${y}" r="${radius}" fill="url(#${id})"/>`;

/** Scattered by a fixed rule, so that a room keeps its sky; they pale towards the chat. */
function stars(seed: number) {
  // Must not be 0 or a multiple of 2147483647: the state would then be 0 after the first step and
  // stay there, putting all the stars on one spot.
  let state = seed;
  const next = () => {
    // The product stays below about 3.6e13, well inside the whole numbers a double holds exactly,
    // so the row is the same on every engine. Seed 104729 gives 1760180303 first, a share of about
    // 0.82, and so a first star at x 307.4.
    state = (state * 16807) % 2147483647;
    return state / 2147483647;
  };
  return Array.from({ length: 90 }, () => {
    // Three draws for a star, in this order; swapping them or adding one would rearrange the
    // existing skies. Height is limited to the upper 80 percent.
    const [x, y, weight] = [next() * WIDTH, next() * HEIGHT * 0.8, next()];
    // A star of weight 1 has opacity 0.65 at the top edge and about 0.13 at the lowest place,
    // where only a fifth is left. Below, the cube keeps large stars rare: weight 0.5 gives a
    // radius of 0.53, weight 1 gives 1.4.
    const opacity = (0.15 + weight * 0.5) * (1 - y / HEIGHT);
    return `<circle cx="${x.toFixed(1)}" cy="${y.toFixed(1)}" r="${(0.4 + weight ** 3).toFixed(2)}" fill="${colour.cream}" opacity="${opacity.toFixed(2)}"/>`;
  }).join('');
}

/**
 * The path must start at x 0 and end at x 375, because it is closed by going straight down to the
 * bottom edge and back along it.
 */
const ridge = (path: string, fill: string, opacity: number) =>
  `<path d="${path}V${HEIGHT}H0z" fill="${fill}" opacity="${opacity}"/>`;

const room = (...content: string[]) => svg(WIDTH, HEIGHT, ...content);

const violetRing = () =>
  room(
    night('#3D2285', '#261D4D'),
    haze('glow', 187, 230, 260, colour.action, 0.3),
    stars(104729),
    starRing({ x: 187.5, y: 250, radius: 250, opacity: 0.17 }),
  );

const moonOverHills = () =>
  room(
    night('#1F2F6B', '#1E2448'),
    haze('glow', 292, 392, 190, '#6A8AEE', 0.3),
    stars(224737),
    `<path d="M302 358a36 36 0 1 0 24 52a30 30 0 0 1-24-52z" fill="${colour.cream}" opacity=".55"/>`,
    ridge('M0 560Q70 490 150 545T375 520', '#2A3263', 0.5),
    ridge('M0 640Q110 570 220 625T375 610', colour.night, 0.55),
  );

/**
 * Two hazes share this picture, hence the second id; with one id both circles would take the same
 * gradient.
 */
const roseDusk = () =>
  room(
    night('#55285F', '#33214A'),
    haze('glow', 330, 430, 260, '#E8A5B8', 0.22),
    haze('ember', 20, 120, 220, '#EB9D49', 0.14),
    stars(350377),
    starRing({ x: 345, y: 430, radius: 170, opacity: 0.2 }),
  );

/**
 * The group is opened and closed in separate layers, so what stands between them is blurred and
 * the stars after it stay sharp. The filter's area is widened because the default margin would cut
 * the blur off in a straight edge.
 */
const northernLights = () =>
  room(
    night('#153F4D', '#1A2A41'),
    '<defs><filter id="soft" x="-50%" y="-100%" width="200%" height="300%"><feGaussianBlur stdDeviation="20"/></filter></defs>',
    '<g fill="none" stroke-linecap="round" filter="url(#soft)">',
    '<path d="M-20 420C90 300 210 450 400 270" stroke="#6AC995" stroke-width="46" opacity=".3"/>',
    `<path d="M-20 310C120 220 230 330 400 160" stroke="${colour.action}" stroke-width="40" opacity=".35"/>`,
    '</g>',
    stars(479909),
    ridge('M0 650L80 580L135 625L225 545L310 620L375 585', colour.night, 0.5),
  );

/** Two circles that meet: nobody else hears what is said. */
const oneToOne = () =>
  room(
    night('#1F1A3D', '#1C1930'),
    haze('glow', 187, 400, 230, colour.gold, 0.11),
    stars(611953),
    `<g fill="none" stroke="${colour.gold}" stroke-width=".8" opacity=".24">`,
    ...[137, 238].flatMap((x) => [104, 96].map((r) => `<circle cx="${x}" cy="420" r="${r}"/>`)),
    '</g>',
  );

/** Bars that rise and fall, each in its own time. */
function voiceWave() {
  const heights = [10, 20, 32, 22, 36, 22, 32, 20, 10];
  const bars = heights.map((height, index) => {
    // A negative delay starts a bar partway through its movement, so the bars are out of step from
    // the first frame. The remainder keeps it within one round of 1100 ms: index 3 gives 1110 and
    // so 10.
    const timing = `animation-delay:-${(index * 370) % 1100}ms`;
    // The remainder is 0 for the first, middle and last of the nine bars, which are gold.
    const fill = index % 4 ? '#C9B6FF' : colour.gold;
    // Centred on y 20, the same line as the style's `transform-origin`, so a bar shrinks towards
    // its middle.
    return `<rect x="${4 + index * 10.5}" y="${20 - height / 2}" width="4" height="${height}" rx="2" fill="${fill}" style="${timing}"/>`;
  });
  return svg(
    96,
    40,
    '<style>rect{transform-origin:0 20px;animation:wave 1100ms ease-in-out infinite}@keyframes wave{50%{transform:scaleY(.3)}}@media(prefers-reduced-motion){rect{animation:none}}</style>',
    ...bars,
  );
}

/** Sits on an avatar's shoulder and says whose turn it is. */
const turnBadge = (text: string, fill: string, ink: string) => () =>
  svg(
    84,
    34,
    `<path d="M17 0H67a17 17 0 0 1 0 34H0V17A17 17 0 0 1 17 0z" fill="${fill}"/>`,
    `<text x="42" y="24" font-size="20" font-weight="600" fill="${ink}" text-anchor="middle" font-family="PingFang SC, Noto Sans CJK SC, sans-serif">${text}</text>`,
  );

/** Behind a live room, and on its seats. */
export const stagePictures: Record<string, () => string> = {
  'live/bg/bg1': violetRing,
  'live/bg/bg2': moonOverHills,
  'live/bg/bg3': roseDusk,
  'live/bg/bg4': northernLights,
  'live/bg/bg-1v1': oneToOne,
  'live/voice/gif/voice-play': voiceWave,
  'tarot/img/26': turnBadge('解答中', colour.action, '#FFFFFF'),
  'tarot/img/27': turnBadge('追问中', colour.gold, colour.ink),
};
