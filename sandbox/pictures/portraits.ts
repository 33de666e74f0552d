/*
 * Builds a head-and-shoulders svg from a name by turning the name into a number that chooses from
 * fixed lists of hair, clothes, eyes and the like. portrait settles the gender, gets the number
 * from numberOf, paints a ground and passes number and gender to bust, which can also be called
 * alone. Nothing is random or stored, so the order and length of the lists decide who looks like
 * what: adding or moving an entry changes existing faces.
 */
import { accounts } from '../world/people';
import { colour, svg } from './kit';

// A portrait is 160 by 160. The face is an oval around (80, 74), 27 wide and 31 high to each side.

type Gender = '男' | '女';

/**
 * A circle as path data, two half arcs starting at its left edge. As plain path text it can be
 * joined to other shapes and filled or stroked as one path, as hair, eyes and glasses do.
 */
const disc = (x: number, y: number, r: number) =>
  `M${x - r} ${y}a${r} ${r} 0 1 1 ${2 * r} 0a${r} ${r} 0 1 1 ${-2 * r} 0z`;

const cap = 'M49 76c-4-29 10-43 31-43s35 14 31 43z';
const swept = 'M52 74c-4-26 10-38 28-38s32 12 28 38c-5-5-10-13-12-22-9 11-26 17-44 22z';
const parted = 'M80 48c-4 12-14 22-28 28-3-28 10-40 28-40s31 12 28 40c-14-6-24-16-28-28z';
const fringe = 'M51 70c-1-24 11-34 29-34s30 10 29 34c-6-6-17-9-29-9s-23 3-29 9z';

/** What lies behind the head, and what falls over the forehead. */
const hairdos: Record<Gender, [behind: string, front: string][]> = {
  女: [
    ['M46 72c0-27 14-40 34-40s34 13 34 40l5 66H41z', parted],
    ['M45 74c0-29 15-42 35-42s35 13 35 42c0 14 4 25-5 34H50c-9-9-5-20-5-34z', fringe],
    [cap + disc(80, 27, 14), swept],
    [
      'M47 70c0-26 14-38 33-38s33 12 33 38c0 12 11 17 7 29-3 9 9 16 2 29H38c-7-13 5-20 2-29-4-12 7-17 7-29z',
      swept,
    ],
    [`${cap}M98 40c22-10 33 10 28 33-3 15 4 25-3 39-14-10-15-26-13-40z`, fringe],
    [cap + disc(50, 40, 13) + disc(110, 40, 13), parted],
    ['M46 76c-3-30 13-44 34-44s37 14 34 44c-1 9-3 16-9 21H55c-6-5-8-12-9-21z', swept],
    [cap + [92, 105, 118].flatMap((y) => [disc(52, y, 8), disc(108, y, 8)]).join(''), parted],
  ],
  男: [
    [cap, 'M52 72c-6-26 8-41 30-40 20 1 31 15 26 40-4-5-6-11-7-17-12 4-26 3-38-3-3 8-6 14-11 20z'],
    [cap, 'M51 72c-4-26 10-38 29-38s33 12 29 38l-7-12-7 3-6-7-9 7-8-6-7 6-6-3z'],
    ['', 'M53 71c-4-24 9-33 27-33s31 9 27 33c-3-5-5-10-6-16-13-4-29-4-42 0-1 6-3 11-6 16z'],
    [
      cap,
      [
        disc(56, 56, 9),
        disc(62, 44, 11),
        disc(79, 40, 13),
        disc(96, 44, 11),
        disc(104, 56, 9),
      ].join(''),
    ],
    ['M47 84c-6-36 11-51 33-51s39 15 33 51z', parted],
  ],
};

const stroke = (d: string, color: string, width = 1.6) =>
  `<path d="${d}" fill="none" stroke="${color}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`;
const fill = (d: string, color: string, more = '') => `<path d="${d}" fill="${color}" ${more}/>`;

