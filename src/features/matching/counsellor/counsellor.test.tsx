/*
 * Runs the grab queue, its dialogs and the reminders together, with the server calls replaced by
 * mocks. The tests announce questions through the real queue, press the drawn buttons and read the
 * visible text. Replies are held back where the order of events matters, so that time, room
 * changes or further questions can come in between. Queue, room manager and reminders are shared
 * by the whole module, so they are reset before each test.
 */
import { act } from 'react';
import { beforeEach, describe, expect, test, vi } from 'vitest';
import type { MicroProduct, RoomInfo } from '#/api/live';
import { roomManager } from '#/features/room/roomManager';
import { showToast } from '#/shell/toast';
import { buttons, press, setUpDrawing, shown, wait } from '#/ui/testing';
import { set, slow, WithRoom } from '../testing';
import { microQuestionModalManager as queue } from './grabQueue';
import { MicroQuestionModalWrapper, UserFollowUpCompleteModal } from './inRoom';
import { questionReminderManager as reminders } from './reminders';

/**
 * Vitest moves vi.mock calls above the imports, so the functions their factories use have to be
 * created by vi.hoisted to exist by then.
 */
const { grabMicroQuestion, counselorUserInfo } = vi.hoisted(() => ({
  grabMicroQuestion: vi.fn(),
  counselorUserInfo: vi.fn(),
}));
vi.mock('#/shell/toast');
vi.mock('#/analytics', () => ({ reportBuryingPoint: vi.fn() }));
vi.mock('#/api/voiceDelivery', () => ({ text2SpeechAPI: { grabMicroQuestion } }));
vi.mock('#/api/counsellors', () => ({ counselorUserInfo }));
vi.mock('expo-image', () => ({ Image: () => null }));

const draw = setUpDrawing();
const roomInfo = { liveRecord: { liveId: '1' }, counselor: {} } as RoomInfo;
const order = (status: number, questionId = 'A') => ({ questionId, status }) as MicroProduct;

const popups = () => (
  <>
    <MicroQuestionModalWrapper />
    <UserFollowUpCompleteModal />
  </>
);

/**
 * Type 4 is a voice question and 3 a text one. The call notifies the drawn wrapper, hence the act
 * around it.
 */
const announce = (questionId: string, questionType = 4) =>
  act(() =>
    queue.showModal({
      question: { questionId },
      questionType,
      showState: 1,
      askQuestionUserInfo: { nickname: `问${questionId}`, avatar: '' },
    }),
  );
/**
 * In queue order, the shown question first.
 */
const ids = () => queue.getAllQuestions().map(({ question }) => question.questionId);

beforeEach(async () => {
  vi.clearAllMocks();
  vi.spyOn(roomManager, 'identityIsTeacher').mockReturnValue(true);
  roomManager.reset({ roomInfo });
  // dispose also drops the listeners, so it has to come before the drawing, which subscribes the
  // wrapper anew.
  queue.dispose();
  reminders.forgetUser();
  await act(async () => draw(<WithRoom content={popups} />));
});

