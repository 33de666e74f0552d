/*
 * Moves members onto and off the seats of a room, either by a request that the host approves or by
 * an invitation that the member accepts. The wish waits on the member as a seat number, and both
 * ways end in the same seating step, which opens a link for a guest from the queue. The terms are
 * checked when the wish is made and again when it is granted, because the room may have changed in
 * between. Leaving undoes it all: audio, seat, link and place in the queue.
 */
import { refuse } from '../server/area';
import { Link } from './link';
import {
  ANONYMOUS_SEAT,
  HOST_SEAT,
  type Member,
  PUBLIC_SEAT,
  type Room,
  seatFor,
  told,
} from './room';

export function setMuted(room: Room, member: Member, mute: boolean, operateBy = member.account) {
  // The two flags are opposites, so equal values mean there is something to change. Muting
  // somebody already muted compares false with true and returns, and nobody is told twice.
  if (member.isAudioOn !== mute) return;
  member.isAudioOn = !mute;
  room.tell('onMemberAudioMuteChanged', { member: told(member), mute, operateBy });
}

function tellSeats(room: Room) {
  // Makes the next network report go out, since it lists whoever is seated.
  room.hasChanged = true;
  room.tell('onSeatListChanged', room.seatInfo);
}

/** The guest seat is for an order's holder, or for somebody in the queue, on the terms they applied for. */
function refuseUnlessEntitled(room: Room, { account }: Member, seat: number) {
  // One guest at a time: somebody on seat 2 blocks seat 3 as well.
  if (room.guest) refuse('麦位已被占用');
  if (room.holdsOrder(account)) {
    if (seat !== ANONYMOUS_SEAT && seat !== PUBLIC_SEAT) refuse('麦位不存在');
    return;
  }
  const applicant = room.applicant(account) ?? refuse('请先申请连麦');
  // An anonymous application fits only seat 2, a public one only seat 3.
  if (seat !== seatFor(applicant.type)) refuse('麦位与申请的连麦方式不符');
}

function refuseUnlessFree(room: Room, member: Member, seat: number) {
  refuseUnlessEntitled(room, member, seat);
  // A request does not pass through here, so somebody in the queue may ask during a paid question
  // but cannot be seated until it is gone.
  if (room.live.microProduct && !room.holdsOrder(member.account)) refuse('咨询师正在解答问题');
}

function seatGuest(room: Room, member: Member, seat: number) {
  // Both wishes go at once, so a second approval or acceptance finds nothing to act on and is
  // refused.
  Object.assign(member, { seat, request: undefined, invitation: undefined });
  const applicant = room.applicant(member.account);
  // An order is paid for already.
  if (applicant && !room.holdsOrder(member.account)) {
    // The seated guest moves to the front and the others keep their order: A, B, C with B seated
    // becomes B, A, C.
    room.queue = [applicant, ...room.queue.filter((other) => other !== applicant)];
    room.link = new Link(room, applicant);
    // Before the seat list: a timer that shows must not show the last link's time.
    room.link.announce();
  }
  tellSeats(room);
  room.announceChange();
}

export function requestSeat(room: Room, member: Member, seat: number) {
  // The host needs no approval and sits down at once.
  if (member.account === room.hostAccount) {
    if (seat !== HOST_SEAT) refuse('房主只能使用1号麦位');
    member.seat = seat;
    return tellSeats(room);
  }
  refuseUnlessEntitled(room, member, seat);
  member.request = seat;
  room.tell('onSeatRequestSubmitted', { seatIndex: seat, account: member.account });
}

export function cancelRequest(room: Room, member: Member) {
  const seatIndex = member.request;
  member.request = undefined;
  // Seat numbers begin at 1, so a falsy value means that nothing was pending and there is nothing
  // to tell.
  if (seatIndex) room.tell('onSeatRequestCancelled', { seatIndex, account: member.account });
}

const requestOf = (member: Member) => member.request ?? refuse('连麦申请已失效');

export function approveRequest(room: Room, member: Member) {
  const seat = requestOf(member);
  refuseUnlessFree(room, member, seat);
  seatGuest(room, member, seat);
}

export function rejectRequest(room: Room, member: Member) {
  const seatIndex = requestOf(member);
  member.request = undefined;
  room.tell('onSeatRequestRejected', {
    seatIndex,
    account: member.account,
    operateBy: room.hostAccount,
  });
}

export function invite(room: Room, member: Member, seat: number) {
  refuseUnlessFree(room, member, seat);
  member.invitation = seat;
  room.tell('onSeatInvitationReceived', {
    seatIndex: seat,
    user: member.account,
    operateBy: room.hostAccount,
  });
}

const invitationOf = (member: Member) => member.invitation ?? refuse('邀请已失效');

export function acceptInvitation(room: Room, member: Member) {
  const seatIndex = invitationOf(member);
  refuseUnlessFree(room, member, seatIndex);
  // Told only after the check, so a refused acceptance is never announced.
  room.tell('onSeatInvitationAccepted', { seatIndex, account: member.account, isAutoAgree: false });
  seatGuest(room, member, seatIndex);
}

export function rejectInvitation(room: Room, member: Member) {
  const seatIndex = invitationOf(member);
  member.invitation = undefined;
  room.tell('onSeatInvitationRejected', { seatIndex, user: member.account });
}

/** Ends a guest's link, and with it their place in the queue. */
export function leaveSeat(room: Room, member: Member) {
  const { seat } = member;
  if (!seat) return;
  setMuted(room, member, true);
  member.seat = undefined;
  if (seat === HOST_SEAT) {
    // Nobody takes a seat, and begins to pay, on the word of a counsellor who has gone.
    for (const other of room.members) other.invitation = undefined;
    return tellSeats(room);
  }
  // The holder of an order sits here without a link, hence the optional call.
  room.link?.end();
  room.link = undefined;
  room.queue = room.queue.filter(({ userId }) => userId !== member.peer.userId);
  tellSeats(room);
  room.announceChange();
}
