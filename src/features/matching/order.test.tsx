/*
 * Runs the order panel and the holder's popups against a mocked server: room data goes in, drawn
 * buttons are pressed, and the screen, the calls and the remaining order are checked. In the tests
 * that draw, `enterAs` comes first, because it resets the room and draws the tree that the rest
 * acts on. `begin` then puts an order into the room and `moveTo` changes its status. Replies held
 * open with `slow` let a test change the order between a request and its answer, which is where
 * most of the rules checked here apply. The last test draws nothing and looks at the managers
 * after a logout.
 */
import { act } from 'react';
import { beforeEach, describe, expect, onTestFinished, test, vi } from 'vitest';
import type { MicroProduct, RoomInfo } from '#/api/live';
import { text2SpeechAPI } from '#/api/voiceDelivery';
import { neVoiceRoomKit, roomManager } from '#/features/room/roomManager';
import type { RoomMember } from '#/features/room/types';
import { clearTokenInfo } from '#/session/logout';
import { showToast } from '#/shell/toast';
import { buttons, press, setUpDrawing, shown, wait } from '#/ui/testing';
import { microQuestionModalManager } from './counsellor/grabQueue';
import { questionReminderManager } from './counsellor/reminders';
import {
  AnswerCompleteModal,
  BroadcasterOfflineModal,
  VoiceDeliveryStatusListener,
} from './holder/inRoom';
import { matchingManager } from './matchingManager';
import { QuestionMaterialDisplay } from './material/QuestionMaterialDisplay';
import { currentOrder } from './order';
import { register } from './popup';
import { getMatchPopupStatus } from './popupStatus';
import { set, slow, WithRoom } from './testing';

// Vitest moves these calls above the imports, so the components already load with the mocks. Those
// without a factory turn exported functions into mocks that a test can give replies to and count.
vi.mock('#/shell/toast');
vi.mock('#/analytics', () => ({ reportBuryingPoint: vi.fn() }));
vi.mock('#/api/voiceDelivery');
vi.mock('./popupStatus');
vi.mock('./material/AnswerToolShotView', () => ({ AnswerToolShotView: () => null }));
vi.mock('expo-image', () => ({ Image: () => null }));

const api = vi.mocked(text2SpeechAPI);
const draw = setUpDrawing();
const roomInfo = { liveRecord: { liveId: '1' }, counselor: {} } as RoomInfo;
const host = { account: 'im9' } as RoomMember;
const done = { success: true, content: true } as never;

/**
 * `toolParam` is JSON text within the reply, not an object. The tests that look at the chart
 * expect `consultType` 2 to reach the room's `centerData` as `skillNum` 2.
 */
const question = (text: string) =>
  ({
    success: true,
    content: {
      consultType: 2,
      consultTypeName: '星图',
      question: text,
      toolParam: '{"profiles":[{}]}',
    },
  }) as never;

/**
 * Puts a whole new order in place of the last one, even when id and status are the same. `moveTo`
 * instead writes into the order that is there, so it needs a `begin` before it. The `userId`
 * equals the one `enterAs('holder')` gives, which makes that user the owner of the order.
 */
const begin = (status: number, questionId = 'A') =>
  set({
    currentMicrophoneProduct: {
      questionId,
      status,
      answerEndTime: Date.now(),
      userInfo: { userId: 'holder' },
    } as MicroProduct,
  });
/** As the server's message does it. */
const moveTo = (status: number) =>
  act(async () => roomManager.update(() => void Object.assign(currentOrder()!, { status })));

/**
 * The same tree is drawn for all three roles, so whatever a listener does not see is held back by
 * the components and not by the test.
 */
const everything = () => (
  <>
    <QuestionMaterialDisplay />
    <AnswerCompleteModal />
    <BroadcasterOfflineModal />
    <VoiceDeliveryStatusListener />
  </>
);

/**
 * Has to be hoisted because the mock factory below is moved above ordinary declarations. The
 * factory reads the field at the time of the call, so `enterAs` can change the role after the
 * modules have loaded.
 */
const identity = vi.hoisted(() => ({ isTeacher: false }));
vi.mock('#/session/identity', async (original) => ({
  ...(await original<object>()),
  identityIsTeacher: () => identity.isTeacher,
}));

async function enterAs(userId: 'holder' | 'counsellor' | 'listener') {
  // Role and user are set before drawing, so the first render already sees them. `isOnSeat` starts
  // as true because `leaveOrderSeat` skips `leaveSeat` for somebody without a seat.
  identity.isTeacher = userId === 'counsellor';
  vi.spyOn(roomManager, 'user', 'get').mockReturnValue({ userId } as never);
  roomManager.reset({ roomInfo, haveJoin: true, hostSeatMember: host, isOnSeat: true });
  await act(async () => draw(<WithRoom content={everything} />));
}

