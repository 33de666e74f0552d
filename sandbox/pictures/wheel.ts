/*
 * Draws a birth chart as a wheel from nothing but its address, so the same address gives the same
 * picture. wheelAddress packs the type, cusps and planets into a name with four parts, and
 * wheelPicture splits that name at the underscores, which is why the type must not contain one.
 * Longitudes then become points through one helper that turns the wheel by the first cusp. With a
 * second ring of planets, aspects are sought between the rings and no longer within the first.
 */
import type { ChartData } from '#/api/charts';
import { orbs } from '../readings/natal';
import { arc, circle } from '../sky/angles';
import { chartName } from '../talks/chartFor';
import { colour, sky, svg, words } from './kit';

const side = 660;
const middle = side / 2;
/**
 * The three are also drawn as circles by a loop over this object, so a further entry would add a
 * circle.
 */
const radii = { rim: 322, signs: 268, houses: 150 };

const signLetters = [...'羊牛双蟹狮处秤蝎射羯瓶鱼'];
/**
 * A planet is known by its place in the list alone, so the chart must send its planets in this
 * order. The reader stops at ten, as there are no more letters.
 */
const planetLetters = [...'日月水金火木土天海冥'];
/** Fire, earth, air and water. */
const elementInks = ['#F2A08F', colour.gold, '#8CDDB4', '#8FB4F5'];
/**
 * Keyed by the exact angle. An aspect that is found but has no colour here gets no line.
 */
const aspectInks: Record<string, string> = {
  60: '#8FB4F5',
  90: '#F08A92',
  120: '#8CDDB4',
  180: '#F08A92',
};

/**
 * Cut down, not rounded: 123.46 becomes 1234. A missing ring becomes empty text, so the name keeps
 * its four parts.
 */
const tenths = (points?: { longitude: number }[] | null) =>
  (points ?? []).map(({ longitude }) => Math.floor(longitude * 10)).join('-');

/** The type, then the cusps and the planets of both rings, in tenths of a degree. */
export const wheelAddress = (type: string, { house, planet, planet_second }: ChartData) =>
  `/pictures/chart/wheel/${[type, tenths(house), tenths(planet), tenths(planet_second)].join('_')}.svg`;

const longitudesIn = (list: string, most: number) =>
  (list.match(/\d+/g) ?? []).slice(0, most).map((digits) => circle(Number(digits) / 10));

/** Planets that stand close together step aside until their letters have room. */
function spaced(longitudes: number[], gap: number) {
  // The index travels with the place, because sorting would otherwise lose which planet is meant.
  const order = longitudes.map((at, index) => ({ at, index })).sort((a, b) => a.at - b.at);
  // Pushing one pair apart can crowd the next, hence the repeats; 60 rounds bound the work where
  // there is too little room. A lone planet has no neighbour.
  for (let round = 0; round < 60 && order.length > 1; round++) {
    for (const [place, one] of order.entries()) {
      const next = order[(place + 1) % order.length]!;
      // The last is measured against the first across 0, so 358 and 2 are 4 apart. With a gap of
      // 8.6, planets at 100 and 104 lack 4.6 and move to 97.7 and 106.3.
      const lacking = gap - (next.at - one.at + (place === order.length - 1 ? 360 : 0));
      if (lacking <= 0) continue;
      one.at -= lacking / 2;
      next.at += lacking / 2;
    }
  }
  return order;
}

export function wheelPicture(name: string) {
  const [type = '', houses = '', first = '', second = ''] = name.split('_');
  const cusps = longitudesIn(houses, 12);
  const [inner, outer] = [longitudesIn(first, 10), longitudesIn(second, 10)];

  /** The ascendant lies to the left, and the zodiac runs against the clock. */
  function at(longitude: number, radius: number) {
    // Without cusps, longitude 0 lies to the left. At radius 150 the first cusp falls on 180 330,
    // and 90 degrees further on lies 330 480, at the bottom.
    const turn = ((longitude - (cusps[0] ?? 0)) * Math.PI) / 180;
    const round = (value: number) => Math.round(value * 10) / 10;
    return {
      x: round(middle - radius * Math.cos(turn)),
      y: round(middle + radius * Math.sin(turn)),
    };
  }
  const line = (from: ReturnType<typeof at>, to: typeof from, ink: string, opacity: number) =>
    `<path d="M${from.x} ${from.y}L${to.x} ${to.y}" stroke="${ink}" stroke-width="1.8" opacity="${opacity}"/>`;
  const letter = (text: string, { x, y }: ReturnType<typeof at>, size: number, fill: string) =>
    words(text, { x, y: y + size * 0.36, size, fill });

  const signs = signLetters.flatMap((sign, index) => [
    line(at(index * 30, radii.signs), at(index * 30, radii.rim), colour.gold, 0.7),
    letter(sign, at(index * 30 + 15, 295), 28, elementInks[index % 4]!),
  ]);
  // Every third cusp, from the first, is drawn stronger. The number stands halfway through the
  // house, and circle is needed where a house crosses 0: from 350 to 20 is -330, which has to
  // count as 30.
  const houseLines = cusps.flatMap((cusp, index) => [
    line(at(cusp, radii.houses), at(cusp, radii.signs), colour.gold, index % 3 ? 0.22 : 0.8),
    letter(
      `${index + 1}`,
      at(cusp + circle((cusps[index + 1] ?? cusps[0]!) - cusp) / 2, 164),
      15,
      '#8F8EA6',
    ),
  ]);
  // Within one ring the slice takes each pair once and keeps a planet from meeting itself.
  const aspects = inner.flatMap((one, index) =>
    (outer.length ? outer : inner.slice(index + 1)).flatMap((other) => {
      const apart = Math.abs(arc(one, other));
      const [angle = ''] =
        Object.entries(orbs.phase).find(([exact, orb]) => Math.abs(apart - Number(exact)) <= orb) ??
        [];
      const ink = aspectInks[angle];
      return ink ? line(at(one, radii.houses), at(other, radii.houses), ink, 0.6) : [];
    }),
  );
  // The gap in degrees shrinks as the radius grows, which leaves about 33 units between letters on
  // either ring, enough for size 29. The dot keeps the true longitude; only the letter steps
  // aside.
  const planets = (longitudes: number[], radius: number, ink: string) =>
    spaced(longitudes, 1900 / radius).flatMap(({ at: shown, index }) => {
      const { x, y } = at(longitudes[index]!, radii.houses);
      return [
        `<circle cx="${x}" cy="${y}" r="4" fill="${ink}"/>`,
        letter(planetLetters[index]!, at(shown, radius), 29, ink),
      ];
    });

  return svg(
    side,
    side,
    sky(side, side, 0.5, middle),
    ...Object.values(radii).map(
      (radius) =>
        `<circle cx="${middle}" cy="${middle}" r="${radius}" fill="none" stroke="${colour.gold}" stroke-width="2"/>`,
    ),
    ...signs,
    ...houseLines,
    ...aspects,
    `<g opacity=".8">${letter(chartName(type), { x: middle, y: middle }, 26, colour.cream)}</g>`,
    ...planets(inner, outer.length ? 198 : 222, '#FFFFFF'),
    ...planets(outer, 240, colour.gold),
  );
}
