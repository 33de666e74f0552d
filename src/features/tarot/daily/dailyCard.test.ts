/*
 * Checks how a card's name leads to its picture, and how it splits into name and orientation.
 */
import { expect, it } from 'vitest';
import type { DailyCallerInfo } from '#/api/tarot';
import { orientationOf, readDailyCard, replaceName } from './dailyCard';

// Spaces do not matter, but the orientation must come first: "愚者正位" finds no card and gives an
// empty address.
it.each([
  ['正位 愚者', '1_'],
  ['逆位权杖一', '101_'],
  ['愚者正位', undefined],
])('finds the face of "%s"', (cardName, picture) => {
  const { cardUrl } = readDailyCard({ cardName } as DailyCallerInfo)!;
  if (picture) expect(cardUrl).toContain(`/tarot/card/${picture}`);
  else expect(cardUrl).toBe('');
});

it('takes a reply without a name for none', () => {
  expect(readDailyCard(null)).toBeUndefined();
  expect(readDailyCard({ open: true } as DailyCallerInfo)).toBeUndefined();
});

// Only a leading 正 is dropped, so 正义 keeps its own in both orientations.
it.each([
  ['正位愚者', '愚者', '正位'],
  ['正位正义', '正义', '正位'],
  ['逆位正义', '正义', '逆位'],
  ['逆位 圣杯三', '圣杯三', '逆位'],
])('reads "%s" as %s, %s', (cardName, name, orientation) => {
  expect([replaceName(cardName), orientationOf(cardName)]).toEqual([name, orientation]);
});
