import type { AstroTime } from 'astronomy-engine';
import { cos } from '../sky/angles';
import { bodyAt } from '../sky/bodies';

/**
 * Whose planet meets whose in purpose, talk, growth, support, closeness and teamwork:
 * Sun and Sun, Mercury and Mercury, Jupiter and Sun, Saturn and Moon, Venus and Mars, Mars and Mars.
 */
export const comparedPlanets = ['00', '22', '50', '61', '34', '44'];

/** Six scores up to 100: high near a sextile, a trine or a conjunction, low near a square. */
export function relationshipScores(one: AstroTime, other: AstroTime) {
  return comparedPlanets.map(([mine, theirs]) => {
    const angle = bodyAt(mine!, one)!.longitude - bodyAt(theirs!, other)!.longitude;
    return Math.round(72 + 24 * cos(6 * angle));
  });
}
