/*
 * Checks what a phone shows, stores, sends and logs when messages, seat changes and server replies
 * reach it in awkward orders. A phone from phoneOf plays the listener, the guest or the
 * counsellor; hear, emit and seats bring events in, and called, chat and dialog tell what came of
 * them. Time moves by pass, so delays and late answers can be placed exactly. A good part guards
 * the mask over an anonymous guest; the rest covers the rights of senders, unreadable input, races
 * and redrawing.
 */
import { describe, expect, test, vi } from 'vitest';
import * as paths from '#/api/paths';
import { server } from '#/api/testClient';
import type { ArchiveManageParams, ArchivePickResult } from '#/features/profiles/picking';
import { timeout } from '#/lib/timing';
import { FunctionUtils } from '#/navigation/functionUtils';
import { uploadToCloudLog } from '#/shell/cloudLog';
import { logger } from '#/shell/logger';
import { VoiceManager } from '../voiceManager';
import { after, guest, host, liveRoom, pass, phoneOf, theServer, visitor } from './testRoom';

vi.mock('#/api/client', () => import('#/api/testClient'));
vi.mock('#/shell/cloudLog', () => ({ uploadToCloudLog: vi.fn(async () => {}) }));
vi.mock('#/platform/filePicker', () => ({ pickFile: async () => ({ uri: 'file:///a.jpg' }) }));

const ANONYMOUS = 2;
const PUBLIC = 3;

test('what somebody writes is in neither log', async () => {
  const { room, enter, called } = phoneOf(visitor);
  await enter();
  room.sendChartMessage('我的秘密');
  await logger.sendNow();
  // The first lookahead demands that the call was logged at all; without it an empty log would
  // pass. The second forbids the text.
  for (const log of [called('voiceRoomLog'), vi.mocked(uploadToCloudLog).mock.calls])
    expect(JSON.stringify(log)).toMatch(/^(?=.*sendTextMessage)(?!.*秘密)/);
});

describe('an anonymous guest', () => {
  test('is not named to somebody who enters during the link, even by a text that beats the seat list', async () => {
    const { room, kit, emit, hear, seats, chat, called } = phoneOf(visitor);
    // The seat list takes a second, so the first text arrives while the phone cannot know yet that
    // its sender sits on the anonymous seat.
    kit.getSeatInfo = after(1000);
    room.goRoom('A');
    await pass(1);
    hear(guest, 'text', { text: '我的秘密' });
    hear({ account: 'im5', name: '路人' }, 'text', { text: '晚上好' });
    seats(ANONYMOUS);
    hear(host, 'text', { text: '我明白' });
    hear(guest, 'pan-xing', { data: [{ name: '小满' }] });
    emit('onReceiveImageMessage', { message: { fromUserUuid: 'im5', url: 'a.jpg' } });

    // The notice and the stranger's text remain. The guest's text and chart, the counsellor's
    // reply and the picture sent during the link are left out.
    expect(chat().map(({ msg }) => msg?.ext?.text)).toEqual(['匿名用户 上麦了！', '晚上好']);
    expect(called('subscribeAllRemoteAudioStreamsparams')).not.toContainEqual({ subscribe: true });
    expect(JSON.stringify(called('voiceRoomLog'))).toMatch(/^(?=.*onReceiveTextMessage)(?!.*秘密)/);
  });

  test('is not named to the counsellor who approved the request', async () => {
    const { enter, emit, hear, seats, chat } = phoneOf(host);
    await enter();
    emit('onSeatRequestSubmitted', { seatIndex: ANONYMOUS, account: guest.account });
    await pass();
    seats(ANONYMOUS);
    hear(guest, 'text', { text: '你好' });
    seats();
    expect(chat().map(({ msg }) => msg?.type)).toEqual(['linearGradient', 'text', 'join']);
    expect(JSON.stringify(chat())).not.toMatch(/小满|1\.png/);
  });

  test('stays masked whatever is announced, withdrawn or left meanwhile', async () => {
    const listener = phoneOf(visitor);
    await listener.enter('A', ANONYMOUS);
    listener.hear(host, 'microphone', {});
    // Neither an empty announcement nor the counsellor's leaving ends the mask, for the guest is
    // still seated.
    listener.emit('onMemberLeaveRoom', { members: [host] });
    expect(listener.room.roomData.isO2O).toBe(true);

    const { room, enter, emit } = phoneOf(host);
    await enter('A', ANONYMOUS);
    // A request for the public seat, which is made, cancelled and then answered with an invitation
    // while the anonymous link runs on the counsellor's phone.
    const request = { seatIndex: PUBLIC, account: visitor.account };
    emit('onSeatRequestSubmitted', request);
    await pass();
    emit('onSeatRequestCancelled', request);
    room.yaoQing(request);
    expect(room.roomData.isO2O).toBe(true);
  });

  test('is not unmasked by a late answer about the seats as they were before', async () => {
    const { room, kit, emit, seats } = phoneOf(visitor);
    // The seats before the guest sat down, with the counsellor alone. This answer takes 300 ms,
    // arrives after the newer seat event and must not empty the guest's seat again.
    const before = { seatItems: [{ index: 1, status: 2, user: host.account }] };
    kit.getSeatInfo = () => timeout(300).then(() => before);
    room.goRoom('A');
    await pass(1);
    emit('onMemberJoinChatroom', { members: [visitor] });
    await pass(1);
    seats(ANONYMOUS);
    await pass(300);
    // Only about 0.3 s have passed, so haveJoin stems from the seat check and not from the
    // fallback after 5 s.
    expect(room.roomData).toMatchObject({ isO2O: true, seatMember: guest, haveJoin: true });
  });

  test('hides nothing of the public link that runs while it is asked for', async () => {
    const { room, enter, hear, chat } = phoneOf(visitor);
    await enter('A', PUBLIC);
    hear(host, 'microphone', { type: '2', yxUserId: 'im5' });
    hear(host, 'text', { text: '我们继续' });
    expect([room.roomData.isO2O, chat().at(-1)?.msg?.ext?.text]).toEqual([false, '我们继续']);
  });

  test('is heard by a counsellor who comes back', async () => {
    const { room, seats, called } = phoneOf(host);
    room.goRoom('A');
    await pass(1);
    seats(ANONYMOUS, false);
    seats(ANONYMOUS);
    expect(called('subscribeAllRemoteAudioStreamsparams').at(-1)).toEqual({ subscribe: true });
  });

  test('sends pictures to the counsellor alone', async () => {
    const { room, enter, called } = phoneOf(guest);
    await enter('A', ANONYMOUS);
    await room.requestImg();
    // The kit gets a bare path and the counsellor as sole receiver, while the user's own screen
    // keeps the file's uri.
    expect(called('sendImageMessage')).toMatchObject([
      { imagePath: '/a.jpg', userUuids: [host.account] },
    ]);
    expect(room.roomData.centerData).toEqual({ tupian: 'file:///a.jpg' });
  });
});

