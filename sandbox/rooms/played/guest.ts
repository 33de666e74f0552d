import { applyForLink, withdraw } from '../queue';
import type { LinkType } from '../records';
import { seatFor } from '../room';
import { type Actor, attempt } from './actor';

/** In seconds. */
export const GUEST_STAYS = 45;
const PATIENCE = 60;

/** Queues, asks for the seat or accepts it when invited. Resolves with whether they got it. */
export async function goOnLink(actor: Actor, type: LinkType, isForShow = false) {
  const { room } = actor;
  const member = actor.member!;
  const isQueued = () => room.applicant(member.account);
  const isTheirTurn = attempt(() => applyForLink(room, actor.person, { type, isForShow }));

  if (isTheirTurn) {
    actor.call('submitSeatRequest', { seatIndex: seatFor(type) });
    await actor.until(() => !member.request, PATIENCE);
  } else {
    await actor.until(() => member.invitation || member.seat || !isQueued());
    await actor.until(() => !member.invitation, 2);
    // The second is for iPhones, which hear of the answer only in this way.
    const answer = { seatIndex: member.invitation, account: member.account };
    if (actor.call('acceptSeatInvitation')) actor.post('onSeatInvitationAccepted', answer);
  }

  if (member.seat) actor.call('unmuteMyAudio');
  else withdraw(room, actor);
  return member.seat !== undefined;
}

/** Until the link's clock shows `second`. Resolves with whether they are still on the seat. */
export async function talkUntil(actor: Actor, second: number) {
  await actor.until(() => !actor.member?.seat || (actor.room.link?.elapsed ?? 0) >= second);
  return actor.member?.seat !== undefined;
}
