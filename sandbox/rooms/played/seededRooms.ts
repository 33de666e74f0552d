/*
 * Opens the rooms that are live from the start and puts their played people in. openSeeded finds
 * or starts the live and calls fill, which the Director calls again when somebody has been missing
 * for a while. Repeating fill leaves those present alone, because Actor.enter returns nothing for
 * anyone already in a room, and only a new actor is given a part.
 */
import { playAnswerer } from '../../matching/played';
import type { State } from '../../server/state';
import { who } from '../../world/people';
import { applyForLink } from '../queue';
import { type LinkType, openLiveOf, startLive } from '../records';
import { type Room, roomOf, seatFor } from '../room';
import { approveRequest, requestSeat } from '../seats';
import { Actor, attempt } from './actor';
import { playCounsellor } from './counsellor';
import { GUEST_STAYS, goOnLink, talkUntil } from './guest';
import type { Seed } from './seeds';

/** The first guest has been on the seat since before anybody looked. */
function seatAtOnce(actor: Actor, type: LinkType) {
  const { room, member, person } = actor;
  // Does both sides of the seat request itself, without the counsellor's pause. A refusal quietly
  // skips the rest; where several guests take turns, takeTurns then applies in the usual way.
  attempt(() => {
    applyForLink(room, person, { type, isForShow: true });
    requestSeat(room, member!, seatFor(type));
    approveRequest(room, member!);
    actor.call('unmuteMyAudio');
  });
}

async function takeTurns(actor: Actor, type: LinkType) {
  for (;;) {
    if (actor.member?.seat || (await goOnLink(actor, type, true))) {
      await talkUntil(actor, GUEST_STAYS);
      actor.call('leaveSeat');
    }
    await actor.wait(5);
  }
}

/** Brings in whoever of a seeded room's people is missing and free. */
export function fill(room: Room, { host, listeners, guests }: Seed) {
  const enter = (account: string) => Actor.enter(room, room.state.byPhone(account)[0]!);

  const counsellor = enter(host);
  if (counsellor) playCounsellor(counsellor);
  if (host === who.host) counsellor?.perform(playAnswerer(counsellor));
  for (const account of listeners) enter(account);
  for (const account of guests?.accounts ?? []) {
    const actor = enter(account);
    if (!actor || !guests) continue;
    // Anybody already waiting, such as a customer when the room is refilled, would otherwise be
    // overtaken.
    if (room.queue.length === 0) seatAtOnce(actor, guests.type);
    if (guests.accounts.length > 1) actor.perform(takeTurns(actor, guests.type));
  }
}

/** Nothing while the counsellor has a room that a phone opened. */
export function openSeeded(state: State, seed: Seed) {
  const { host, since, takesLinks = true, listeners: _, guests: __, ...settings } = seed;
  const { userId, avatar } = state.byPhone(host)[0]!;
  // An open live is reused as it is, with its own start and settings. Only a new one is dated
  // back, by 42 minutes for a since of 42.
  const live =
    openLiveOf(state, userId) ??
    Object.assign(startLive(state, userId, { ...settings, coverUrl: avatar }), {
      isPlayed: true,
      takesLinks,
      startedAt: Date.now() - since * 60_000,
    });
  if (!live.isPlayed) return undefined;
  const room = roomOf(state, live);
  fill(room, seed);
  return room;
}
