/*
 * Draws the landscape at the head of a counsellor's page and picks the icon for a field of
 * counselling. A scene is painted from back to front: sky, stars, moon or sun, then hills, with
 * the outlines of stars and hills coming from `nightScene`. A field is translated to the name of a
 * drawing, which `topicIcon` in the emblems turns into a tile.
 */
import { topicIcon } from './emblems';
import { colour, starRing, svg } from './kit';
import { hills, stars } from './nightScene';

const WIDTH = 375;
/**
 * The hills are squeezed to .55 and moved down by 218 * 0.45 = 98.1. A point at y 220 therefore
 * lands at 98.1 + 121 = 219.1, just below the edge.
 */
const HEIGHT = 218;

/**
 * Placed so that its middle comes to about (283, 92), the centre of the ring that surrounds it in
 * the night sky.
 */
const moon = `<path transform="translate(252 62) scale(1.3)" d="M28 9a15 15 0 1 0 11 22A13 13 0 0 1 28 9z" fill="${colour.cream}"/>`;
/**
 * The widest and faintest disc comes first, so that the smaller ones lie on top of it and the
 * light grows towards the middle.
 */
const sun = (x: number, y: number) =>
  [58, 40, 24]
    .map(
      (radius, place) =>
        `<circle cx="${x}" cy="${y}" r="${radius}" fill="${colour.cream}" opacity="${[0.12, 0.2, 0.95][place]}"/>`,
    )
    .join('');

const skies: Record<string, [top: string, bottom: string, light: string]> = {
  night: [colour.ink, '#6B45CF', starRing({ x: 282, y: 92, radius: 104, opacity: 0.55 }) + moon],
  dawn: ['#5B55C4', '#F3BFA6', sun(236, 128)],
  lake: ['#1C2C5B', '#58A7B4', moon],
  dusk: [colour.violet, '#E58FA6', sun(290, 118)],
};

/** A landscape for the head of a counsellor's page; dark above, where white buttons lie on it. */
function scene(name: string) {
  // `hasOwn` keeps inherited names such as "toString" from passing as a sky; what is not listed
  // gets the night. Further down, stars fade towards the horizon: 0.70 at y 0, 0.20 at y 100.
  const [top, bottom, light] = Object.hasOwn(skies, name) ? skies[name]! : skies.night!;
  return svg(
    WIDTH,
    HEIGHT,
    `<defs><linearGradient id="air" x2="0" y2="1"><stop stop-color="${top}"/><stop offset=".85" stop-color="${bottom}"/></linearGradient></defs>`,
    `<rect width="${WIDTH}" height="${HEIGHT}" fill="url(#air)"/>`,
    ...stars(130, { y: 0, radius: 0 }).map(
      ({ x, y, radius }) =>
        `<circle cx="${x}" cy="${y}" r="${radius * 0.8}" fill="${colour.cream}" opacity="${(0.7 - y / 200).toFixed(2)}"/>`,
    ),
    light,
    `<g transform="translate(0 ${HEIGHT * 0.45}) scale(1 .55)">`,
    ...hills(HEIGHT + 2).map(
      ({ outline, fill, opacity }) =>
        `<polygon points="${outline.join(' ')}" fill="${fill}" opacity="${opacity}"/>`,
    ),
    '</g>',
  );
}

/**
 * The values are plain strings, so the compiler does not compare them with the drawings:
 * `topicIcon` shows a heart for one it does not know. A field that is missing here gets the
 * planet.
 */
const signs = new Map(
  Object.entries({
    感情: 'heart',
    复合: 'endless',
    暧昧: 'blossom',
    婚姻: 'rings',
    家庭: 'umbrella',
    人际: 'thought',
    事业: 'rise',
    职场: 'bag',
    财富: 'coin',
    学业: 'feather',
    情绪: 'cloud',
    成长: 'leaf',
    睡眠: 'moon',
    减压: 'hills',
    焦虑: 'cloud',
    正念呼吸: 'lotus',
    职场倦怠: 'bag',
    自我成长: 'leaf',
    亲密关系: 'heart',
    情绪陪伴: 'umbrella',
    温柔倾听: 'thought',
  }),
);

export const counsellorPictures = {
  'counsellor/scene': scene,
  'counsellor/field': (name: string) => topicIcon(signs.get(name) ?? 'planet'),
};
