/*
 * Scripts the played customers who call on a counsellor broadcasting from a real phone. The
 * Director lets each in at most once per room and, after their first words, runs their part. A
 * part waits for its moment to apply, gets on the seat through goOnLink, and then acts by the
 * link's clock with talkUntil. Both resolve with false when there is no seat, which is how a part
 * skips steps or ends early.
 */
import { deckSize } from '../../data/tarot/cards';
import { peopleOnline } from '../../server/line';
import { book } from '../../world/ledger';
import { who } from '../../world/people';
import { RUNNING_LOW } from '../link';
import { LEAST_MINUTES } from '../queue';
import { ANONYMOUS, type LinkType, PUBLIC, priceOf } from '../records';
import type { Actor } from './actor';
import { GUEST_STAYS, goOnLink, talkUntil } from './guest';

const RECHARGE = 30;

/** Two real phones are to meet without somebody played getting in between. */
async function applyWhenAlone(actor: Actor, type: LinkType, isTheirMoment = () => true) {
  const { state, live, hostAccount } = actor.room;
  await actor.until(
    () =>
      live.takesLinks &&
      actor.room.member(hostAccount)?.seat &&
      !peopleOnline(state).some(({ userType }) => userType === 1) &&
      isTheirMoment(),
  );
  // Tops up to just what applyForLink demands. At a price of 1.5 a minute and with 5 coins in
  // hand, 7.5 are needed, 2.5 are lacking and 3 are booked.
  const lacking = LEAST_MINUTES * priceOf(live, type) - actor.person.coins;
  if (lacking > 0) book(actor.person, '璐米币充值', Math.ceil(lacking));
  return goOnLink(actor, type);
}

/** Once so many have applied before them in this room, or they have waited long enough for that. */
function after(actor: Actor, applications: number) {
  const { room } = actor;
  // Counted from when the part starts: 60 seconds for one application, 120 for two. Without a
  // deadline, a visitor would wait forever for an earlier one who never got on the seat.
  const latest = Date.now() + applications * 60_000;
  const links = () => room.state.world.links.filter(({ liveId }) => liveId === room.live.liveId);
  return () => links().length >= applications || Date.now() > latest;
}

function threeCards() {
  // Drawn without repeats before any is reversed, so one card cannot come up both ways. With a
  // deckSize of 78, card 2 reversed is sent as '80'.
  const drawn = new Set<number>();
  while (drawn.size < 3) drawn.add(1 + Math.floor(Math.random() * deckSize));
  return [...drawn].map((number) => String(Math.random() < 0.3 ? number + deckSize : number));
}

async function showsAReading(actor: Actor) {
  await actor.wait(4);
  if (!(await applyWhenAlone(actor, PUBLIC))) return;
  if (await talkUntil(actor, 4)) actor.post('taluo', { data: threeCards() });
  if (await talkUntil(actor, 22)) {
    const { profiles } = actor.person;
    const tool = { skill: '星图', skillNum: 2 };
    actor.post('pan-xing', { data: profiles.slice(0, 1), profilesCount: profiles.length, tool });
  }
  if (!(await talkUntil(actor, GUEST_STAYS))) return;
  actor.call('leaveSeat');
  actor.say('谢谢老师，心里清楚多了。');
}

async function staysUnnamed(actor: Actor) {
  if (!(await applyWhenAlone(actor, ANONYMOUS, after(actor, 1)))) return;
  if (await talkUntil(actor, 3)) actor.say('这件事我没跟别人说过，想听听您的看法。');
  if (await talkUntil(actor, GUEST_STAYS)) actor.call('leaveSeat');
}

async function runsShort(actor: Actor) {
  const { room } = actor;
  if (!(await applyWhenAlone(actor, PUBLIC, after(actor, 2)))) return;
  await actor.until(() => !actor.member?.seat || room.link?.status === RUNNING_LOW);
  await actor.wait(6);
  // Losing the seat also ends the wait for RUNNING_LOW, and it may happen in the 6 seconds after;
  // in neither case is anything booked.
  if (!actor.member?.seat) return;
  book(actor.person, '璐米币充值', RECHARGE);
  actor.post('micro_pay');
  // Measured on the link's clock from the payment on: paid at second 250, they leave at 270.
  if (await talkUntil(actor, (room.link?.elapsed ?? 0) + 20)) actor.call('leaveSeat');
}

/** Who comes when a real counsellor has been on air for so many seconds. */
export const visitors = [
  {
    account: '13800000034',
    comesAfter: 3,
    says: '老师好，想问问感情，可以连麦吗？',
    part: showsAReading,
  },
  { account: '13800000035', comesAfter: 5, says: '第一次来，先听一会儿。', part: staysUnnamed },
  { account: who.shortOfCoins, comesAfter: 8, says: '最近在犹豫要不要换工作。', part: runsShort },
];
