/*
 * Puts whole rooms through applying for a seat, sitting down, leaving it, answering an order and
 * hanging up, each seen from the phone of one user. A test takes a phone for the guest, the host
 * or a visitor, lets it enter, and then feeds it seat lists, kit events and server messages. What
 * comes out is read from the room's data and from the recorded kit calls, toasts, pages and server
 * requests. Handlers given to the shared fake server have to stand before the step that asks for
 * them, and a later one for the same path replaces the earlier. Time moves only as far as a test
 * passes it, so the exact milliseconds are part of what is checked.
 */
import { describe, expect, test, vi } from 'vitest';
import type { MicroProduct } from '#/api/live';
import * as paths from '#/api/paths';
import { refuse, server } from '#/api/testClient';
import { FunctionUtils, SHOW_ANSWER_COMPLETE_MODAL } from '#/navigation/functionUtils';
import StorageKeys from '#/shell/constants';
import { store } from '#/shell/testShell';
import type { RoomManager } from '../roomManager';
import { LinkPayType } from '../types';
import { after, guest, host, liveRoom, pass, phoneOf, theServer, visitor } from './testRoom';

// Vitest lifts these calls above the imports, so the factory loads the test client by itself
// instead of using an imported name. The room code and this file then share one fake server.
vi.mock('#/api/client', () => import('#/api/testClient'));
vi.mock('#/shell/cloudLog', () => ({ uploadToCloudLog: async () => {} }));

/**
 * Gives the bodies sent to one path, oldest first. The record runs on within a test, so a later
 * count includes the earlier requests.
 */
const sentTo = (path: string) =>
  server.calls.filter((call) => call.path === path).map(({ sent }) => sent);

