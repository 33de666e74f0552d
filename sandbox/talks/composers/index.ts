/*
 * Picks a composer by the stage of a request and returns what the master says next. Tarot and
 * charts go from a proposal to a reading, each answer naming the stage to follow; birth has no
 * proposal and starts with the reading. Danger is looked for before any composer runs. Readings
 * are only noted on the talk here, not charged.
 */
import type { ReadingKind } from '#/api/readings';
import { isInDanger, whereHelpIs } from '#/lib/danger';
import type { Person } from '../../server/state';
import type { Composed } from '../frames';
import { noteReading } from '../quota';
import type { Talk } from '../store';
import { type Asked, askedIn } from './asked';
import { proposeChart, readChart } from './astro';
import { readPillars } from './birth';
import { listen } from './heal';
import { proposeSpread, readCards } from './tarot';

type Composer = (asked: Asked, talk: Talk) => Composed;

/**
 * In characters: 看看牌 is too short, 看看我的 is enough. Only proposals check it.
 */
const SHORTEST_QUESTION = 4;

const proposal =
  (kind: ReadingKind, propose: (asked: Asked) => Composed): Composer =>
  (asked) => {
    const newStage = `pre-${kind}` as const;
    // The next stage stays the same, so the following message is again taken as the question and
    // not as a drawn hand.
    if ([...asked.question].length < SHORTEST_QUESTION) {
      const more = '我在听。可以再多说一点吗？比如这件事和谁有关，你最想弄明白的是什么。';
      return { paragraphs: [more], marks: { newStage }, nextStage: newStage };
    }
    const { paragraphs, marks } = propose(asked);
    // `newStage` comes after the spread marks, so it wins over one that `propose` might set.
    return { paragraphs, marks: { ...marks, newStage }, nextStage: `read-${kind}` };
  };

/** Under both of its stages: a request that is sent again comes with the later one. */
function reading(kind: ReadingKind, read: (asked: Asked) => string[]) {
  const newStage = `post-${kind}` as const;
  const compose: Composer = (asked, talk) => {
    // A question that is already noted is not added again, so sending the request twice leaves one
    // reading to pay.
    noteReading(talk, asked.question);
    return { paragraphs: read(asked), marks: { newStage }, nextStage: newStage };
  };
  return { [`read-${kind}`]: compose, [newStage]: compose };
}

/** By the stage of the request. */
const composers: Record<string, Composer> = {
  'pre-tarot': proposal('tarot', proposeSpread),
  'pre-astro': proposal('astro', proposeChart),
  ...reading('tarot', readCards),
  ...reading('astro', readChart),
  ...reading('birth', readPillars),
  heal: listen,
};

/** Nothing for a stage that there is not. */
export function answerTo(request: Record<string, unknown>, person: Person, talk: Talk) {
  const stage = String(request.stage);
  // A plain lookup would also find inherited names such as `constructor`. A request without a
  // stage becomes the text "undefined" and ends here too.
  if (!Object.hasOwn(composers, stage)) return undefined;
  const asked = askedIn(request, person, talk);
  // No reading is noted then, and so none charged.
  if (isInDanger(asked.question)) return { paragraphs: [whereHelpIs] };
  return composers[stage]!(asked, talk);
}
