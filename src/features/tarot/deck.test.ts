/*
 * Checks the deck and the drawing built on it. The expectations lean on two facts: `allCard` is
 * sorted by picture file name as text, and some pictures carry another title than their card.
 * Shuffling is random, so its rules are tested over many rounds and not against one fixed result.
 */
import { expect, it } from 'vitest';
import { allCard, cardByName, cardByNumber, cardPicture } from './deck';
import { drawHand, shuffle } from './shuffle';

it('holds every card upright and reversed, in the order of the files', () => {
  expect(new Set(allCard.map(({ name }) => name)).size).toBe(156);
  const numbers = allCard.map(({ number }) => number);
  // In text order "_" comes after the digits: "109_" stands before "10_", and "10_" before "110_".
  expect(numbers.slice(0, 12)).toEqual([
    ...['100', '101', '102', '103', '104', '105', '106', '107', '108', '109', '10', '110'],
  ]);
  expect(numbers.slice(-3)).toEqual(['98', '99', '9']);
});

it.each([
  [10, '正位隐者', '10_%E6%AD%A3%E4%BD%8D%E9%9A%90%E8%80%85.PNG'],
  [4, '正位女皇', `4_${encodeURIComponent('正位皇后')}.PNG`],
  [91, '逆位倒吊人', `91_${encodeURIComponent('逆位吊人')}.PNG`],
  [101, '逆位权杖一', '101_%E9%80%86%E4%BD%8D%E6%9D%83%E6%9D%96%E7%8E%8B%E7%89%8C.PNG'],
  [105, '逆位权杖五', '105_%E9%80%86%E4%BD%8D%E6%9D%83%E6%9D%96%E4%BA%94.PNG'],
  [47, '正位圣杯侍从', `47_${encodeURIComponent('正位圣杯侍卫')}.PNG`],
  [155, '逆位星币皇后', `155_${encodeURIComponent('逆位星币女王')}.PNG`],
  [156, '逆位星币国王', `156_${encodeURIComponent('逆位星币国王')}.PNG`],
])('finds card %i as %s with its picture', (number, name, src) => {
  expect(cardByNumber(number)).toEqual({ number: String(number), name, src });
  expect(cardByName(name)?.number).toBe(String(number));
  expect(cardPicture({ src })).toMatch(new RegExp(`/tarot/card/${number}_%`));
});

it('names 28 pictures differently', () => {
  const differing = allCard.filter(({ name, src }) => !src.includes(encodeURIComponent(name)));
  // 女皇 and 倒吊人 make 2, and 一, 侍从 and 皇后 in four suits make 12; those 14, upright and reversed,
  // give 28.
  expect(differing).toHaveLength(28);
});

const base = (name: string) => name.slice(2);

it('shuffles every card once, 15 different ones in front', () => {
  const before = [...allCard];
  for (let round = 0; round < 200; round += 1) {
    const cards = shuffle(allCard);
    expect(new Set(cards)).toEqual(new Set(allCard));
    // The sets alone would not notice a card that comes twice.
    expect(cards).toHaveLength(156);
    expect(new Set(cards.slice(0, 15).map(({ name }) => base(name))).size).toBe(15);
  }
  expect(allCard).toEqual(before);
});

it('ends when there are fewer than 15 different cards', () => {
  const twins = allCard.filter(({ name }) => /愚者|正义/.test(name));
  const cards = shuffle(twins);
  expect(new Set(cards)).toEqual(new Set(twins));
  // Two names, each upright and reversed: the lead takes one card of each name, and the two
  // repeats follow.
  expect(base(cards[0]!.name)).not.toBe(base(cards[1]!.name));
  expect(shuffle([])).toEqual([]);
});

it('draws none of the names already drawn', () => {
  // Whole names are compared, so a drawn card's reversed twin could still come.
  const drawn = allCard.slice(0, 155).map(({ name }) => name);
  expect(drawHand(1, drawn)).toEqual([allCard[155]]);
});
