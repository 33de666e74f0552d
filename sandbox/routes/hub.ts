/*
 * Runs the voice rooms behind the line: it offers the kit's methods, passes audio on and takes
 * people out of their room when their line closes. Two timers look after the open rooms, a quick
 * one for links that have run out and a slower one for the queue and the reports on sound and
 * network. A control route steers a person or a room by hand through the same functions. The rooms
 * live in the state until the area is stopped.
 */
import type { NoticeData, NoticeSession } from '#/shell/browser/im/wire';
import { writeNotice } from '../chats/notices';
import { chatService } from '../chats/service';
import { type KitMethod, kit } from '../rooms/kit';
import { leave } from '../rooms/members';
import { dropAbsent } from '../rooms/queue';
import { openRooms, ownPlace, placeOf, roomById } from '../rooms/room';
import { leaveSeat } from '../rooms/seats';
import { passAudio, reportLevels, reportNetwork } from '../rooms/voice';
import { type Area, post, refuse } from '../server/area';
import { linesOf, type Peer } from '../server/line';
import type { State } from '../server/state';

/**
 * A phone number makes it concern a person, otherwise `liveId` names the room. For a person,
 * `drop` goes before `notice`, and `notice` before `method`.
 */
interface Steering {
  phone?: string;
  method?: string;
  params?: Record<string, unknown>;
  drop?: boolean;
  liveId?: string;
  message?: { type: string; ext?: object };
  skip?: number;
  notice?: NoticeData & { sessionId?: NoticeSession };
}

function watchLinks(state: State) {
  for (const room of openRooms(state).values()) {
    room.link?.check();
    // Asked after `check`, so an overdue link costs the guest the seat in the same round.
    if (room.link?.isOverdue && room.guest) leaveSeat(room, room.guest);
  }
}

function report(state: State) {
  for (const room of openRooms(state).values()) {
    dropAbsent(room);
    reportLevels(room);
    reportNetwork(room);
  }
}

function steerPerson(state: State, steering: Steering) {
  const { phone = '', method = '', params = {}, drop, notice } = steering;
  const identities = state.byPhone(phone);
  // Several identities can share a number; the one now in a room is preferred, otherwise the first
  // is taken.
  const person =
    identities.find((one) => placeOf(state, one)) ??
    identities[0] ??
    refuse(`nobody has the number ${phone}`);
  if (drop) {
    for (const line of linesOf(state, person)) line.cut();
    // Looked up only after the lines are cut, so if the place is gone by then there is nothing
    // left to leave.
    const played = placeOf(state, person);
    return played && leave(played.room, played.member);
  }
  if (notice) {
    const { sessionId = 'system_notice', ...data } = notice;
    return writeNotice(state, person, sessionId, data);
  }
  // Stands for a person without a line of their own: whatever is sent to it is lost.
  const byHand: Peer = { userId: person.userId, isPhone: false, send() {} };
  // `hasOwn` keeps inherited names such as `toString` from passing as methods. A name that both
  // services have goes to the chat.
  if (Object.hasOwn(chatService, method))
    return chatService[method as keyof typeof chatService]({ state, peer: byHand, params });
  if (!Object.hasOwn(kit, method)) refuse(`the kit has no method "${method}"`);
  const peer = placeOf(state, person)?.member.peer;
  // A phone's line is never made to join: its application would know nothing of the room.
  const isOwn = peer && method !== 'joinRoom';
  return kit[method as KitMethod]({ state, peer: isOwn ? peer : byHand, params });
}

function steerRoom(state: State, { liveId, message, skip }: Steering) {
  const room = roomById(state, liveId);
  if (message) room.announce(message.type, message.ext);
  if (skip) (room.link ?? refuse('no link is running')).skip(Number(skip));
  // Read after the message and the skip, so the answer shows the room as they left it.
  const { queue, seatInfo, liveChange, link } = room;
  return { members: liveChange.onlineUser, ...seatInfo, queue, microChange: link?.microChange };
}

/** Stands in for the servers behind the voice-room kit. */
export const hub: Area = {
  line: {
    methods: kit,
    audio(state, peer, frame) {
      const place = ownPlace(state, peer);
      // Sound from a line that has no place in a room is dropped.
      if (place) passAudio(place.room, place.member, frame);
    },
    closed(state, peer) {
      const place = ownPlace(state, peer);
      if (place) leave(place.room, place.member);
    },
  },

  controls: [
    post<Steering>('/line', ({ state, body }) =>
      body.phone ? steerPerson(state, body) : steerRoom(state, body),
    ),
  ],

  // The returned function stops the area. The timers go first, so no round starts on rooms being
  // taken down, and the links are ended while the map still holds their rooms.
  start(state) {
    const timers = [setInterval(watchLinks, 250, state), setInterval(report, 1000, state)];
    return () => {
      for (const timer of timers) clearInterval(timer);
      for (const room of openRooms(state).values()) room.link?.end();
      openRooms(state).clear();
    };
  },
};
