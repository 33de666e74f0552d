/*
 * Draws the house table with a house that lacks its optional values and reads the text on the
 * page.
 */
import { expect, it } from 'vitest';
import { natalChart } from '#/features/chart/testChart';
import { setUpDrawing, shown } from '#/ui/testing';
import { HouseTable } from './ModernTables';

const draw = setUpDrawing();

it('leaves empty what the server does not say about a house', () => {
  // Put into a template unguarded, a null would be printed as a word.
  const house = { ...natalChart.house[0]!, house_life: null, main_planet: null };
  draw(<HouseTable houses={[house]} planets={natalChart.planet} />);
  expect(shown()).toContain('1宫-');
  expect(shown()).not.toContain('null');
});
