/*
 * Tests the room's dialogs from the outside: each test puts fields into roomManager, draws one
 * dialog and then checks its buttons, its text, the room's data and the calls to the native side.
 * show() resets the room and draws, set() changes it afterwards, and wait() or waitInBusyRoom()
 * lets time pass. The busy variant matters for countdowns and typed text, which have to survive
 * frequent redraws.
 */
import { act, type ComponentType, useState } from 'react';
import { beforeEach, describe, expect, test, vi } from 'vitest';
import type { RoomInfo } from '#/api/live';
import { openNotificationSettings } from '#/features/permissions/checks';
import { RoomUtils } from '#/navigation/roomUtils';
import { rootNavigationRef } from '#/navigation/service';
import { mdRNEventEmitter } from '#/shell/testShell';
import { buttons, press, setUpDrawing, shown, wait } from '#/ui/testing';
import { roomManager } from '../roomManager';
import type { RoomData } from '../types';
import { BeiZhu } from './BeiZhu';
import {
  CloseModal,
  InvitationModalComponent,
  MicrophoneModal,
  RoomWindow,
  ShenQingShangmai,
  XIaMai,
} from './inRoom';
import { WriteNote } from './WriteNote';

/**
 * Hoisted because vi.mock factories run before the module's own constants are set. By default a
 * note is saved successfully.
 */
const { userRemarkUpsert, userNoteUpsert } = vi.hoisted(() => ({
  userRemarkUpsert: vi.fn(),
  userNoteUpsert: vi.fn(async () => ({ content: true })),
}));
// Keeps the real functions but records their calls; the microphone test replaces the one that
// opens the settings.
vi.mock('#/features/permissions/checks', { spy: true });
vi.mock('#/analytics', () => ({ reportBuryingPoint: vi.fn() }));
vi.mock('../SoundBars', () => ({ SoundBars: () => null }));
vi.mock('#/ui/Screen', () => ({ useInsets: () => ({ top: 0, bottom: 0 }) }));
vi.mock('#/api/counsellors', () => ({
  userRemarkUpsert,
  userNoteUpsert,
  userNoteQuery: async () => '',
  counselorUserInfo: async () => ({}),
}));

const draw = setUpDrawing();
const roomInfo = { liveRecord: { liveId: '1' }, counselor: { nickname: '子墨' } } as RoomInfo;

/**
 * Hands its state setter to roomManager.floatStatus, so that a change to the room's data redraws
 * the popup.
 */
function Overlay({ Popup }: { Popup: ComponentType }) {
  [, roomManager.floatStatus] = useState<RoomData>();
  return <Popup />;
}

const set = (fields: Partial<RoomData>) => act(async () => roomManager.set(fields));

async function show(Popup: ComponentType, fields: Partial<RoomData>) {
  // Lets go of the setter of the last test's Overlay before the reset. The fields are in place
  // before drawing, so the first frame already shows them.
  roomManager.floatStatus = undefined;
  roomManager.reset({ roomInfo, ...fields });
  await act(async () => draw(<Overlay Popup={Popup} />));
}

/** A busy room draws its overlay several times a second. */
async function waitInBusyRoom(seconds: number) {
  // Two rounds a second: 59 seconds make 118 redraws, none of which changes a field.
  for (let half = 0; half < 2 * seconds; half++) {
    await set({});
    await wait(500);
  }
}

/**
 * Log entries are left out, so an empty list means that nothing else was asked of the native side.
 */
const kitCalls = () =>
  mdRNEventEmitter.nativeMethod.mock.calls.filter(([name]) => name !== 'writeLog');

const field = () => document.querySelector<HTMLInputElement>('input,textarea')!;
function type(text: string) {
  const input = field();
  // React puts its own value setter on the element and ignores an input event if that setter
  // already saw the text. The prototype's setter goes round it, so onChangeText is called.
  Object.getOwnPropertyDescriptor(Object.getPrototypeOf(input), 'value')?.set?.call(input, text);
  act(() => void input.dispatchEvent(new Event('input', { bubbles: true })));
}

