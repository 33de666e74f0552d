import { randomInt } from 'node:crypto';
import type { Face } from '../world/posts';

const moods = ['失眠的', '发呆的', '散步的', '害羞的', '迷路的', '晒太阳的', '听雨的', '慢半拍的'];
const creatures = ['小熊', '兔子', '狐狸', '猫咪', '企鹅', '青蛙'];
const FACES = moods.length * creatures.length;

/** One of the tree hole's faces. It is chosen by chance, and so owes nothing to the author. */
export function aliasFace(number = randomInt(FACES)): Face {
  const mood = moods[Math.floor(number / creatures.length) % moods.length];
  const name = `${mood}${creatures[number % creatures.length]}`;
  return { name, avatar: `/pictures/alias/${name}.svg` };
}

/** The face that the editor showed. Any other name, which might be somebody's own, gets a new one. */
export const aliasNamed = (wanted?: string) =>
  Array.from({ length: FACES }, (_, number) => aliasFace(number)).find(
    ({ name }) => name === wanted,
  ) ?? aliasFace();
