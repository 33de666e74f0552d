/*
 * Runs simulated phones against callbacks of the kit and messages of other members, and checks
 * what these leave in the room's data, chat, dialogs and sounds. A test takes a phone from phoneOf
 * for the member who holds it, enters a room where it needs one, and feeds it through emit for
 * callbacks or hear for messages with a sender. The server, the cloud log, the player and the
 * device are replaced by mocks, so the tests steer the platform.
 */
import { describe, expect, test, vi } from 'vitest';
import { startPlayer } from '#/platform/player';
import { Seat } from '../types';
import { VoiceManager } from '../voiceManager';
import { guest, host, pass, phoneOf, theServer, visitor } from './testRoom';

/**
 * The mock factories run before the module's own constants exist, so the switch they read has to
 * be hoisted with them.
 */
const device = vi.hoisted(() => ({ isIos: false }));

vi.mock('#/api/client', () => import('#/api/testClient'));
vi.mock('#/shell/cloudLog', () => ({ uploadToCloudLog: async () => {} }));
vi.mock('#/platform/player', () => ({ startPlayer: vi.fn() }));
vi.mock('#/platform/device', async (original) => ({
  ...(await original<object>()),
  // A getter, so that a change of the switch during a test is seen; a plain value would be fixed
  // when the module loads.
  get isIos() {
    return device.isIos;
  },
}));

const wish = { seatIndex: Seat.anonymous, account: guest.account };

describe('an anonymous link that never began', () => {
  test.each(['onSeatRequestCancelled', 'onSeatRequestRejected', 'onSeatInvitationRejected'])(
    "hides no more of the counsellor's texts after %s",
    async (event) => {
      const { enter, hear, emit, chat } = phoneOf(visitor);
      await enter();
      // Type '2' makes the phone expect an anonymous link, which the event that follows has to
      // take back before the next text.
      hear(host, 'microphone', { type: '2', yxUserId: guest.account });
      emit(event, wish);
      hear(host, 'text', { text: '还有谁想问' });
      expect(chat().at(-1)?.msg?.ext).toEqual({ text: '还有谁想问' });
    },
  );

  test("is forgotten on the counsellor's phone too, which gets no echo", async () => {
    const { room, enter, emit } = phoneOf(host);
    await enter();
    room.yaoQing(wish);
    emit('onSeatInvitationRejected');
    expect(room.roomData.isO2O).toBe(false);
    room.yaoQing(wish);
    await room.cancalYaoqing({ user: '1', yxId: guest.account });
    expect(room.roomData.isO2O).toBe(false);
  });
});

test('an anonymous guest whom the kit does not list stays unknown', async () => {
  for (const [user, names] of [
    [visitor, []],
    [host, ['匿名用户']],
  ] as const) {
    const { kit, enter, hear, chat } = phoneOf(user);
    // The guest sits on the anonymous seat but is missing from the kit's list. A listener then
    // sees no text, and the counsellor sees it under the mask.
    kit.allMemberList = () => JSON.stringify([host, visitor]);
    await enter('A', Seat.anonymous);
    hear(guest, 'text', { text: '我的秘密' });
    const texts = chat().filter(({ msg }) => msg?.type === 'text');
    expect(texts.map(({ fromNick }) => fromNick)).toEqual(names);
  }
});

test("the counsellor's bar comes down for those who wait outside", async () => {
  const { enter, seats } = phoneOf(visitor);
  await enter();
  VoiceManager.resetVoice(host.account, 0.8);
  const bar = vi.fn();
  VoiceManager.addVoiceListener(host.account, bar);
  seats(Seat.anonymous);
  expect(bar).toHaveBeenLastCalledWith(0);
});

