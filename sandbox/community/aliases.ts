import { randomInt } from 'node:crypto';
import type { Face } from '../posts';

const moods = ['失眠的', '发呆的', '散步的', '害羞的', '迷路的', '晒太阳的', '听雨的', '慢半拍的'];
const creatures = ['小熊', '兔子', '狐狸', '猫咪', '企鹅', '青蛙'];

/** One of the tree hole's faces. It is chosen by chance, and so owes nothing to the author. */
export function aliasFace(number = randomInt(moods.length * creatures.length)): Face {
  const mood = moods[Math.floor(number / creatures.length) % moods.length];
  const name = `${mood}${creatures[number % creatures.length]}`;
  return { name, avatar: `/pictures/alias/${name}.svg` };
}
