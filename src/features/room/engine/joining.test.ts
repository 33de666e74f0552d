/*
 * Drives a room on simulated phones through entering, leaving, reconnecting and overtaken joins,
 * and checks what the user ends up seeing. A test takes a phone for a guest, a visitor or the
 * host, scripts the server's replies through `server.on` and the kit's through `kit`, then lets
 * time go by with `pass`, in milliseconds. Results are read from `roomData`, the toasts, the pages
 * opened and the recorded calls, whose order often matters as much as their number. Replies are
 * delayed on purpose, so the figures in `after` and `pass` belong together: changing one can move
 * a check to the wrong side of a reply or timer.
 */
import { expect, test, vi } from 'vitest';
import * as paths from '#/api/paths';
import { refuse, server } from '#/api/testClient';
import { cacheManager } from '#/session/cacheManager';
import { chooseIdentity } from '#/session/identity';
import { mdRNEventEmitter as shell } from '#/shell/testShell';
import { LinkPayType } from '../types';
import { after, guest, host, liveRoom, pass, phoneOf, theServer, visitor } from './testRoom';

// Vitest hoists these calls above the imports, so the room code gets the replacements as well. The
// client is the same module that `server` and `refuse` come from, which is how a test decides what
// the room hears.
vi.mock('#/api/client', () => import('#/api/testClient'));
vi.mock('#/shell/cloudLog', () => ({ uploadToCloudLog: async () => {} }));

/**
 * The rooms the kit was told to join, in order of the calls, so one comparison covers both repeats
 * and sequence.
 */
const joined = (calls: Record<string, unknown>[]) =>
  calls.map(({ params }) => (params as { roomUuid: string }).roomUuid);

test('a listener hears nothing until the seats are known, and the token reaches no log', async () => {
  const { room, called, seats } = phoneOf(guest);
  room.goRoom('A');
  await pass(1);
  expect(room.roomData).toMatchObject({ isJoin: true, closeShengYin: true, me: guest });
  seats();
  // The first call belongs to the join and mutes everybody; the second comes only with the seats.
  expect(called('subscribeAllRemoteAudioStreamsparams')).toEqual([
    { subscribe: false },
    { subscribe: true },
  ]);
  expect(called('loginRoom')).toEqual([{ account: 'im1', token: 'secret-token' }]);
  // Looking for the shorter `secret` in the serialised logs also catches a token that was cut or
  // embedded in a longer text.
  expect(JSON.stringify([called('voiceRoomLog'), called('writeLog')])).not.toContain('secret');
});

// Both taps wait for the same look-up. The second replaces the first as the last wish, so the
// first drops out when its reply comes and only one goes on to raise the guard of 4000 ms. The tap
// on room 2 at 3000 ms is refused by that guard.
test('a double tap joins once, and for four seconds no other entry starts', async () => {
  const { room, called } = phoneOf(guest);
  room.goRoom('1');
  room.goRoom('1');
  await pass(3000);
  room.goRoom('2');
  await pass(1500);
  // At 4500 ms the guard has lapsed, so what prevents a second join is that the room is the same,
  // although its id is a number here and a string before. This tap raises the guard anew until
  // about 8500 ms, hence the wait until 9000 ms before room 2 is tried.
  room.goRoom(1);
  await pass(4500);
  expect(joined(called('joinRoom'))).toEqual(['1']);
  room.goRoom('2');
  await pass(1);
  expect(joined(called('joinRoom'))).toEqual(['1', '2']);
});

test('of two rooms that were tapped, the later one is entered, whichever answers first', async () => {
  const { room, called } = phoneOf(guest);
  // A answers at 5000 ms, long after B has been entered. By then A's wish is no longer the last
  // one, so its way ends before a page is opened.
  server.on(paths.QUERY_LIVE, after(5000, liveRoom('A')));
  room.goRoom('A');
  await pass(1);
  server.on(paths.QUERY_LIVE, () => liveRoom('B'));
  server.on(paths.USER_OPEN_LIVE_TARGET_USER, () => liveRoom('B'));
  room.goRoom('B');
  await pass(6000);
  expect(joined(called('joinRoom'))).toEqual(['B']);
});

