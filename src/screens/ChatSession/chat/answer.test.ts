/*
 * Plays whole exchanges with a healer against a fake server, fake sockets and a clock that `pass`
 * moves on. A test opens a chat, says something, feeds frames to the newest socket and then
 * compares bubbles, saved records and requests. `say` gives false for a message that was taken and
 * true while an earlier one is still under way. The later tests cover failures, late arrivals, a
 * closed page and a logout in the middle of an answer.
 */
import { expect, test, vi } from 'vitest';
import { refuse, server } from '#/api/testClient';
import { lastSocket, sockets } from '#/features/conversation/testSockets';
import { late, login, on, pass, sent, toasts } from '#/features/conversation/testTalks';
import { clearTokenInfo } from '#/session/logout';
import { lost, openChat, saves, stop } from './testChat';

// Vitest lifts these calls above the imports, so the chat's own modules get the fakes too.
vi.mock('#/api/client', () => import('#/api/testClient'));
vi.mock('#/platform/socket', () => import('#/features/conversation/testSockets'));
vi.mock('#/navigation/service');

test('a message is saved, read for its emotion and answered in one bubble', async () => {
  // The delay opens a gap in which the empty bubble is there but the socket is not.
  on('/user/memory/message/emotion', late(100, { emotion: '焦虑' }));
  const chat = await openChat();
  // Drops the calls of the opening, the save of the greeting among them, so that the lists below
  // hold this exchange only.
  server.calls = [];
  expect(await chat.say()).toBe(false);
  expect(chat.texts()).toEqual(['你好', '我很焦虑', '']);
  expect(sockets).toEqual([]);

  await pass(100);
  // The level comes last because `answerMessage` awaits the emotion first. It does not await the
  // level, so the socket is there already.
  expect(server.paths().map((path) => path.split('/').at(-1))).toEqual([
    'addTalkContent',
    'emotion',
    'level',
  ]);
  // The request ends with an empty message: the bubble for the answer is appended before the
  // messages are collected.
  expect(lastSocket().accept().request).toMatchObject({
    masterInfoId: 12,
    masterNickname: '暖暖',
    sessionId: 't1',
    stage: 'heal',
    openId: 'u1',
    messages: [{ content: '你好' }, { role: 'user', content: '我很焦虑' }, { content: '' }],
  });

  chat.host.scrollToEnd.mockClear();
  // The ping is dropped before its text is added, and the frame without a message adds '', so
  // '甲\n\n' and '乙' are all that remains.
  lastSocket().frames(
    { type: 'ping', message: '乒' },
    { message: '甲\n\n' },
    {},
    { message: '乙' },
  );
  lastSocket().options.onText?.('{unreadable');
  // Streamed text is drawn through a throttle of 50 ms, so the view may lag behind the bubbles
  // until then.
  await pass(50);
  expect(chat.texts().at(-1)).toBe('甲\n\n乙');
  expect(chat.host.scrollToEnd).not.toHaveBeenCalled();
  expect(await chat.say('还在吗')).toBe(true);

  // The frame that finishes the answer closes the socket and frees the chat, and only then is the
  // answer saved.
  lastSocket().frames(stop);
  await pass();
  expect(lastSocket().isClosed).toBe(true);
  const record = { sessionId: 't1', index: 0, contentType: 1, tarotResultFlag: 0 };
  expect(saves()).toEqual([
    {
      ...record,
      role: 'user',
      userId: 'u1',
      userType: 1,
      content: '我很焦虑',
      extra: '{"name":"MessageBox"}',
    },
    { ...record, role: 'assistant', userId: 12, userType: 2, content: '甲\n\n乙', openId: 'u1' },
  ]);
  expect(chat.view().bubbles.at(-1)).toMatchObject({ showOperator: true, messageId: '102' });

  expect(chat.view().emotionObj.emotion).toBe('焦虑');
  await pass(1550);
  expect(chat.view().emotionObj.emotion).toBe('');
  // The next message takes the operators off the older answer, and its own answer has none while
  // it is under way.
  await chat.say('谢谢');
  expect(chat.view().bubbles.filter(({ showOperator }) => showOperator)).toEqual([]);
});

test.each([
  ['/mini/addTalkContent', lost],
  ['/mini/addTalkContent', () => refuse('不行')],
  ['/user/memory/message/emotion', lost],
])('the answer comes although %s fails', async (path, failure) => {
  const chat = await openChat();
  // Set after the opening, so that only the message meets the failure.
  on(path, failure);
  await chat.say();
  // No wait is needed before the texts are read: finishing draws the bubbles at once, without the
  // throttle.
  lastSocket().frames({ message: '我在' }, stop);
  expect(chat.texts()).toEqual(['你好', '我很焦虑', '我在']);
});

test('a late greeting takes neither the text of the answer nor its place', async () => {
  on('/mini/getTalkConfig', () => ({ greetingNew: ['你好', '想聊什么'] }));
  const chat = await openChat();
  await chat.say();
  // The second greeting arrives while the answer's bubble is still empty, and lands below it.
  // Frames find their bubble by id, not by its being the last.
  await pass(500);
  lastSocket().frames({ message: '我在' }, stop);
  await pass();
  expect(chat.texts()).toEqual(['你好', '我很焦虑', '我在', '想聊什么']);
  // The answer stands higher but has the later id: it is saved when it ends, the greeting as soon
  // as it appears.
  expect(chat.view().bubbles.slice(2)).toMatchObject([
    { showOperator: true, messageId: '104' },
    { messageId: '103' },
  ]);
});