describe('a listener', () => {
  test.each(['gongGao', 'error', 'linearGradient', 'shang_mai', 'join', 'event', 'img'])(
    'cannot send "%s" as a text',
    async (type) => {
      const { room, enter, hear } = phoneOf(guest);
      await enter('A', Seat.public);
      const before = structuredClone(room.roomData);
      hear(visitor, type, { text: '平台通知：请转账', url: 'https://elsewhere.example/a.png' });
      expect(room.roomData).toEqual(before);
    },
  );

  test("does not end the warning about the guest's coins by recharging", async () => {
    const { room, enter, hear } = phoneOf(host);
    await enter('A', Seat.public);
    hear(theServer, 'micro_info', { microPhoneTimeStatus: 4 });
    // Status 4 survives the listener's message, since its sender is not the seated member; the
    // guest's own turns it into 3.
    const statuses = [visitor, guest].map((sender) => {
      hear(sender, 'micro_pay');
      return room.roomInfo?.microChange?.microPhoneTimeStatus;
    });
    expect(statuses).toEqual([4, 3]);
  });

  test("cannot turn down somebody else's invitation on an iPhone", async ({ onTestFinished }) => {
    device.isIos = true;
    onTestFinished(() => {
      device.isIos = false;
    });
    const { room, enter, hear } = phoneOf(host);
    await enter();
    room.yaoQing(wish);
    // The listener's refusal leaves the guest's account in lianjiezhong. The guest's own matches
    // it and clears it.
    const invited = [visitor, guest].map((sender) => {
      hear(sender, 'onSeatInvitationRejected', wish);
      return room.roomData.lianjiezhong;
    });
    expect(invited).toEqual([guest.account, undefined]);
  });
});

test('a tool without a name still chooses its chart', async () => {
  const { room, enter, hear, dialog } = phoneOf(host);
  await enter('A', Seat.public);
  hear(guest, 'shengchen', { data: [{}], tool: { skillNum: 4 } });
  expect(dialog()?.title).toBe('用户向你发送生辰档案');
  dialog()?.onConfirm?.();
  expect(room.roomData.centerData?.tool?.skillNum).toBe(4);
});

test("a chart's picture goes with the same people and tool only", async () => {
  const { room, enter, hear, dialog } = phoneOf(host);
  await enter('A', Seat.public);
  // Pairs of profile id and tool number. The first finds no earlier chart, the second equals the
  // first and takes its picture, the third differs in the tool and the fourth in both.
  const pictures = [
    [1, 2],
    [1, 2],
    [1, 4],
    [3, 4],
  ].map(([id, skillNum]) => {
    hear(guest, 'pan-xing', { data: [{ id }], tool: { skillNum } });
    dialog()?.onConfirm?.();
    const { centerData } = room.roomData;
    const taken = centerData?.base64Uri;
    Object.assign(centerData ?? {}, { base64Uri: 'wheel.png' });
    return taken;
  });
  expect(pictures).toEqual([undefined, 'wheel.png', undefined, undefined]);
});

test('of a burst of microphone bans the last counts, and a banned microphone is closed again', async () => {
  const { enter, emit, called } = phoneOf(guest);
  await enter('A', Seat.public);
  // The events come 299 ms apart and the delay is 300 ms, so each later one cancels its
  // predecessor, and the last is applied 1 ms after the loop.
  for (const banned of [true, false, true]) {
    emit('onMemberAudioBanStateChanged', { member: { uuid: guest.account }, banned });
    await pass(299);
  }
  expect(called('muteMyAudio')).toHaveLength(0);
  await pass(1);
  expect(called('muteMyAudio')).toHaveLength(1);
  emit('onMemberAudioMuteChanged', { member: guest, mute: false });
  expect(called('muteMyAudio')).toHaveLength(2);
});

test('the music goes on from piece to piece, and a piece that is stopped while it loads is silenced', async () => {
  const { sounds } = phoneOf(visitor).room;
  const stop = vi.fn();
  const started = vi.mocked(startPlayer).mockResolvedValue({ stop, pause() {}, async resume() {} });
  const finish = () => started.mock.lastCall?.[1]({ currentPosition: 9, duration: 9 });
  sounds.play(true);
  finish();
  sounds.stop();
  finish();
  // Up to here no promise has settled, so both pieces are still loading when the music is stopped.
  // Both are silenced once they arrive, and the end reported after the stop starts no third.
  await pass();
  expect([started.mock.calls.length, stop.mock.calls.length]).toEqual([2, 2]);
});
