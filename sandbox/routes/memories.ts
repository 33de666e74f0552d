/*
 * Shows a person what the healers remember of them: level, emotion and memory cards. Each healer
 * has a memory of their own for each person, reached by masterId through memoryOf. Requests that
 * name only a card go through ownCard instead, which finds the memory as well. List and poster
 * both pass cards through shown, so their wording agrees.
 */
import { format } from 'date-fns/format';
import type { MemoryEvent, MemoryEventPage } from '#/api/healing';
import { healers } from '../data/healers';
import { pictured } from '../healing/emotions';
import { levelDetailsOf, levelOf } from '../healing/levels';
import { type MemoryCard, memoryOf } from '../healing/memory';
import { firstMemories } from '../healing/seeds';
import { memoryPosterAddress } from '../pictures/memoryPoster';
import { type Area, get, post, refuse } from '../server/area';
import type { Person } from '../server/state';

/** Each lasts until this hour. */
const timesOfDay = [
  [5, '深夜'],
  [8, '清晨'],
  [12, '上午'],
  [17, '午后'],
  [19, '傍晚'],
  [24, '夜晚'],
] as const;

/**
 * The stage is the first whose limit lies above the hour: 4 gives 深夜, 5 gives 清晨 and 19 gives 夜晚.
 * This needs the limits in rising order, and the final 24 ensures that find has a match.
 */
const shown = ({ id, sentence, emotion, time }: MemoryCard): MemoryEvent => ({
  id,
  event: sentence,
  ...pictured(emotion),
  timeText: format(time, 'M月d日'),
  timeStage: timesOfDay.find(([until]) => new Date(time).getHours() < until)![1],
});

/** Only among the person's own: another's card is as good as none. */
function ownCard(person: Person, eventId: unknown) {
  // The id does not tell which healer holds the card, so each memory is searched in turn. An id
  // that is not a number becomes NaN and equals none.
  for (const healer of Object.values(healers)) {
    const memory = memoryOf(person, healer.masterId);
    const card = memory.cards.find(({ id }) => id === Number(eventId));
    if (card) return { healer, memory, card };
  }
  return refuse('这张记忆卡片不存在或已删除');
}

/** What the healers keep of a person: the stage reached, and the memory cards. */
export const memories: Area = {
  person: (person) => ({ memories: firstMemories(person) }),
  routes: [
    get('/user/memory/level', ({ person, query }) => levelOf(memoryOf(person, query.masterId))),
    get('/user/memory/details', ({ person, query }) => ({
      userLevels: levelOf(memoryOf(person, query.masterId)),
    })),
    get('/user/memory/level/details', ({ person, query }) =>
      levelDetailsOf(memoryOf(person, query.masterId)),
    ),
    get('/user/memory/message/emotion', ({ person, query }) =>
      pictured(memoryOf(person, query.masterId).emotion),
    ),

    post('/user/memory/event', ({ person, body }): MemoryEventPage => {
      const { cards } = memoryOf(person, body.masterId);
      // A missing, zero or unreadable size becomes 10 and page 1, while negative values are raised
      // to 1. Page 2 of size 10 ends at 20, takes cards 10 to 19 counted from 0, and has a next
      // page from the 21st card on.
      const size = Math.max(Number(body.pageSize) || 10, 1);
      const end = Math.max(Number(body.pageNo) || 1, 1) * size;
      return { records: cards.slice(end - size, end).map(shown), hasNext: cards.length > end };
    }),

    get('/user/memory/event/poster', ({ person, query }) => {
      const { healer, card } = ownCard(person, query.eventId);
      const { event, emotion, timeText, timeStage } = shown(card);
      const note = `${timeText}的${timeStage}，说给${healer.nickname}听`;
      return memoryPosterAddress(event, emotion, note);
    }),

    post('/user/memory/event/del', ({ person, body }) => {
      const { memory, card } = ownCard(person, body.eventId);
      // Compares by identity with the card just found, so that one object goes and the others keep
      // their order.
      memory.cards = memory.cards.filter((other) => other !== card);
      return true;
    }),
  ],
};