describe('grabbing', () => {
  // A would end at 30 s and B, announced at 20 s, at 50 s. The repeat of A at 20 s leaves its end
  // alone, so refusing B shows A with 10 seconds, and after those both are gone.
  test('the newest shows first, and a repeat gains no time', async () => {
    announce('A');
    await wait(20_000);
    announce('B');
    announce('A');
    expect(shown()).toMatch(/问B.*30s后失效/);
    press('拒绝');
    expect(shown()).toMatch(/问A.*提问类型：综合咨询.*10s后失效/);
    await wait(10_000);
    expect(ids()).toEqual([]);
  });

  // B lands behind A because A is being grabbed, and removing A is refused for the same reason.
  // The lost reply lifts that mark, after which A goes and B moves up.
  test('a running grab is one call and keeps its place; lost, it makes way for the next', async () => {
    announce('A');
    const answer = slow(grabMicroQuestion);
    press('抢单');
    press('抢单中...');
    announce('B');
    act(() => queue.removeQuestion('A'));
    expect(ids()).toEqual(['A', 'B']);
    expect(buttons()).not.toContain('拒绝');

    await answer({ success: true, content: { grabStatus: 0 } });
    expect(grabMicroQuestion).toHaveBeenCalledOnce();
    expect(showToast).toHaveBeenCalledWith('非常遗憾，未抢单成功');
    expect(shown()).toContain('问B');
  });

  test('a question that expires while it is being won is still shown as won', async () => {
    const open = vi.spyOn(roomManager, 'openMicrophone').mockResolvedValue(true);
    announce('A');
    const answer = slow(grabMicroQuestion);
    press('抢单');
    // One second past A's 30, so the clock has dropped A from the queue while the reply is still
    // out.
    await wait(31_000);
    // The room hears of status 2 before the reply brings status 1; the later status has to
    // survive.
    await set({ currentMicrophoneProduct: order(2) });
    await answer({ success: true, content: { grabStatus: 1, ...order(1) } });
    // A text question, because a voice one would be ignored while the room holds an order. It
    // enters the queue without displacing the won A, and confirming the win empties the queue, B
    // included.
    announce('B', 3);
    expect(shown()).toMatch(/问A抢单成功！/);
    expect(roomManager.roomData.currentMicrophoneProduct).toMatchObject({
      status: 2,
      questionType: 4,
    });

    press('我知道了');
    expect(open).toHaveBeenCalledOnce();
    expect(ids()).toEqual([]);
  });

  // The failed call leaves A in the queue. When the room then receives an order with A's id, the
  // wrapper takes that as the win.
  test('a grab without a reply stays on offer, and is won when its order arrives', async () => {
    announce('A');
    grabMicroQuestion.mockRejectedValueOnce(new Error('dropped'));
    press('抢单');
    await wait(0);
    expect(showToast).toHaveBeenCalledWith('抢单失败，请稍后重试');
    expect(buttons()).toContain('抢单');
    await set({ currentMicrophoneProduct: order(1) });
    expect(shown()).toContain('抢单成功！');
  });

  // handleGrabOrder notes the room's id before it waits and compares it afterwards, so the reset
  // in between keeps the order out.
  test('a reply for a room that was left puts no order into the next one', async () => {
    announce('A');
    const answer = slow(grabMicroQuestion);
    press('抢单');
    await act(async () => roomManager.reset({}));
    await answer({ success: true, content: { grabStatus: 1, ...order(1) } });
    expect(roomManager.roomData.currentMicrophoneProduct).toBeUndefined();
  });
});

// Just the step from 3 to 4 opens the notice: 2 to 4 skips the follow-up, and going on to 5 closes
// it again.
test.each([
  { steps: [3, 4], isShown: true },
  { steps: [2, 4], isShown: false },
  { steps: [3, 4, 5], isShown: false },
])('the follow-up notice after $steps: $isShown', async ({ steps, isShown }) => {
  for (const status of steps) await set({ currentMicrophoneProduct: order(status) });
  await wait(1000);
  expect(shown().includes('用户已完成问题追问')).toBe(isShown);
});

describe('reminders', () => {
  const asked = { consultantOnline: true, userId: '1', questionId: 'A', nickname: '小满' };

  // Both calls start before the lookup has answered, so a check made just at the start would let
  // the second through. The remark found replaces the nickname.
  test('one question announced twice during the lookup is one, with one sound', async () => {
    const sound = vi.spyOn(reminders, 'playSound').mockReturnValue();
    counselorUserInfo.mockResolvedValue({ remark: '常客' });
    await Promise.all([reminders.receiveMessage(asked), reminders.receiveMessage(asked)]);
    expect(reminders.cache).toMatchObject([{ nickname: '常客' }]);
    expect(sound).toHaveBeenCalledOnce();
  });

  test('a failed lookup reminds in silence, and one that outlasts its user not at all', async () => {
    const sound = vi.spyOn(reminders, 'playSound').mockReturnValue();
    counselorUserInfo.mockRejectedValueOnce(new Error('offline'));
    await reminders.receiveMessage(asked);
    expect(reminders.cache).toMatchObject([{ nickname: '小满' }]);

    const answer = slow(counselorUserInfo);
    // Not awaited, since it cannot finish before the held-back answer is given below.
    void reminders.receiveMessage({ ...asked, questionId: 'B' });
    reminders.forgetUser();
    await answer({});
    expect(reminders.cache).toEqual([]);
    expect(sound).not.toHaveBeenCalled();
  });
});
