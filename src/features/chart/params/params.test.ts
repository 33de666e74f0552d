/*
 * Checks the texts that are derived from chart points: their grouping, direction, aspects and
 * classical dignities. Small builders make partial points and houses and cast them to the full
 * types, so a fixture holds just the fields that the tested functions read. The dignity tests pass
 * such points through several lookups at once and compare the joined answers, which ties the
 * expected texts to the order of the calls.
 */
import { describe, expect, it } from 'vitest';
import type { ChartAspect, ChartHouse, ChartPlanet } from '#/api/charts';
import { aspectRowsOf, house_init } from './aspects';
import * as dignities from './dignities';
import { getFei, getPlanetSections, getSpeed } from './points';

const signs = '白羊 金牛 双子 巨蟹 狮子 处女 天秤 天蝎 射手 摩羯 水瓶 双鱼'.split(' ');

const planet = (changes: object = {}) =>
  ({
    code_name: '0',
    planet_english: 'Sun',
    planet_chinese: '太阳',
    house_id: 1,
    ...changes,
  }) as ChartPlanet;
/**
 * The place in the list above becomes sign_id, which picks the row of terms; an unknown name gets
 * -1 and so finds no row. The 59 minutes show that bounds go by whole degrees: 5°59′ still counts
 * as 5.
 */
const standing = (sign: string, deg = 0, changes = {}) =>
  planet({ sign: { sign_id: signs.indexOf(sign), sign_chinese: sign, deg, min: 59 }, ...changes });
const houses = (...names: string[]) =>
  names.map(
    (sign_chinese, index) => ({ house_id: index + 1, sign: { sign_chinese } }) as ChartHouse,
  );

it('sorts points by kind and leaves out the unknown', () => {
  const points = [
    planet({ planet_english: 'MC', planet_chinese: '中天' }),
    planet({ planet_english: 'Juno', planet_chinese: '婚神星' }),
    planet({ planet_english: 'Moon', planet_chinese: '月亮' }),
    planet(),
    planet({ planet_english: 'meanNode', planet_chinese: '北交' }),
  ];
  // Within a section the points keep the order they came in, so the Moon stays before the Sun.
  // Juno is in no section's list and drops out.
  const sections = getPlanetSections(points).map(({ title, planets }) => [
    title,
    planets.map(({ planet_chinese }) => planet_chinese).join(),
  ]);
  expect(sections).toEqual([
    ['主要行星', '月亮,太阳'],
    ['次要行星', '北交'],
    ['四轴', '中天'],
    ['恒星', ''],
    ['虚星', ''],
  ]);
});

it('says where a ruler stands and which way a point runs', () => {
  const points = [standing('双鱼', 3, { code_name: '5', house_id: 12 })];
  expect([getFei('5', points), getFei('9', points)]).toEqual(['双鱼 12宫', '无']);
  // Texts are turned into numbers before the comparison, and a speed of exactly 0 does not count
  // as backwards.
  expect([-0.01, '-0.5', 0, '1.2'].map(getSpeed)).toEqual(['逆行', '逆行', '', '']);
});

describe('aspects', () => {
  const to = (planet_chinese: string, allow: number) => ({ planet_chinese, allow }) as ChartAspect;
  const points = [
    planet({ planet_allow_degree: [to('月亮', 90), to('水星', 0)] }),
    planet({ code_name: '1', planet_chinese: '月亮', planet_allow_degree: [to('太阳', 120)] }),
    planet({ code_name: '2', planet_chinese: '水星' }),
  ];
  const shown = (chart: string) =>
    aspectRowsOf(points, chart).map(
      (row) => `${row.plante1}${house_init(row.allow)}${row.plante2}`,
    );

  // The Moon's own row to the Sun goes although its angle differs, 120 against 90: only the two
  // names make the pair.
  it('names a pair once, from the point that comes first', () => {
    expect(shown('本命')).toEqual(['太阳刑月亮', '太阳合水星']);
  });

  it.each(['行运', '日弧', '比较盘A', '比较盘B'])(
    '%s has two rings, so both ways count',
    (chart) => {
      expect(shown(chart)).toEqual(['太阳刑月亮', '太阳合水星', '月亮拱太阳']);
    },
  );

  it('has a word for other angles', () => expect(house_init(40)).toBe('其他'));
});

