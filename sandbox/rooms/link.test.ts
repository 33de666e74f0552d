// @vitest-environment node
import { expect, it } from 'vitest';
import { book } from '../world/ledger';
import { goLive, pass, runHub, state, type TestPhone } from './testHub';

runHub({ played: false });

const couponId = 'welcome-100001';

/**
 * Seats a guest with an empty ledger and known coins. They are set before the seat is taken,
 * because the link reads the balance when it begins. Of the micro_info messages, states keeps only
 * those that carry a status.
 */
function onLink(terms: { anonymous?: boolean; couponId?: string; coins?: number } = {}) {
  const room = goLive();
  const guest = room.enter('13800000001');
  Object.assign(guest.person, { ledger: [], coins: terms.coins ?? 100 });
  room.seat(guest, terms);
  const states = () =>
    guest.messages('micro_info').flatMap((info) => info.microPhoneTimeStatus ?? []);
  const rows = () => guest.person.ledger.map(({ description, amount }) => [description, amount]);
  return { ...room, guest, states, rows };
}

// The coupon is spent at second 30, not at 29. Of 420 seconds the trial takes 30 and the coupon
// 300, and the other 90 cost 9 at 6 a minute. The anonymous link pays for all 70 seconds after the
// trial and leaves the coupon unspent.
it.each([
  { seconds: 29, terms: { couponId }, rows: [], coupon: 1 },
  { seconds: 30, terms: { couponId }, rows: [], coupon: 2 },
  { seconds: 420, terms: { couponId }, rows: [['公开连麦', 9]], coupon: 2 },
  { seconds: 31, terms: {}, rows: [['公开连麦', 0.1]], coupon: 1 },
  { seconds: 100, terms: { anonymous: true, couponId }, rows: [['1v1匿名连麦', 11.08]], coupon: 1 },
])('bills $seconds seconds with $terms', async ({ seconds, terms, rows, coupon }) => {
  const link = onLink(terms);
  await pass(seconds);
  link.guest.call('leaveSeat');
  expect(link.rows()).toEqual(rows);
  expect(link.guest.person.coupons[0]?.status).toBe(coupon);
});

it('makes out a bill that adds up', async () => {
  const { guest, liveId } = onLink({ couponId });
  // 417 less 30 less 300 leaves 87 paid seconds, which make 8.7. The second that passes after
  // leaving must not lengthen the bill.
  await pass(417);
  guest.call('leaveSeat');
  await pass(1);
  expect(guest.http('/micro/over/result', { liveId })).toMatchObject({
    totalTime: '06分57秒（含试麦30秒）',
    voucherTime: '05分00秒',
    microPrice: 6,
    coinCost: 8.7,
  });
});

it.each<[string, (link: { host: TestPhone; guest: TestPhone; liveId: string }) => unknown]>([
  ['leaving the room', ({ guest }) => guest.call('leaveRoom')],
  ['a broken line', ({ guest }) => guest.breakLine()],
  ['micro/down', ({ guest, liveId }) => guest.http('/micro/down', { liveId, userId: '100001' })],
  ['a kick', ({ host, guest }) => host.call('kickSeat', { account: guest.account })],
  ['being put out', ({ host, guest }) => host.call('kickMemberOut', { account: guest.account })],
  ['the end of the room', ({ host }) => host.call('endRoom')],
  ['the end of the sandbox', () => state.stop()],
])('books once, up to %s', async (_, end) => {
  const link = onLink();
  const { host, guest, liveId } = link;
  await pass(90);
  end(link);
  // Time goes on and the link is ended twice more, yet the one row stays at 60 paid seconds.
  await pass(60);
  guest.http('/micro/down', { liveId, userId: '100001' });
  host.http('/closeLive', { liveId });
  expect(link.rows()).toEqual([['公开连麦', 6]]);
  expect(host.http('/result/get', { liveId })).toMatchObject({
    publicMicrophoneCount: 1,
    publicMicrophoneSeconds: 90,
  });
});

it('warns once, charges nothing past the coins, and frees the seat', async () => {
  const { guest, states } = onLink({ coins: 30 });
  // 30 coins last 300 seconds, so the end is at second 330. At 269 there are 61 left, one too many
  // for the warning.
  await pass(269);
  expect(states()).toEqual([]);
  await pass(60);
  expect(states()).toEqual([4]);
  // What the phone says does not count, only the balance does.
  guest.say('micro_pay', {});
  await pass(2);
  expect(states()).toEqual([4, 5]);
  // Too late: once the coins are used up a recharge no longer saves the link. The bill stops at
  // second 330, and 42 less 30 leaves 12.
  book(guest.person, '璐米币充值', 12);
  await pass(5);
  expect(guest.seats()[2]).toBe('');
  expect(guest.person.coins).toBe(12);
});

it('goes on after a recharge, and warns again in its time', async () => {
  const { guest, states } = onLink({ coins: 0, couponId });
  await pass(300);
  book(guest.person, '璐米币充值', 12);
  // The recharge moves the end from second 330 to 450, so the next warning is due at 390: not yet
  // at 389, but told by 391.
  await pass(89);
  expect(states()).toEqual([4, 3]);
  await pass(2);
  expect(states()).toEqual([4, 3, 4]);
});

// One hundredth short of 30 coins, a coupon of somebody else, the own coupon for an anonymous
// link, and a minor, whose coins don't matter.
it.each([
  { person: { coins: 29.99 }, asked: {}, code: 1200 },
  { person: { coins: 0 }, asked: { couponId: 'welcome-100002' }, code: 1200 },
  { person: { coins: 0 }, asked: { couponId, microphoneType: 2 }, code: 1200 },
  { person: { isMinor: true }, asked: {}, code: 1005 },
])('refuses $person who asks $asked', ({ person, asked, code }) => {
  const { liveId, enter } = goLive();
  const guest = enter('13800000001');
  Object.assign(guest.person, person);
  expect(() => guest.http('/micro/upper', { liveId, microphoneType: 1, ...asked })).toThrow(
    expect.objectContaining({ code }),
  );
});