describe('applying', () => {
  // A guest in the room but on no seat, with a server that accepts applications. A test that needs
  // a refusal sets its own handler afterwards.
  async function applicant() {
    const phone = phoneOf(guest);
    server.on(paths.MICRO_UPPER, () => 1);
    await phone.enter();
    return phone;
  }

  // Both calls start before either is awaited, as two quick taps would. One request to the server
  // and one to the kit must come of them, and the anonymous kind must ask for seat 2, not for the
  // public seat 3.
  test('a double tap applies once, for the seat of its kind', async () => {
    const { room, called, toasts } = await applicant();
    await Promise.all([1, 2].map(() => room.realLink(LinkPayType.anonymous, 'c1')));
    expect(sentTo(paths.MICRO_UPPER)).toEqual([
      { liveId: 'A', userId: '1', microphoneType: 2, couponId: 'c1' },
    ]);
    expect(called('submitSeatRequest')).toMatchObject([{ seatIndex: 2, exclusive: false }]);
    expect(toasts()).toEqual(['连麦申请已发送，请稍候']);
  });

  // Links are closed in all three rows, and each row has one obstacle fewer than the one before:
  // three, two, then one. The expected toasts therefore fix the order of the checks: joining
  // first, then the host's presence, then the closed links.
  test.each([
    [{ haveJoin: false, hostSeatMember: undefined }, '操作太快了，请重试'],
    [{ hostSeatMember: undefined }, '房主暂时离开了，不能申请上麦'],
    [{}, '咨询师已关闭连麦权限，去其他直播间看看吧～'],
  ])(
    'nothing is sent while something stands in the way, and the first is named (%#)',
    async (state, reason) => {
      const { room, hear, toasts } = await applicant();
      hear(theServer, 'live_info', { waitMicroPhoneStatus: 2 });
      room.set(state);
      await room.realLink(LinkPayType.public);
      expect([toasts(), sentTo(paths.MICRO_UPPER)]).toEqual([[reason], []]);
    },
  );

  // The second attempt goes through only if the refusal has also released the guard against double
  // taps; otherwise one refusal would block the user for the rest of the stay.
  test('a refusal reaches the caller, who can try again', async () => {
    const { room } = await applicant();
    server.on(paths.MICRO_UPPER, () => refuse('余额不足'));
    await expect(room.realLink(LinkPayType.public)).rejects.toMatchObject({ message: '余额不足' });
    server.on(paths.MICRO_UPPER, () => 0);
    await room.realLink(LinkPayType.public);
    expect(room.roomData).toMatchObject({ apply: true, lianMaiClick: false });
  });

  // Code 1021 is answered by joining again and repeating the request. With one failure the second
  // request succeeds and is announced; with two the error ends there, without a third request or a
  // toast. In both cases the guard must be released.
  test.each([
    [1, ['连麦申请已发送，请稍候']],
    [2, []],
  ])('a kit that has lost the room %i time(s) rejoins once', async (times, said) => {
    const { room, kit, order, called, toasts } = await applicant();
    vi.spyOn(room, 'sendFeiShu').mockReturnValue();
    // The count already includes the call being answered: with times = 1 the first call sees 1 and
    // is rejected, the second sees 2 and resolves.
    kit.submitSeatRequest = () =>
      called('submitSeatRequest').length <= times && Promise.reject({ code: 1021 });
    await room.realLink(LinkPayType.public);
    // The slice drops the join that came from entering the room.
    expect(order('joinRoom', 'submitSeatRequest').slice(1)).toEqual([
      'submitSeatRequest',
      'joinRoom',
      'submitSeatRequest',
    ]);
    expect([toasts(), room.roomData.lianMaiClick]).toEqual([said, false]);
  });

  // The withdrawal falls due 60.5 s after the application: nothing at 60 499 ms, one request a
  // millisecond later.
  test.each([
    ['unanswered is withdrawn', undefined, 1],
    ['that got its seat is left alone', 3, 0],
  ])('a request %s after a minute', async (_, seat, withdrawals) => {
    const { room, seats } = await applicant();
    await room.realLink(LinkPayType.public);
    seats(seat);
    // Set in both rows after the seat list, so that only the seat decides whether the request is
    // withdrawn.
    room.set({ apply: true });
    await pass(60_499);
    expect(sentTo(paths.MICRO_DOWN)).toEqual([]);
    await pass(1);
    expect(sentTo(paths.MICRO_DOWN)).toHaveLength(withdrawals);
  });

  // The server offers the same coupon at each refresh, so the closed bubble has to be remembered
  // on the phone and not derived from the answer.
  test("a coupon's bubble stays closed when the user comes back from another page", async () => {
    const { room, enter } = phoneOf(guest);
    await enter();
    server.on(paths.FREE_LIVE_MICRO_CONFIG, () => ({ couponId: 1 }));
    const comeBack = async () => {
      room.refresh();
      await pass();
      return room.roomData.showCoupons;
    };
    expect(await comeBack()).toBe(true);
    room.clickCoupons();
    expect(await comeBack()).toBe(false);
  });

  // Leaving the seat clears the free link unless it was an order's seat. The refusal during the
  // first refresh keeps the server from filling it in again, so the first check sees what leaving
  // itself left behind. The second refresh brings the coupon back in both rows, yet not the bubble
  // that was closed.
  test.each([
    ['a link', 0, undefined],
    ['an order', 1, { couponId: 1 }],
  ])(
    'after %s the user still has a free link when the server has said so',
    async (_, order, free) => {
      const { room, enter, seats, hear } = phoneOf(guest);
      server.on(paths.FREE_LIVE_MICRO_CONFIG, () => ({ couponId: 1 }));
      await enter('A', 3);
      if (order) hear(theServer, 'micro_user', { micro: true, userId: 1, yxUserId: guest.account });
      room.clickCoupons();
      server.on(paths.FREE_LIVE_MICRO_CONFIG, () => refuse('稍后再试'));
      seats();
      room.refresh();
      await pass();
      expect(room.roomData.free).toEqual(free && expect.objectContaining(free));

      server.on(paths.FREE_LIVE_MICRO_CONFIG, () => ({ couponId: 1 }));
      room.refresh();
      await pass();
      expect(room.roomData).toMatchObject({ free: { couponId: 1 }, showCoupons: false });
    },
  );

  test('leaving the queue is announced when the server agreed, and its refusal told', async () => {
    const { room, toasts } = await applicant();
    room.set({ apply: true });
    server.on(paths.MICRO_DOWN, () => refuse('稍后再试'));
    await room.cancelMicroDown(true);
    expect(toasts()).toEqual(['稍后再试']);
    expect(room.roomData).toMatchObject({ apply: true, showCancelMai: false });
    server.on(paths.MICRO_DOWN, () => true);
    await room.cancelMicroDown(true);
    expect(toasts().at(-1)).toBe('取消成功');
    expect(room.roomData).toMatchObject({ apply: false, showCancelMai: true });
  });
});