// The kit may report the member's arrival before its own join call has answered. With 0 the two
// nearly coincide; with 2000 there is a long gap in which the room is not yet joined.
test.each([0, 2000])(
  'a join that the kit reports %i ms before it answers finds the counsellor on their seat',
  async (ms) => {
    const { room, kit, emit, chat } = phoneOf(guest);
    kit.joinRoom = () => {
      emit('onMemberJoinChatroom', { members: [guest] });
      return after(ms)();
    };
    kit.getSeatInfo = () => ({ seatItems: [{ index: 1, status: 2, user: host.account }] });
    room.goRoom('A');
    await pass(ms + 2000);
    expect(room.roomData).toMatchObject({ haveJoin: true, hostSeatMember: host });
    // A seat look-up made too early must not show up as an error message in the chat either.
    expect(chat().map(({ msg }) => msg?.type)).not.toContain('error');
  },
);

test('a room that has ended leaves nothing behind, not even the guard', async () => {
  const { room, toasts } = phoneOf(guest);
  server.on(paths.USER_OPEN_LIVE_TARGET_USER, () => null);
  room.goRoom('A');
  await pass(1);
  expect(toasts()).toEqual(['直播已结束']);
  // Only a millisecond has passed, so a guard that was merely left to its timer would still show
  // here as `isJoining`.
  expect(room.roomData).toEqual({ messages: [] });
});

// The user leaves at 1000 ms, while the kit answers the join at 2000 ms. The leave has to wait for
// that answer: sent earlier, it could be overtaken by the join, and the user would remain in a
// room they had left.
test.each([
  ['exitRoom', ['joinRoom', 'leaveRoom']],
  ['logoutRoom', ['joinRoom', 'leaveRoom', 'logoutRoom']],
] as const)('a join that %s overtakes is undone after it', async (leave, steps) => {
  const { room, kit, order, toasts } = phoneOf(guest);
  kit.joinRoom = after(2000);
  room.goRoom('A');
  await pass(1000);
  room[leave]();
  await pass(1);
  expect(order('leaveRoom')).toEqual([]);
  await pass(10_000);
  expect(order('joinRoom', 'leaveRoom', 'logoutRoom')).toEqual(steps);
  expect(room.roomData).toEqual({ messages: [] });
  // Whoever left of their own accord is not told that the join came to nothing.
  expect(toasts()).toEqual([]);
});

test('a kit that never answers a leave keeps nobody out for longer than half a minute', async () => {
  const { room, kit, called, enter } = phoneOf(guest);
  await enter();
  kit.leaveRoom = () => new Promise(() => {});
  // Lets the guard of the first entry lapse; otherwise the tap on B would be turned away at once
  // and the wait for the leave never tested.
  await pass(4000);
  room.goRoom('B');
  // The pending leave holds B back for 30 seconds: at 29 seconds only A has been joined, and one
  // second later B follows.
  await pass(29_000);
  expect(joined(called('joinRoom'))).toEqual(['A']);
  await pass(1000);
  expect(joined(called('joinRoom'))).toEqual(['A', 'B']);
});

test('a join that succeeds after it was given up is undone', async () => {
  const { room, kit, order } = phoneOf(guest);
  kit.joinRoom = after(40_000);
  room.goRoom('A');
  await pass(39_000);
  expect(room.roomInfo).toBeUndefined();
  await pass(2000);
  // The first leave comes when the join is given up, the second after the kit's late success at 40
  // seconds. Without the second, the kit would stay in a room that the app no longer shows.
  expect(order('joinRoom', 'leaveRoom')).toEqual(['joinRoom', 'leaveRoom', 'leaveRoom']);
});

