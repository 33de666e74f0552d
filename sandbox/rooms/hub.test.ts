// @vitest-environment node
import { describe, expect, it, vi } from 'vitest';
import { goLive, pass, runHub, state, TestPhone } from './testHub';

runHub({ played: false });

const customer = '13800000001';
const [second, third] = ['13800000034', '13800000035'];

describe('the line', () => {
  // One phone sends all the junk and then still gets proper answers, so no bad frame may end the
  // line or the hub.
  it('answers nobody without the right token, and outlives what is no call', () => {
    const stranger = new TestPhone(customer, 'im-100002');
    expect(stranger.ask('joinRoom', { params: { roomUuid: '880001' } }).error?.code).toBe('401');

    const phone = new TestPhone(customer);
    // Broken JSON, JSON that is no object, a name that every plain object inherits, and a known
    // call without its params.
    for (const junk of ['{', 'null', '{"method":"constructor"}', '{"method":"joinRoom"}'])
      phone.write(junk);
    // The account is the phone's own but the token is somebody else's: both have to match.
    expect(
      phone.ask('loginRoom', { account: phone.account, token: 'room-100002' }).error,
    ).toBeDefined();
    // Logged in but in no room: calls about a room are refused before their params matter.
    expect(phone.ask('submitSeatRequest', { seatIndex: 3 }).error?.code).toBe('1021');
  });

  it('replies to a join before its events, with pictures at their host', () => {
    const phone = new TestPhone(customer).join('880001');
    // The frame before the reply is skipped. The kit returns the members only after the join has
    // run, and still the events have to reach the phone behind the reply.
    const [, reply, ...events] = phone.frames;
    expect(reply?.result?.members).toContainEqual(
      expect.objectContaining({
        name: '子墨',
        avatar: expect.stringMatching(/^http:\/\/here\/pictures/),
      }),
    );
    expect(events.slice(0, 2).map(({ method }) => method)).toEqual([
      'onConnected',
      'onMemberJoinChatroom',
    ]);
  });

  it('is ended by a stop, with every timer', () => {
    // A guest is seated first, so that the clock of a link is running when the stop comes.
    const { enter, seat } = goLive();
    const guest = enter(customer);
    seat(guest);
    state.stop();
    expect(guest.isCut).toBe(true);
    expect(vi.getTimerCount()).toBe(0);
  });
});

describe('a room', () => {
  it.each([
    'endRoom',
    'kickMemberOut',
    'kickSeat',
    'approveSeatRequest',
    'rejectSeatRequest',
    'sendSeatInvitation',
    'cancelSeatInvitation',
    'banMemberChat',
    'unbanMemberChat',
    'banRemoteAudio',
    'unbanRemoteAudio',
  ])('leaves %s to its counsellor, whatever role was claimed', (method) => {
    const { enter } = goLive();
    const { account } = enter(second);
    // Names the target under each key that one of these methods reads, so that the refusal comes
    // from the caller's role and not from a missing param.
    const params = { account, user: account, userUuid: account, seatIndex: 3 };
    expect(enter(customer).ask(method, params).error?.code).toBe('403');
  });

  it.each(['/closeLive', '/changeLive', '/result/get', '/micro/down'])(
    'leaves %s to her too',
    (path) => {
      const { liveId } = goLive();
      // This phone is not the host's. Either wording will do, as the paths refuse in different
      // words.
      expect(() => new TestPhone('13800000021').http(path, { liveId, userId: '100001' })).toThrow(
        /自己|权限/,
      );
    },
  );

  it('lets nobody in who is blocked, and nobody once it has ended', () => {
    const { host, liveId, enter } = goLive();
    expect(() => enter('13800000012')).toThrow('拉黑');
    // One counsellor can't have two lives at a time.
    expect(() => host.http('/createLive', { title: '再开一间' })).toThrow('正在直播');

    const listener = enter(customer);
    host.call('endRoom');
    host.http('/closeLive', { liveId });
    expect(listener.heard('onRoomEnded')).toEqual([{ reason: 'CLOSE_BY_MEMBER' }]);
    // Whoever ends the room gets no event about it, only the others do.
    expect(host.heard('onRoomEnded')).toEqual([]);
    expect(() => enter(second)).toThrow('直播已结束');
  });

  it('holds somebody once: the other phone is put out, and an old room is left', () => {
    const { host, liveId, enter } = goLive();
    const first = enter(customer);
    // The same account joins from a second phone, which takes the place over from the first.
    const other = enter(customer);
    expect(first.heard('onRoomEnded')).toEqual([{ reason: 'KICK_BY_SELF' }]);
    // The first phone's line breaks only after its place has passed on. That must not take the
    // second phone out, so the list still holds both host and customer.
    first.breakLine();
    expect(host.messages('live_info').at(-1)?.onlineUser).toEqual([host.account, other.account]);

    // Moving on to another room leaves the old one quietly: the phone hears of no ending, but the
    // live no longer counts it.
    other.join('880001');
    expect(other.heard('onRoomEnded')).toEqual([]);
    expect(host.http('/queryLive', { liveId }).liveChange).toMatchObject({
      onlineUser: [host.account],
    });
  });

  it('names the sender itself, and enforces bans also after coming back', () => {
    const { host, liveId, enter } = goLive();
    const listener = enter(customer);
    // The claimed sender is dropped: account and nickname come from the member whose line it is.
    listener.call('sendTextMessage', { content: '{}', fromUserUuid: 'system' });
    expect(host.heard('onReceiveTextMessage').at(-1)).toEqual({
      message: { text: '{}', fromUserUuid: listener.account, fromNick: '小满' },
    });

    host.call('banMemberChat', { userUuid: listener.account });
    host.call('banRemoteAudio', { account: listener.account });
    // Bans are kept in the room by account, not with the member, so leaving and joining again does
    // not shake them off.
    listener.call('leaveRoom');
    listener.join(liveId);
    expect(() => listener.say('text', { text: '在吗' })).toThrow('禁言');
    expect(() => listener.call('unmuteMyAudio')).toThrow('禁麦');
  });
});

