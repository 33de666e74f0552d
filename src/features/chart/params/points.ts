import type { ChartPlanet, SignPosition } from '#/api/charts';

export interface PlanetSection {
  title: string;
  planets: ChartPlanet[];
}

type NameField = 'planet_english' | 'planet_chinese';

const sections: [title: string, field: NameField, names: string][] = [
  ['主要行星', 'planet_english', 'Sun Mercury Mars Saturn Neptune Moon Venus Jupiter Uranus Pluto'],
  ['次要行星', 'planet_chinese', '福点 凯龙星 智神星 灶神星 莉莉斯 谷神星 北交 南交 宿命'],
  ['四轴', 'planet_chinese', '上升 天顶 天底 下降 中天'],
  ['恒星', 'planet_chinese', '轩辕十四 角宿三 南船二 大棱五'],
  ['虚星', 'planet_chinese', '丘比特 哈得斯 波塞冬 阿得门图斯 阿波罗 克洛诺斯 普洛塞比娜'],
];

/** The points by kind, always all five kinds; the first holds the main planets. */
export const getPlanetSections = (planets: ChartPlanet[]): PlanetSection[] =>
  sections.map(([title, field, names]) => {
    const wanted = names.split(' ');
    return { title, planets: planets.filter((planet) => wanted.includes(planet[field])) };
  });

type Position = Pick<SignPosition, 'sign_chinese' | 'deg' | 'min'>;

export const positionOf = ({ sign_chinese, deg, min }: Position) => `${sign_chinese}${deg}°${min}′`;

/** Some services send numbers as texts. */
export const getSpeed = (speed: number | string) => (Number(speed) < 0 ? '逆行' : '');

/** Where the ruler of a house stands. */
export function getFei(ruler: string, planets: ChartPlanet[]) {
  const planet = planets.find(({ code_name }) => code_name === ruler);
  return planet ? `${planet.sign.sign_chinese} ${planet.house_id}宫` : '无';
}