test('a room that the server does not close for links stays open, and its counsellor hears why', async () => {
  const { room, enter, toasts } = phoneOf(host);
  await enter();
  const before = room.roomInfo?.liveChange;
  server.on(paths.CHANGE_LIVE, () => refuse('稍后再试'));
  // Kept as a promise so that the state can be read before the server answers: the room shows
  // status 2 at once and must return to the earlier record when the refusal arrives.
  const change = room.switchPaimai();
  expect(room.roomInfo?.liveChange?.waitMicroPhoneStatus).toBe(2);
  await change;
  expect([room.roomInfo?.liveChange, toasts()]).toEqual([before, ['稍后再试']]);
});

// The seat list alone drives both steps. With no order in the room, sitting down gives the guest
// the word, and an empty seat afterwards sends them to the rating.
test('the seat opens the microphone, and leaving it opens the evaluation', async () => {
  const { enter, seats, called, pages } = phoneOf(guest);
  await enter();
  seats(3);
  await pass();
  expect(called('unmuteMyAudio')).toHaveLength(1);
  seats();
  expect(pages().at(-1)).toBe('IMEvaluation');
});

test('the seat closes what led elsewhere: another room, or another application', async () => {
  const { room, enter, seats } = phoneOf(guest);
  await enter();
  room.set({ showMore: true, payType: LinkPayType.public });
  seats(3);
  expect([room.roomData.showMore, room.roomData.payType]).toEqual([false, undefined]);
});

// Hanging up asks at once, and the seat list that follows finds hasHungUp set and stays silent.
// Sitting down again resets that flag, so the second link, ended by the list alone, is asked about
// in its turn.
test('who leaves the seat by themselves is asked to rate the link once', async () => {
  const { room, enter, seats, pages } = phoneOf(guest);
  const asked = () => pages().filter((page) => page === 'IMEvaluation').length;
  await enter('A', 3);
  await room.realLeaveSeat();
  expect(asked()).toBe(1);
  seats();
  expect(asked()).toBe(1);
  seats(3);
  seats();
  expect(asked()).toBe(2);
});

// The room's clearOld runs on every phone before oneOnSeat returns for bystanders, so it must not
// touch their own application.
test('whoever waits keeps their place when somebody else sits down', async () => {
  const { room, enter, seats } = phoneOf(visitor);
  await enter();
  room.set({ apply: true });
  seats(3);
  expect(room.roomData.apply).toBe(true);
});

// The entry tells whether this is the guest's first link, so sitting down must not remove it. It
// goes when the seat list no longer has them.
test("the guest's place in the queue stands until they leave", async () => {
  const { room, enter, seats } = phoneOf(host);
  const queue = [{ userId: 1, yxUserId: guest.account, firstMicroPhone: true }];
  server.on(paths.UP_MEMBER, () => queue);
  await enter('A', 3);
  seats(3);
  expect(room.getXv()).toEqual(queue);
  seats();
  expect(room.getXv()).toEqual([]);
});

