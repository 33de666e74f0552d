/*
 * Tests the room's screen by drawing its parts into a document and setting fields on the one
 * shared roomManager, then reading the text, the buttons or the raw markup. show draws a part and
 * ties its redraw to the manager, change sets further fields, and pass and sleep move time. Since
 * the manager outlives a test, beforeEach puts it back to a plain room: a listener called me, a
 * seated host and nobody on the link.
 */
import { act, type ComponentType, useEffect, useReducer } from 'react';
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { type MicPositionInfo, pageList, type RoomInfo } from '#/api/live';
import { CancelledQueueComponent } from '#/features/room/dialogs/CancelledQueueComponent';
import { roomManager } from '#/features/room/roomManager';
import type { RoomData } from '#/features/room/types';
import {
  CHART_PAGE,
  FUNCTION_KEY_NET_STATUS,
  FUNCTION_KEY_ROOM_SWITCH,
  FunctionUtils,
} from '#/navigation/functionUtils';
import { pressBackKey } from '#/platform/backKey.web';
import { mdRNEventEmitter } from '#/shell/testShell';
import { buttons, press, setUpDrawing, shown, wait } from '#/ui/testing';
import { keepPicture } from './centre/content';
import { Audience } from './frame/Audience';
import { handlePowerPress } from './frame/backChain';
import { useNetworkLevel } from './frame/network';
import { Pager } from './frame/Pager';
import { SlidingDrawer } from './frame/SlidingDrawer';
import { RankingComponent } from './queue/RankingComponent';
import { ConsultSession } from './seats/ConsultSession';
import { ConsultSessionTeacher } from './seats/ConsultSessionTeacher';
import { YuEManager } from './YuEManager';
import { YuETiXing } from './YuETiXing';

// Vitest lifts these mocks above the imports, so the modules under test load with them in place.
vi.mock('#/navigation/service', () => ({ NavigationService: {} }));
vi.mock('#/analytics', () => ({ reportBuryingPoint: () => {} }));
// Only pageList is replaced; the rest of the module stays real.
vi.mock('#/api/live', async (load) => ({
  ...(await load<object>()),
  pageList: vi.fn(async () => {}),
}));
vi.mock('#/features/room/SoundBars', () => ({ SoundBars: () => null }));
vi.mock('expo-image', () => ({}));
vi.mock('#/ui/Screen', () => ({ useInsets: () => ({ top: 0, bottom: 0 }) }));

const draw = setUpDrawing();

const me = { account: 'me', name: '小满', avatar: 'me.png', isAudioOn: true };
const host = { account: 'host', name: '青禾', avatar: 'host.png', isAudioOn: true };
const guest = { account: 'guest', name: '林晚', avatar: 'linwan.png', isAudioOn: true };
/**
 * Type 2 queues the guest for an anonymous link, type 1 for a public one.
 */
const queued = (microphoneType: number) =>
  ({
    userId: 7,
    yxUserId: guest.account,
    nickname: guest.name,
    avatar: guest.avatar,
    microphoneType,
  }) as MicPositionInfo;
/**
 * Builds a new record at each call, so what one test does to it cannot reach another. Without an
 * argument there is no microChange at all.
 */
const roomInfo = (microPhoneTimeStatus?: number) =>
  ({
    liveRecord: { liveId: '1' },
    counselor: { userId: 9, yxUserId: host.account, nickname: host.name },
    liveChange: { onlineUser: [guest.account] },
    microChange: microPhoneTimeStatus ? { microPhoneTimeStatus } : undefined,
  }) as RoomInfo;

const change = (fields: Partial<RoomData>) => act(async () => roomManager.set(fields));