describe('chosen profiles', () => {
  // Sits the guest down and adds two helpers: choose opens the picker and answers it through its
  // page callback, with extra fields spread over the chosen profile, and sent lists the texts
  // handed to the kit.
  async function choosing(seat: number) {
    const phone = phoneOf(guest);
    await phone.enter('A', seat);
    const choose = (nickname: string, more?: object) => {
      phone.room.askByTool(phone.room, 2, { skill: '星图', skillNum: 2 });
      const choice = { data: [{ nickname, ...more }], profilesCount: 2 } as ArchivePickResult;
      phone.pageParams<ArchiveManageParams>().pageCb?.(choice);
    };
    const sent = () => phone.called('sendTextMessage').map(({ content }) => String(content));
    return { ...phone, choose, sent };
  }

  test('go out once, with the last choice', async () => {
    const { choose, sent } = await choosing(PUBLIC);
    choose('first');
    // The first choice is still waiting after 1500 ms, so the second can replace it.
    await pass(1500);
    choose('second');
    await pass(5000);
    expect(sent()).toEqual([expect.stringMatching(/pan-xing.*second/)]);
  });

  const own = { profileRelationId: 1, profileAvatar: 'face.png' };
  // From the anonymous seat the mask covers the user's own profile, although its nickname differs,
  // and another one that bears the guest's name. Somebody else's name stays, and from the public
  // seat nothing is masked.
  test.each([
    [ANONYMOUS, '晚晚', own, '匿名用户'],
    [ANONYMOUS, guest.name, { profileRelationId: 2 }, '匿名用户'],
    [ANONYMOUS, '他', { profileRelationId: 2 }, '他'],
    [PUBLIC, '晚晚', own, '晚晚'],
  ])('name no anonymous guest: from seat %i, %s', async (seat, nickname, more, shown) => {
    const { choose, sent } = await choosing(seat);
    choose(nickname, more);
    await pass(2000);
    const [profile] = JSON.parse(sent()[0]!).ext.data;
    expect(profile.nickname).toBe(shown);
    expect('profileAvatar' in profile).toBe(seat === PUBLIC);
  });

  test('go neither into the next room, nor to everybody when the anonymous link has ended', async () => {
    const { room, choose, sent, seats, enter } = await choosing(ANONYMOUS);
    choose('secret');
    // Ends the link while the choice still waits; it is then discarded and not sent to the whole
    // room.
    seats();
    await pass(5000);
    seats(PUBLIC);
    choose('mine');
    // Leaves before the delay of the second choice is over, and the time that passes in room B
    // must not bring it out.
    await room.exitRoom();
    await enter('B', PUBLIC);
    await pass(5000);
    expect(sent()).toEqual([]);
  });
});

