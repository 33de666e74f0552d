import type { GrabResult } from '#/api/voiceDelivery';
import { openLiveOf } from '../rooms/records';
import { openRooms, type Room, roomOf } from '../rooms/room';
import { refuse } from '../server/area';
import { beside, type Person, type State } from '../server/state';
import { areBlocked } from '../world/blocking';
import { isWaiting, placesOf, type Question, QuestionType, questionById } from '../world/questions';
import { canTake, offerIn, withdrawIn } from './announcing';
import { beginOrder } from './orders';

/** Whoever waits for a question to be won: its asker's socket, or somebody played. */
type Seeker = (room: Room) => void;

/** A live question for which a counsellor is being sought right now. */
interface Search {
  since: number;
  seekers: Set<Seeker>;
  /** Where it has been offered. */
  rooms: Set<Room>;
}

export const searches = beside(() => new Map<Question, Search>());

/** Also to the counsellors who have become free since the search began. */
export function spreadOffers(state: State) {
  for (const [question, { rooms }] of searches(state)) {
    for (const room of openRooms(state).values()) {
      if (rooms.has(room) || !canTake(room, question)) continue;
      rooms.add(room);
      offerIn(room, question);
    }
  }
}

/** Returns what gives the search up; the last one to do so withdraws the question. */
export function seek(state: State, question: Question, seeker: Seeker) {
  const search = searches(state).get(question) ?? {
    since: Date.now(),
    seekers: new Set(),
    rooms: new Set(),
  };
  searches(state).set(question, search);
  search.seekers.add(seeker);
  spreadOffers(state);

  return () => {
    search.seekers.delete(seeker);
    if (search.seekers.size > 0 || searches(state).get(question) !== search) return;
    searches(state).delete(question);
    for (const room of search.rooms) withdrawIn(room, question);
  };
}

function canWin(state: State, question: Question, counsellor: Person, room?: Room) {
  if (!isWaiting(question)) return false;
  if (question.questionType === QuestionType.LIVE)
    return searches(state).has(question) && room !== undefined && canTake(room, question);
  return (
    question.questionType === QuestionType.UNDIRECTED &&
    !areBlocked(counsellor, state.byId(question.askerId)!)
  );
}

/** The first counsellors win, one place each. One whose reply got lost and who asks again has still won. */
export function grab(state: State, counsellor: Person, questionId: unknown): GrabResult {
  if (counsellor.userType !== 2) refuse('只有咨询师可以抢单', 403);
  const offered = questionById(state, questionId) ?? refuse('问题不存在');
  const places = placesOf(state, offered);
  const question =
    places.find(({ counsellorId }) => counsellorId === counsellor.userId) ??
    places.find(isWaiting) ??
    offered;
  const live = openLiveOf(state, counsellor.userId);
  const room = live && roomOf(state, live);

  if (canWin(state, question, counsellor, room)) {
    question.counsellorId = counsellor.userId;
    if (question.questionType === QuestionType.UNDIRECTED) question.grabbedAt = Date.now();
    if (!places.some(isWaiting))
      for (const other of openRooms(state).values())
        if (other !== room) withdrawIn(other, places[0]!);
    const search = searches(state).get(question);
    searches(state).delete(question);
    if (search && room) {
      beginOrder(room, question);
      for (const seeker of search.seekers) seeker(room);
    }
  }

  if (question.counsellorId !== counsellor.userId) {
    if (room) withdrawIn(room, offered);
    return { grabStatus: 0 };
  }
  const order = live?.microProduct?.questionId === question.questionId ? live.microProduct : {};
  return { ...order, questionId: question.questionId, grabStatus: 1 };
}