beforeEach(() => {
  // Comes before the default replies, since it would wipe them too. It also drops one-time replies
  // that an earlier test queued but did not use.
  vi.resetAllMocks();
  api.getQuestionSimpleInfo.mockImplementation(async (id) => question(`问题${id}`));
  vi.spyOn(neVoiceRoomKit, 'leaveSeat').mockResolvedValue(undefined as never);
  vi.spyOn(roomManager, 'closeMicrophone').mockResolvedValue(undefined as never);
});

describe('the panel', () => {
  test('a listener fetches nothing, draws no chart and gets no popup', async () => {
    await enterAs('listener');
    for (const status of [1, 2, 3, 4, 5]) await begin(status);
    expect(api.getQuestionSimpleInfo).not.toHaveBeenCalled();
    expect(roomManager.roomData.centerData).toBeUndefined();
    expect(shown()).toBe('');
  });

  test('a late reply does not show in the next order, and the chart goes with the order', async () => {
    await enterAs('counsellor');
    // Holds just the next call, the one for A. B gets the default reply at once, so the answer for
    // A arrives last, when B is already the current order.
    const answer = slow(api.getQuestionSimpleInfo);
    await begin(1, 'A');
    await begin(1, 'B');
    await answer(question('问题A'));
    expect(shown()).toContain('问题描述：问题B');
    expect(roomManager.roomData.centerData).toMatchObject({ tool: { skillNum: 2 } });
    await set({ currentMicrophoneProduct: undefined });
    expect(roomManager.roomData.centerData).toBeUndefined();
  });

  test.each(['counsellor', 'holder'] as const)(
    'a question whose details did not come is asked for again by the %s',
    async (who) => {
      await enterAs(who);
      // Fails one time; the retry falls back to the default reply from `beforeEach`.
      api.getQuestionSimpleInfo.mockRejectedValueOnce(new Error('offline'));
      await begin(1);
      press('重试');
      await wait(0);
      expect(shown()).toContain('问题描述：问题A');
      expect(roomManager.roomData.centerData).toMatchObject({ tool: { skillNum: 2 } });
    },
  );

  // The reply moves the order one step, 1 to 2 or 4 to 5, if it is still the same order in the
  // same status. An order that went from 1 to 3 in the meantime stays at 3, and a new order B in
  // status 4 is not pushed to 5 by the reply for A.
  test.each([
    { from: 1, meanwhile: () => moveTo(1), to: 2 },
    { from: 1, meanwhile: () => moveTo(3), to: 3 },
    { from: 4, meanwhile: () => moveTo(4), to: 5 },
    { from: 4, meanwhile: () => begin(4, 'B'), to: 4 },
  ])('a slow submission in $from moves only its own step: $to', async ({ from, meanwhile, to }) => {
    await enterAs('counsellor');
    await begin(from);
    const answer = slow(api.submitMicroAnswer);
    press('点击结束解答');
    // The label has changed because the submission is under way. This second press must send
    // nothing, which the single call counted below confirms.
    press('提交中...');
    await wait(0);
    await meanwhile();
    await answer(done);
    expect(api.submitMicroAnswer).toHaveBeenCalledOnce();
    expect(currentOrder()?.status).toBe(to);
  });

  // Written as argument lists, the form in which `mock.calls` keeps them: first the failed
  // request, then the notice that the microphone was closed.
  const untold = [['提交失败，请重试'], ['追问超限时，已自动关麦']];
  test.each([
    ['waits for its reply', () => new Promise<never>(() => {}), []],
    ['was refused', async () => ({ success: false }) as never, untold],
    ['was lost', () => Promise.reject(new Error('offline')), untold],
  ])('an end of the follow-up that %s', async (_, reply, toasts) => {
    await enterAs('holder');
    await begin(3);
    api.endUserFollowUp.mockImplementation(reply);
    press('点击结束追问');
    await wait(0);
    // The order moves on without the holder's request having succeeded. While that request is
    // still open neither toast appears, after a failure both do, and in all three cases the
    // microphone is closed exactly once.
    await moveTo(4);
    expect(vi.mocked(showToast).mock.calls).toEqual(toasts);
    expect(roomManager.closeMicrophone).toHaveBeenCalledOnce();
  });
});