/** Drawn over the shoulders. */
const necklines: ((skin: string) => string)[] = [
  (skin) => fill('M66 115c2 17 26 17 28 0z', skin) + stroke('M62 118c5 20 31 20 36 0', colour.gold),
  (skin) =>
    fill('M68 114l12 20 12-20z', skin) +
    fill('M68 110l12 22-13 5-9-20zM92 110l-12 22 13 5 9-20z', '#FFFDF7'),
  () =>
    fill('M67 108h26l3 16c-9 6-23 6-32 0z', colour.cream) +
    stroke('M67 116c8 4 18 4 26 0', '#D9C392', 1.2),
  (skin) =>
    fill('M68 114l12 17 12-17z', skin) + stroke('M94 115l-30 45M66 115l14 20', colour.cream, 5),
  (skin) =>
    fill('M65 115l-1 45h32l-1-45z', '#FFFDF7') +
    fill('M68 114c2 13 22 13 24 0z', skin) +
    stroke('M65 116l-8 16 7 5M95 116l8 16-7 5', '#00000033'),
];

const eyes = [
  fill(disc(69, 77, 2.5) + disc(91, 77, 2.5), colour.ink),
  stroke('M64.5 78q4.5-5 9 0M86.5 78q4.5-5 9 0', colour.ink, 1.9),
  fill(disc(69, 77.5, 2.3) + disc(91, 77.5, 2.3), colour.ink) +
    stroke('M64 76q5-3 9 0M87 76q4-3 9 0', colour.ink, 1.4),
  stroke('M64.5 76q4.5 4 9 0M86.5 76q4.5 4 9 0', colour.ink, 1.9),
];
const mouths = [
  stroke('M74 92q6 5 12 0', '#B4544F', 1.9),
  fill('M73 91h14a7 6 0 0 1-14 0z', '#B4544F') + fill('M75 91h10v1.8H75z', '#FFFFFF'),
  stroke('M76 93q4 2.5 8 0', '#B4544F', 1.9),
];

const glasses = stroke(
  `${disc(68.5, 77, 8.5)}${disc(91.5, 77, 8.5)}M77 76q3-2 6 0`,
  '#8A6A2A',
  1.4,
);
const trimmings: Record<Gender, string[]> = {
  女: [
    fill(disc(53, 88, 2.8) + disc(107, 88, 2.8), colour.gold),
    '',
    glasses,
    fill('M102 42q0 8 8 8-8 0-8 8 0-8-8-8 8 0 8-8z', colour.gold),
    stroke(disc(53, 90, 4.5) + disc(107, 90, 4.5), colour.gold),
  ],
  男: ['', glasses, '', fill('M72 99q8 4 16 0-2 7-8 7t-8-7z', '#00000040')],
};

/**
 * Nine grounds, eleven clothes and seven hair colours share no common factor, so one combination
 * of the three returns only after 693 numbers.
 */
const grounds = '#D9CFF5 #C5E0F5 #F6D3DC #C9E8D8 #F7E2BE #CDD5F7 #E8D0F0 #C3E4E6 #F8D8C6'.split(
  ' ',
);
const clothes =
  '#462693 #3E7C6B #C9636F #33406E #D79A4A #7B62D6 #4F86B8 #8A5A7A #2B2A40 #B7754F #6F9A72'.split(
    ' ',
  );
const hairs = '#26233A #4A3028 #6E4632 #1F2A44 #3A2A45 #8A5B3A #2E2A2A'.split(' ');
const skins = '#FBE0CB #F6D2B6 #EDC09E #FCE7D6'.split(' ');

function hashOf(name: string) {
  // Math.imul keeps the low 32 bits of a product that plain multiplication would round.
  const sum = [...name].reduce(
    (total, letter) => Math.imul(total ^ letter.codePointAt(0)!, 16_777_619),
    7,
  );
  // Folds high bits into the low ones, on which small remainders such as % 4 rest. The last >>> 0
  // makes the result non-negative, since a negative remainder would find no list item.
  return (sum ^ (sum >>> 15)) >>> 0;
}

