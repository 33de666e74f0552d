/*
 * Checks the editor's lines against the default setting: whether each finds its entry, what an
 * edit touches, and how stored orbs are read.
 */
import { expect, it } from 'vitest';
import { defaultChartSetting as setting } from '#/features/chart/setting';
import { entryOf, orbIndex, orbText, sections, withEntry } from './rows';

const rows = sections.flatMap((section) => section.rows);
/**
 * Goes by label, which is not always the key: 东方 has the key 东升, and 0度 has 0.
 */
const rowOf = (label: string) => rows.find((row) => row.label === label)!;

it('finds every line in a setting', () => {
  // Ten planets, ten virtual points, five asteroids and eleven aspects.
  expect(rows).toHaveLength(36);
  expect(rows.filter((row) => !entryOf(setting, row))).toEqual([]);
});

it.each([
  ['太阳', 'plants', { text: '太阳', num: 7.5 }],
  ['北交', 'plants1', { text: '北交', checked: true }],
  ['莉莉丝', 'plants1', { text: '莉莉丝', num: 2 }],
  ['东方', 'virtual', { text: '东升', checked: true }],
  ['0度', 'ph1', { name: '0', checked: false }],
  ['30度', 'ph2', { name: '30', checked: true }],
] as const)('changes nothing but the entry of %s', (label, list, change) => {
  const changed = withEntry(setting, rowOf(label), change);
  const { [list]: edited, ...others } = changed;
  const { [list]: before, ...untouched } = setting;
  expect(others).toEqual(untouched);
  // Compared by identity, so this also proves that the entries beside the edited one are still the
  // same objects.
  expect(edited.filter((entry, at) => entry !== before[at])).toEqual([
    expect.objectContaining(change),
  ]);
});

// Doubling 20 gives 40, which is cut to 30, the last place in the list, while the text still tells
// the stored value. Null counts as 0.
it.each([
  [6, '6.0', 12],
  ['7.5', '7.5', 15],
  [20, '20.0', 30],
  [null, '0.0', 0],
])('shows the stored orb %s as %s, and opens the list nearest to it', (orb, text, index) => {
  expect([orbText(orb), orbIndex(orb)]).toEqual([text, index]);
});
