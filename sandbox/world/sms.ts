import type { State } from '../server/state';
import { who } from './people';

declare module '../server/state' {
  interface World {
    /** When the code was last sent, by phone number. */
    smsSent: Record<string, number>;
  }
}

const code = '123456';
const fiveMinutes = 5 * 60_000;

/** The one code there is counts for a number once it was sent there, and for five minutes. */
export function sendSms({ world }: State, phone: string) {
  world.smsSent[phone] = Date.now();
}

export const smsFits = ({ world }: State, phone: string, typed: string) =>
  typed === code &&
  (phone === who.review || Date.now() - (world.smsSent[phone] ?? 0) < fiveMinutes);
