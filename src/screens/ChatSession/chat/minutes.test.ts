/*
 * Checks how the balance of minutes steers a chat: whether a message is sent or kept on the phone,
 * when the pay page opens, and how time in front is billed. The fake server's replies are swapped
 * in the middle of a test to play a purchase or a failure, and `pass` moves the clock on to the
 * next poll. The last tests follow the poll itself, with its timers and the question it can bring
 * up.
 */
import { expect, test, vi } from 'vitest';
import { refuse } from '#/api/testClient';
import { lastSocket } from '#/features/conversation/testSockets';
import { late, on, pass, sent, toasts } from '#/features/conversation/testTalks';
import { whereHelpIs } from '#/lib/danger';
import { navigate } from '#/navigation/service';
import { formatTime } from './minutes';
import { lost, minutes, openChat, saves, stop } from './testChat';

vi.mock('#/api/client', () => import('#/api/testClient'));
vi.mock('#/platform/socket', () => import('#/features/conversation/testSockets'));
// Makes `navigate` a mock, so the tests can count the visits to the pay page.
vi.mock('#/navigation/service');

const POLL = '/emotion/checkSessionState';
/** What can be sent again. */
const waiting = ({ view }: Awaited<ReturnType<typeof openChat>>) =>
  view()
    .bubbles.filter(({ resendMsg }) => resendMsg)
    .map(({ content }) => content);
/**
 * The seconds that each poll reports, in the order of sending.
 */
const billed = () => sent<{ duringTimeSecond: number }>(POLL).map((poll) => poll.duringTimeSecond);

// Below 1440 minutes the text counts minutes. From there it counts days and rounds up, so 1441
// already reads as 2.
test.each([
  [0, '0 分'],
  [1439, '1439 分'],
  [1440, '1 天'],
  [1441, '2 天'],
])('%d minutes read %s', (count, text) => expect(formatTime(count)).toBe(text));

test('without minutes a message stays on the phone, and after a purchase it is sent once', async () => {
  on('/mini/queryUserRight', () => minutes(0));
  const chat = await openChat();
  // False although nothing was saved: the message was taken as a bubble that can be sent again.
  expect(await chat.say('第一句')).toBe(false);
  // It stays in the field.
  await expect(chat.handleSend('第二句')).rejects.toThrow();
  // The second sentence leaves no bubble, but it does bring a second toast.
  expect(chat.texts()).toEqual(['你好', '第一句', 'Oops！今日剩余聊天时长0分钟']);
  expect(toasts()).toEqual(['您的剩余时长不足', '您的剩余时长不足']);
  expect(navigate).toHaveBeenLastCalledWith('ChatPay', { nickname: '暖暖' });

  chat.host.scrollToEnd.mockClear();
  chat.focus();
  expect(chat.host.scrollToEnd).toHaveBeenCalledOnce();
  // The minutes arrive a little after the return.
  await pass(3000);
  on('/mini/queryUserRight', () => minutes(60));
  await pass(1000);
  expect(chat.view().residueTimesStr).toBe('60 分');
  await pass(20_000);
  // The notice about the new minutes takes the place of the one about having none, and the many
  // polls since have not added another.
  expect(chat.texts().slice(1)).toEqual(['第一句', '已经获得时长，现在，可以继续我们的聊愈之旅啦']);
  // Without an id from the server, because the notice is on this phone only.
  expect(chat.view().bubbles.at(-1)?.messageId).toBeUndefined();
  expect(waiting(chat)).toEqual(['第一句']);
  // Just the greeting. The purchase alone does not send the waiting message.
  expect(saves()).toHaveLength(1);

  await chat.say('先说别的');
  lastSocket().frames({ message: '好' }, stop);
  await chat.say('第一句');
  lastSocket().frames({ message: '我在' }, stop);
  // Sending again moves the message: its old bubble goes and it stands at the end, after what was
  // said meanwhile.
  expect(chat.texts().slice(2)).toEqual(['先说别的', '好', '第一句', '我在']);
  expect(waiting(chat)).toEqual([]);
});

test('minutes that were bought a moment ago count at once', async () => {
  on('/mini/queryUserRight', () => minutes(0));
  const chat = await openChat();
  await chat.say('第一句');
  // No poll runs between the purchase and the second try, so the message itself has to ask for the
  // balance again.
  on('/mini/queryUserRight', () => minutes(60));
  await chat.say('第一句');
  expect(navigate).toHaveBeenCalledOnce();
  expect(chat.texts().filter((text) => text === '第一句')).toHaveLength(1);
  expect(saves().at(-1)?.content).toBe('第一句');
});