/** Draws a part of the screen, and again at every push. */
async function show(Part: ComponentType, fields: Partial<RoomData>) {
  function Bound() {
    // The parts read roomManager while drawing and do not subscribe, so the wrapper hands its own
    // redraw to the manager as setStatus.
    const [, redraw] = useReducer((count: number) => count + 1, 0);
    useEffect(() => {
      roomManager.setStatus = redraw;
    }, []);
    return <Part />;
  }
  // The fields are set before drawing, so the first draw already sees them. They add to what the
  // manager holds: a second show in the same test keeps the earlier fields.
  roomManager.set(fields);
  await act(async () => draw(<Bound />));
}

/** The phone has slept so long, and its timers with it. */
const sleep = (seconds: number) => vi.setSystemTime(Date.now() + seconds * 1000);

async function pass(seconds: number) {
  // Goes second by second, so that each tick's redraw and effects are done before the next; one
  // long wait would not give them that chance.
  for (let second = 0; second < seconds; second++) await wait(1000);
}

beforeEach(() => {
  // This has to come before the spies below and those of inner beforeEach blocks, which run later;
  // otherwise it would undo them.
  vi.restoreAllMocks();
  vi.clearAllMocks();
  // The redraw left here belongs to a component of the test before.
  roomManager.setStatus = undefined;
  roomManager.reset({ roomInfo: roomInfo(), hostSeatMember: host, me, isHost: false });
  vi.spyOn(roomManager.kit, 'allMemberList', 'get').mockReturnValue([host, me, guest]);
});

describe('an anonymous guest is nowhere in the document', () => {
  // Takes in every place that could name the guest: the header, the seats and the open queue.
  const Everything = () => (
    <>
      <Audience />
      {roomManager.isHost ? <ConsultSessionTeacher /> : <ConsultSession />}
      <RankingComponent />
    </>
  );
  // The anonymity of a called guest can be known from isO2O or from their queue entry. The two
  // called moments each leave one of these out, so either alone must be enough.
  const moments: Record<string, Partial<RoomData>> = {
    queued: { micPositionInfoes: [queued(2)] },
    'called, before the queue is known': { lianjiezhong: guest.account, isO2O: true },
    'called, before the kind is known': {
      lianjiezhong: guest.account,
      micPositionInfoes: [queued(2)],
    },
    seated: { seatMember: guest, isO2O: true },
  };
  // Four moments for two kinds of viewer make eight cases.
  const cases = Object.keys(moments).flatMap(
    (moment) =>
      [
        [moment, true],
        [moment, false],
      ] as const,
  );

  test.each(cases)('%s; for the counsellor: %s', async (moment, isHost) => {
    // The moments are shared by both viewers, so each case works on a copy.
    await show(Everything, { ...structuredClone(moments[moment]), isHost, showPaiList: true });
    expect(document.body.innerHTML).toContain('匿名用户');
    // Searches the markup and not just the visible text, since a name can also leak through a
    // label or the picture's address.
    expect(document.body.innerHTML).not.toMatch(/林|linwan/);
  });

  test('nor does the header tell by the place of the mask, or by the face that follows it', async () => {
    const present = { ...roomInfo(), liveChange: { onlineUser: ['me', 'guest'] } } as RoomInfo;
    await show(Audience, { roomInfo: present, isHost: true });
    expect(buttons()).toEqual(['小满', '林晚']);
    await change({ seatMember: guest, isO2O: true });
    // The guest came second in the list, but the masked entry stands first, so its place does not
    // give away who it is.
    expect(buttons()).toEqual(['匿名用户', '小满']);
    await change({ seatMember: undefined, isO2O: false, micPositionInfoes: [] });
    // Right after an anonymous link the guest is left out altogether. If their face took the place
    // of the mask, it would show who had been behind it; queueing publicly brings it back.
    expect(buttons()).toEqual(['小满']);
    await change({ micPositionInfoes: [queued(1)] });
    expect(buttons()).toEqual(['小满', '林晚']);
  });

  test('and the counsellor looks up everybody but themselves', async () => {
    const present = { ...roomInfo(), liveChange: { onlineUser: ['host', 'guest'] } } as RoomInfo;
    await show(Audience, { roomInfo: present, isHost: true });
    expect(buttons()).toEqual(['林晚']);
  });

  test('unlike a public one', async () => {
    await show(Everything, { seatMember: guest });
    expect(document.body.innerHTML).toMatch(/linwan.*林晚/);
  });
});

