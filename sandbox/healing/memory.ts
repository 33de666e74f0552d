import { stages } from '#/features/conversation/healing/stages';
import type { Person, State } from '../server/state';
import { type Emotion, emotionOf } from './emotions';

export interface MemoryCard {
  id: number;
  sentence: string;
  emotion: Emotion;
  time: number;
}

/** What one healer keeps of one person. */
export interface Memory {
  /** How many messages the person has sent. */
  talkMoment: number;
  /** Of the latest of them. */
  emotion?: Emotion;
  /** Newest first. */
  cards: MemoryCard[];
}

declare module '../server/state' {
  interface Person {
    /** By the healer's id. */
    memories: Record<number, Memory>;
  }
}

export const MOMENTS_A_STAGE = 10;
const LONGEST_SENTENCE = 60;

export const memoryOf = (person: Person, masterId: unknown): Memory =>
  person.memories[Number(masterId)] ?? { talkMoment: 0, cards: [] };

/** The place of the stage reached, from 0. */
export const stageOf = ({ talkMoment }: Memory) =>
  Math.min(Math.floor(talkMoment / MOMENTS_A_STAGE), stages.length - 1);

/** A message of the person's is a moment; one that shows a feeling becomes a card too. */
export function remember(state: State, person: Person, masterId: number, text: string) {
  const memory = memoryOf(person, masterId);
  person.memories[masterId] = memory;
  const emotion = emotionOf(text);
  memory.talkMoment += 1;
  memory.emotion = emotion;
  if (!emotion) return;
  const letters = [...text.trim().replace(/\s+/g, ' ')];
  const sentence =
    letters.slice(0, LONGEST_SENTENCE).join('') + (letters.length > LONGEST_SENTENCE ? '…' : '');
  memory.cards.unshift({ id: state.nextId(), sentence, emotion, time: Date.now() });
}