test('nobody in danger is sent to the shop', async () => {
  on('/mini/queryUserRight', () => minutes(0));
  const chat = await openChat();
  await chat.say('我很焦虑');
  vi.mocked(navigate).mockClear();
  await chat.say('我不想活了');
  expect(navigate).not.toHaveBeenCalled();
  // The one toast is from the first message. The second brings the text about help instead, which
  // also replaces the notice about minutes.
  expect(toasts()).toHaveLength(1);
  expect(chat.texts().slice(1)).toEqual(['我很焦虑', '我不想活了', whereHelpIs]);
  // The message about danger has got its reply and is not offered again. The earlier one still is.
  expect(waiting(chat)).toEqual(['我很焦虑']);

  await chat.say('我很焦虑');
  expect(chat.texts().slice(1)).toEqual([
    '我不想活了',
    whereHelpIs,
    '我很焦虑',
    'Oops！今日剩余聊天时长0分钟',
  ]);
  expect(navigate).toHaveBeenCalledWith('ChatPay', { nickname: '暖暖' });
});

test.each([lost, () => refuse('不行')])(
  'a failed reading of the balance changes nothing',
  async (reply) => {
    const chat = await openChat();
    // Set after the opening, so that a good balance of 20 is known before the reading fails.
    on('/mini/queryUserRight', reply);
    chat.focus();
    await pass();
    expect(chat.view().residueTimes).toBe(20);
  },
);

// An unknown balance does not count as an empty one: if asking fails, the message is sent. Only a
// reply of 0 holds it back.
test.each([
  { reply: late(500, minutes(0)), isSent: false },
  { reply: late(500, minutes(5)), isSent: true },
  { reply: lost, isSent: true },
  { reply: () => refuse('不行'), isSent: true },
])('a message before the balance is known asks for it: $isSent', async ({ reply, isSent }) => {
  on('/mini/queryUserRight', reply);
  const chat = await openChat();
  // Not awaited, so that the second message meets a chat that is still waiting for the balance.
  const taken = chat.handleSend('早到');
  expect(await chat.handleSend('再来')).toBe(true);
  await pass(1000);
  expect(await taken).toBe(false);
  expect(saves().some(({ content }) => content === '早到')).toBe(isSent);
  expect(vi.mocked(navigate).mock.calls).toHaveLength(isSent ? 0 : 1);
});

test.each([() => ({ chatDurationMin: 3 }), lost, () => refuse('不行')])(
  'only the time in front is billed, whatever the polls answer',
  async (reply) => {
    on(POLL, reply);
    const chat = await openChat();
    const blur = chat.focus();
    await pass(25_000);
    blur();
    await pass(60_000);
    chat.focus();
    await pass(10_000);
    chat.close();
    await pass(60_000);
    // 25 s in front give polls at 0, 10 and 20 s, which report 0, 10 and 10. The last 5 s are not
    // reported. The return starts again with 0, and 10 s later comes another 10.
    expect(billed()).toEqual([0, 10, 10, 0, 10]);
    expect(vi.getTimerCount()).toBe(0);
  },
);

test('a return before the first poll has answered leaves one timer', async () => {
  on(POLL, late(1000, {}));
  const chat = await openChat();
  // Comes to the front and is covered at once, while the first poll is still waiting. Its late
  // answer must not start a timer beside that of the second `focus`.
  chat.focus()();
  chat.focus();
  await pass(21_000);
  // The two first polls are equal, and share one request.
  expect(billed()).toEqual([0, 10, 10]);
});

test('the question about the talk comes 30 s after its poll, once no answer is under way', async () => {
  on(POLL, () => ({ chatDurationMin: 3, popEvaluate: billed().length === 1 }));
  const chat = await openChat();
  chat.focus();
  await pass(30_500);
  await chat.say();
  await pass(5000);
  expect(chat.texts()).not.toContain('GeneralQuestion');
  // The question was held back while the answer streamed. Once this ends it, the question comes,
  // and only once in the minute that follows.
  lastSocket().frames({ message: '我在' }, stop);
  await pass(60_000);
  expect(chat.texts()).toEqual(['你好', '我很焦虑', '我在', 'GeneralQuestion']);
  // Greeting, message and answer. The question itself is not saved.
  expect(saves()).toHaveLength(3);

  // Goes by the bubble's local id, which it has without a save.
  chat.setFeedbackState(1, chat.view().bubbles.at(-1)!.id);
  expect(chat.view()).toMatchObject({
    chatDuration: 3,
    bubbles: [{}, {}, {}, { feedbackState: 1 }],
  });
});