// Each live_info makes the host read the queue again. While the called guest is still in it the
// call stands; once they are gone, it is dropped and an empty microphone message tells the phones
// in the room.
test('whoever leaves the queue after the call holds up nobody behind them', async () => {
  const { room, enter, hear, called } = phoneOf(host);
  server.on(paths.UP_MEMBER, () => [guest, visitor].map(({ account }) => ({ yxUserId: account })));
  await enter();
  room.yaoQing({ seatIndex: 3, account: guest.account });
  hear(theServer, 'live_info', {});
  await pass();
  expect(room.roomData.lianjiezhong).toBe(guest.account);

  server.on(paths.UP_MEMBER, () => [{ yxUserId: visitor.account }]);
  hear(theServer, 'live_info', {});
  await pass();
  expect(room.roomData.lianjiezhong).toBeUndefined();
  expect(called('sendTextMessage').at(-1)).toEqual({ content: '{"type":"microphone","ext":{}}' });
});

// The entry is taken out locally before the server refuses the withdrawal, so it has to be back
// afterwards; otherwise the host would lose sight of somebody who still waits.
test('a call that could not be withdrawn leaves the queue as it is', async () => {
  const { room, enter } = phoneOf(host);
  server.on(paths.UP_MEMBER, () => [{ yxUserId: guest.account }]);
  server.on(paths.LIVE_MICRO_REJECT, () => refuse('稍后再试'));
  await enter();
  room.yaoQing({ seatIndex: 3, account: guest.account });
  room.delMic(guest.account);
  await room.cancalYaoqing({ user: 1, yxId: guest.account });
  await pass();
  expect(room.getXv()).toEqual([{ yxUserId: guest.account }]);
});

// The flag zhudongyaoqing tells the two invitations apart. An empty microphone message closes the
// one on show only while the flag is set, so with false the same message changes nothing.
test("the counsellor's invitation closes when it is withdrawn, the room's own stays", async () => {
  const { room, enter, emit, hear } = phoneOf(guest);
  const invitation = { seatIndex: 3, user: guest.account };
  await enter();
  emit('onSeatInvitationReceived', invitation);
  hear(host, 'microphone', { type: '1', yxUserId: guest.account });
  expect(room.roomData.showYaoqing).toEqual(invitation);
  hear(host, 'microphone', {});
  expect(room.roomData.showYaoqing).toBeUndefined();

  room.set({ zhudongyaoqing: false, showYaoqing: invitation });
  hear(host, 'microphone', {});
  expect(room.roomData.showYaoqing).toEqual(invitation);
});

// The check takes 100 ms. A cancellation in that time clears stay.requester, and the late answer
// finds that the account no longer matches and stops before the ring. One ring after two requests
// shows that the first stayed silent.
test('a request that is withdrawn during the check never rings; one that rings stops at the exit', async () => {
  const { room, enter, emit, called } = phoneOf(host);
  const request = { seatIndex: 3, account: guest.account };
  await enter();
  server.on('/lumi-master/grab/answering/check', after(100));
  emit('onSeatRequestSubmitted', request);
  emit('onSeatRequestCancelled', request);
  await pass(100);
  expect(room.roomData.zhuDongId).toBeUndefined();

  emit('onSeatRequestSubmitted', request);
  await pass(100);
  expect(room.roomData.zhuDongId).toEqual({ ...request, inSolutionQuestionStatus: 2 });
  expect(called('playEffect').filter(({ effectId }) => effectId === 1)).toHaveLength(1);
  await room.exitRoom();
  expect(called('stopEffect')).toEqual([{ effectId: 1 }]);
});