describe("the counsellor's call", () => {
  beforeEach(() => {
    // The fakes do only what the screen depends on: a call marks the guest as connecting, and a
    // withdrawal clears that again.
    vi.spyOn(roomManager, 'yaoQing').mockImplementation(async ({ account }) =>
      roomManager.set({ lianjiezhong: account }),
    );
    vi.spyOn(roomManager, 'cancalYaoqing').mockImplementation(async () =>
      roomManager.set({ lianjiezhong: undefined }),
    );
  });
  async function call() {
    await show(ConsultSessionTeacher, { isHost: true, micPositionInfoes: [queued(2)] });
    press('发起连麦');
    await wait(0);
  }

  test('runs out after 30 seconds, once', async () => {
    await call();
    // An anonymous guest is called to seat 2; a public one would be called to 3.
    expect(roomManager.yaoQing).toHaveBeenCalledWith({ seatIndex: 2, account: 'guest' });
    expect(shown()).toContain('等待上麦（30）');
    await pass(29);
    expect(shown()).toContain('等待上麦（1）');
    // The first of these seconds ends the count and withdraws the call. The others would show a
    // second withdrawal, and the comparison with the whole list of calls allows exactly one.
    await pass(3);
    expect(vi.mocked(roomManager.cancalYaoqing).mock.calls).toEqual([[{ user: 7, yxId: 'guest' }]]);
    // The idle text needs both an empty queue and no pending call, so it also proves that the
    // guest lost their place.
    expect(shown()).toContain('空闲中，可连麦');
  });

  test('follows the clock while the phone sleeps', async () => {
    await call();
    sleep(20);
    await pass(1);
    // 20 seconds asleep and 1 awake leave 9 of the 30. A count of ticks would still say 29.
    expect(shown()).toContain('等待上麦（9）');
  });

  test('rests while the seats are folded away', async () => {
    await call();
    // Shared content folds the seats, which takes the invitation's hook off the screen together
    // with its countdown.
    await change({ centerData: { tupian: 'photo.png' } });
    await pass(40);
    expect(roomManager.cancalYaoqing).not.toHaveBeenCalled();
    press('展开麦位');
    await wait(0);
    // Unfolding mounts the hook anew, so it starts from its default of 60 and not from what was
    // left of the 30.
    expect(shown()).toContain('等待上麦（60）');
  });
});

test("an order's absent holder keeps the seat, and only those who see its material may fold", async () => {
  // The empty nickname makes the seat fall back to its general name for an order's guest.
  const userInfo = { userId: 7, yxUserId: 'guest', nickname: '', avatar: '' };
  await show(ConsultSession, {
    currentMicrophoneProduct: { questionId: 'q', status: 1, userInfo },
  });
  expect(shown()).toMatch(/连麦中.*语音交付用户/);
  expect(buttons()).not.toContain('收起麦位');

  // The order is still set from the first drawing; only the viewer changes.
  await show(ConsultSessionTeacher, { isHost: true });
  expect(buttons()).toContain('收起麦位');
});

