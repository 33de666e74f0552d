import { settings } from '#/shell/settings';

export interface TarotCard {
  /** "1" to "78" upright; the same card reversed is 78 further on. */
  number: string;
  /** With "正位" or "逆位" in front. */
  name: string;
  /** The picture's file name, ready to stand in an address. */
  src: string;
}

const majors =
  '愚者 魔术师 女祭司 女皇 皇帝 教皇 恋人 战车 力量 隐者 命运之轮 正义 倒吊人 死神 节制 恶魔 塔 星星 月亮 太阳 审判 世界';
const suits = ['权杖', '圣杯', '宝剑', '星币'];
const ranks = '一 二 三 四 五 六 七 八 九 十 侍从 骑士 皇后 国王';

const baseNames = [
  ...majors.split(' '),
  ...suits.flatMap((suit) => ranks.split(' ').map((rank) => suit + rank)),
];

/** Some pictures were filed under another title than the one people read. */
const pictureName = (name: string) => {
  if (name === '女皇') return '皇后';
  if (name === '倒吊人') return '吊人';
  return name.replace(/一$/, '王牌').replace(/侍从$/, '侍卫').replace(/皇后$/, '女王');
};

const oriented = (orientation: string, before: number) =>
  baseNames.map((name, index): TarotCard => {
    const number = String(index + 1 + before);
    const picture = encodeURIComponent(orientation + pictureName(name));
    return { number, name: orientation + name, src: `${number}_${picture}.PNG` };
  });

/** Every card upright and reversed, in the order of the picture files. */
export const allCard: readonly TarotCard[] = [
  ...oriented('正位', 0),
  ...oriented('逆位', baseNames.length),
].sort((a, b) => (a.src < b.src ? -1 : 1));

/** The folder of the card pictures. */
export const cardBaseUrl = `${settings.PICTURE_HOST}/tarot/card/`;

export const cardPicture = ({ src }: Pick<TarotCard, 'src'>) => cardBaseUrl + src;

/** Room messages carry numbers, as text or not. */
export const cardByNumber = (number: string | number) =>
  allCard.find((card) => card.number === String(number));

export const cardByName = (name: string) => allCard.find((card) => card.name === name);
