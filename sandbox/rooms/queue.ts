import type { MicPositionInfo } from '#/api/live';
import { refuse } from '../server/area';
import type { Person } from '../server/state';
import { refuseBlocked } from '../world/blocking';
import { usableCoupon } from '../world/coupons';
import { imAccount } from '../world/login';
import { genderOf } from '../world/people';
import { ANONYMOUS, type LinkType, linksOf, priceOf } from './records';
import type { Applicant, Room } from './room';
import { cancelRequest, leaveSeat } from './seats';

const TOO_FEW_COINS = 1200;
const MINOR = 1005;
export const LEAST_MINUTES = 5;
/** Somebody whose line broke applies first and joins again afterwards: so long their place waits. */
const WAY_IN = 10_000;

declare module '../server/state' {
  interface Person {
    isMinor: boolean;
  }
}

/** Queues somebody, and tells whether they may ask for the seat right away. */
export function applyForLink(
  room: Room,
  person: Person,
  { type, couponId, isForShow }: { type: LinkType; couponId?: unknown; isForShow?: boolean },
) {
  const { state, live } = room;
  const account = imAccount(person);
  if (account === room.hostAccount) refuse('不能与自己连麦');
  refuseBlocked(person, state.byId(live.hostId)!);
  if (person.isMinor) refuse('根据未成年人保护相关规定，未成年人无法使用连麦服务', MINOR);
  if (!live.takesLinks) refuse('咨询师已关闭连麦权限，去其他直播间看看吧～');
  if (room.guest?.account === account) refuse('您已在连麦中');

  const coupon = type === ANONYMOUS ? undefined : usableCoupon(person, couponId);
  if (!coupon && person.coins < LEAST_MINUTES * priceOf(live, type)) {
    refuse('余额不足，请先充值', TOO_FEW_COINS);
  }

  const applicant: Applicant = {
    userId: person.userId,
    type,
    couponId: coupon?.couponId,
    isFirstLink: !isForShow && linksOf(state, person).length === 0,
    since: Date.now(),
    isForShow,
  };
  // Who applies again keeps their place.
  const earlier = room.applicant(account);
  if (earlier) Object.assign(earlier, applicant);
  else room.queue.push(applicant);
  room.announceChange();
  return room.queue[0]?.userId === person.userId && !room.guest && !live.microProduct;
}

/** Off the seat and out of the queue. */
export function withdraw(room: Room, { userId }: Pick<Person, 'userId'>) {
  const member = room.member(imAccount({ userId }));
  if (member && member.account !== room.hostAccount) {
    member.invitation = undefined;
    cancelRequest(room, member);
    leaveSeat(room, member);
  }
  if (!room.queue.some((one) => one.userId === userId)) return;
  room.queue = room.queue.filter((one) => one.userId !== userId);
  room.announceChange();
}

/** Frees the places of those who applied and never came in. */
export function dropAbsent(room: Room) {
  for (const applicant of room.queue) {
    const isAbsent = !room.member(imAccount(applicant));
    if (isAbsent && Date.now() - applicant.since > WAY_IN) withdraw(room, applicant);
  }
}

/** The queue as `reader` may see it. */
export function queueFor(room: Room, reader: Person) {
  return room.queue.map(({ userId, type, isFirstLink }, place): MicPositionInfo => {
    const person = room.state.byId(userId)!;
    const account = imAccount(person);
    const entry = { userId, yxUserId: account, microphoneType: type, firstMicroPhone: isFirstLink };
    if (type !== ANONYMOUS) {
      return {
        ...entry,
        nickname: person.nickname,
        avatar: person.avatar,
        gender: genderOf(person),
      };
    }
    const masked = { ...entry, nickname: '匿名用户', avatar: '' };
    if (reader.userId === userId || reader.userId === room.live.hostId) return masked;
    // The guest's entry is found by the account on the seat.
    const alias = `anonymous-${place}`;
    return {
      ...masked,
      userId: alias,
      yxUserId: room.guest?.account === account ? account : alias,
    };
  });
}