describe('the last minute of coins', () => {
  // The countdown goes on without its component, so it must be reset or it would run on into the
  // next test.
  beforeEach(YuEManager.reset);
  const low = () => ({
    roomInfo: roomInfo(4),
    isOnSeat: true,
    seatMember: guest,
    showPayWarn: true,
  });
  const state = () => roomManager.roomInfo?.microChange?.microPhoneTimeStatus;

  test.each([false, true])('is counted down, and ends no link; counsellor: %s', async (isHost) => {
    await show(YuETiXing, { ...low(), isHost });
    // The count starts at 59, so after 58 seconds 1 is left. Only the guest reads the warning, yet
    // the count runs for the counsellor too.
    await pass(58);
    expect(shown().includes('不足1s 后将自动下麦！')).toBe(!isHost);
    expect(state()).toBe(4);
    await pass(1);
    expect(shown()).toBe('');
    // The end marks the time as used up with -1 and closes the warning, but leaves the guest on
    // the seat.
    expect(state()).toBe(-1);
    expect(roomManager.roomData).toMatchObject({ showPayWarn: false, isOnSeat: true });
  });

  test('follows the clock while the phone sleeps', async () => {
    await show(YuETiXing, low());
    sleep(30);
    await pass(1);
    // 59 less 30 asleep and 1 awake is 28.
    expect(shown()).toContain('28s');
  });

  test('passes while the room is only a small window', async () => {
    await show(YuETiXing, low());
    await pass(10);
    // Takes the component off the screen. The 10 seconds before, the 20 without it and the 1 after
    // it make 31, so 28 are left.
    await act(async () => draw(null));
    await pass(20);
    await show(YuETiXing, low());
    await pass(1);
    expect(shown()).toContain('28s');
  });

  test('ends with a recharge, and the next one is whole again', async () => {
    await show(YuETiXing, low());
    await pass(20);
    // Status 3 in place of 4 ends the warning early, and the new status must not be overwritten by
    // -1.
    await change({ roomInfo: roomInfo(3) });
    expect([shown(), state(), roomManager.roomData.showPayWarn]).toEqual(['', 3, false]);
    await change(low());
    expect(shown()).toContain('59s');
  });

  test('concerns the counsellor no more once the guest has left', async () => {
    await show(YuETiXing, { ...low(), isHost: true });
    await pass(20);
    await change({ seatMember: undefined });
    expect(roomManager.roomData.showPayWarn).toBe(false);
  });
});

test.each([
  ['the queue', RankingComponent, 'showPaiList'],
  ['the offer of other rooms', CancelledQueueComponent, 'showCancelMai'],
] as const)(
  '%s closes by a tap beside it and by the back key; a second one does not bring it back',
  async (_, Popup, flag) => {
    const tapBeside = () =>
      document.querySelector<HTMLElement>('[role=dialog] [aria-hidden][tabindex]')!.click();
    for (const ask of [tapBeside, pressBackKey]) {
      await show(Popup, { [flag]: true });
      await pass(1);
      // Both requests fall into one act, so no redraw comes between them. The second meets the
      // popup as it was drawn open, and closing by a plain toggle would open it again.
      await act(async () => {
        ask();
        ask();
      });
      // The name of the way of closing is the message, so a failure tells which of the two it was.
      expect(roomManager.roomData[flag], ask.name).toBeFalsy();
    }
  },
);

test.each([
  ['the strip', SlidingDrawer, 'showMore'],
  ['the offer', CancelledQueueComponent, 'showCancelMai'],
] as const)('%s asks again for other rooms that did not come', async (_, Popup, flag) => {
  // The first request fails and the retry gets an empty list. The text for no other counsellors
  // may appear only after the second, since a failed request does not mean that nobody is there.
  vi.mocked(pageList).mockRejectedValueOnce(new Error('offline'));
  await show(Popup, { [flag]: true });
  await pass(1);
  expect(shown()).not.toContain('暂无其他咨询师在线');
  vi.mocked(pageList).mockResolvedValueOnce({ records: [] } as never);
  press('重试');
  await wait(0);
  expect(shown()).toContain('暂无其他咨询师在线');
});

test('the back key closes one thing a press, and asks to leave last', () => {
  const endRoom = vi.spyOn(roomManager, 'endRoom').mockReturnValue(undefined);
  // Listed in the order in which the back key closes them. After the first press the last three
  // are still open, after the fourth none, and only the fifth asks to leave.
  const open = ['showPayWarn', 'showPay', 'showXiamai', 'showMore'] as const;
  roomManager.set(Object.fromEntries(open.map((flag) => [flag, true])));
  for (const closed of [1, 2, 3, 4]) {
    handlePowerPress();
    expect(open.filter((flag) => roomManager.roomData[flag])).toEqual(open.slice(closed));
  }
  expect(endRoom).not.toHaveBeenCalled();
  handlePowerPress();
  expect(endRoom).toHaveBeenCalledOnce();
});

