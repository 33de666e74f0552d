/*
 * Draws the icons around a chat message in a box of 24 and lists them by path. Small helpers
 * return path markup, `icon` wraps that markup into a function, and the table combines the two
 * with a colour for each state or page. The markup is built once, while the module loads, so the
 * helpers and colours have to stand above the table; the svg around it is made at each call.
 */
import { spark } from './catalogue';
import { colour, svg } from './kit';

const drawn = (stroke: string, d: string, fill = 'none') =>
  `<path d="${d}" fill="${fill}" stroke="${stroke}" stroke-width="1.6" stroke-linecap="round" stroke-linejoin="round"/>`;

/**
 * Returns a function and not a picture, because the table's entries are called later, without
 * arguments.
 */
const icon =
  (...content: string[]) =>
  () =>
    svg(24, 24, ...content);

/**
 * `fill` goes to the hand alone; the cuff is a single line and has nothing to fill. Left out, it
 * falls back to the 'none' of `drawn`.
 */
const thumb = (stroke: string, fill?: string) =>
  drawn(
    stroke,
    'M8 10.5l3.4-6.6c.3-.6 1-.9 1.6-.7 1.1.4 1.7 1.5 1.4 2.6L13.6 9H19a2 2 0 0 1 2 2.4l-1.4 7a2.6 2.6 0 0 1-2.6 2.1H8z',
    fill,
  ) + drawn(stroke, 'M4.2 10.8v9.4');

/**
 * Mirrors instead of turning: y becomes 24 - y and x stays, so the cuff ends at 13.2 instead of
 * 10.8 but is still on the left. A turn by 180 degrees would move it to the right.
 */
const upsideDown = (content: string) => `<g transform="matrix(1 0 0 -1 0 24)">${content}</g>`;

const sheets = (stroke: string) =>
  drawn(
    stroke,
    'M6 8h8a2.5 2.5 0 0 1 2.5 2.5v8A2.5 2.5 0 0 1 14 21H6a2.5 2.5 0 0 1-2.5-2.5v-8A2.5 2.5 0 0 1 6 8zM8.5 4.6A2.5 2.5 0 0 1 10.5 3.5H17a3.5 3.5 0 0 1 3.5 3.5v7a2.5 2.5 0 0 1-.8 1.8',
  );

const exchange = (stroke: string) => drawn(stroke, 'M4 8.5h16l-4-4M20 15.5H4l4 4');

/**
 * The mouth is appended to the path of the eyes, so it has to begin with its own M. A curve whose
 * control point has a negative y, as in q3.7-3.6, bends up into a sad mouth; a positive one
 * smiles.
 */
const face = (fill: string, mouth: string) =>
  `<circle cx="12" cy="12" r="11" fill="${fill}"/>${drawn(colour.ink, `M8.5 9v1.4M15.5 9v1.4${mouth}`)}`;

/**
 * Half of 24 is 12, and moving it by 6 centres it on the disc. The stroke shrinks as well, from
 * 1.6 to 0.8.
 */
const onDisc = (ground: string, content: string) =>
  `<circle cx="12" cy="12" r="12" fill="${ground}"/><g transform="translate(6 6) scale(.5)">${content}</g>`;

const light = '#D9D8E6';
const grey = '#7B7B8C';
/** Stands out on the dark page as on the light ones. */
const marked = '#9468F5';

/** The icons of a conversation with an AI master, by the path of each. */
export const conversationIcons: Record<string, () => string> = {
  'newDesign/zan': icon(thumb(grey)),
  'newDesign/whiteZan': icon(thumb(light)),
  'newDesign/zanActive': icon(thumb(marked, marked)),
  'newDesign/goodMessage': icon(thumb(colour.ink)),
  'newDesign/cai': icon(upsideDown(thumb(grey))),
  'newDesign/whiteCai': icon(upsideDown(thumb(light))),
  'newDesign/caiActive': icon(upsideDown(thumb(marked, marked))),
  'newDesign/badMessage': icon(upsideDown(thumb(colour.ink))),
  'newDesign/cover': icon(sheets(grey)),
  'newDesign/whiteCover': icon(sheets(light)),
  'newDesign/coverMessage': icon(sheets(colour.ink)),
  'newDesign/haveHelp': icon(onDisc('#EADFFF', thumb(colour.action))),
  'newDesign/noHelp': icon(onDisc('#ECECF1', upsideDown(thumb(grey)))),
  'newDesign/dulustar': icon(spark(10.5, 13, 9, colour.cream), spark(19.5, 5, 3.5, colour.cream)),
  'tarot/session/session_change': icon(exchange('#D9A441')),
  'tarot/session/blackStyleCry': icon(face(colour.mist, 'M8.3 16.6q3.7-3.6 7.4 0')),
  'tarot/session/blackStyleSmile': icon(face(colour.gold, 'M7.8 14.2q4.2 4.4 8.4 0')),
  'tarot/birthday/resendBirthIcon': icon(exchange('#C58E5C')),
  'tarot/birthday/arrow': icon(drawn(grey, 'M9.5 6l6 6-6 6')),
  'tarot/birthday/birthAi': icon(
    `<rect y="2" width="24" height="20" rx="6" fill="${colour.action}"/>`,
    drawn('#FFFFFF', 'M5.5 16.5L9.3 7.5l3.8 9M6.9 13.8h4.8M17.3 7.5v9'),
  ),
};
