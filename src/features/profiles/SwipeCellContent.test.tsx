/*
 * Draws the row's content for a known and an unknown birth, and matches the whole text shown.
 */
import { expect, it } from 'vitest';
import type { ArchiveProfile } from '#/api/profiles';
import { setUpDrawing, shown } from '#/ui/testing';
import { SwipeCellContent } from './SwipeCellContent';

const draw = setUpDrawing();
const born = {
  birthdayStr: '2000-01-01',
  birthTimeStr: '12:00',
  birthplace: '浙江省-杭州市-西湖区',
};
/**
 * Date, time and place all turn into empty text here, so the name must come last.
 */
const unborn = { birthdayStr: '99999', birthTimeStr: null, birthplace: null };

it.each([
  [born, /小明2000\/01\/01 12:00\s+浙江省-杭州市$/],
  [unborn, /小明$/],
])('shows a profile with %o', (birth, text) => {
  const detail = { id: 1, nickname: '小明', ...birth } as ArchiveProfile;
  draw(<SwipeCellContent detail={detail} />);
  expect(shown()).toMatch(text);
});