// The phases follow one another: 30 s of trial, 300 s of voucher, then paid time. Each boundary
// already belongs to the later phase, so 30 s and 330 s both show a delay of 0. At 420 s, 420 - 30
// - 300 leaves 90 s of paid time.
test.each([
  [0, { delay: 30, text: '免费试麦' }],
  [30, { delay: 0, text: '连麦券时长', freeVoucherSeconds: 300 }],
  [330, { delay: 0, text: '咨询时长', money: 0 }],
  [420, { delay: 90, text: '咨询时长', money: 9 }],
])('the clock of a link after %i s', async (seconds, shown) => {
  const { room, enter, hear } = phoneOf(visitor);
  await enter('A', 3);
  hear(theServer, 'micro_info', {
    microPhoneStartTime: Date.now() - seconds * 1000,
    tryMicroPhoneSeconds: 30,
    isUseFreeVoucher: 1,
    freeVoucherSeconds: 300,
  });
  expect(room.getMicroInfo()).toEqual(shown);
});

// The seat that empties drops microChange from the room's record. Without that the next guest
// would start with the 400 s of the one before.
test('the clock of the next guest begins anew, before their bill has come', async () => {
  const { room, enter, hear, seats } = phoneOf(visitor);
  await enter('A', 3);
  hear(theServer, 'micro_info', { microPhoneStartTime: Date.now() - 400_000 });
  seats();
  seats(3);
  expect(room.getMicroInfo()).toEqual({ delay: 30, text: '免费试麦' });
});

