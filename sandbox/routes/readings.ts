/*
 * Turns the profiles a person has chosen into readings: the default profile for a natal chart, the
 * pair for a chart of two. Each profile is first made into a birth, and the reading is computed
 * from that on every request, with nothing stored. Where the choice is incomplete the interpreting
 * routes answer null.
 */
import type { CompositeReading, NatalReading } from '#/api/charts';
import type { uploadRecommendQuestionLog } from '#/api/masters';
import { natalReading } from '../readings/natal';
import { pairReading } from '../readings/pair';
import { type Area, get, post } from '../server/area';
import type { Person } from '../server/state';
import { birthOfProfile } from '../sky/birth';
import { pairOf, selected } from './profiles';

/**
 * Undefined when no profile is the default, for instance after it was deleted.
 */
const chosenOf = ({ profiles }: Person) =>
  profiles.find(({ defaultSelection }) => defaultSelection === 1);

/** What the charts of the chosen people say. */
export const readings: Area = {
  routes: [
    get('/astrolabe/natal', ({ person }) => {
      const chosen = chosenOf(person);
      return { defaultNatalProfile: chosen ? selected(chosen) : {} };
    }),
    get('/astrolabe/natal/interpreting', ({ person }): NatalReading | null => {
      const chosen = chosenOf(person);
      // Both a missing profile and one that yields no birth end in null below.
      const birth = chosen && birthOfProfile(chosen);
      return birth ? natalReading(birth) : null;
    }),
    get('/astrolabe/composite/interpreting', ({ person }): CompositeReading | null => {
      // With fewer than two profiles `other` is undefined, and a profile that yields no birth
      // gives an empty entry; the check below catches both.
      const [one, other] = pairOf(person).map((profile) => {
        const birth = birthOfProfile(profile);
        return birth && { nickname: profile.nickname, birth };
      });
      if (!one || !other) return null;
      // The profiles stand in the same order as the two people passed to `pairReading`.
      return { composite: pairOf(person).map(selected), ...pairReading(one, other) };
    }),
    post<Parameters<typeof uploadRecommendQuestionLog>[0]>(
      '/mini/saveRelationQuestionClick',
      () => {},
    ),
  ],
};