// Forgets the recorded calls but keeps the implementations.
beforeEach(() => void vi.clearAllMocks());

test('the reminder counts through redraws, and at 0 goes without an answer', async () => {
  await show(InvitationModalComponent, {
    showYaoqing: { seatIndex: 3, user: 'me' },
    zhudongyaoqing: true,
  });
  await waitInBusyRoom(59);
  // One second is left after 59, so the whole count is 60. At 0 the reminder goes, and neither a
  // yes nor a no is sent.
  expect(buttons()).toContain('取消(1)');
  await waitInBusyRoom(1);
  expect(roomManager.roomData.showYaoqing).toBeUndefined();
  expect(kitCalls()).toEqual([]);
});

describe('a request for the seat', () => {
  // Builds a new object on every call, which the dialog takes for a new request. The entry in
  // micPositionInfoes has a name and an avatar, so that a leak of either would be found.
  const request = (inSolutionQuestionStatus: number) => ({
    zhuDongId: { account: 'guest', seatIndex: 2, inSolutionQuestionStatus },
    micPositionInfoes: [
      { userId: 1, yxUserId: 'guest', nickname: '小满', avatar: 'face.png', microphoneType: 2 },
    ],
  });

  test('runs out in silence, and an anonymous one never shows who asked', async () => {
    await show(ShenQingShangmai, request(2));
    expect(shown()).toContain('匿名用户 请求1v1匿名连麦，是否接受?');
    // Searches the markup and not just the text, since an avatar's address would be in an
    // attribute.
    expect(document.body.innerHTML).not.toMatch(/小满|face\.png/);
    await waitInBusyRoom(60);
    // The timeout removes the requester from the local list; the next check shows that no refusal
    // went out with it.
    expect(roomManager.roomData).toMatchObject({ zhuDongId: undefined, micPositionInfoes: [] });
    expect(kitCalls()).toEqual([]);
  });

  test('during an answer is asked about twice, and at 0 tells the user to wait', async () => {
    await show(ShenQingShangmai, request(1));
    await waitInBusyRoom(10);
    // 10 of the 30 seconds are gone.
    expect(shown()).toContain('20s后失效');
    press('去连麦');
    // Pressed before the second count has ticked, while 确定 is still disabled. The count has
    // started again at 30.
    press('确定');
    expect(kitCalls(), 'a double tap').toEqual([]);
    expect(shown()).toContain('30s后失效');
    await waitInBusyRoom(30);
    const content = '{"type":"microphone","ext":{"cancelSeatRequestAccount":"guest"}}';
    expect(kitCalls()).toEqual([['sendTextMessage', { content }]]);
    // The request was only put off, so the entry stays.
    expect(roomManager.roomData.micPositionInfoes).toHaveLength(1);

    // The same account and fields in a new object: the first question is back, with a full count.
    await set(request(1));
    expect(buttons()).toEqual(['继续作答', '去连麦']);
    expect(shown()).toContain('30s后失效');
  });
});

// The trial takes the first 2 seconds and the coupon the next 300. After 5 seconds 3 of the coupon
// are used, which leaves 297, or 04:57. Another 297 seconds bring it to its end at 302.
test('the leave dialog follows a coupon from its beginning to its end', async () => {
  const microChange = {
    microPhoneStartTime: Date.now(),
    tryMicroPhoneSeconds: 2,
    isUseFreeVoucher: 1,
    freeVoucherSeconds: 300,
  };
  await show(CloseModal, {
    roomInfo: { ...roomInfo, microChange },
    isOnSeat: true,
    showClose: true,
  });
  expect(buttons()).toContain('下麦并退出');
  await wait(5000);
  expect(shown()).toContain('您的免费连麦时长还剩 04:57');
  await wait(297_000);
  expect(buttons()).toEqual(['取消', '下麦并退出']);
});