describe('the guest seat', () => {
  it('is taken from the queue, on the terms applied for, with the counsellor’s word', () => {
    const { host, liveId, enter } = goLive();
    const guest = enter(customer);
    const ask = (seatIndex: number) => guest.ask('submitSeatRequest', { seatIndex }).error;
    // Refused, because no application has been made through /micro/upper yet.
    expect(ask(3)).toBeDefined();
    expect(guest.http('/micro/upper', { liveId, microphoneType: 1 })).toBe(1);
    // After applying for type 1, seats 1 and 2 are still refused, and so is accepting an
    // invitation that was never sent. Each entry has to be an error, hence no undefined among
    // them.
    expect([ask(1), ask(2), guest.ask('acceptSeatInvitation').error]).not.toContain(undefined);
    expect(ask(3)).toBeUndefined();
    // Asking alone seats nobody: the third place stays empty until the counsellor approves.
    expect(guest.seats()).toEqual([host.account, '', '']);

    host.call('approveSeatRequest', { account: guest.account });
    expect(guest.seats()).toEqual([host.account, '', guest.account]);
    const next = enter(second);
    expect(next.http('/micro/upper', { liveId, microphoneType: 2 })).toBe(2);
    // Seat 2 is empty, but the guest on seat 3 keeps it from being given away: there is one guest
    // at a time.
    expect(() => host.call('sendSeatInvitation', { seatIndex: 2, account: next.account })).toThrow(
      '占用',
    );
  });

  // Each row spoils an invitation that was good until then, and accepting it afterwards must fail.
  it.each<[string, (host: TestPhone, guest: TestPhone, liveId: string) => unknown]>([
    ['was taken back', (host, guest) => host.call('cancelSeatInvitation', { user: guest.account })],
    ['ran out', (host, _, liveId) => host.http('/micro/down', { liveId, userId: '100001' })],
    ['came from a counsellor who has gone', (host) => host.breakLine()],
  ])('is not taken on an invitation that %s', (_, spoil) => {
    const { host, liveId, enter } = goLive();
    const guest = enter(customer);
    guest.http('/micro/upper', { liveId, microphoneType: 1 });
    host.call('sendSeatInvitation', { seatIndex: 3, account: guest.account });
    spoil(host, guest, liveId);
    expect(() => guest.call('acceptSeatInvitation')).toThrow('失效');
  });

  it('is free of charge for an order’s holder, and for nobody else meanwhile', async () => {
    const { host, liveId, enter, seat } = goLive();
    const holder = enter(customer);
    const userInfo = { userId: '100001', yxUserId: holder.account, nickname: '小满', avatar: '' };
    // Puts the order straight into the live that was opened last, with the customer as its holder.
    state.world.lives.at(-1)!.microProduct = { questionId: '1', status: 1, userInfo };
    const other = enter(second);
    expect(other.http('/micro/auto', { liveId }).autoUp).toBe(false);
    // While the order is open the seat is kept for its holder, so even a regular application by
    // somebody else fails.
    expect(() => seat(other)).toThrow('正在解答');

    expect(holder.http('/micro/auto', { liveId })).toEqual({ autoUp: true, index: 3 });
    holder.call('submitSeatRequest', { seatIndex: 3 });
    host.call('approveSeatRequest', { account: holder.account });
    // Long enough to tell free from paid: 120 seconds less the trial of 30 would cost 9 coins at 6
    // a minute. No link is made for the holder, so there is no micro_info either and the balance
    // stays as it was.
    await pass(120);
    holder.call('leaveSeat');
    expect(holder.messages('micro_info')).toEqual([]);
    expect(holder.person.coins).toBe(128.5);
  });

  // The application comes in over http, without joining the room. Twelve seconds later it has to
  // be gone from the queue.
  it('does not wait for somebody who applied and never came in', async () => {
    const { liveId, host } = goLive();
    new TestPhone(customer).http('/micro/upper', { liveId, microphoneType: 1 });
    await pass(12);
    expect(host.http('/up/member', { liveId })).toEqual([]);
  });
});

