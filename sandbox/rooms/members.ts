import { dropOrder } from '../matching/orders';
import type { Peer } from '../server/line';
import { refuseBlocked } from '../world/blocking';
import { imAccount } from '../world/login';
import { withdraw } from './queue';
import { type Member, openRooms, placeOf, type Room, told } from './room';
import { leaveSeat } from './seats';

export function join(room: Room, peer: Peer, shown: { nick?: unknown; avatar?: unknown } = {}) {
  const { state, live } = room;
  const person = state.byId(peer.userId)!;
  refuseBlocked(person, state.byId(live.hostId)!);

  const before = placeOf(state, person);
  const isBack = before?.room === room && before.member.peer === peer;
  if (before && !isBack) {
    leave(before.room, before.member, before.member.peer === peer ? undefined : 'KICK_BY_SELF');
  }

  const member: Member = isBack
    ? before.member
    : {
        peer,
        account: imAccount(person),
        name: String(shown.nick || person.nickname),
        avatar: String(shown.avatar || person.avatar),
        isAudioOn: false,
        level: 0,
      };
  if (!isBack) room.members.push(member);
  if (person.userId !== live.hostId && !live.viewers.includes(person.userId)) {
    live.viewers.push(person.userId);
  }

  // The application lists no members before it has the reply.
  peer.replyFirst?.();
  room.tell('onConnected', { networkType: 'NETWORK_WIFI' }, [member]);
  room.tell('onMemberJoinChatroom', { members: [told(member)] }, isBack ? [member] : room.members);
  room.announceChange();
  return member;
}

/** `reason` is what the one who leaves is told. */
export function leave(room: Room, member: Member, reason?: string) {
  // They hear none of what follows: a seat list would send their phone to the link's evaluation.
  member.isLeaving = true;
  withdraw(room, member.peer);
  leaveSeat(room, member);

  room.members = room.members.filter((one) => one !== member);
  room.tell('onMemberLeaveRoom', { members: [told(member)] });
  room.announceChange();
  if (reason) member.peer.send('room', 'onRoomEnded', { reason });
}

/** Ends the live for good. `by` is not told. */
export function close(room: Room, reason: string, by?: Member) {
  room.link?.end();
  dropOrder(room);
  room.live.endedAt = Date.now();
  openRooms(room.state).delete(room.live);
  const others = room.members.filter((member) => member !== by);
  Object.assign(room, { link: undefined, members: [], queue: [] });
  room.tell('onRoomEnded', { reason }, others);
}