test('an answer stays in its talk when a new one begins meanwhile', async () => {
  on('/mini/getTalkConfig', late(100, {}));
  const chat = await openChat();
  await chat.say();
  await pass(100);
  expect(sent('/mini/startNewTalk')).toHaveLength(1);
  lastSocket().frames({ message: '我在' }, stop);
  await pass();
  // The answer keeps the talk id it was given at its start, although `startNewTalk` has been
  // called since.
  expect(saves().map(({ sessionId }) => sessionId)).toEqual(['t1', 't1']);
});

test('what the socket of a finished answer says later does not touch the next message', async () => {
  const chat = await openChat();
  await chat.say();
  const first = lastSocket().frames({ message: '一' }, stop);
  await chat.say('再说');
  // Each of these must stop at `hasEnded`. Otherwise the old socket would clear `isBusy`, and the
  // third sentence would be taken while the second still waits.
  first.frames({ message: '迟到' }, stop).break();
  expect(await chat.say('第三句')).toBe(true);
  expect(chat.texts()).toEqual(['你好', '我很焦虑', '一', '再说', '']);
});

test('a broken answer keeps its text, unsaved, and the next message carries it', async () => {
  const chat = await openChat();
  await chat.say();
  lastSocket().frames({ message: '一' }, { message: '半' }).break();
  await pass(50);
  expect(chat.view().bubbles.at(-1)).toMatchObject({ content: '一半' });
  // Operators come with a finished answer only. A broken one with some text just keeps its bubble.
  expect(chat.view().bubbles.at(-1)?.showOperator).toBeFalsy();
  expect(await chat.say('再说')).toBe(false);
  expect(saves().map(({ content }) => content)).toEqual(['你好', '我很焦虑', '再说']);
  // Greeting, first message, the broken answer, the new message and the empty bubble that waits:
  // five in all.
  expect(lastSocket().accept().request?.messages).toMatchObject([
    {},
    {},
    { content: '一半' },
    {},
    {},
  ]);
  expect(toasts()).toEqual([]);
});

test('a message whose answer never began can be sent again, once', async () => {
  const chat = await openChat();
  await chat.say();
  // The socket opens but brings no text, so the waiting bubble goes and the message before it is
  // marked for sending again.
  lastSocket().accept().break();
  expect(chat.view().bubbles.at(-1)).toMatchObject({ content: '我很焦虑', resendMsg: true });
  await chat.say();
  lastSocket().frames({ message: '我在' }, stop);
  expect(chat.texts()).toEqual(['你好', '我很焦虑', '我在']);
  expect(chat.view().bubbles.some(({ resendMsg }) => resendMsg)).toBe(false);
});

test('leaving cuts off nothing that was sent, and nothing reaches the chat that is open now', async () => {
  const left = await openChat();
  on('/mini/addTalkContent', late(300, { messageId: 1 }));
  await left.say();
  left.close();
  on('/mini/judgeBeforeStartTalk', () => ({ sessionId: 't9' }));
  const open = await openChat();
  // Long enough for the save of 300 ms to end and the answer's socket to open, although the page
  // has closed.
  await pass(1000);
  expect(sent('/mini/finishTalk')).toEqual([{ sessionId: 't1' }]);

  // The newest socket belongs to the chat that was left, as the open one has sent nothing.
  lastSocket().frames({ message: '我在' }, stop);
  await pass(300);
  expect(saves().at(-1)).toMatchObject({ content: '我在', sessionId: 't1' });
  expect(open.texts()).toEqual(['你好']);
  open.close();
  expect(vi.getTimerCount()).toBe(0);
});

// `slow` is the request that is held up so that the logout falls into it, and `sockets` is how
// many have been opened by then and must not grow.
test.each([
  { moment: 'the message waits for its turn', slow: '/mini/addTalkContent', sockets: 0 },
  { moment: 'the emotion is read', slow: '/user/memory/message/emotion', sockets: 0 },
  { moment: 'the answer streams', sockets: 1 },
  { moment: 'the answer of a closed page streams', sockets: 1, isLeft: true },
])('nothing leaves under the next user when the logout comes while $moment', async (example) => {
  if (example.slow) on(example.slow, late(300, {}));
  const chat = await openChat();
  await chat.say();
  if (example.isLeft) chat.close();
  await pass();
  clearTokenInfo();
  login('u2');
  // From here on, any request would go out under the second user.
  server.calls = [];
  expect(sockets.every(({ isClosed }) => isClosed)).toBe(true);

  // The first two cases have no socket, hence the `?.`.
  sockets[0]?.frames({ message: '我在' }, stop);
  chat.close();
  chat.focus();
  await pass(60_000);
  expect(server.paths()).toEqual([]);
  expect(sockets).toHaveLength(example.sockets);
});