describe('the network', () => {
  const Level = () => useNetworkLevel();
  // Sends one report with both people in it. The viewer's upload takes the given value while the
  // download stays at 1 or below, so report(5) means 5 up and 1 down; for the host it is the
  // download that varies.
  const report = (mine: number, hosts = 1) =>
    act(() =>
      FunctionUtils.invoke(FUNCTION_KEY_NET_STATUS, [
        { userUuid: 'me', upStatus: mine, downStatus: Math.min(mine, 1) },
        { userUuid: 'host', upStatus: 1, downStatus: hosts },
      ]),
    );
  const toasts = () => mdRNEventEmitter.showToast.mock.calls.map(([text]) => text);

  test('warns once in ten seconds, of either side', async () => {
    await show(Level, { isOnSeat: true });
    report(3);
    expect([shown(), toasts()]).toEqual(['net2', []]);
    report(5);
    await wait(9000);
    // Nine seconds after the first warning the host's trouble stays silent. Two seconds later the
    // ten are over, and the next report warns of the other side.
    report(0, 6);
    expect([shown(), toasts()]).toEqual(['net3', ['你的网络不佳，请检查网络']]);
    await wait(2000);
    report(1, 4);
    expect(toasts().at(-1)).toBe('对方网络不佳');
  });

  // Off the seat, the host's 6 brings no toast; while disconnected, not even the viewer's own
  // does. The level shown still changes.
  test("leaves a listener alone with the counsellor's trouble, and everybody while cut off", async () => {
    await show(Level, {});
    report(1, 6);
    await change({ disconnected: true });
    report(6);
    await change({ disconnected: false });
    expect([shown(), toasts()]).toEqual(['net4', []]);
  });
});

test('with the chart that the counsellor looks at, its page goes too, unless an order puts it back', async () => {
  let putBack = () => {};
  const Seats = () => {
    // Without a dependency list this effect runs after every draw, so putBack can answer a change
    // of centerData at once, as an order would.
    useEffect(() => {
      putBack();
    });
    return null;
  };
  const Strip = () => <Pager chartPage={null} roomPage={<Seats />} />;
  // Tells the page from the exit button of the cleared screen, which lies in a hidden part while
  // the room is in view.
  const seesRoom = () =>
    Boolean(document.querySelector('[aria-hidden=true] [aria-label=退出清屏]'));
  const centerData = { dangAn: [] };

  await show(Strip, { centerData });
  act(() => FunctionUtils.invoke(FUNCTION_KEY_ROOM_SWITCH, CHART_PAGE));
  // Restores the content as soon as it goes. The viewer must then stay on the chart's page and not
  // be thrown back to the room.
  putBack = () => {
    if (!roomManager.roomData.centerData) roomManager.set({ centerData });
  };
  await change({ centerData: undefined });
  expect([seesRoom(), roomManager.roomData.centerData]).toEqual([false, centerData]);
  putBack = () => {};
  await change({ centerData: undefined });
  expect(seesRoom()).toBe(true);

  act(() => FunctionUtils.invoke(FUNCTION_KEY_ROOM_SWITCH, CHART_PAGE));
  // There is no centerData by now, and an unrelated change redraws the strip. It is the chart's
  // going that turns the page, not its absence.
  await change({ showMore: false });
  expect(seesRoom()).toBe(false);
});

test("a chart's late picture is not taken for the next content's", () => {
  roomManager.set({ centerData: { dangAn: [] } });
  // This object equals the current content but is not the same one. The picture has to be matched
  // by identity, or two charts that look alike would swap pictures.
  keepPicture({ dangAn: [] }, 'old.png');
  expect(roomManager.roomData.centerData?.base64Uri).toBeUndefined();
});
