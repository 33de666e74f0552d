import type { LiveChange } from '#/api/live';
import { refuse } from '../server/area';
import type { Peer } from '../server/line';
import { beside, type State } from '../server/state';
import { imAccount } from '../world/login';
import type { Link } from './link';
import { ANONYMOUS, type LinkType, type Live, liveById } from './records';

export const HOST_SEAT = 1;
export const ANONYMOUS_SEAT = 2;
export const PUBLIC_SEAT = 3;

export const seatFor = (type: LinkType) => (type === ANONYMOUS ? ANONYMOUS_SEAT : PUBLIC_SEAT);

export interface Member {
  readonly peer: Peer;
  readonly account: string;
  readonly name: string;
  readonly avatar: string;
  isAudioOn: boolean;
  isLeaving?: boolean;
  seat?: number;
  /** The seat they have asked for, and the one they were invited to. */
  request?: number;
  invitation?: number;
  /** How loud they were since the last report, 0 to 100. */
  level: number;
}

/** Somebody in the queue. The guest stays in it until the link ends. */
export interface Applicant {
  userId: string;
  type: LinkType;
  couponId?: string;
  isFirstLink: boolean;
  since: number;
  /** Between played people: nobody pays, and nothing is written down. */
  isForShow?: boolean;
}

/** A member as the kit tells of them. */
export const told = ({ account, name, avatar, isAudioOn }: Member) => ({
  account,
  name,
  avatar,
  isAudioOn,
});

/** What goes on in an open room. */
export class Room {
  members: Member[] = [];
  queue: Applicant[] = [];
  link?: Link;
  /** IM accounts. A ban outlasts leaving and coming back. */
  readonly bans = { chat: new Set<string>(), audio: new Set<string>() };
  /** The seats or the members have changed since the last report on the network. */
  hasChanged = false;
  wasLoud = false;

  constructor(
    readonly state: State,
    readonly live: Live,
  ) {}

  member = (account: unknown) => this.members.find((member) => member.account === account);

  applicant = (account: string) => this.queue.find((one) => imAccount(one) === account);

  get hostAccount() {
    return imAccount({ userId: this.live.hostId });
  }

  get host() {
    return this.member(this.hostAccount);
  }

  get guest() {
    return this.members.find(({ seat }) => seat && seat !== HOST_SEAT);
  }

  get isAnonymous() {
    return this.guest?.seat === ANONYMOUS_SEAT;
  }

  /** A real phone is in the room. */
  get isWatched() {
    return this.members.some(({ peer }) => peer.isPhone);
  }

  holdsOrder = (account: string) => this.live.microProduct?.userInfo?.yxUserId === account;

  /** Everybody who came counts, more while they stay, most when they go on the link. */
  get popularity() {
    const links = this.state.world.links.filter(({ liveId }) => liveId === this.live.liveId);
    return (
      10 * this.live.viewers.length +
      20 * this.audience.length +
      50 * (links.length + this.queue.length)
    );
  }

  get audience() {
    return this.members.filter(({ account }) => account !== this.hostAccount);
  }

  get seatInfo() {
    const seatItems = [HOST_SEAT, ANONYMOUS_SEAT, PUBLIC_SEAT].map((index) => {
      const user = this.members.find(({ seat }) => seat === index)?.account ?? '';
      return { index, status: user ? 2 : 0, user };
    });
    return { seatItems };
  }

  get liveChange(): LiveChange {
    return {
      waitMicroPhoneStatus: this.live.takesLinks ? 1 : 2,
      waitSeatMemberNum: this.queue.length,
      onlineUser: this.members.map(({ account }) => account),
      renQiNum: this.popularity,
    };
  }

  /** A callback of the kit. */
  tell(method: string, params: object, to = this.members) {
    for (const { peer, isLeaving } of to) if (!isLeaving) peer.send('room', method, params);
  }

  /** A message of the server into the room's chat. */
  announce(type: string, ext?: object, to = this.members) {
    const text = JSON.stringify({ type, ext });
    this.tell(
      'onReceiveTextMessage',
      { message: { fromUserUuid: 'system', fromNick: '', text } },
      to,
    );
  }

  announceChange() {
    this.hasChanged = true;
    this.announce('live_info', this.liveChange);
  }
}

export const openRooms = beside(() => new Map<Live, Room>());

/** Of a live that has not ended. */
export function roomOf(state: State, live: Live) {
  const rooms = openRooms(state);
  if (!rooms.has(live)) rooms.set(live, new Room(state, live));
  return rooms.get(live)!;
}

export function roomById(state: State, liveId: unknown) {
  const live = liveById(state, liveId);
  return live && !live.endedAt ? roomOf(state, live) : refuse('直播已结束');
}

/** Nobody is in two rooms at once. */
export function placeOf(state: State, person: { userId: string }) {
  for (const room of openRooms(state).values()) {
    const member = room.member(imAccount(person));
    if (member) return { room, member };
  }
}

/** Only if it is this very peer that is in there, not another phone of the same person. */
export function ownPlace(state: State, peer: Peer) {
  const place = placeOf(state, peer);
  return place?.member.peer === peer ? place : undefined;
}