describe('an order', () => {
  const userInfo = { userId: 1, yxUserId: guest.account, nickname: guest.name, avatar: '' };
  const AUTO = '/lumi-live/live/micro/auto';

  // Enters a room whose record already carries an order. The listener is added before entering so
  // that it hears the adoption, and the extra second is needed because until then the order stands
  // in the record only.
  async function during(user: typeof host, order: Partial<MicroProduct>, seat?: number) {
    const phone = phoneOf(user);
    const info = liveRoom('A', { microProduct: { questionId: 'q1', userInfo, ...order } });
    server.on(paths.QUERY_LIVE, () => info);
    server.on(paths.USER_OPEN_LIVE_TARGET_USER, () => info);
    server.on(AUTO, () => ({ autoUp: true, index: 3 }));
    const heard = vi.fn();
    phone.room.addOrderChangeListener(heard);
    await phone.enter('A', seat);
    await pass(1000);
    return { ...phone, heard };
  }

  // While there is an order the host is asked nothing: the account is compared with the order's
  // holder, and the kit approves or rejects at once.
  test("lets only its holder's request through", async () => {
    const { emit, called } = await during(host, { status: 1 });
    for (const { account } of [visitor, guest]) {
      emit('onSeatRequestSubmitted', { seatIndex: 3, account });
    }
    expect(called('rejectSeatRequest')).toEqual([{ account: visitor.account }]);
    expect(called('approveSeatRequest')).toEqual([{ account: guest.account }]);
  });

  // Only 1 ms has passed since the way in, so the handler must fall back to the record's
  // microProduct. Without it the holder's request would go through the busy check and end as a
  // question in zhuDongId.
  test('that only the record of the room has yet lets its holder in without a question', async () => {
    const { room, seats, emit, called } = phoneOf(host);
    const info = liveRoom('A', { microProduct: { questionId: 'q1', userInfo, status: 1 } });
    server.on(paths.QUERY_LIVE, () => info);
    room.goRoom('A');
    await pass(1);
    seats();
    emit('onSeatRequestSubmitted', { seatIndex: 3, account: guest.account });
    await pass(500);
    expect(called('approveSeatRequest')).toEqual([{ account: guest.account }]);
    expect(room.roomData.zhuDongId).toBeUndefined();
  });

  // In status 1 the counsellor has the word and in status 3 the holder. Sitting down again after
  // the reload must follow that, so a holder in status 1 comes back with a closed microphone.
  test.each([
    [host, 1, 1],
    [guest, 1, 0],
    [guest, 3, 1],
  ])('after a broken line gives back the word (%#)', async (user, status, openings) => {
    const { room, emit, seats, called } = await during(user, { status }, 3);
    emit('onRoomEnded', { reason: 'END_OF_RTC' });
    seats(undefined, false);
    // Counted after the break, so that the difference holds only what coming back has opened.
    const before = called('unmuteMyAudio').length;
    await room.reloadRoom();
    seats(3);
    await pass();
    expect(called('unmuteMyAudio').length - before).toBe(openings);
  });

  test('is heard of by its listeners, and its holder asks for the seat eleven times at most', async () => {
    const { heard, called } = await during(guest, { status: 3 });
    expect(heard).toHaveBeenCalledTimes(1);
    await pass(60_000);
    expect(called('submitSeatRequest')).toHaveLength(11);
  });

  // The change to status 2 arrives before the order is adopted, while the record still says 1.
  // Adopting the plain record would lose the change.
  test('is adopted in the state that it has reached since the way in', async () => {
    const { room, hear } = phoneOf(visitor);
    const info = liveRoom('A', { microProduct: { questionId: 'q1', userInfo, status: 1 } });
    server.on(paths.QUERY_LIVE, () => info);
    server.on(paths.USER_OPEN_LIVE_TARGET_USER, () => info);
    room.goRoom('A');
    await pass(1);
    hear(theServer, 'voice_time_change', { status: 2 });
    await pass(1000);
    expect(room.roomData.currentMicrophoneProduct).toMatchObject({ questionId: 'q1', status: 2 });
  });

  // The record keeps saying status 1 throughout. It must neither undo the step to 2 nor, once the
  // order has ended, bring it back through checkAuto.
  test('does not step back to the state of an older record', async () => {
    const { room, hear } = await during(visitor, { status: 1 });
    hear(theServer, 'voice_time_change', { status: 2 });
    await room.updateRoomInfo();
    expect(room.roomData.currentMicrophoneProduct?.status).toBe(2);
    hear(theServer, 'micro_user', { micro: false });
    await room.checkAuto();
    expect(room.roomData.currentMicrophoneProduct).toBeUndefined();
  });

  test.each([
    [guest, 1, '老师回答中，您处于禁麦状态，请认真倾听'],
    [guest, 3, undefined],
    [host, 3, '用户追问中，您处于禁麦状态，请认真倾听'],
    [host, 4, undefined],
  ])('gives the word in turns (%#)', async (user, status, refusal) => {
    const { room, toasts, called } = await during(user, { status }, 3);
    const before = called('unmuteMyAudio').length;
    room.switchVoice();
    await pass();
    expect([toasts()[0], called('unmuteMyAudio').length - before]).toEqual([
      refusal,
      refusal ? 0 : 1,
    ]);
  });

  // The follow-up began 100 s ago, longer than it may last, so the remainder is held at 0.
  test('shows its clock to the holder only, and never below zero', async () => {
    const order = { status: 3, appendAskStartTime: Date.now() - 100_000 };
    const holder = await during(guest, order, 3);
    expect(holder.room.getMicroInfo()).toEqual({ delay: 0, text: '追问时长', isCountdown: true });
    expect((await during(visitor, order, 3)).room.getMicroInfo().text).toBe('连麦中');
  });

  // The order is remembered for 5 s after its end. Leaving within that time still counts as
  // leaving an order, which asks for no rating; from 5000 ms on it is an ordinary link.
  test.each([
    [4999, 0],
    [5000, 1],
  ])('that ended %i ms ago: its holder leaves the seat to %i evaluation(s)', async (ms, count) => {
    const { room, hear, seats, pages } = await during(guest, { status: 2 }, 3);
    hear(theServer, 'micro_user', { micro: false });
    await pass(ms);
    await room.realLeaveSeat();
    // A slow kit tells of it when the order is long forgotten.
    await pass(5000);
    // In the first row the order is forgotten by now, so only the hang-up remembered in the stay
    // keeps this list from opening the rating.
    seats();
    expect(pages().filter((page) => page === 'IMEvaluation')).toHaveLength(count);
  });

  // The order's end is met on two visits, and the report must come from the first alone.
  test('that is over when its holder comes to listen is reported once', async () => {
    const { room, enter } = phoneOf(guest);
    const report = vi.fn();
    FunctionUtils.register(SHOW_ANSWER_COMPLETE_MODAL, report);
    room.watchNow('A');
    await pass(5000);
    await room.exitRoom();
    await enter();
    await pass(5000);
    expect(report.mock.calls).toEqual([[5]]);
  });
});

