// @vitest-environment node
import { e_tilt, MakeTime, SiderealTime } from 'astronomy-engine';
import { expect, it } from 'vitest';
import { arc, circle } from './angles';
import { bodyAt } from './bodies';
import { anglesOf, cuspsOf } from './houses';
import reference from './reference.json' with { type: 'json' };

const codes = {
  Sun: '0',
  Moon: '1',
  Mercury: '2',
  Venus: '3',
  Mars: '4',
  Jupiter: '5',
  Saturn: '6',
  Uranus: '7',
  Neptune: '8',
  Pluto: '9',
  meanNode: 'm',
  meanApogee: 'A',
  Chiron: 'D',
  Ceres: 'F',
  Pallas: 'G',
  Juno: 'H',
  Vesta: 'I',
};

/** Degrees that a body may be off: small bodies are only simulated. */
const tolerance = (code: string) => (/[D-I]/.test(code) ? 0.2 : 0.01);

it.each(reference)('finds the bodies at $instant', ({ instant, bodies }) => {
  const time = MakeTime(new Date(instant));
  const wrong = Object.entries(codes).filter(([name, code]) => {
    const expected: { longitude: number; speed?: number } = bodies[name as keyof typeof codes];
    const { longitude, speed } = bodyAt(code, time)!;
    const isOff = Math.abs(arc(longitude, expected.longitude)) > tolerance(code);
    // Where the reference gives no speed, the found one is compared with itself: the difference is
    // 0 and the longitude alone decides.
    return isOff || Math.abs((expected.speed ?? speed) - speed) > 0.01;
  });
  expect(wrong).toEqual([]);
});

it.each(reference)('finds angles and houses at $instant', (row) => {
  const time = MakeTime(new Date(row.instant));
  const { latitude, houses } = row;
  // Sidereal time comes in hours of 15 degrees each: 6 hours at 30 degrees east make 120. skyAt
  // builds its horizon by the same sum.
  const culminating = SiderealTime(time) * 15 + row.longitude;
  const horizon = { culminating, latitude, tilt: e_tilt(time).tobl };
  const isOff = (found: number, expected: number) => Math.abs(arc(found, expected)) > 0.001;

  const angles = Object.entries(anglesOf(horizon));
  expect(angles.filter(([name, angle]) => isOff(angle, row[name as 'vertex']))).toEqual([]);
  const wrong = Object.entries(houses).filter(([system, expected]) =>
    cuspsOf(system, horizon).some((cusp, index) => isOff(cusp, expected[index]!)),
  );
  expect(wrong).toEqual([]);
});

it('divides the quarters evenly where a system has no houses', () => {
  // These latitudes lie beyond the polar circles, at 90 - 23.44 = 66.56 degrees, where P and K
  // have to give the same cusps as O.
  for (const latitude of [-78, 69, 89]) {
    for (let culminating = 5; culminating < 360; culminating += 30) {
      const horizon = { culminating, latitude, tilt: 23.44 };
      const even = cuspsOf('O', horizon);
      expect(cuspsOf('P', horizon)).toEqual(even);
      expect(cuspsOf('K', horizon)).toEqual(even);
      for (const system of Object.keys(reference[0]!.houses)) {
        const cusps = cuspsOf(system, horizon);
        const steps = cusps.map((cusp, index) => circle(cusps[(index + 1) % 12]! - cusp));
        // Steps that run forward add up to one turn. A cusp out of order would wrap into a long
        // step and bring the sum to 720.
        expect(steps.reduce((sum, step) => sum + step)).toBeCloseTo(360);
      }
    }
  }
});
