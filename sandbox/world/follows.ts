import { consultantById } from '../data/consultants';
import type { Person, State } from '../server/state';

interface Follow {
  fanId: string;
  followedId: string;
  /** Where it happened: "live" comes with the room's id. */
  scene?: string;
  liveId?: string;
}

declare module '../server/state' {
  interface World {
    /** Oldest first. */
    follows: Follow[];
  }
}

/** A person, or an AI master under the id of its public page. */
export type Followed = Pick<Person, 'userId'> & Partial<Pick<Person, 'presented'>>;

export const followedBy = (state: State, { userId }: Followed) =>
  state.world.follows.filter(({ fanId }) => fanId === userId);

export const isFollowing = (state: State, fan: Followed, { userId }: Followed) =>
  followedBy(state, fan).some(({ followedId }) => followedId === userId);

/** 0 not followed, 1 followed, 2 they follow each other. */
export function followStatus(state: State, fan: Person, other: Followed) {
  if (!isFollowing(state, fan, other)) return 0;
  return isFollowing(state, other, fan) ? 2 : 1;
}

/** Those from before the sandbox began to count: of an AI master, one in six of its askers. */
const earlierFans = ({ userId, presented }: Followed) =>
  presented?.followCount ?? Math.floor(Number(consultantById(userId)?.numberOfPeople ?? 0) / 6);

export const fansNum = (state: State, followed: Followed) =>
  earlierFans(followed) +
  state.world.follows.filter(({ followedId }) => followedId === followed.userId).length;

export function follow(
  state: State,
  fan: Person,
  other: Followed,
  where: Pick<Follow, 'scene' | 'liveId'>,
) {
  if (isFollowing(state, fan, other)) return;
  state.world.follows.push({ fanId: fan.userId, followedId: other.userId, ...where });
}

export function unfollow(state: State, fan: Person, other: Followed) {
  state.world.follows = state.world.follows.filter(
    ({ fanId, followedId }) => fanId !== fan.userId || followedId !== other.userId,
  );
}
