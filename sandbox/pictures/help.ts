/*
 * Draws the pictures for the help pages, invitations, tasks and gifts. The sketches and task icons
 * choose their layout from the text they are given, the poster puts a decoded nickname under a
 * star ring, and the gift thumbnail is fixed.
 */
import { spark } from './catalogue';
import { colour, sky, starRing, svg, words } from './kit';

/** A page of the application, sketched: the form of a profile, or their list. The button to press stands out. */
function sketch(title: string) {
  // The title alone decides between the two layouts, as well as being drawn at the top.
  const isForm = title.includes('编辑');
  const labels = isForm ? ['昵称', '出生日期', '出生时间', '出生地点'] : ['小满', '阿川'];
  const rows = labels.map(
    (label, row) =>
      `<rect x="28" y="${92 + row * 68}" width="372" height="56" rx="14" fill="#FFF"/>${words(label, { x: 48, y: 128 + row * 68, size: 20, fill: colour.ink, anchor: 'start' })}<rect x="280" y="${114 + row * 68}" width="96" height="12" rx="6" fill="#E4E0F3"/>`,
  );
  // Rows are 56 tall and 68 apart, from y 92. Four rows end at 352 and `top` is 380, so 28 stays
  // free below them; the form adds its button of 56 and another 28, which makes 464.
  const top = 108 + labels.length * 68;
  const height = isForm ? top + 84 : top;
  // The form has a wide button under its rows; the list has a small one at the upper right, level
  // with the title.
  const [x, y, width, tall] = isForm ? [28, top, 372, 56] : [320, 28, 80, 44];
  return svg(
    428,
    height,
    `<rect width="428" height="${height}" fill="#EFEBFB"/>`,
    words(title, { x: 214, y: 58, size: 24, fill: colour.ink }),
    ...rows,
    `<rect x="${x}" y="${y}" width="${width}" height="${tall}" rx="${tall / 2}" fill="${colour.action}"/>`,
    words(isForm ? '确定' : '添加', {
      x: x + width / 2,
      y: y + tall / 2 + 7,
      size: 20,
      fill: '#FFF',
    }),
  );
}

/**
 * Letter spacing also follows the last letter, so spaced lines are centred about half a space to
 * the right: 303 for a spacing of 6.
 */
const invitePoster = (nickname: string) =>
  svg(
    600,
    900,
    sky(600, 900, 0.3),
    starRing({ x: 300, y: 310, radius: 230, opacity: 0.6, line: 1 }),
    words(`${nickname} 邀请你`, { x: 300, y: 650, size: 30, fill: colour.mist }),
    words('来领星图大礼包', { x: 303, y: 720, size: 50, fill: colour.cream, spacing: 6 }),
    words('澄观璐米 · 看见自己', { x: 301, y: 830, size: 22, fill: colour.gold, spacing: 3 }),
  );

const giftThumbnail = () =>
  svg(
    400,
    400,
    sky(400, 400, 0.4),
    starRing({ x: 200, y: 200, radius: 170, opacity: 0.5 }),
    spark(200, 200, 64, colour.cream),
  );

/** Before a task: the number of friends that it asks for, or a star. */
const taskIcon = (friends: string) =>
  svg(
    88,
    88,
    '<rect width="88" height="88" fill="#FBEFD5"/>',
    Number(friends)
      ? words(friends, { x: 44, y: 58, size: 40, fill: '#B9821F' })
      : spark(44, 44, 24, '#D9A441'),
  );

/**
 * The poster's name is the nickname in base64url, whose letters include neither a slash nor a dot
 * that the route would split on.
 */
export const helpPictures = {
  faq: sketch,
  'invite/poster': (name: string) => invitePoster(Buffer.from(name, 'base64url').toString()),
  'invite/task': taskIcon,
  'share/gift': giftThumbnail,
};
