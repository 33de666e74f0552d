/*
 * Builds the three pages of a first visit's guide and a few small signs, all as SVG text. A page's
 * function passes its step, title, foot and drawn content to `page`, which adds the sky, ring and
 * dots that the three share. Guide coordinates are on a square of 640 with its middle at 320. The
 * exported record holds functions, so a picture is put together when its entry is called, though
 * `voice` is joined once on loading.
 */
import { colour, escaped, sky, starRing, svg, words } from './kit';

const side = 640;
const white = '#FFFFFF';

/** One line in the plain face, around its middle. */
const plain = (text: string, x: number, y: number, size: number, fill: string, weight = 400) =>
  `<text x="${x}" y="${y + size * 0.36}" font-size="${size}" font-weight="${weight}" fill="${fill}" text-anchor="middle" font-family="PingFang SC, Noto Sans CJK SC, sans-serif">${escaped(text)}</text>`;

const box = (x: number, y: number, width: number, height: number, radius: number, fill: string) =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${radius}" fill="${fill}"/>`;

/**
 * Here `x` and `y` are the middle. A radius of 32 on a height of 64 makes the ends half circles.
 * The gold edge is set on a group because `box` has no stroke of its own, and the text stays
 * outside it so as not to inherit that edge.
 */
const pill = (text: string, x: number, y: number, width: number, fill: string) =>
  `<g stroke="${colour.gold}" stroke-opacity=".45" stroke-width="2">${box(x - width / 2, y - 32, width, 64, 32, fill)}</g>` +
  plain(text, x, y, 26, white, 600);

const line = (path: string, stroke: string, width = 3) =>
  `<path d="${path}" fill="none" stroke="${stroke}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`;

/**
 * Later parts are painted over earlier ones, so the content lies on the sky and ring, with foot
 * and dots on top. `step` counts from 0 to 2; another number would light no dot.
 */
function page(step: number, title: string, foot: string, ...content: string[]) {
  const dots = [0, 1, 2].map((dot) =>
    box(288 + dot * 24, 596, 16, 6, 3, dot === step ? colour.gold : '#FFFFFF38'),
  );
  return svg(
    side,
    side,
    sky(side, side, 0.1),
    starRing({ x: 320, y: 40, radius: 330, opacity: 0.14, line: 1.4 }),
    words(title, { x: 322, y: 108, size: 44, fill: colour.cream, spacing: 4 }),
    ...content,
    plain(foot, 320, 546, 24, colour.mist),
    ...dots,
  );
}

/**
 * The clip's id is made from `x`, so two people on one page need different places: 160 and 480
 * give `at160` and `at480`. The shoulders are a whole circle reaching down to 388, which the clip
 * cuts off at 338.
 */
const person = (x: number, fill: string, name: string) =>
  `<circle cx="${x}" cy="270" r="80" fill="none" stroke="${colour.gold}" stroke-opacity=".5" stroke-width="2"/>` +
  `<clipPath id="at${x}"><circle cx="${x}" cy="270" r="68"/></clipPath>` +
  `<g clip-path="url(#at${x})">${box(x - 68, 202, 136, 136, 0, fill)}<g fill="${white}" opacity=".9"><circle cx="${x}" cy="254" r="24"/><circle cx="${x}" cy="338" r="50"/></g></g>` +
  plain(name, x, 384, 26, white, 600);

/**
 * Each number is half a bar's height, measured both ways from 270, the middle line of the
 * portraits: 10 gives a bar from 260 to 280. The bars run from 272 to 368 and so centre on 320.
 */
const voice = [10, 24, 40, 20, 32, 14, 8]
  .map((half, bar) => line(`M${272 + bar * 16} ${270 - half}v${half * 2}`, colour.gold, 6))
  .join('');

const whatItIs = () =>
  page(
    0,
    '和咨询师连麦聊聊',
    '不想开口？先免费旁听，或在下方留言',
    person(160, '#AF9FE0', '咨询师'),
    voice,
    person(480, '#E8A5B8', '你'),
    plain('语音对话，说出你此刻的困惑', 320, 472, 30, white, 600),
  );

/**
 * `who` needs two entries, as the `!` marks check nothing at run time. The card reaches 132 to
 * either side of `x`: places 176 and 464 give 44 to 308 and 332 to 596, with equal margins and a
 * gap of 24.
 */
const kind = (x: number, name: string, fill: string, who: string[]) =>
  box(x - 132, 168, 264, 300, 28, '#FFFFFF14') +
  pill(name, x, 236, 200, fill) +
  line(`M${x} 320v-32m-11 11l11-11 11 11`, colour.gold) +
  plain(who[0]!, x, 366, 26, white, 600) +
  plain(who[1]!, x, 412, 24, colour.mist);

const twoKinds = () =>
  page(
    1,
    '点击底部按钮申请',
    '麦上有人时自动排队，轮到你会有提醒',
    kind(176, '公开连麦', colour.action, ['大家一起听', '房间内都能听到']),
    kind(464, '匿名连麦', colour.deep, ['只有咨询师听到', '麦上不显示身份']),
  );

const steps = [
  ['先免费试麦', '确认彼此听得清'],
  ['发送卡牌或星图', '点右侧工具，咨询师同步看到'],
  ['聊完点击下麦', '免费时长用完后，按时长计费'],
] as const;

const onTheLink = () =>
  page(
    2,
    '上麦之后',
    '随时可以下麦，下麦即停止计费',
    line('M124 200v220', '#ECBE5E55', 2),
    ...steps.map(([title, text], index) => {
      // Gives 200, 310 and 420, so the upright line drawn before, from 200 to 420, runs from the
      // first circle's middle to the last and is covered by the circles.
      const y = 200 + index * 110;
      // `plain` centres its text, so the anchor is swapped afterwards to let title and text begin
      // at 180. The numeral is added outside that replacement and stays centred in its circle.
      const texts =
        plain(title, 180, y - 16, 30, white, 600) + plain(text, 180, y + 24, 24, colour.mist);
      return (
        `<circle cx="124" cy="${y}" r="28" fill="${colour.gold}"/>` +
        plain(String(index + 1), 124, y, 30, colour.deep, 700) +
        texts.replaceAll('"middle"', '"start"')
      );
    }),
  );

const noticeBadge = () =>
  svg(72, 36, box(0, 0, 72, 36, 18, colour.action), plain('须知', 36, 18, 22, white, 600));

const chosen = () =>
  svg(40, 40, box(1, 1, 38, 38, 19, colour.action), line('M12 20.5l5.5 5.5L28.5 15', white));

/**
 * The stroke lies half outside the radius, so 18 and 1 make 19, the same outer size as the disc in
 * `chosen`.
 */
const notChosen = () =>
  svg(40, 40, '<circle cx="20" cy="20" r="18" fill="#FFFFFF" stroke="#C4C4D0" stroke-width="2"/>');

/** The guide of a first visit, and the small signs of the room's chat and coupons. */
export const roomGuidePictures: Record<string, () => string> = {
  'live/guide/1': whatItIs,
  'live/guide/2': twoKinds,
  'tarot/img/29': onTheLink,
  'tarot/img/18': noticeBadge,
  'tarot/img/19': () => svg(32, 32, line('M12 8l8 8-8 8', '#9A9AAB', 2.5)),
  'tarot/img/20': chosen,
  'tarot/img/21': notChosen,
};
