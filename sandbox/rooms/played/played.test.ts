// @vitest-environment node
import { expect, it, vi } from 'vitest';
import { goLive, pass, runHub, state, TestPhone } from '../testHub';

runHub({ played: true });

const customer = '13800000001';
const [freeRoom, busyRoom] = ['880001', '880002'];

const texts = (phone: TestPhone) => phone.messages('text').map(({ text }) => text);

it('changes nothing while nobody is there', async () => {
  const written = () => JSON.stringify([state.people, state.world]);
  // Waits stand in a list that the beat goes through, so playing must add no timers. With nobody
  // watching, the start of a show link is moved along on each beat, and no turn comes to its end.
  const [before, timers] = [written(), vi.getTimerCount()];
  await pass(900);
  expect(written()).toBe(before);
  expect(vi.getTimerCount()).toBe(timers);
});

it('greets, approves a request and reads the cards that were sent', async () => {
  const guest = new TestPhone(customer).join(freeRoom);
  guest.http('/micro/upper', { liveId: freeRoom, microphoneType: 1 });
  guest.call('submitSeatRequest', { seatIndex: 3 });
  // Two seconds fall inside the counsellor's three-second pause: the link is announced, but the
  // seat is still empty. After two more the request has been approved.
  await pass(2);
  expect(guest.messages('microphone')).toEqual([{ type: '1', yxUserId: guest.account }]);
  expect(guest.seats()[2]).toBe('');
  await pass(2);
  expect(guest.seats()[2]).toBe(guest.account);

  // Nothing in this list is a card, so it gets no reply, and the null profile after it must not
  // break the playing. In the third message, 80 is 78 + 2, the second card reversed.
  guest.say('taluo', { data: ['999', {}] });
  guest.say('pan-xing', { data: [null] });
  guest.say('taluo', { data: ['1', '80', '18'] });
  await pass(3);
  expect(texts(guest)).toContainEqual(expect.stringContaining('欢迎小满'));
  expect(texts(guest).at(-1)).toContain('正位愚者、逆位魔术师、正位星星');
  expect(guest.heard('onRtcRemoteAudioVolumeIndication')).not.toEqual([]);
});

it('does nothing once stilled', async () => {
  state.world.played = false;
  const guest = new TestPhone(customer).join(freeRoom);
  guest.http('/micro/upper', { liveId: freeRoom, microphoneType: 1 });
  guest.call('submitSeatRequest', { seatIndex: 3 });
  await pass(60);
  expect(guest.seats()).toEqual(['yx200010', '', '']);
  expect(texts(guest)).toEqual([]);
});

it('moves the busy room’s queue on, invites, and gives up on who does not answer', async () => {
  const links = state.world.links.length;
  const guest = new TestPhone(customer).join(busyRoom);
  expect(guest.http('/micro/upper', { liveId: busyRoom, microphoneType: 1 })).toBe(2);
  // The first guest leaves at 45 seconds; the next is invited 3 later, accepts after about 2 and
  // stays 45. The customer's invitation thus comes near second 98.
  await pass(105);
  expect(guest.heard('onSeatInvitationReceived').map(({ user }) => user)).toEqual([
    'yx100042',
    guest.account,
  ]);
  // The invitation lapses after 30 seconds, near second 128. The first guest, who has queued again
  // meanwhile, is then invited and seated by about 133.
  await pass(35);
  expect(guest.seats()[2]).toBe('yx100041');
  expect(state.world.links).toHaveLength(links);
});

it('makes way for a real phone, and comes back a while after it', async () => {
  const listener = new TestPhone(customer).join(freeRoom);
  const real = new TestPhone('13800000010');
  // A phone that is merely online keeps the counsellor out, however long it stays. The 20 seconds
  // of absence count from when its line breaks, so the checks at 10 and 21 seconds lie on either
  // side.
  await pass(60);
  expect(listener.seats()[0]).toBe('');
  real.breakLine();
  await pass(10);
  expect(listener.seats()[0]).toBe('');
  await pass(11);
  expect(listener.seats()[0]).toBe('yx200010');
});

it('visits a real counsellor: in public with a reading, unnamed, and short of coins', async () => {
  const { host, liveId } = goLive();
  const invite = (seatIndex: number, account: string) =>
    host.call('sendSeatInvitation', { seatIndex, account });
  await pass(12);
  host.call('approveSeatRequest', { account: 'yx100034' });
  await pass(47);
  expect([host.messages('taluo').length, host.messages('pan-xing').length]).toEqual([1, 1]);
  invite(2, 'yx100035');
  await pass(50);
  invite(3, 'yx100036');
  await pass(310);
  expect(host.messages('micro_info').flatMap((info) => info.microPhoneTimeStatus ?? [])).toEqual([
    4, 3,
  ]);
  expect(host.http('/result/get', { liveId })).toMatchObject({
    viewerNum: 3,
    publicMicrophoneCount: 2,
    privateMicrophoneSeconds: 45,
  });
  expect(host.seats()).toEqual([host.account, '', '']);
});

it('leaves the seat to a real customer, and stands in for no real counsellor', async () => {
  const { host, liveId, enter } = goLive();
  const listener = enter(customer);
  // Long enough for the deadlines of 60 and 120 seconds in the visitors' parts to pass, so it is
  // the customer being online that holds them back.
  await pass(200);
  expect(texts(host)).toHaveLength(3);
  expect(host.http('/up/member', { liveId })).toEqual([]);
  host.breakLine();
  // Well beyond the 20 seconds after which a seeded room would be refilled.
  await pass(60);
  expect(listener.seats()).toEqual(['', '', '']);
});