// A is a rejoin after a broken connection, B a fresh entry. In both, the first attempt is given up
// before 35 seconds, the second succeeds, and the first one's failure arrives at 40 seconds,
// within the last wait.
test.each(['A', 'B'])(
  'a join that fails after it was given up leaves room %s its events',
  async (next) => {
    const { room, kit, order, enter, emit } = phoneOf(guest);
    const isRejoin = next === 'A';
    if (isRejoin) {
      await enter();
      emit('onRoomEnded', { reason: 'END_OF_RTC' });
    }
    kit.joinRoom = () => after(40_000)().then(() => Promise.reject({ code: 1 }));
    // A reload may reject, and an unhandled rejection would fail the run; `goRoom` reports its
    // failures by its result instead.
    const join = () => void (isRejoin ? room.reloadRoom().catch(() => {}) : room.goRoom(next));
    join();
    await pass(35_000);
    kit.joinRoom = () => {};
    join();
    await pass(6000);
    expect([room.liveId, room.roomData.isJoin]).toEqual([next, true]);
    // The last change to the listener must be an addition. A late clean-up by the first attempt
    // would leave the room joined but deaf to its events.
    expect(order('addVoiceRoomListener', 'removeVoiceRoomListener').at(-1)).toMatch(/^add/);
  },
);

test('the seats of a room that was left during the join are not taken for those of the next', async () => {
  const { room, kit, emit } = phoneOf(guest);
  kit.joinRoom = () => {
    emit('onMemberJoinChatroom', { members: [guest] });
    return after(2000)();
  };
  kit.getSeatInfo = () => ({ seatItems: [{ index: 2, status: 2, user: visitor.account }] });
  room.goRoom('A');
  await pass(1000);
  room.exitRoom();
  kit.joinRoom = after(2000);
  room.goRoom('B');
  // This is 2500 ms after the start: A's join has answered at 2000 ms, B's has not yet. Anything
  // known about seats at this moment could only come from A.
  await pass(1500);
  expect(room.liveId).toBe('B');
  expect([room.roomData.haveJoin, room.roomData.isO2O]).toEqual([undefined, undefined]);
});

test('a slow join that fails in the end does not take the next room with it', async () => {
  const { room, kit, order, toasts } = phoneOf(guest);
  kit.joinRoom = () => after(6000)().then(() => Promise.reject({ code: 1 }));
  room.goRoom('A');
  await pass(4500);
  kit.joinRoom = () => {};
  room.goRoom('B');
  await pass(3000);
  // The tap on B at 4500 ms passes the guard, but its join waits until A's has failed at 6000 ms
  // and been left. There is no further leave after that, which would have thrown the user out of
  // B.
  expect(order('joinRoom', 'leaveRoom')).toEqual(['joinRoom', 'leaveRoom', 'joinRoom']);
  expect([room.liveId, room.roomData.isJoin, toasts()]).toEqual(['B', true, []]);
});

test('of two members, the card of the one tapped last opens', async () => {
  const { room, enter } = phoneOf(host);
  await enter();
  // The first card takes 500 ms and the second 100 ms, so the replies arrive in the opposite order
  // to the taps.
  for (const [userId, ms] of [
    [1, 500],
    [2, 100],
  ] as const) {
    server.on(paths.STAT_BY_USER, after(ms, {}));
    room.openUserWindow({ userId });
  }
  await pass(1000);
  expect(room.roomData.userWindowData?.userId).toBe(2);
});

test('a slow reply opens neither a remark over the next one nor a note on a guest who has gone', async () => {
  const { room, enter, seats } = phoneOf(host);
  await enter('A', 3);
  server.on(paths.COUNSELOR_USER_REMARK, after(500, '老友'));
  server.on(paths.LIVE_MICRO_RECENTLY, after(500, { liveMicrophoneId: 11 }));
  room.openBeiZhu(guest.account);
  room.openNode();
  await pass(100);
  // The second remark is answered at once, while the first is still 400 ms away and must not
  // replace it.
  server.on(paths.COUNSELOR_USER_REMARK, () => '');
  room.openBeiZhu(visitor.account);
  seats();
  await pass(1000);
  expect(room.roomData.beiZhu?.yxUserId).toBe(visitor.account);
  expect(room.roomData.writeNoteInfo).toBeUndefined();

  // The same slow reply again, this time after the window was closed: it must not open it again.
  server.on(paths.COUNSELOR_USER_REMARK, after(500, '老友'));
  room.openBeiZhu(guest.account);
  room.closeBeiZhu();
  await pass(1000);
  expect(room.roomData.beiZhu).toBeUndefined();
});