describe('dignities', () => {
  // An empty answer still leaves its separator, hence the double spaces in the expected texts. The
  // single planet passed to getSanFen is in house 1, so the triplicity's first ruler leads.
  const lords = (sign: string, deg = 0, changes = {}) => {
    const point = standing(sign, deg, changes);
    return [
      dignities.getBenheng(point),
      dignities.getYaoSheng(point),
      dignities.getSanFen(point, [planet()]).join(''),
      dignities.getXTdata(point, 4),
      dignities.getXTdata(point, 5),
      dignities.getXian(point),
      dignities.getLuo(point),
    ].join(' ');
  };

  // An end belongs to the next ruler: in the first sign 5° gives R and 6° gives P. For the face of
  // 处女 at 17°, (3 × 5 + 1) % 7 is 2, the letter P.
  it.each([
    ['白羊', 5, 'Q M MRS R Q S P'],
    ['白羊', 6, 'Q M MRS P Q S P'],
    ['金牛', 10, 'P N PNQ O N  Q'],
    ['双子', 13, 'O  SOR P Q  R'],
    ['巨蟹', 29, 'N R PQN S N Q S'],
    ['狮子', 0, 'M  MRS S S O S'],
    ['处女', 17, 'O O PNQ R P P R'],
    ['天秤', 20, 'P S SOR O R M Q'],
    ['天蝎', 6, 'Q  PQN R Q N P'],
    ['射手', 19, 'R  MRS S N  O'],
    ['摩羯', 25, 'S Q PNQ S M R N'],
    ['水瓶', 12, 'S  SOR P O  M'],
    ['双鱼', 29, 'R P PQN S Q  O'],
  ])('%s %i°', (sign, deg, expected) => expect(lords(sign, deg)).toBe(expected));

  it('has a second weak place for Mercury', () => {
    expect(lords('双鱼', 29, { planet_chinese: '水星' })).toBe('R P PQN S Q O O');
  });

  // House 6 is the last that keeps the order; without a house the fallback is 7, which swaps the
  // first two.
  it.each([
    [6, 'MRS'],
    [7, 'RMS'],
    [undefined, 'RMS'],
  ])('orders the rulers of fire by the house of the first point: %s', (house_id, expected) => {
    const first = planet({ house_id });
    expect(dignities.getSanFen(standing('狮子'), [first, planet()]).join('')).toBe(expected);
  });

  it('has nothing for a place outside the zodiac', () => {
    // Seven empty answers leave just the six spaces between them.
    expect(lords('蛇夫')).toBe('      ');
    expect(dignities.getXTdata(standing('白羊', 30), 5)).toBe('');
  });

  // 水瓶 begins houses 5 and 6, and the exaltation takes the first, while rulership lists each
  // match. No house begins in 摩羯, so Mars has no exaltation here.
  const cusps = houses('处女', '处女', '天蝎', '双子', '水瓶', '水瓶', '白羊');
  it.each([
    ['水星', '1,2,4', '5'],
    ['火星', '3,7', ''],
    ['太阳', '', '7'],
    ['天王星', '', ''],
  ])('%s rules houses and is exalted in one', (planet_chinese, ruled, exalted) => {
    const point = planet({ planet_chinese });
    expect(dignities.getShouHu(point, cusps)).toBe(ruled);
    expect(dignities.getYaoshengGong(point, cusps)).toBe(exalted);
  });

  // Entries of another type than 6 are skipped. One that counts adds an east part and then a west
  // part, with a dash for the side that does not apply.
  it.each([
    [{}, ' - '],
    [{ get_when: '得时', noble_list: [{ type: 6, str: '东方' }] }, '得时东出 - '],
    [
      {
        get_when: '',
        noble_list: [
          { type: 2, str: '东方' },
          { type: 6, str: '西方' },
        ],
      },
      ' -  - 西入',
    ],
  ])('tells the subsidiary state of %j', (changes, expected) => {
    expect(dignities.subsidiaryState(planet(changes))).toBe(expected);
  });
});