describe("the holder's popups", () => {
  beforeEach(() => enterAs('holder'));

  test('the follow-up is offered for 30 seconds, and its expiry gives nothing up', async () => {
    await begin(2);
    // The number on the button is what remains of the offer: 30 - 29 = 1. One more second ends it,
    // and from then on a press brings a toast instead of a request.
    await wait(29_000);
    expect(buttons()).toEqual(expect.arrayContaining(['免费追问(1)', '关闭']));
    await wait(1000);
    expect(buttons()).not.toContain('关闭');
    press('免费追问');
    expect(showToast).toHaveBeenCalledWith('超过追问时长限制，可连麦继续沟通');
    expect(api.startUserFollowUp).not.toHaveBeenCalled();
    expect(api.giveUpUserFollowUp).not.toHaveBeenCalled();
  });

  test('going on to a link leaves the seat while the order stands', async () => {
    const freeLink = vi.spyOn(roomManager, 'freeLink').mockResolvedValue(undefined as never);
    // Keeps the holder on the way out of the seat, so the order can be looked at before and after.
    // If it were cleared first, the evaluation would open.
    const leave = slow(vi.mocked(neVoiceRoomKit.leaveSeat));
    await begin(2);
    press('连麦畅聊');
    await wait(0);
    expect(currentOrder()).toBeDefined();
    await leave(undefined);
    expect(api.giveUpUserFollowUp).toHaveBeenCalledWith('1', 'A');
    expect(currentOrder()).toBeUndefined();
    expect(freeLink).toHaveBeenCalledOnce();
  });

  test('a counsellor who stays away is asked about again after three minutes', async () => {
    await begin(1);
    await set({ hostSeatMember: undefined });
    press('继续等待');
    // One second short of the 180 that the reminder waits; the next `wait` completes them.
    await wait(179_000);
    expect(shown()).not.toContain('咨询师网络异常');
    await wait(1000);
    expect(shown()).toContain('咨询师网络异常');
    await set({ hostSeatMember: host });
    expect(showToast).toHaveBeenCalledExactlyOnceWith('咨询师已重新连接');
  });

  test.each([
    ['was refused', async () => ({ success: false }) as never],
    ['was lost', () => Promise.reject(new Error('Network Error'))],
  ])('who left the seat for a rematch that %s takes it again', async (_, reply) => {
    const takeSeat = vi.spyOn(roomManager, 'checkAutoMicForCurrentUser').mockResolvedValue();
    api.restartUserMatch.mockImplementation(reply);
    await begin(1);
    await set({ hostSeatMember: undefined });
    press('重新匹配');
    await wait(0);
    // The failed rematch asks for the seat once. The return of the host asks again, which makes
    // two calls in total.
    expect(takeSeat).toHaveBeenCalledOnce();
    await set({ hostSeatMember: host });
    expect(takeSeat).toHaveBeenCalledTimes(2);
  });

  test('a rematch goes on without its reply once the order has left the room', async () => {
    vi.spyOn(roomManager, 'exitRoom').mockResolvedValue(undefined as never);
    const ask = vi.fn();
    // `register` gives back the function that removes the handler, so `ask` does not stay behind
    // for later tests.
    onTestFinished(register(ask));
    // The order is gone before the error arrives, so the lost reply counts as a rematch that went
    // through: the popup opens for A and no failure is shown.
    api.restartUserMatch.mockImplementation(async () => {
      await set({ currentMicrophoneProduct: undefined });
      throw new Error('Network Error');
    });
    await begin(1);
    await set({ hostSeatMember: undefined });
    press('重新匹配');
    await wait(0);
    expect(ask).toHaveBeenCalledWith({ visible: true, questionId: 'A' });
    expect(showToast).not.toHaveBeenCalled();
  });

  test('a rematch without a reply is followed up when the order leaves the room later', async () => {
    api.restartUserMatch.mockRejectedValue(new Error('Network Error'));
    await begin(1);
    await set({ hostSeatMember: undefined });
    press('重新匹配');
    await wait(0);
    // The order is still in the room, so nothing shows yet that the rematch went through. Its
    // later departure is what sets off the question to the server.
    expect(getMatchPopupStatus).not.toHaveBeenCalled();
    await set({ currentMicrophoneProduct: undefined });
    expect(getMatchPopupStatus).toHaveBeenCalledOnce();
  });

  test('the absence and its reminder end with their order', async () => {
    await begin(1);
    await set({ hostSeatMember: undefined });
    press('继续等待');
    await set({ currentMicrophoneProduct: undefined });
    await set({ hostSeatMember: host });
    await begin(1, 'B');
    // Long enough for the three-minute reminder of order A to come due, had it outlived its order.
    // The host's return is not announced either, as it came after A had ended.
    await wait(180_000);
    expect(showToast).not.toHaveBeenCalled();
    expect(shown()).not.toContain('咨询师网络异常');
  });
});

// These managers keep their state outside any component, so it would pass to the next user unless
// the logout clears it.
test('a logout leaves no match, no question to grab and no reminder', () => {
  matchingManager.showMatchSuccessModalForTest('1', {});
  microQuestionModalManager.showModal({ question: { questionId: 'A' }, questionType: 3 } as never);
  questionReminderManager.cache = [{ questionId: 'A' }];
  clearTokenInfo();
  expect(matchingManager.isShowingMatchSuccessModal()).toBe(false);
  expect(microQuestionModalManager.isVisible()).toBe(false);
  expect(questionReminderManager.cache).toEqual([]);
});