test('replies and timers of a room that was left change nothing', async () => {
  const { room, enter, seats, emit, backToRoom } = phoneOf(guest);
  server.on(paths.UP_MEMBER, after(500, [{ yxUserId: guest.account }]));
  server.on(paths.LIVE_USER_GUIDE_CHECK_NEW, after(500, true));
  server.on(paths.COUNSELOR_BRIEF, after(500, { nickname: host.name }));
  server.on(paths.CHECK_QUESTION_SKILL, after(500, { question: true }));
  server.on(paths.FREE_LIVE_MICRO_CONFIG, after(500, { couponId: 1 }));
  server.on(paths.COUNSELOR_USER_INFO, after(500, {}));
  server.on(paths.STAT_BY_USER, after(500, {}));
  await enter();
  // Slowed only after the entry, which itself waits for this look-up.
  server.on(paths.QUERY_LIVE, after(500, liveRoom('A')));
  seats(3);
  room.openUserWindow({ userId: 2 });
  emit('onMemberAudioBanStateChanged', { member: { uuid: guest.account }, banned: true });
  await pass(1);

  await room.exitRoom();
  // Long enough for the replies of 500 ms and for timers started in the room, such as the five
  // seconds before a listener is invited.
  await pass(70_000);
  expect(room.roomData).toEqual({ messages: [] });
  expect(backToRoom).not.toHaveBeenCalled();
});

// `goRoom` asks through `showClose` and `exitThan` in the room's state, `gotoLiveByLiveId` through
// a dialog. Neither leaves the old room before the user agrees.
test('who waits for the microphone is asked before another room, in either of two ways', async () => {
  const { room, enter, dialog, called } = phoneOf(guest);
  await enter();
  // While the guard is up, `goRoom` returns before it gets to the question.
  await pass(4000);
  room.set({ apply: true });
  await room.goRoom('B');
  expect(room.roomData).toMatchObject({ showClose: true, exitThan: expect.any(Function) });

  room.gotoLiveByLiveId('B');
  expect(dialog()?.title).toBe('确定要进入新直播间？');
  expect(called('leaveRoom')).toHaveLength(0);
  dialog()?.onConfirm?.();
  await pass(1);
  expect([room.liveId, room.roomData.apply]).toEqual(['B', false]);
});

test('who gives up their place for another room is not asked again while it opens', async () => {
  const { room, enter, hear } = phoneOf(guest);
  server.on(paths.UP_MEMBER, () => [{ yxUserId: guest.account }]);
  await enter();
  await pass(4000);
  await room.goRoom('B');
  // Keeps the user in the old room for another 500 ms after they agreed, so that the server's
  // message still reaches it and finds them in the queue.
  server.on(paths.QUERY_LIVE, after(500, liveRoom('B')));
  room.roomData.exitThan?.();
  // The server still has them in the old queue.
  hear(theServer, 'live_info', {});
  await pass(1000);
  // `exitThan` passes `leavesQueue` on, so the place in the queue raises no second question.
  // Without it `showClose` would be true again and B never entered.
  expect([room.liveId, room.roomData.showClose]).toEqual(['B', undefined]);
});

test('whoever the kit still knows from before is logged out first, or nobody joins', async () => {
  const { room, kit, called, order, toasts } = phoneOf(guest);
  // Stays true throughout, also after the room's own login. The move from A to C must nevertheless
  // cause neither another logout nor another login.
  kit.isLoggedIn = () => true;
  kit.logoutRoom = () => Promise.reject({ message: '请稍后再试' });
  room.goRoom('A');
  await pass(1);
  expect([called('joinRoom'), toasts()]).toEqual([[], ['请稍后再试']]);

  kit.logoutRoom = () => {};
  await pass(4000);
  room.goRoom('A');
  await pass(1);
  await pass(4000);
  room.goRoom('C');
  await pass(1);
  expect(called('loginRoom')).toEqual([{ account: 'im1', token: 'secret-token' }]);
  // The first logout is the refused one, with no login or join behind it. The second clears the
  // way for a single login that serves both joins.
  expect(order('logoutRoom', 'loginRoom', 'joinRoom')).toEqual([
    'logoutRoom',
    'logoutRoom',
    'loginRoom',
    'joinRoom',
    'joinRoom',
  ]);
});

