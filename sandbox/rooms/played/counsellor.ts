/*
 * Plays the counsellor of a room through an Actor. playCounsellor takes the host seat, hooks up
 * replies to what the hub tells, and starts two endless loops: one invites from the queue, the
 * other greets whoever gets on the seat. Loops and handlers share the room, which may change
 * during a wait. Once the actor gets no more beats, the loops simply stand still.
 */
import { recordIn } from '../../server/line';
import { imAccount } from '../../world/login';
import { withdraw } from '../queue';
import { ANONYMOUS_SEAT, HOST_SEAT, type Member, seatFor } from '../room';
import type { Actor } from './actor';
import { answerTo } from './answers';

/** In seconds. */
const THINKING = 3;
const INVITATION = 30;

/** Tells the room who is being connected, as a counsellor's phone does. */
const announceLink = (actor: Actor, yxUserId: string, seat: number) =>
  actor.post('microphone', { type: seat === ANONYMOUS_SEAT ? '2' : '1', yxUserId });

function callOff(actor: Actor) {
  if (!actor.room.guest) actor.post('microphone', {});
}

async function answerRequest(actor: Actor, account: string, seat: number) {
  const { room } = actor;
  // With microProduct set there is no pause and no announcement: whether the account holds the
  // room's order decides the request at once.
  if (room.live.microProduct) {
    actor.call(room.holdsOrder(account) ? 'approveSeatRequest' : 'rejectSeatRequest', { account });
    return;
  }
  const isOpen = () => room.member(account)?.request !== undefined;
  if (!isOpen()) return;
  announceLink(actor, account, seat);
  // Ends early if the request goes away. The approval is tried even so, and a refusal makes
  // callOff take the announcement back.
  await actor.until(() => !isOpen(), THINKING);
  if (!actor.call('approveSeatRequest', { account })) callOff(actor);
}

/** Whenever the seat is free and nobody asks for it, the first of the queue is invited. */
async function callTheNext(actor: Actor) {
  const { room } = actor;
  const next = () => {
    const isBusy =
      room.guest || room.live.microProduct || room.members.some(({ request }) => request);
    return isBusy || !room.isWatched ? undefined : room.queue[0];
  };
  for (;;) {
    await actor.until(next);
    const applicant = next();
    await actor.wait(THINKING);
    // The same entry must still be first after the pause. Applying again keeps the entry object
    // and so does not start the pause over, while a withdrawal or a request for the seat does.
    if (!applicant || next() !== applicant) continue;

    const [account, seatIndex] = [imAccount(applicant), seatFor(applicant.type)];
    if (!actor.call('sendSeatInvitation', { seatIndex, account })) continue;
    announceLink(actor, account, seatIndex);
    const isOpen = () => room.member(account)?.invitation !== undefined;
    await actor.until(() => !isOpen(), INVITATION);
    // Without this, next would return the same silent person again and nobody behind them would
    // get a turn.
    if (isOpen()) withdraw(room, applicant);
    callOff(actor);
  }
}

async function welcomeGuests(actor: Actor) {
  const { room } = actor;
  for (;;) {
    await actor.until(() => room.link && room.guest?.peer.isPhone);
    // The link object stands for this one connection: if the guest goes within the two seconds,
    // the greeting is dropped and not said to whoever follows.
    const { link } = room;
    await actor.wait(2);
    if (room.link === link) actor.say('你好，已经连上了。慢慢说，也可以把卡牌或档案发给我。');
    await actor.until(() => room.link !== link);
  }
}

export function playCounsellor(actor: Actor) {
  const { room } = actor;
  const isReal = (account: string) => room.member(account)?.peer.isPhone;

  actor.call('submitSeatRequest', { seatIndex: HOST_SEAT });
  actor.call('unmuteMyAudio');

  actor.on('onMemberJoinChatroom', async ({ members: [member] }: { members: Member[] }) => {
    await actor.wait(1.5);
    // Not while an anonymous guest is on the seat: they may be the one who has just come.
    if (member && isReal(member.account) && !room.isAnonymous) {
      actor.say(`欢迎${member.name}，有想问的可以打在公屏上。`);
    }
  });

  actor.on(
    'onReceiveTextMessage',
    async ({ message }: { message: { fromUserUuid: string; text: string } }) => {
      const answer = isReal(message.fromUserUuid) && answerTo(recordIn(message.text));
      if (!answer) return;
      const { link, isAnonymous } = room;
      await actor.wait(2);
      // What was asked in private is not answered in front of the room.
      if (!isAnonymous || room.link === link) actor.say(answer);
    },
  );

  actor.on(
    'onSeatRequestSubmitted',
    ({ account, seatIndex }: { account: string; seatIndex: number }) =>
      answerRequest(actor, account, seatIndex),
  );

  actor.perform(callTheNext(actor));
  actor.perform(welcomeGuests(actor));
}
