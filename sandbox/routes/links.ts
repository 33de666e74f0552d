/*
 * Runs the queue of guests who want to speak with the host of a live, and seeds the record of
 * earlier links. The routes turn request fields into a room and a person, then leave the queueing
 * itself to applyForLink, queueFor and withdraw. A guest applies through micro/upper and leaves
 * through micro/down, which the host may also call for a guest.
 */
import { Order } from '../matching/orders';
import { applyForLink, queueFor, withdraw } from '../rooms/queue';
import { ANONYMOUS, type LinkRecord, liveById, PUBLIC } from '../rooms/records';
import { PUBLIC_SEAT, roomById, roomOf } from '../rooms/room';
import { type Area, get, post, refuse } from '../server/area';
import { imAccount } from '../world/login';

const day = 86_400_000;

/** A public link of some days ago, at six coins a minute. */
const earlier = (
  id: number,
  guestId: string,
  hostId: string,
  days: number,
  seconds: number,
): LinkRecord => ({
  liveMicrophoneId: id,
  liveId: String(879_000 + id),
  hostId,
  guestId,
  type: PUBLIC,
  price: 6,
  startedAt: Date.now() - days * day,
  seconds,
  couponSeconds: 0,
  cost: Math.max(0, seconds - 30) / 10,
});

/** 小满 has come to 青禾 for months: how many days ago, for how many seconds, and the note on it. */
const regularVisits: [days: number, seconds: number, note?: string][] = [
  [96, 420, '第一次来。异地两年，最近联系变少，想知道要不要继续。'],
  [88, 310],
  [79, 655, '和对方谈过一次，比预想的平静。建议先不急着下结论。'],
  [70, 240],
  [61, 512],
  [52, 198, '转到工作：有一个去杭州的机会，担心家里不同意。'],
  [43, 733],
  [34, 365],
  [25, 280, '睡眠好些了。下次可以看看明年上半年的节奏。'],
  [16, 477],
];

/** The queue for a link. */
export const links: Area = {
  person: () => ({ isMinor: false }),
  // Seeded oldest first. The odd fraction of a day varies the hour of each visit: 420 seconds
  // gives 420 % 17 = 12, so that link began 96.12 days ago. Regular visits take ids from 101 up,
  // clear of the single ones below. Their first 30 seconds cost nothing, so the link of 28 seconds
  // costs 0 and the one of 185 costs 15.5.
  world: () => ({
    links: [
      ...regularVisits.map(([days, seconds, note], place) => ({
        ...earlier(101 + place, '100001', '200004', days + (seconds % 17) / 100, seconds),
        note,
      })),
      earlier(1, '100034', '200010', 12, 614),
      earlier(2, '100001', '200004', 7, 28),
      earlier(3, '100034', '200021', 6, 402),
      earlier(4, '100001', '200004', 5, 185),
      earlier(5, '100031', '200010', 2, 356),
    ],
  }),
  routes: [
    get('/lumi-live/live/line/up/member', ({ state, person, query }) =>
      queueFor(roomById(state, query.liveId), person),
    ),

    post('/lumi-live/live/micro/upper', ({ state, person, body }) => {
      // A missing or unknown type counts as public; only an explicit ANONYMOUS hides the guest.
      const type = Number(body.microphoneType) === ANONYMOUS ? ANONYMOUS : PUBLIC;
      const room = roomById(state, body.liveId);
      return applyForLink(room, person, { type, couponId: body.couponId }) ? 1 : 2;
    }),

    post('/lumi-live/live/micro/down', ({ state, person, body }) => {
      // Looks up the live and not its room, so that a late call after the end still answers true
      // and simply withdraws nobody.
      const live = liveById(state, body.liveId) ?? refuse('直播间不存在');
      const other = state.byId(body.userId ?? person.userId) ?? refuse('用户不存在');
      // Without a userId the caller means themselves. Only the host may take somebody else down.
      if (other !== person && person.userId !== live.hostId) refuse('没有操作权限');
      if (!live.endedAt) withdraw(roomOf(state, live), other);
      return true;
    }),

    // Either side tells that the other did not answer; micro/down follows and does the rest.
    get('/lumi-live/live/micro/reject', ({ state, query }) =>
      Boolean(roomById(state, query.liveId)),
    ),

    get('/lumi-live/live/micro/upper/pop', ({ state, person, query }) => {
      const { prompted } = roomById(state, query.liveId).live;
      // Answers true once per person and live; the id noted below makes each later call false.
      if (prompted.includes(person.userId)) return false;
      prompted.push(person.userId);
      return true;
    }),

    post('/lumi-live/live/micro/auto', ({ state, person, body }) => {
      const room = roomById(state, body.liveId);
      // In a room without a microProduct the status is undefined, which also differs from DONE, so
      // holdsOrder alone decides there.
      const autoUp =
        room.holdsOrder(imAccount(person)) && room.live.microProduct?.status !== Order.DONE;
      return { autoUp, index: PUBLIC_SEAT };
    }),
  ],
};