test('outside a room, who is a counsellor follows the login', async () => {
  const { room, pages } = phoneOf(guest);
  expect(room.isHost).toBe(false);
  chooseIdentity('2');
  // A host is not taken into another room from a list or a link, so no page opens. Nobody is in a
  // room here, so `isHost` can only come from the chosen identity.
  room.gotoLiveByLiveId('A');
  await pass(1);
  expect(pages()).toEqual([]);
});

// For `KICK_OUT` the last page is still the one from the entry: no other page was opened on top.
test.each([
  ['CLOSE_BY_MEMBER', 'FinishPage'],
  ['KICK_BY_SELF', 'Login'],
  ['KICK_OUT', 'LiveRoom'],
])('after %s the room is gone and the last page opened is %s', async (reason, page) => {
  const { room, enter, emit, pages } = phoneOf(visitor);
  await enter();
  emit('onRoomEnded', { reason });
  expect([room.roomInfo, pages().at(-1)]).toEqual([undefined, page]);
});

test.each([
  [host, 'UNKNOWN', '您当前存在正在直播的直播间'],
  [host, 'CLOSE_BY_BACKEND', undefined],
  [guest, 'UNKNOWN', undefined],
])(
  'only a counsellor whose live goes on without her is asked about it (%#)',
  async (user, reason, question) => {
    const { room, enter, emit, dialog } = phoneOf(user);
    await enter();
    // The server reports an open live in each row, so a missing question is due to the reason or
    // the user, not to an empty reply.
    server.on(paths.USER_OPEN_LIVE, () => liveRoom('A'));
    emit('onRoomEnded', { reason });
    await pass();
    expect([room.roomInfo, dialog()?.title]).toEqual([undefined, question]);
  },
);

test('a broken connection keeps the room and its chat for a rejoin', async () => {
  const { room, enter, emit, hear, chat } = phoneOf(visitor);
  await enter();
  hear(host, 'text', { text: '欢迎' });
  emit('onRoomEnded', { reason: 'END_OF_RTC' });
  expect(room.roomData.isReload).toBe(true);
  expect(await room.reloadRoom()).toBe(true);
  expect(chat().at(-1)?.msg?.ext).toEqual({ text: '欢迎' });
  // Once the live is over there is nothing to rejoin, and the reload says so by its result.
  server.on(paths.USER_OPEN_LIVE_TARGET_USER, () => null);
  expect(await room.reloadRoom()).toBe(false);
});

test('a counsellor closes the room once, and learns when the server refused', async () => {
  const { room, enter, order } = phoneOf(host);
  await enter();
  server.on(paths.CLOSE_LIVE, () => refuse('稍后再试'));
  // Makes the exit close the room for everybody instead of only leaving it.
  room.set({ closeRoom: true });
  // Both calls get the outcome of one closing: false because the server refused, although the
  // kit's room has ended and the room is gone locally.
  expect(await Promise.all([room.exitRoom(), room.exitRoom()])).toEqual([false, false]);
  expect(order('endRoom', 'leaveRoom')).toEqual(['endRoom']);
  expect(room.roomInfo).toBeUndefined();
});

test('a room that the kit does not end is left, and heard no more', async () => {
  const { room, kit, enter, order } = phoneOf(host);
  await enter();
  // Here it is the kit that refuses while the server closes the live. Leaving is the fallback, and
  // the result is still true.
  kit.endRoom = () => Promise.reject({ code: 1 });
  room.set({ closeRoom: true });
  expect(await room.exitRoom()).toBe(true);
  expect(order('endRoom', 'leaveRoom')).toEqual(['endRoom', 'leaveRoom']);
});

test('"关注成功" outlives the room, and a refusal announces nothing', async () => {
  const { room, enter } = phoneOf(visitor);
  const follow = '/lumi-user/user-follow/follow';
  await enter();
  server.on(follow, () => refuse('不能关注'));
  await room.follow('9');
  expect(room.roomData.isFollow).toBeUndefined();
  expect(shell.showToast).not.toHaveBeenCalled();

  // The reply arrives 100 ms after the room was left: the toast still appears, but `isFollow` must
  // not be written into the emptied state.
  server.on(follow, after(100));
  room.userFollow('9');
  room.exitRoom();
  await pass(100);
  expect(shell.showToast.mock.lastCall?.[0]).toBe('关注成功');
  expect(room.roomData).toEqual({ messages: [] });
});

