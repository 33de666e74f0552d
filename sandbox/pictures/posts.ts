/*
 * Composes a 600 by 600 scene from words found in a post's name: postPicture chooses a light, then
 * stacks sky, ground and objects from back to front. The tables are searched in their written
 * order, and the scattered shapes share one number series through pick. An added, dropped or moved
 * pick call therefore shifts the shapes drawn from the series after it, and known names get new
 * pictures.
 */
import { colour, svg } from './kit';
import * as motif from './postMotifs';

/** A number from the first up to the second, always the same series for the same picture. */
type Pick = (from: number, to: number) => number;

interface Light {
  air: [top: string, bottom: string];
  /** From far to near. */
  land: [string, string, string];
  /** Of sun or moon. */
  height: number;
}

const lights = {
  day: { air: ['#8EC5F0', '#EAF5FC'], land: ['#A9D8C6', '#7FC4A8', '#4F9E86'], height: 130 },
  dawn: { air: ['#B9B2EC', '#FCE3C0'], land: ['#D5AFCB', '#A98BC9', '#6F5AA8'], height: 340 },
  dusk: { air: ['#6F5AA8', '#F4A98C'], land: ['#A56F9F', '#6B4A8F', colour.deep], height: 350 },
  grey: { air: ['#8E96B5', '#DCE0EC'], land: ['#9DB5B8', '#739A98', '#4B7470'], height: 0 },
  blue: { air: ['#23306E', '#7F9BE0'], land: ['#4A5CA8', '#33407F', colour.ink], height: 0 },
  night: {
    air: [colour.ink, colour.violet],
    land: [colour.deep, colour.night, colour.ink],
    height: 150,
  },
} satisfies Record<string, Light>;

/**
 * The first match decides, so order matters: 白天的月 also contains 月 and would turn to night if the
 * day entry stood lower. A name that matches nothing gets day.
 */
const hours: [RegExp, keyof typeof lights][] = [
  [/白天|上弦/, 'day'],
  [/星|座|夜|今晚|凌晨|月|^阳台$|热水|投影|天花板|手电/, 'night'],
  [/晨|日出|退潮|茉莉|日记/, 'dawn'],
  [/晚霞|归途|放学|灯塔/, 'dusk'],
  [/雨前|树林/, 'grey'],
  [/蓝调/, 'blue'],
];

const dipper = motif.constellation(
  '470,150 450,250 335,265 315,180 470,150',
  '315,180 235,150 165,150 90,205',
);

/** What takes the place of sun and moon. */
const inTheSky: [RegExp, string][] = [
  [
    /猎户/,
    motif.constellation(
      '215,85 295,45 365,100 330,205 390,330 245,345 270,230 215,85',
      '270,230 300,218 330,205',
    ),
  ],
  [/天狼/, motif.constellation('300,110 235,250 180,300', '400,135 300,110 290,300 235,250')],
  [
    /金牛/,
    motif.constellation('290,230 90,170', '290,230 370,265 335,190 170,70', '370,265 500,320'),
  ],
  [/星图|星夜|投影/, dipper],
  [/天花板|手电/, motif.constellation('300,170 230,230 150,120', '300,170 380,240 450,130')],
  [/雨停|雨后/, motif.rainbow],
  [/上弦/, '<path fill="#FFF" d="M280 90a110 110 0 0 1 0 220z"/>'],
  [/初月|白天的月/, `<path fill="#FFF" d="M330 90a80 80 0 1 1-70 125 78 78 0 0 0 70-125z"/>`],
];

/**
 * Unlike the tables above, this one yields each match, later ones over earlier ones. 窗台 meets both
 * 窗 and 窗台, so the sprout stands in front of the window frame.
 */
const inFront: [RegExp, string][] = [
  [/窗|豆苗|种子|热水|日记/, motif.windowFrame],
  [/阳台|茉莉/, motif.railing],
  [/窗台|朝南/, motif.sprout(4, 170)],
  [/种子/, motif.sprout(0)],
  [/茉莉/, motif.blossoms(300)],
  [/花架/, motif.blossoms(160) + motif.sprout(7, 430)],
  [/热水/, motif.cup],
  [/日记/, motif.notebook],
  [/投影|手电/, motif.lamp],
  [/灯塔/, motif.lighthouse],
  [/海边|归途/, motif.boat],
  [/雨前|树林/, motif.rain],
];

function hills({ land }: Light, pick: Pick) {
  return land.map((fill, place) => {
    // The layers start around 380, 455 and 530, a nearer one covering the foot of the one behind
    // it.
    const height = 380 + place * 75;
    const [left, top, right] = [pick(0, 80), pick(0, 90), pick(0, 80)];
    return `<path fill="${fill}" d="M0 ${height + left}C180 ${height - top} 340 ${height + top} 600 ${height - right}V600H0z"/>`;
  });
}