test('the small window waits until the page of its room is gone, drawn or not', async () => {
  const isOpen = vi.spyOn(RoomUtils, 'isExistRoute').mockReturnValue(true);
  const listen = vi.spyOn(rootNavigationRef, 'addListener');
  await show(RoomWindow, { isShowFloat: true });
  expect(buttons()).toEqual([]);
  isOpen.mockReturnValue(false);
  // Calls the listener that was registered last by hand, since no real navigation takes place. The
  // window has to notice by itself that the route is gone.
  act(() => void listen.mock.lastCall?.[1]({} as never));
  expect(buttons()).toEqual(['返回直播间']);
});

test('the question about ending a link goes with the link', async () => {
  await show(XIaMai, { isOnSeat: true, showXiamai: true });
  expect(shown()).toContain('确定要结束连麦');
  await set({ isOnSeat: false });
  expect(roomManager.roomData.showXiamai).toBe(false);
});

// The prompt goes at once and the settings follow 500 ms later: not yet at 499, but one
// millisecond on.
test('the settings open once the microphone prompt has gone', async () => {
  vi.mocked(openNotificationSettings).mockResolvedValue(undefined);
  await show(MicrophoneModal, { showMicrophone: true });
  press('去开启');
  await wait(499);
  expect(roomManager.roomData.showMicrophone).toBe(false);
  expect(openNotificationSettings).not.toHaveBeenCalled();
  await wait(1);
  expect(openNotificationSettings).toHaveBeenCalledOnce();
});

test('a remark stays with its user, whenever it is typed or saved', async () => {
  // The save takes a second, which leaves time to switch to another user before its answer
  // arrives.
  userRemarkUpsert.mockImplementation(() => new Promise((done) => setTimeout(done, 1000, true)));
  await show(BeiZhu, { beiZhu: { userId: 1, yxUserId: 'yx1' }, remark: '' });
  type('老朋友');
  await waitInBusyRoom(1);
  press('保存');
  expect(userRemarkUpsert).toHaveBeenCalledWith(1, '老朋友');

  await set({ beiZhu: { userId: 2, yxUserId: 'yx2' }, remark: '' });
  // The answer about user 1 comes in during this wait and must not put their remark into the field
  // or data of user 2.
  await wait(2000);
  expect(field().value).toBe('');
  expect(roomManager.roomData).toMatchObject({ beiZhu: { userId: 2 }, remark: '' });
});

// The editor closes one second into the two-second pause, so the save is still due. An empty seat
// lets it go out; another guest makes the notebook clear itself, which calls it off.
test.each([
  ['the guest leaves', undefined, 1],
  ['another guest sits down', 'other', 0],
])('a note that is due when its editor closes and %s', async (_, account, saves) => {
  const seated = (account?: string) =>
    account ? { account, name: '', avatar: '', isAudioOn: true } : undefined;
  await show(WriteNote, {
    seatMember: seated('guest'),
    writeNoteInfo: { userId: 1, liveMicrophoneId: 11 },
  });
  type('想换工作');
  await waitInBusyRoom(1);
  expect(shown()).toContain('正在保存...');
  press('关闭');
  await set({ seatMember: seated(account) });
  await wait(2000);
  expect(userNoteUpsert).toHaveBeenCalledTimes(saves);
});

// Nothing is typed here: the change of guest alone has to close the editor.
test('an open note makes way for the next guest, whose story is not written over it', async () => {
  const seated = (account: string) => ({ account, name: '', avatar: '', isAudioOn: true });
  await show(WriteNote, {
    seatMember: seated('guest'),
    writeNoteInfo: { userId: 1, liveMicrophoneId: 11 },
  });
  await set({ seatMember: seated('other') });
  expect(roomManager.roomData.writeNoteInfo).toBeUndefined();
});