test('somebody who is followed while the room asks whether they are stays followed', async () => {
  const { room, enter } = phoneOf(visitor);
  await enter();
  // The question goes out before the follow and its outdated "no" comes back after it.
  server.on(paths.FOLLOW_STATUS, after(100, false));
  room.refresh();
  await room.follow('9');
  await pass(100);
  expect(room.roomData.isFollow).toBe(true);
});

test('an order that ended while the line was cut is gone after the rejoin, and is not rated as a link', async () => {
  const { room, enter, emit, hear, seats, pages } = phoneOf(guest);
  await enter('A', 3);
  hear(theServer, 'micro_user', { micro: true, userId: 1, yxUserId: guest.account });
  expect(room.isCurrentUserOrderHolder()).toBe(true);
  emit('onRoomEnded', { reason: 'END_OF_RTC' });
  await room.reloadRoom();
  seats();
  await pass(2000);
  // The rejoin starts without the old order; kept, it would still block the floating window, for
  // one.
  expect(room.isCurrentUserOrderHolder()).toBe(false);
  expect(pages()).not.toContain('IMEvaluation');
});

test('of two reloads of the record, the second does not make do with the reply of the first', async () => {
  const { room, enter, hear } = phoneOf(visitor);
  const billed = (microPhoneTimeStatus: number) =>
    liveRoom('A', { microChange: { microPhoneTimeStatus } });
  await enter('A', 3);
  // The first request answers with 3 at 100 ms, the second, sent at 50 ms, with 4 at 150 ms. Had
  // the second call shared the first request, the record would fall back from 4 to 3.
  server.on(paths.QUERY_LIVE, after(100, billed(3)));
  room.updateRoomInfo();
  await pass(50);
  server.on(paths.QUERY_LIVE, after(100, billed(4)));
  hear(theServer, 'micro_info', { microPhoneTimeStatus: 4 });
  room.updateRoomInfo();
  await pass(200);
  expect(room.roomInfo?.microChange).toEqual({ microPhoneTimeStatus: 4 });
});

// The counsellor's live goes on at the server, so after the failed join she is asked about it.
// That needs the room record and the guard to be cleared first, since `checkLive` keeps silent
// while either is there.
test.each([
  [host, '进入直播间失败，请重试', '您当前存在正在直播的直播间'],
  [guest, '直播已结束', undefined],
])('a join that the kit refuses ends the room for nobody (%#)', async (user, said, question) => {
  const { room, kit, toasts, dialog } = phoneOf(user);
  server.on(paths.USER_OPEN_LIVE, () => liveRoom('A'));
  kit.joinRoom = () => Promise.reject({ code: 1 });
  room.goRoom('A');
  await pass(1);
  expect([toasts(), dialog()?.title]).toEqual([[said], question]);
});

// The first way finds that its wish was replaced. If the newer wish is for the same room, the user
// is getting there anyway and the result is true; if it is for B, the result is false and another
// try may follow.
test.each([
  ['A', true],
  ['B', false],
])(
  'a way into room A that a later one into %s overtakes has worked out: %s',
  async (liveId, isDone) => {
    const { room } = phoneOf(guest);
    server.on(paths.QUERY_LIVE, after(100, liveRoom(liveId)));
    const first = room.watchNow('A');
    room.goRoom(liveId);
    await pass(100);
    expect(await first).toBe(isDone);
  },
);

// The user reads the same sentence in both cases, so only the result tells them apart: true for a
// room that is over, false for one that is open and worth another try.
test.each([
  ['has ended', () => null, undefined, true],
  ['is open, and refused by the kit', () => liveRoom('A'), () => Promise.reject({}), false],
])('the way into a room that %s', async (_, open, joinRoom, isDone) => {
  const { room, kit, toasts } = phoneOf(guest);
  server.on(paths.USER_OPEN_LIVE_TARGET_USER, open);
  if (joinRoom) kit.joinRoom = joinRoom;
  const way = room.watchNow('A');
  await pass(1);
  expect([await way, toasts()]).toEqual([isDone, ['直播已结束']]);
});