test.each([
  ['micro_info', { microPhoneTimeStatus: 4 }],
  ['live_info', { waitMicroPhoneStatus: 2 }],
  ['rtc_security', { toYxUserId: guest.account, title: '警告' }],
  ['micro_user', { micro: true, userId: '2' }],
  ['microphone', { type: '2', yxUserId: visitor.account }],
])('%s counts from the counsellor, and not from a listener', async (type, ext) => {
  const { room, enter, hear } = phoneOf(guest);
  await enter('A', PUBLIC);
  const before = structuredClone(room.roomData);
  hear(visitor, type, ext);
  await pass();
  expect(room.roomData).toEqual(before);
  hear(host, type, ext);
  expect(room.roomData).not.toEqual(before);
});

// Status 5 makes the guest's phone leave the seat and the counsellor's phone kick. A message
// without an account counts like one from the server, and one from a listener does nothing.
test.each([
  { user: guest, from: theServer, steps: ['leaveSeat'] },
  { user: guest, from: {}, steps: ['leaveSeat'] },
  { user: host, from: theServer, steps: ['kickSeat'] },
  { user: visitor, from: theServer, steps: [] },
  { user: host, from: visitor, steps: [] },
])('time used up, from $from.account to $user.name: $steps', async ({ user, from, steps }) => {
  const { enter, hear, order } = phoneOf(user);
  await enter('A', PUBLIC);
  hear(from, 'micro_info', { microPhoneTimeStatus: 5 });
  // The first one belongs to joining.
  expect(order('leaveSeat', 'kickSeat').slice(1)).toEqual(steps);
});

test('nothing that cannot be read throws, opens a dialog or changes the room', async () => {
  const { room, enter, hear, emit, dialog } = phoneOf(host);
  await enter('A', PUBLIC);
  const before = structuredClone(room.roomData);
  for (const ext of [undefined, null, 5, 'text', []]) {
    for (const type of ['taluo', 'img', 'microphone']) hear(guest, type, ext);
    for (const type of ['live_info', 'micro_info', 'micro_user', 'micro_question']) {
      hear(theServer, type, ext);
    }
  }
  // No list, an empty list, and a list without a single card of the deck.
  for (const data of ['1', [], ['999', {}]]) hear(guest, 'taluo', { data });
  hear(guest, 'pan-he', { data: [{ id: 1 }, null] });
  room.listener.dispatch({ method: 'onDisconnected', params: '{' });
  for (const method of ['onMemberLeaveRoom', 'onReceiveTextMessage', 'constructor']) emit(method);
  await pass();
  expect(room.roomData).toEqual(before);
  expect(dialog()).toBeUndefined();
});

test('cards take the middle once the counsellor accepts, and only in their own room', async () => {
  const { room, enter, hear, dialog } = phoneOf(host);
  await enter('A', PUBLIC);
  // A number is compared as text, so 80 finds card '80'. An unknown card keeps its place as
  // undefined as long as another one is known.
  hear(guest, 'taluo', { data: ['1', 80, '999'] });
  expect([dialog()?.title, room.roomData.centerData]).toEqual(['用户向你发送卡牌', undefined]);
  dialog()?.onConfirm?.();
  expect(room.roomData.centerData?.taluo?.map((card) => card?.number)).toEqual([
    '1',
    '80',
    undefined,
  ]);

  hear(guest, 'shengchen', { data: [{}] });
  expect(dialog()?.title).toBe('用户向你发送生辰档案');
  // The dialog stays open across the change of rooms, but its confirmation is bound to the stay in
  // which it was offered.
  await room.exitRoom();
  await enter('B');
  dialog()?.onConfirm?.();
  expect(room.roomData.centerData).toBeUndefined();
});

