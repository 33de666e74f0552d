/*
 * Plays either side of a live question: a counsellor who grabs waiting questions and answers them,
 * and a customer who asks counsellors on real phones. The counsellor is an endless loop that waits
 * for changes in his room. The customer is driven by repeated calls of beat, and once a counsellor
 * wins the question, an actor enters that room and plays the holder of the order. Both use the
 * same search and order functions as everybody else, and attempt wraps the calls that may be
 * refused.
 */
import { Actor, attempt } from '../rooms/played/actor';
import { openRooms, PUBLIC_SEAT, type Room } from '../rooms/room';
import { peopleOnline } from '../server/line';
import type { State } from '../server/state';
import { who } from '../world/people';
import { ConsultType, isWaiting, QuestionType } from '../world/questions';
import { createQuestion } from './asking';
import { endFollowUp, Order, startFollowUp, submitAnswer } from './orders';
import { grab, searches, seek } from './searches';
import { draftOf } from './seeds';
import { waitsOf } from './waits';

/** In seconds. */
const HOLDER_COMES = 120;
const SEARCH = 60;

const statusIn = ({ live }: Room) => live.microProduct?.status;

const realRooms = (state: State) =>
  [...openRooms(state).values()].filter(({ host }) => host?.peer.isPhone && host.seat);

/** A real customer's question that has been on offer in this room for long enough. */
function ripeIn(room: Room) {
  // Searches are walked in the order they began, so the oldest ripe question comes first. With the
  // usual waits it is ripe after 4 seconds, or after 30 while a host on a phone is seated in some
  // open room. Questions of the played asker are passed over.
  const { state } = room;
  const { grab, grabBehindReal } = waitsOf(state);
  const wait = realRooms(state).length > 0 ? grabBehindReal : grab;
  for (const [question, { since, rooms }] of searches(state)) {
    const isPlayed = state.byId(question.askerId)?.account === who.playedAsker;
    if (!isPlayed && rooms.has(room) && Date.now() - since >= wait * 1000) return question;
  }
}

/** The chat is public, so what he writes tells nothing of the question. */
async function answer(actor: Actor, status: number, words: string) {
  const { room } = actor;
  const order = room.live.microProduct;
  // The order object is changed in place, so a different object means another order or none, and a
  // different status means that this turn has ended.
  const isOver = () => room.live.microProduct !== order || order?.status !== status;
  await actor.until(() => isOver() || room.guest, HOLDER_COMES);
  if (!isOver()) actor.say(words);
  await actor.until(isOver, waitsOf(room.state).playedAnswer);
  // A submit can be refused, for instance as too short, so it is tried again each second until the
  // order moves on.
  while (!isOver()) {
    attempt(() => submitAnswer(room, actor.person, status === Order.LAST_ANSWER));
    await actor.until(isOver, 1);
  }
}

/** The part of the counsellor who takes live questions. */
export async function playAnswerer(actor: Actor) {
  const { room } = actor;
  const isHisTurn = () => statusIn(room) === Order.ANSWER || statusIn(room) === Order.LAST_ANSWER;
  const next = () => !room.guest && !room.live.microProduct && ripeIn(room);
  for (;;) {
    await actor.until(() => isHisTurn() || next());
    // Asked anew after the wait, which may have ended because it is his turn and not because a
    // question is ripe.
    const question = next();
    if (question) attempt(() => grab(room.state, actor.person, question.questionId));
    // A won grab puts the order on the room in state ANSWER at once, so the same pass goes on to
    // answer it. After a lost grab neither branch applies and the loop waits again.
    if (statusIn(room) === Order.ANSWER)
      await answer(actor, Order.ANSWER, '问题我看到了，你先听我说，说完可以追问一次。');
    else if (statusIn(room) === Order.LAST_ANSWER)
      await answer(actor, Order.LAST_ANSWER, '追问我听到了，再补充两点。');
  }
}

/** Comes into the room, sits, follows up and leaves. */
async function playHolder(actor: Actor) {
  const { room, person } = actor;
  const order = room.live.microProduct;
  const isGone = () => room.live.microProduct !== order;
  // The states are numbered in rising order, so waiting for ANSWERED (2) also ends at DONE (5),
  // and an order that is gone never blocks the script.
  const reach = (status: number) => actor.until(() => isGone() || (order?.status ?? 0) >= status);

  await actor.wait(2);
  actor.call('submitSeatRequest', { seatIndex: PUBLIC_SEAT });
  await reach(Order.ANSWERED);
  await actor.wait(3);
  attempt(() => startFollowUp(room, person));
  actor.call('unmuteMyAudio');
  await actor.wait(6);
  attempt(() => endFollowUp(room, person));
  actor.call('muteMyAudio');
  await reach(Order.DONE);
  actor.call('leaveSeat');
  actor.say('谢谢老师，我知道该怎么做了。');
  await actor.wait(3);
  actor.call('leaveRoom');
}

const questions: [consultType: number, content: string][] = [
  [ConsultType.TAROT, '他最近回消息越来越慢，这段关系会往哪里走？'],
  [ConsultType.ASTRO, '手里有两份工作可以选，哪一种环境更适合我？'],
  [ConsultType.BIRTHDAY, '想和朋友合伙开一家小店，今年适合开始吗？'],
];

/** Brings a real counsellor who is live a question now and then, by voice and in writing in turn. */
export class PlayedAsker {
  private asked = 0;
  private quietSince = Date.now();
  private search?: { until: number; giveUp: () => void };

  constructor(private readonly state: State) {}

  beat() {
    const { state } = this;
    if (this.search && Date.now() > this.search.until) this.endSearch();
    const isAlone =
      state.world.played && !peopleOnline(state).some(({ userType }) => userType === 1);
    const rooms = isAlone ? realRooms(state) : [];
    // With no rooms, every is true, so the quiet time starts anew on each beat. It grows only
    // while a real room without an order exists.
    if (rooms.every(({ live }) => live.microProduct)) this.quietSince = Date.now();

    const isDue = Date.now() - this.quietSince >= waitsOf(state).playedQuestion * 1000;
    if (isDue && !this.search && rooms.some(({ guest }) => !guest)) this.ask();
  }

  private ask() {
    const { state } = this;
    const asker = state.byPhone(who.playedAsker)[0];
    if (!asker) return;
    // The content goes round in threes and the form in twos: tarot live, astro written, birthday
    // live, tarot written. After six questions each content has been asked in both forms.
    const [consultType, content] = questions[this.asked % questions.length]!;
    const isLive = this.asked % 2 === 0;
    this.asked += 1;
    this.quietSince = Date.now();

    // What nobody took is asked again in other words, and does not pile up.
    state.world.questions = state.world.questions.filter(
      (question) => question.askerId !== asker.userId || !isWaiting(question),
    );
    const question = createQuestion(state, asker, {
      ...draftOf(asker, consultType, content),
      isPlayed: true,
      questionType: isLive ? QuestionType.LIVE : QuestionType.UNDIRECTED,
    });
    if (!isLive) return;
    // The winner's order is already on the room when this callback runs, so playHolder finds it as
    // it starts. Clearing the search first keeps beat from giving up one that was won.
    const giveUp = seek(state, question, (room) => {
      this.search = undefined;
      const actor = Actor.enter(room, asker);
      actor?.perform(playHolder(actor));
    });
    this.search = { until: Date.now() + SEARCH * 1000, giveUp };
  }

  private endSearch() {
    this.search?.giveUp();
    this.search = undefined;
  }
}
