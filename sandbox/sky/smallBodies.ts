import {
  type AstroTime,
  Body,
  C_AUDAY,
  GravitySimulator,
  HelioVector,
  MakeTime,
  StateVector,
  Vector,
} from 'astronomy-engine';
import start from './asteroids.json' with { type: 'json' };

export type SmallBody = keyof typeof start.bodies;

const names = Object.keys(start.bodies) as SmallBody[];

/** Around the Sun, by day since the first noon of 2000. A day is never worked out twice. */
const days = new Map([
  [
    0,
    Object.values(start.bodies).map((state) => {
      const [x = 0, y = 0, z = 0, vx = 0, vy = 0, vz = 0] = state;
      return new StateVector(x, y, z, vx, vy, vz, MakeTime(0));
    }),
  ],
]);

function statesOf(day: number) {
  const step = Math.sign(day);
  let known = day;
  while (!days.has(known)) known -= step;
  const simulator = new GravitySimulator(Body.Sun, MakeTime(known), days.get(known)!);
  while (known !== day) {
    known += step;
    days.set(known, simulator.Update(MakeTime(known)));
  }
  return days.get(day)!;
}

/** From the middle of the Earth to where the light shows the body. */
export function smallBodyVector(name: SmallBody, time: AstroTime) {
  const day = Math.round(time.ut);
  const { x, y, z, vx, vy, vz } = statesOf(day)[names.indexOf(name)]!;
  const earth = HelioVector(Body.Earth, time);
  const distance = Math.hypot(x - earth.x, y - earth.y, z - earth.z);
  const since = time.ut - day - distance / C_AUDAY;
  return new Vector(
    x + vx * since - earth.x,
    y + vy * since - earth.y,
    z + vz * since - earth.z,
    time,
  );
}
