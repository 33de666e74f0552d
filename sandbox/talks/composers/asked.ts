import type { MasterInfo } from '#/api/masters';
import type { ArchiveProfile } from '#/api/profiles';
import { masterById } from '../../data/allMasters';
import type { Person } from '../../server/state';
import type { Talk } from '../store';

/** A request, with nothing left in it that has not been checked. */
export interface Asked {
  person: Person;
  master: MasterInfo;
  /** What they said last. */
  question: string;
  cards: string[];
  /** The spread that the cards lie in, and the one that the person asked for. */
  cardStyle: string;
  spreadName: string;
  chartType: string;
  /** Only the person's own. */
  profiles: ArchiveProfile[];
  /** What masters have told the person about other questions, the oldest first. */
  before?: string;
}

const textOf = (value: unknown) => (typeof value === 'string' ? value : '');
const listOf = (value: unknown): unknown[] => (Array.isArray(value) ? value : []);

/** Named by ids, by records of a choice (`profileId`) or by those of the list (`id`). */
export const ownProfiles = ({ profiles }: Person, named: unknown) =>
  listOf(named).flatMap((one) => {
    const { profileId, id = one } = Object(one);
    return profiles.find((profile) => profile.id === Number(profileId ?? id)) ?? [];
  });

/** Who repeats a question is answered as before. */
const toldBefore = ({ talks }: Person, question: string) =>
  talks
    .filter(({ readings }) => !readings.some((reading) => reading.question === question))
    .flatMap(({ records, answer }) => [
      ...records.map(({ content }) => content),
      ...(answer?.paragraphs ?? []),
    ])
    .join('\n');

/** The first so many of `choices`, in which what somebody has been told `before` comes last. */
export function freshest<Choice>(
  choices: Choice[],
  count: number,
  before = '',
  textOf = (choice: Choice) => String(choice),
) {
  const toldAt = (choice: Choice) => before.lastIndexOf(textOf(choice));
  return choices.toSorted((one, other) => toldAt(one) - toldAt(other)).slice(0, count);
}

const BEFORE_QUESTION = ', 我的问题是:';

export function askedIn(request: Record<string, unknown>, person: Person, talk: Talk): Asked {
  const last = listOf(request.messages).findLast((message) => Object(message).role === 'user');
  const said = textOf(Object(last).content);
  const start = said.indexOf(BEFORE_QUESTION);
  const question = (start < 0 ? said : said.slice(start + BEFORE_QUESTION.length)).trim();
  return {
    person,
    master: masterById(talk.masterId)!,
    question,
    cards: listOf(request.cardList).map(textOf),
    cardStyle: textOf(request.cardStyle),
    spreadName: textOf(request.spreadName),
    chartType: textOf(request.chart_type),
    profiles: ownProfiles(person, request.profileId),
    before: toldBefore(person, question),
  };
}

/** Somebody's words, short enough to stand inside a sentence. */
export function quoted(text: string, most = 24) {
  const letters = [...text.replace(/\s+/g, ' ').replace(/[？?。！!，, ]+$/, '')];
  return `“${letters.slice(0, most).join('')}${letters.length > most ? '…' : ''}”`;
}