describe('a link that the user ends while neither the kit nor the server hears it', () => {
  const sentDown = () => sentTo(paths.MICRO_DOWN).length;

  // Both ways out fail: the kit rejects, and the server throws a network error, which is not the
  // same as a refusal.
  async function hangUp(exit = false) {
    const phone = phoneOf(guest);
    await phone.enter('A', 3);
    phone.kit.leaveSeat = () => Promise.reject({ code: -1 });
    server.on(paths.MICRO_DOWN, () => {
      throw new Error('Network Error');
    });
    // Not awaited, since ending the link may go on for long; the tests move the clock themselves.
    phone.room.realLeaveSeat(exit);
    await pass(5000);
    return phone;
  }

  // The first request falls within hangUp, and one more goes out in each of the next two spans of
  // 10 s, which makes three. The empty seat then ends the repeating, and a further minute adds
  // none.
  test('is muted, and ended again until the seat is free', async () => {
    const { seats, called } = await hangUp();
    expect(called('muteMyAudio')).toHaveLength(1);
    server.on(paths.MICRO_DOWN, () => refuse('系统繁忙'));
    await pass(10_000);
    // The kit's first call came from joining the room.
    expect([sentDown(), called('leaveSeat').length]).toEqual([2, 3]);
    await pass(10_000);
    seats();
    await pass(60_000);
    expect(sentDown()).toBe(3);
  });

  test('is over once they have sat down again, and the new one is left alone', async () => {
    const { seats } = await hangUp();
    seats();
    seats(3);
    await pass(60_000);
    expect(sentDown()).toBe(1);
  });

  // The repeated request must still name room A, although the user has tried to enter B since.
  // Being turned away from B does not count as going on, and the first success ends the repeating.
  test('goes on being ended after an exit, also past a room that turned them away', async () => {
    const { room } = await hangUp(true);
    server.on(paths.QUERY_LIVE, () => liveRoom('B'));
    server.on(paths.USER_OPEN_LIVE_TARGET_USER, () => null);
    room.goRoom('B');
    await pass(5000);
    expect(sentTo(paths.MICRO_DOWN)).toEqual([1, 2].map(() => ({ liveId: 'A', userId: '1' })));
    server.on(paths.MICRO_DOWN, () => true);
    await pass(60_000);
    expect(sentDown()).toBe(3);
  });

  // The count runs over both links: from 5 to 7 means that the second one sent two requests in
  // all, though ten minutes went by.
  test('is ended again after refusals, until the server does it or has refused for a minute', async () => {
    await hangUp(true);
    server.on(paths.MICRO_DOWN, () => refuse('系统繁忙'));
    await pass(30_000);
    server.on(paths.MICRO_DOWN, () => true);
    await pass(60_000);
    expect(sentDown()).toBe(5);

    await hangUp(true);
    server.on(paths.MICRO_DOWN, () => refuse('直播已结束'));
    await pass(600_000);
    expect(sentDown()).toBe(7);
  });

  test.each([
    ['in the next room', (room: RoomManager) => void room.goRoom('B')],
    ['after a logout', () => void store.delete(StorageKeys.APP_TOKEN_KEY)],
  ])('is not ended again %s', async (_, goOn) => {
    const { room, called } = await hangUp(true);
    goOn(room);
    await pass(1000);
    // Taken a second later because joining a room calls leaveSeat too, and that call must not pass
    // for a repeated hang-up.
    const before = called('leaveSeat').length;
    await pass(60_000);
    expect([sentDown(), called('leaveSeat').length]).toEqual([1, before]);
  });
});
