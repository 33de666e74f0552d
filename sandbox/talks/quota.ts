import type { UserRight } from '#/api/masters';
import { chartMasters } from '../data/chartMasters';
import { tarotMasters } from '../data/masters';
import type { Person } from '../server/state';
import type { Talk } from './store';

const FREE_READING = 4;

/** Who gives the first reading of each kind for nothing. */
const freeWith = [
  { kind: 'tarot', masterId: tarotMasters.junior.masterId },
  { kind: 'charts', masterId: chartMasters.single.masterId },
] as const;

const freeReadings = ({ freeReading }: Person) => freeWith.filter(({ kind }) => freeReading[kind]);

/** The application reads one entry a master, so a free reading is counted into the paid ones. */
export function rightsOf(person: Person): UserRight[] {
  const rights = person.rights.map((right) => ({ ...right }));
  for (const { masterId } of freeReadings(person)) {
    const paid = rights.find(({ masterInfoId }) => masterInfoId === masterId);
    if (paid?.rightNum) paid.rightNum += 1;
    else if (paid) Object.assign(paid, { rightNum: 1, rightType: FREE_READING });
    else rights.push({ masterInfoId: masterId, rightNum: 1, rightType: FREE_READING });
  }
  return rights;
}

export function noteReading(talk: Talk, question: string) {
  if (talk.readings.some((reading) => reading.question === question)) return;
  talk.readings.push({ question, isPaid: false });
}

/** Takes a question for a reading that is not paid yet, the free one first. */
export function chargeReading(person: Person, talk: Talk) {
  const reading = talk.readings.find(({ isPaid }) => !isPaid);
  if (!reading) return;
  reading.isPaid = true;
  const free = freeReadings(person).find(({ masterId }) => masterId === talk.masterId);
  const paid = person.rights.find(({ masterInfoId }) => masterInfoId === talk.masterId);
  if (free) person.freeReading[free.kind] = false;
  else if (paid && paid.rightNum > 0) paid.rightNum -= 1;
}