test('a way into the room that is being entered has worked out', async () => {
  const { room } = phoneOf(guest);
  room.goRoom('A');
  await pass();
  expect(room.roomData.isJoining).toBe(true);
  expect(await room.watchNow('A')).toBe(true);
});

test('the kit is asked once about everybody in the room, also those whom only the server knows', async () => {
  const { room, kit, enter, called } = phoneOf(host);
  const members = [101, 102, 103].map((id) => ({ account: `im${id}`, name: `${id}` }));
  await enter();
  kit.allMemberList = () => JSON.stringify(members);
  const before = called('allMemberList').length;
  const accounts = ['im404', 'im101', 'im405', 'im102', 'im103'];
  // Two of the five accounts are unknown to the kit and are dropped by the empty array. Five
  // look-ups, misses included, may cost only one request for the list.
  expect(accounts.flatMap((account) => room.getMemberByAccount(account) ?? [])).toEqual(members);
  expect(called('allMemberList')).toHaveLength(before + 1);

  await pass();
  // The kit's list is serialised anew at each request, so the newcomer is found only if the room
  // asks again after the earlier miss.
  members.push({ account: 'im404', name: '404' });
  expect(room.getMemberByAccount('im404')).toEqual(members.at(-1));
});

const people = Array.from({ length: 50 }, (_, index) => 100 + index);

/** People in every room. The card of each takes a tenth of a second; `lost` gets none. */
function crowd(lost?: number) {
  const onlineUser = people.map((id) => `im${id}`);
  const crowded = (liveId = 'A') => liveRoom(liveId, { liveChange: { onlineUser } });
  server.on(paths.QUERY_LIVE, ({ liveId }: { liveId: string }) => crowded(liveId));
  server.on(paths.USER_OPEN_LIVE_TARGET_USER, () => crowded());
  // The cache is shared by the tests in this file, and a card kept from an earlier one could spare
  // a request that is counted here.
  cacheManager.userUserInfo = {};

  // `most` is the highest number of requests that ran at the same time; 1 means strictly one after
  // another.
  const requests = { asked: [] as number[], underWay: 0, most: 0, lost };
  server.on(paths.COUNSELOR_USER_INFO, async ({ userId }: { userId: string }) => {
    const id = Number(userId);
    // The other people in the tests have cards too, which are answered at once and not counted.
    if (!people.includes(id)) return {};
    const isLost = id === requests.lost;
    requests.asked.push(id);
    requests.underWay += 1;
    requests.most = Math.max(requests.most, requests.underWay);
    await after(isLost ? 30_000 : 100)();
    requests.underWay -= 1;
    // The client gives up then.
    if (isLost) throw new Error('No reply within 30000 ms');
    return { userId, remark: `客人${id}` };
  });
  return requests;
}

const remarkOf = (userId: number) => cacheManager.getNickname({ userId, nickname: '' });

// 102 is asked about at about 200 ms and blocks the round until about 30,200 ms. Meanwhile a seat
// request and the greeting of a newcomer must go through without waiting for it.
test('those who were there first are asked about one by one, and hold up nobody', async () => {
  const { room, enter, emit, called, chat } = phoneOf(guest);
  const requests = crowd(102);
  server.on(paths.MICRO_UPPER, after(100, 1));
  await enter();
  room.realLink(LinkPayType.public);
  await pass(100);
  expect(called('submitSeatRequest')).toHaveLength(1);
  await pass(1000);
  emit('onMemberJoinChatroom', { members: [visitor] });
  await pass(1);
  expect(chat().at(-1)).toMatchObject({ fromNick: visitor.name, msg: { type: 'join' } });

  await pass(30_000);
  const shown = vi.fn(() => remarkOf(149));
  // Stands in for the redraw, so its calls are counted and each records whether the last person's
  // remark was already there.
  room.setStatus = shown;
  await pass(3000);
  // Some thirty cards arrive in these three seconds, so redraws have to be bundled. The 47 people
  // after 102 take 4700 ms, which puts the last card at about 34,900 ms, within the next second.
  expect(shown.mock.calls.length).toBeLessThanOrEqual(3);
  await pass(1000);
  expect(shown).toHaveLastReturnedWith('客人149');
  expect([requests.asked, requests.most]).toEqual([people, 1]);
});

