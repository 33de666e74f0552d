/*
 * Draws small pictures as SVG strings and files them in a table by path. `catalogue` holds
 * functions and not finished strings, so a picture is put together when its entry is called, with
 * the palette taken from `kit`. `gift` stays outside the table because it needs a name to draw.
 * `spark` gives a bare path with no svg around it, so it can be set into other pictures, as the
 * present here and the conversation icons do.
 */
import { aiBadge } from './faces';
import { colour, starRing, svg, words } from './kit';

/** A star with four points. */
export const spark = (x: number, y: number, r: number, fill: string) =>
  `<path fill="${fill}" d="M${x} ${y - r}Q${x} ${y} ${x + r} ${y}Q${x} ${y} ${x} ${y + r}Q${x} ${y} ${x - r} ${y}Q${x} ${y} ${x} ${y - r}z"/>`;

/**
 * The ring's centre lies near the top right corner and its radius of 250 carries it past both
 * edges (560 + 250 = 810 of 670), so just a part of it shows on the card.
 */
const promotionCard = () =>
  svg(
    670,
    900,
    `<defs><linearGradient id="card" x2=".4" y2="1"><stop stop-color="#8A5BF2"/><stop offset=".45" stop-color="#5B2FC4"/><stop offset="1" stop-color="${colour.deep}"/></linearGradient></defs>`,
    '<rect width="670" height="900" fill="url(#card)"/>',
    starRing({ x: 560, y: 90, radius: 250, opacity: 0.32, line: 1.2 }),
  );

/**
 * The box, lid and ribbon share one group, turned by 9 degrees about (116, 126). The two sparks
 * come after the group and stay upright.
 */
const present = () =>
  svg(
    232,
    232,
    `<defs><linearGradient id="box" y2="1" x2=".3"><stop stop-color="${colour.cream}"/><stop offset="1" stop-color="${colour.gold}"/></linearGradient></defs>`,
    '<g transform="rotate(9 116 126)">',
    '<rect x="52" y="112" width="128" height="88" rx="12" fill="url(#box)"/>',
    '<rect x="42" y="84" width="148" height="36" rx="10" fill="#FBEFCF"/>',
    '<path d="M104 84h24v116h-24z" fill="#F08FA6"/>',
    '<path d="M116 82c-16-44-62-40-52-14 6 14 34 15 52 14zm0 0c16-44 62-40 52-14-6 14-34 15-52 14z" fill="none" stroke="#F08FA6" stroke-width="11" stroke-linejoin="round"/>',
    '</g>',
    spark(30, 74, 14, '#FFFFFF'),
    spark(204, 34, 10, colour.cream),
  );

/** A ticket with a notch above and below the line where it is torn. */
const ticket = () =>
  svg(
    606,
    184,
    '<path fill="#FFFFFF" d="M24 0H406a14 14 0 0 0 28 0H582a24 24 0 0 1 24 24V160a24 24 0 0 1-24 24H434a14 14 0 0 0-28 0H24a24 24 0 0 1-24-24V24A24 24 0 0 1 24 0z"/>',
  );

const close = () =>
  svg(
    64,
    64,
    '<g fill="none" stroke="#FFFFFF" stroke-width="3" stroke-linecap="round"><circle cx="32" cy="32" r="29"/><path d="M22 22l20 20M42 22L22 42"/></g>',
  );

/**
 * Round caps add 1.25 to both ends of a dash, so the pattern of 7 and 7 looks like dashes of 9.5
 * with gaps of 4.5.
 */
const tearLine = () =>
  svg(
    4,
    120,
    '<path d="M2 2v116" stroke="#D9D2F2" stroke-width="2.5" stroke-dasharray="7 7" stroke-linecap="round"/>',
  );

const yuan = () =>
  svg(
    20,
    20,
    `<path d="M3.5 2l6.5 8 6.5-8M10 10v8.5M4.5 10.5h11M4.5 14.5h11" fill="none" stroke="${colour.action}" stroke-width="2.4" stroke-linecap="round" stroke-linejoin="round"/>`,
  );

const useButton = () =>
  svg(
    136,
    52,
    `<rect width="136" height="52" rx="26" fill="${colour.action}"/>`,
    `<text x="68" y="34" font-size="23" font-weight="600" fill="#FFFFFF" text-anchor="middle" font-family="PingFang SC, Noto Sans CJK SC, sans-serif">去使用</text>`,
  );

/** Pictures that the application knows by number. */
export const catalogue: Record<string, () => string> = {
  'tarot/img/2': () => svg(32, 32, spark(16, 16, 15, colour.cream)),
  'tarot/img/3': present,
  'tarot/img/4': promotionCard,
  'tarot/img/5': ticket,
  'tarot/img/6': close,
  'tarot/img/7': tearLine,
  'tarot/img/8': yuan,
  'tarot/img/9': useButton,
  'tarot/img/10': aiBadge,
};

/**
 * Grounds by the full name of the gift. A name that is not listed gets the same lilac as 连麦.
 */
const soft: Record<string, string> = { 连麦: '#EADFFF', 提问: '#FFE9CF', 聊愈: '#D8F3E4' };

/** Stands beside a gift: its first words on a soft square. */
export const gift = (name: string) =>
  svg(
    96,
    96,
    `<rect width="96" height="96" fill="${soft[name] ?? '#EADFFF'}"/>`,
    words(name, { x: 48, y: 59, size: 30, fill: colour.violet }),
  );