test.each([
  ['shengchen', undefined, '生辰'],
  ['pan-xing', { skill: {} }, '星图'],
  ['pan-he', 'tool', '缘分'],
  ['pan-xing', { skill: '占星', skillNum: 2 }, '占星'],
])(
  '%s with the tool %j is called %s, and brings nothing that cannot be drawn',
  async (type, tool, skill) => {
    const { enter, hear, chat } = phoneOf(guest);
    await enter('A', PUBLIC);
    const profile = { id: 1, birthdayStr: '1998-06-21', birthTimeStr: '08:30' };
    hear(host, type, {
      data: [{}, { ...profile, nickname: { evil: true } }, { id: 2, birthdayStr: 7 }],
      tool,
    });
    // The entry without an id is dropped, the nickname that is a record is left out, and the
    // numeric birthday loses its value. The sound values contain no 7, so the pattern would find
    // just that birthday.
    expect(chat().at(-1)?.content).toMatchObject({ dangAn: [profile, { id: 2 }], tool: { skill } });
    expect(JSON.stringify(chat().at(-1)?.content)).not.toMatch(/evil|7/);
  },
);

test('a change of the queue during its reload is not lost', async () => {
  const { room, enter, hear } = phoneOf(guest);
  await enter();
  server.on(paths.UP_MEMBER, after(100, []));
  // This reload gets the empty answer after 100 ms. The second event comes at 50 ms and needs a
  // reload of its own, or the guest would stay out of the queue.
  hear(theServer, 'live_info', {});
  await pass(50);
  server.on(paths.UP_MEMBER, () => [{ yxUserId: guest.account }]);
  hear(theServer, 'live_info', {});
  await pass(100);
  expect(room.roomData.apply).toBe(true);
});

test("a slow reply with the room's record does not undo a newer bill", async () => {
  const { room, enter, hear } = phoneOf(guest);
  await enter('A', PUBLIC);
  const older = { microChange: { microPhoneTimeStatus: 3 }, liveChange: { renQiNum: 8 } };
  server.on(paths.QUERY_LIVE, after(100, liveRoom('A', older)));
  // Asked before the new bill and answered after it: liveChange is taken from the reply, but
  // status 4 stays and does not fall back to 3.
  room.updateRoomInfo();
  await pass(50);
  hear(theServer, 'micro_info', { microPhoneTimeStatus: 4 });
  await pass(100);
  expect(room.roomInfo).toMatchObject({ ...older, microChange: { microPhoneTimeStatus: 4 } });
});

test('levels reach their bars and lines the chat without drawing the page', async () => {
  const { room, enter, emit, hear } = phoneOf(visitor);
  await enter();
  const [page, chat, bar] = [vi.fn(), vi.fn(), vi.fn()];
  room.setStatus = page;
  room.watch(chat);
  const { remove } = VoiceManager.addVoiceListener(host.account, bar);
  const speak = (volume: number) =>
    emit('onRtcRemoteAudioVolumeIndication', { volumes: [{ userUuid: host.account, volume }] });
  speak(40);
  remove();
  speak(90);
  await pass();
  // The 0 comes on registering and 0.4 from the level 40; the 90 came after remove.
  expect(bar.mock.calls).toEqual([[0], [0.4]]);
  expect(chat).not.toHaveBeenCalled();

  // 200 texts in one go reach the watcher as a single call.
  for (let count = 0; count < 200; count++) hear(host, 'text', { text: `${count}` });
  await pass();
  expect(chat).toHaveBeenCalledTimes(1);
  expect(page).not.toHaveBeenCalled();

  // Somebody new has a face in the header, also where the server keeps their card to itself.
  server.on(paths.COUNSELOR_USER_INFO, () => Promise.reject('refused'));
  emit('onMemberJoinChatroom', { members: [guest] });
  await pass();
  expect(page).toHaveBeenCalled();
});

describe('a shared room', () => {
  const capture = vi.fn(async () => undefined);
  FunctionUtils.register('room', capture);

  test.each([
    ['the guest', guest, false],
    ['the counsellor', host, false],
    ['a listener', visitor, true],
  ])('what %s shares during and after an anonymous link', async (_, user, isShown) => {
    const { room, enter, seats } = phoneOf(user);
    await enter('A', ANONYMOUS);
    // First during the link, then with nobody on the guest's seat: its two partners do not show
    // their screens after the link either.
    for (const guestSeat of [ANONYMOUS, undefined]) {
      seats(guestSeat);
      await room.shareRoom();
    }
    expect(capture).toHaveBeenCalledTimes(isShown ? 2 : 0);
    expect(Boolean(room.roomData.showShare)).toBe(!isShown);
  });

  test('beside a paid question, only those who cannot read it show the screen', async () => {
    // The listener comes last because capture goes on counting through the loop, and the two
    // before have to leave it at 0.
    for (const user of [guest, host, visitor]) {
      const { room, enter, hear } = phoneOf(user);
      await enter();
      hear(theServer, 'micro_user', { micro: true, userId: 1, yxUserId: guest.account });
      await room.shareRoom();
      expect(capture).toHaveBeenCalledTimes(user === visitor ? 1 : 0);
    }
  });
});