function water({ air }: Light, pick: Pick) {
  const ripples = Array.from(
    { length: 14 },
    (_, place) => `M${pick(0, 540)} ${395 + place * 14}h${pick(30, 110)}`,
  );
  return [
    `<path fill="${air[0]}" d="M0 380h600v220H0z"/><path fill="${colour.deep}" opacity=".2" d="M0 380h600v220H0z"/>`,
    `<path d="${ripples.join('')}" stroke="#FFF" stroke-width="4" stroke-linecap="round" opacity=".45"/>`,
  ];
}

function ground(name: string, light: Light, pick: Pick) {
  if (/海|潮|灯塔|归途/.test(name)) return water(light, pick);
  if (/湖/.test(name)) {
    const peaks = `<path fill="${light.land[2]}" d="M0 380l170-190 110 120 110-80 210 150z"/>`;
    // Maps y to 760 - y, which leaves the waterline at 380 in place and sends the summit from 190
    // to 570. It has to come after the water, whose solid fill would cover it.
    const mirrored = `<g transform="matrix(1 0 0 -1 0 760)" opacity=".4">${peaks}</g>`;
    return [peaks, ...water(light, pick), mirrored];
  }
  const firs = Array.from({ length: /树林|雨后|放学/.test(name) ? 7 : 0 }, (_, place) =>
    motif.fir(20 + place * 95, pick(520, 600), pick(8, 15) / 10, place % 2 ? '#2F5D55' : '#3E7A68'),
  );
  return [...hills(light, pick), ...firs];
}

function heavens(name: string, light: Light, pick: Pick) {
  // Compares objects, not contents, so light must be the very entry of lights; a copy would lose
  // the stars.
  const isDark = light === lights.night || light === lights.blue;
  const stars = Array.from(
    { length: isDark ? 26 : 0 },
    (_, place) =>
      `<circle cx="${pick(10, 590)}" cy="${pick(10, 330)}" r="${1 + (place % 3)}" fill="${colour.cream}"/>`,
  );
  // Built even when it is not shown, as are the clouds. Their pick calls move the series on and so
  // shape the ground that follows.
  const disc = `<circle cx="${pick(130, 470)}" cy="${light.height}" r="${pick(40, 66)}" fill="${isDark ? colour.cream : colour.gold}"/>`;
  const clouds = Array.from({ length: isDark ? 0 : /云|雨前/.test(name) ? 4 : 1 }, () =>
    motif.cloud(pick(0, 480), pick(130, 300)),
  );
  const sight = inTheSky.find(([words]) => words.test(name))?.[1];
  // A special sight replaces disc and clouds but keeps the stars. A height of 0 means a sky
  // without sun or moon.
  return sight ? [...stars, sight] : [...stars, light.height ? disc : '', ...clouds];
}

/** A quiet view of what its name says, always the same for the same name. */
export function postPicture(name: string) {
  let step = [...name].reduce((sum, letter) => (sum * 31 + letter.codePointAt(0)!) % 9973, 7);
  const pick: Pick = (from, to) => {
    // step stays below 2^31, so the product is small enough to be exact in a double. The result
    // can be from but not to: pick(8, 15) gives 8 to 14. to must be the larger, as equal bounds
    // would divide by 0.
    step = (step * 48_271 + 11) % 2_147_483_647;
    return from + (step % (to - from));
  };
  const light: Light = lights[hours.find(([words]) => words.test(name))?.[1] ?? 'day'];
  // 豆苗三 leaves 三, found at 2, which makes day 3. A rest that is not in the list gives -1 + 1 = 0,
  // and no bean is added.
  const beanDay = name.startsWith('豆苗') ? '一二三四五六七八九'.indexOf(name.slice(2)) + 1 : 0;
  // Arguments are evaluated in order, so heavens takes its numbers before ground; swapping the two
  // would change the shapes as well as the stacking.
  return svg(
    600,
    600,
    `<defs><linearGradient id="air" x2="0" y2="1"><stop stop-color="${light.air[0]}"/><stop offset=".68" stop-color="${light.air[1]}"/></linearGradient></defs>`,
    '<rect width="600" height="600" fill="url(#air)"/>',
    ...heavens(name, light, pick),
    ...ground(name, light, pick),
    ...inFront.filter(([words]) => words.test(name)).map(([, drawing]) => drawing),
    beanDay ? motif.sprout(beanDay) : '',
  );
}
