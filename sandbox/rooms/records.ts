import type { MicroProduct } from '#/api/live';
import type { Person, State } from '../server/state';
import type { CouponKind } from '../world/coupons';

/** What a counsellor chooses before going live. */
export interface LiveSettings {
  title: string;
  labelOfLive: string;
  announcementText: string;
  backgroundUrl: string;
  coverUrl?: string;
}

/** One room from its opening to its end, as far as it is written down. */
export interface Live extends LiveSettings {
  liveId: string;
  hostId: string;
  /** Coins a minute. */
  publicPrice: number;
  anonymousPrice: number;
  takesLinks: boolean;
  startedAt: number;
  endedAt?: number;
  /** User ids of all who came in, and of those who were asked to come on the link. */
  viewers: string[];
  prompted: string[];
  /** The paid question that holds the guest seat. */
  microProduct?: MicroProduct | null;
  /** Opened by the sandbox, which then plays its counsellor. */
  isPlayed?: boolean;
}

export const PUBLIC = 1;
export const ANONYMOUS = 2;
export type LinkType = typeof PUBLIC | typeof ANONYMOUS;

/** One guest's time on the seat. Its figures stand once it has ended. */
export interface LinkRecord {
  liveMicrophoneId: number;
  liveId: string;
  hostId: string;
  guestId: string;
  type: LinkType;
  price: number;
  startedAt: number;
  /** All of it, the trial too. */
  seconds: number;
  /** The coupon that was spent, and how much it paid for. */
  couponKind?: CouponKind;
  couponSeconds: number;
  cost: number;
  /** The counsellor's own. */
  note?: string;
}

declare module '../server/state' {
  interface World {
    /** Both oldest first. */
    lives: Live[];
    links: LinkRecord[];
  }
}

export const liveById = (state: State, liveId: unknown) =>
  state.world.lives.find((live) => live.liveId === String(liveId));

export const openLives = (state: State) => state.world.lives.filter((live) => !live.endedAt);

export const openLiveOf = (state: State, userId: unknown) =>
  openLives(state).find((live) => live.hostId === String(userId));

export const linksOf = (state: State, { userId }: Pick<Person, 'userId'>) =>
  state.world.links.filter((link) => link.guestId === userId);

export const totalSeconds = (links: LinkRecord[]) =>
  links.reduce((sum, link) => sum + link.seconds, 0);

export const priceOf = (live: Live, type: LinkType) =>
  type === ANONYMOUS ? live.anonymousPrice : live.publicPrice;

export function startLive(state: State, hostId: string, settings: LiveSettings) {
  const { publicPrice, anonymousPrice } = state.byId(hostId)!.presented;
  const live: Live = {
    ...settings,
    liveId: String(880_001 + state.world.lives.length),
    hostId,
    publicPrice,
    anonymousPrice,
    takesLinks: true,
    startedAt: Date.now(),
    viewers: [],
    prompted: [],
  };
  state.world.lives.push(live);
  return live;
}