test('they are asked about no more once the room is left, and anew in the next', async () => {
  const { room, enter } = phoneOf(host);
  const { asked } = crowd();
  server.on(paths.USER_CONVERT_YX, ({ yxUserId }: { yxUserId: string }) =>
    after(100, { userId: yxUserId.slice(2) })(),
  );
  await enter();
  // For a host each person takes two requests of 100 ms, first the id, then the card. At 1050 ms
  // the sixth person's id is under way, which the next check confirms; the card request that would
  // follow must not go out after the exit.
  await pass(1050);
  expect(server.paths().at(-1)).toBe(paths.USER_CONVERT_YX);
  await room.exitRoom();
  const before = server.paths();
  await pass(5000);
  expect(server.paths()).toEqual(before);

  // Emptied in place, because the server's handler goes on pushing into this same array.
  asked.length = 0;
  await enter('B');
  // 50 people at 200 ms each take just these ten seconds.
  await pass(10_000);
  expect(asked).toEqual(people);
});

test('a rejoin asks about them anew until one gets no answer, and does not wait for it', async () => {
  const { room, enter, emit } = phoneOf(host);
  const requests = crowd();
  await enter();
  await pass(1000);
  emit('onRoomEnded', { reason: 'END_OF_RTC' });
  requests.asked.length = 0;
  requests.lost = 103;
  const isBack = room.reloadRoom();
  await pass(1);
  expect(await isBack).toBe(true);
  await pass(60_000);
  // The new round asks about 100 to 103 and ends there, unlike a first entry, which goes on past a
  // lost reply. `most` also shows that the round from before the break does not run alongside it.
  expect(requests).toMatchObject({ asked: people.slice(0, 4), most: 1 });
});

// The looks fail at 0 and 5000 ms, once by a dead line and once by a refusal; either is followed
// by another after ten seconds.
test('a counsellor is asked about her live until it is known to be over', async () => {
  const { room, dialog, pages } = phoneOf(host);
  const looks = () => server.paths().filter((path) => path === paths.USER_OPEN_LIVE).length;
  const lost = () => {
    throw new Error('Network Error');
  };
  server.on(paths.USER_OPEN_LIVE, lost);
  room.checkLive();
  await pass(5000);
  server.on(paths.USER_OPEN_LIVE, () => refuse('系统繁忙'));
  room.checkLive();
  await pass(9999);
  // At 14,999 ms there are still two looks: the second call cancelled the one due at 10,000 ms,
  // and its own is due a millisecond later.
  expect([looks(), dialog()]).toEqual([2, undefined]);
  server.on(paths.USER_OPEN_LIVE, () => liveRoom('A'));
  await pass(1);
  const first = dialog();
  expect(first?.title).toBe('您当前存在正在直播的直播间');

  server.on(paths.CLOSE_LIVE, () => refuse('系统繁忙'));
  first?.onCancel?.();
  await pass(9999);
  // A refused closing brings the question back after ten seconds, not at once. Identity is
  // compared because the new dialog has the same title.
  expect(dialog()).toBe(first);
  await pass(1);
  expect(dialog()).not.toBe(first);
  expect(pages()).toEqual([]);
  server.on(paths.CLOSE_LIVE, () => true);
  dialog()?.onCancel?.();
  await pass();
  expect(pages()).toEqual(['EndLivePage']);
});

test('a counsellor on the way into the room is not asked whether to close it', async () => {
  const { room, dialog } = phoneOf(host);
  server.on(paths.USER_OPEN_LIVE, () => liveRoom('A'));
  // A counsellor skips this look-up on the way in, so the guard is up at once and the slow reply
  // holds up the join itself.
  server.on(paths.QUERY_LIVE, after(1000, liveRoom('A')));
  room.goRoom('A');
  await pass(1);
  await room.checkLive();
  expect(dialog()).toBeUndefined();

  // After leaving, the same look does bring the question, which shows that the silence before was
  // due to the entry under way.
  await room.exitRoom();
  await room.checkLive();
  expect(dialog()?.title).toBe('您当前存在正在直播的直播间');
});