describe('voices', () => {
  // The bytes are taken from the underlying buffer. Handing over the Int16Array itself would cut
  // each sample down to its low byte, and 8192 would become silence.
  const frame = Buffer.from(new Int16Array(1600).fill(8192).buffer);

  it.each([
    { anonymous: false, frames: 2 },
    { anonymous: true, frames: 0 },
  ])(
    'reach a listener $frames times when anonymous is $anonymous',
    async ({ anonymous, frames }) => {
      const { host, enter, seat } = goLive();
      const [guest, listener] = [enter(customer), enter(second)];
      seat(guest, { anonymous });
      // Sent before the guest has unmuted, so nobody may hear it.
      guest.write(frame);
      for (const phone of [host, guest, listener]) {
        phone.call('unmuteMyAudio');
        phone.write(frame);
      }
      await pass(1);

      // Host and guest hear one frame each, the other's. The listener has no seat, so what he
      // sends reaches nobody. He hears both seats when the link is public, and neither, not even
      // the host, when it is anonymous.
      expect([host, guest, listener].map(({ audio }) => audio.length)).toEqual([1, 1, frames]);
      expect(host.heard('onRtcRemoteAudioVolumeIndication')).toEqual([
        { volumes: [{ userUuid: guest.account, volume: 50 }], totalVolume: 50 },
      ]);
      // The volume is kept from him as well, as it would show that somebody is speaking.
      expect(listener.heard('onRtcRemoteAudioVolumeIndication')).toHaveLength(anonymous ? 0 : 1);
    },
  );
});

it('shows anonymous people in no list, and their details to no customer', () => {
  const { host, liveId, enter, seat } = goLive();
  const [guest, waiting, listener] = [enter(customer), enter(second), enter(third)];
  seat(guest, { anonymous: true });
  waiting.http('/micro/upper', { liveId, microphoneType: 2 });

  const lists = ['/up/member', '/index/list', '/index/hot'];
  const seenBy = (phone: TestPhone) =>
    JSON.stringify(lists.map((path) => phone.http(path, { liveId })));
  // The host sees no nickname but does get the account, which she needs to approve or refuse
  // somebody. Customers get neither.
  expect(seenBy(host)).not.toMatch(/小满|林间/);
  expect(seenBy(host)).toContain(waiting.account);
  expect(seenBy(listener)).not.toMatch(/小满|林间|100034/);

  const card = (phone: TestPhone) => phone.http('/counselor/user/info', { userId: '100001' });
  // Without the link of this moment: the figure would tell who is behind the mask.
  expect(card(host)).toMatchObject({ constellation: '双子座', microphoneTimesWithMe: 12 });
  // Compares the whole list of keys, so a detail added to the card for customers makes this fail.
  expect(Object.keys(card(listener))).toEqual(['userId', 'nickname', 'avatar', 'remark']);
});

it('keeps a note for the counsellor of its link alone', () => {
  const { host, enter, seat } = goLive();
  seat(enter(customer));
  const link = host.http('/micro/recently', { userId: '100001' });
  host.http('/note/upsert', { ...link, userId: '100001', note: '问去留' });
  expect(host.http('/note/query', link)).toBe('问去留');
  // The link is hers, but this user was not the guest on it.
  expect(() => host.http('/note/upsert', { ...link, userId: '100034', note: '' })).toThrow();
  expect(() => new TestPhone('13800000021').http('/note/query', link)).toThrow();
});

it('counts a follow once, and ends it with a block', () => {
  const { host, liveId, enter } = goLive();
  const fan = enter(customer);
  const follow = () =>
    fan.http('/user-follow/follow', { followedUserId: '200004', scene: 'live', liveId });
  follow();
  // The second follow must neither fail nor raise the count, so the live reports an increment of
  // one.
  follow();
  expect(fan.http('/counselor/brief', { counselorId: '200004' }).fansNum).toBe(26);
  expect(host.http('/result/get', { liveId })).toMatchObject({
    viewerNum: 1,
    followerIncrement: 1,
  });

  host.http('/user/blacklist', { blockedUserId: '100001' });
  expect(fan.http('/user-follow/status', { followedUserId: '200004' })).toBe(false);
  // A block ends the follow that there was and refuses a new one.
  expect(follow).toThrow('拉黑');
});