/**
 * The lists are of different lengths, so neighbouring numbers differ in every trait. Those who are
 * there from the start stand side by side and are counted; all others go by their name.
 */
function numberOf(name: string, gender: Gender) {
  // 知夏, 知夏老师 and 客服知夏 are one woman.
  const peers = [
    ...new Set(accounts.filter((one) => one.genderStr === gender).map((one) => one.account)),
  ];
  // peers holds the accounts of one gender once each, in order of first appearance, so several
  // nicknames of one account share a place. If the account has no entry of the gender asked for,
  // the place is -1 and the hash takes over.
  const place = peers.indexOf(accounts.find(({ nickname }) => nickname === name)?.account ?? '');
  // The first woman gets 0 and the first man 4, so those two differ in ground and clothes. An
  // account inserted ahead of others of its gender moves their numbers on and changes their
  // portraits.
  return place < 0 ? hashOf(name) : place + (gender === '男' ? 4 : 0);
}

/** Head and shoulders, always the same for one name. */
export function portrait(name: string, given?: Gender) {
  const known = accounts.find(({ nickname }) => nickname === name)?.genderStr;
  // A gender passed in wins over the one in accounts. For a stranger the hash decides: divisible
  // by 3 gives 男, otherwise 女, about two in three.
  const gender = given ?? known ?? (hashOf(name) % 3 ? '女' : '男');
  const number = numberOf(name, gender);
  return svg(
    160,
    160,
    `<rect width="160" height="160" fill="${grounds[number % grounds.length]}"/>`,
    `<circle cx="80" cy="78" r="62" fill="#FFFFFF" opacity=".38"/>`,
    bust(number, gender),
  );
}

/** The figure alone, without a ground. */
export function bust(number: number, gender: Gender) {
  // Lists of equal length would move in step without a shift, which adds places after each full
  // round. Number 1 takes eyes 1 and skin 1; number 5 takes eyes 1 again, but skin (5 + 1) % 4 =
  // 2. The number must be whole and not negative, or the index misses the list.
  const pick = <Item>(items: Item[], shift = 0) =>
    items[(number + shift * Math.floor(number / items.length)) % items.length]!;

  const [behind, front] = pick(hairdos[gender]);
  const [hair, skin] = [pick(hairs), pick(skins, 1)];
  const isMan = gender === '男';
  // The order is the stacking: hair behind the head first, front hair and trimmings last, over the
  // face. Scaling by 1.1 with a shift of -8 enlarges around the centre, as 80 * 1.1 - 8 = 80, and
  // moves the lower edge of the shoulders from 160 to 168, below the picture.
  return [
    '<g transform="translate(-8 -8) scale(1.1)">',
    fill(behind, hair),
    fill(
      isMan
        ? 'M20 160c1-30 22-41 48-46h24c26 5 47 16 48 46z'
        : 'M28 160c1-28 18-41 40-46h24c22 5 39 18 40 46z',
      pick(clothes),
    ),
    fill('M70 96h20v20q-10 6-20 0z', skin),
    pick(necklines, 2)(skin),
    fill('M70 98h20v8q-10 7-20 0z', '#B4544F', 'opacity=".16"'),
    fill(disc(53, 79, 5.5) + disc(107, 79, 5.5), skin),
    fill('M53 70c0-19 11-28 27-28s27 9 27 28c0 22-12 35-27 35S53 92 53 70z', skin),
    fill(disc(63, 87, 5) + disc(97, 87, 5), '#E9808A', `opacity="${isMan ? 0.14 : 0.3}"`),
    stroke('M64 69q5-3 10-1M86 68q5-2 10 1', hair, isMan ? 2.3 : 1.4),
    pick(eyes),
    stroke('M80 81q-2 4 .5 5', '#C98F72', 1.3),
    pick(mouths),
    fill(front, hair),
    pick(trimmings[gender], 1),
    '</g>',
  ].join('');
}
