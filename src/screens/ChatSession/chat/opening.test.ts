/*
 * Opens chats without a page and follows them from their parameters through the check of the last
 * talk to the greetings, the choice and the first message. A test sets the server's replies with
 * `on`, mostly before it opens the chat, because opening asks at once. It then moves the time with
 * `pass` and reads the bubbles, the saves, the requests or the dialog. Talk ids tell the paths
 * apart: `t1` comes from a check, `t2` or `new` from a newly begun talk, and `old` from an
 * unfinished one.
 */
import { expect, test, vi } from 'vitest';
import { refuse, server } from '#/api/testClient';
import { lastSocket } from '#/features/conversation/testSockets';
import {
  endApplication,
  late,
  login,
  on,
  pass,
  sent,
  shown,
  toasts,
} from '#/features/conversation/testTalks';
import { getDataSync } from '#/shell/storage';
import { chatSetup } from './setup';
import { healer, lost, openChat, saves, stop, unfinished } from './testChat';

vi.mock('#/api/client', () => import('#/api/testClient'));
vi.mock('#/platform/socket', () => import('#/features/conversation/testSockets'));
vi.mock('#/navigation/service');

type Chat = Awaited<ReturnType<typeof openChat>>;

/**
 * Joins id and text, so that one assertion shows both what was kept and in which talk.
 */
const talksOf = () => saves().map(({ content, sessionId }) => `${sessionId} ${content}`);
/**
 * The copy is kept per healer, and 12 is the one that `openChat` takes by default.
 */
const storedCopy = () => getDataSync('tarotSession12');

/** Leaves a talk in mid-answer; the server then calls it unfinished. */
async function leaveUnfinished() {
  const chat = await openChat();
  await chat.say('我的秘密');
  // No finish reason follows, so the answer is still under way at the close and the copy holds it
  // as 一半.
  lastSocket().frames({ message: '一' }, { message: '半' });
  chat.close();
  // Set only after the close: the first chat has to open with a plain check and greet.
  on('/mini/judgeBeforeStartTalk', () => unfinished);
}

// Only a missing healer falls back to 12. An id that is given as a text becomes a number, a master
// without an id beside it brings its own, and `abc` gives 0 instead of the default, because
// something was named.
test.each([
  [undefined, 12, undefined],
  [{ masterId: '13', master: '[object Object]' }, 13, undefined],
  [{ master: { ...healer, masterId: 14 } }, 14, '暖暖'],
  [{ masterId: 'abc' }, 0, undefined],
])('the parameters %j mean healer %d', (params, masterId, nickname) => {
  const setup = chatSetup(params);
  expect([setup.masterId, setup.master?.nickname]).toEqual([masterId, nickname]);
});

test('a healer is looked up and greets, half a second apart, in the talk of the check', async () => {
  on('/mini/getTalkConfig', () => ({ greetingNew: ['你好', '想聊什么'] }));
  const chat = await openChat({});
  // The first greeting comes at once and the second after 500 ms, so at 499 there is still one.
  await pass(499);
  expect(chat.texts()).toEqual(['你好']);
  await pass(1);
  expect(talksOf()).toEqual(['t1 你好', 't1 想聊什么']);
  expect(chat.view()).toMatchObject({ master: healer, hasHistory: false });
});

test.each([lost, () => refuse('不行')])('a failed check begins a new talk', async (failure) => {
  on('/mini/judgeBeforeStartTalk', failure);
  const chat = await openChat();
  // Without a reply there is no id, so `leaveLastTalk` asks for a new talk and assumes that there
  // is a history.
  expect(talksOf()).toEqual(['t2 你好']);
  expect(chat.view().hasHistory).toBe(true);
});

// Without a list each try begins another talk: at 0, 3 and 6 s, which makes three within 7 s. An
// empty list counts as an answer, so the loop over it shows nothing and no new talk is asked for.
test.each([
  { config: lost, newTalks: 3 },
  { config: () => ({}), newTalks: 3 },
  { config: () => ({ greetingNew: [] }), newTalks: 0 },
])('missing greetings are asked for every 3 s until the page closes', async (example) => {
  on('/mini/getTalkConfig', example.config);
  const chat = await openChat();
  await pass(7000);
  chat.close();
  await pass(10_000);
  expect(sent('/mini/startNewTalk')).toHaveLength(example.newTalks);
});

test('a message waits for the id of its talk, also when the page is left', async () => {
  on('/mini/judgeBeforeStartTalk', late(1000, { sessionId: 't1' }));
  const chat = await openChat();
  const taken = chat.handleSend('早到');
  // True means not taken: the first message keeps the chat busy while it waits for the id.
  expect(await chat.say('更早')).toBe(true);
  chat.close();
  await pass(1000);
  expect(await taken).toBe(false);
  // The check still stores its id after the close, which lets the waiting message through, while
  // `greet` stops at `isOver`. That is why no greeting is among the saves.
  expect(talksOf()).toEqual(['t1 早到']);
});

test('a message waits for the choice, and then for the new talk that replaces the old', async () => {
  on('/mini/judgeBeforeStartTalk', late(500, unfinished));
  on('/mini/startNewTalk', late(500, { sessionId: 'new' }));
  const chat = await openChat();
  void chat.handleSend('早到');
  await pass(5000);
  // The wait has no time limit: until a button is pressed, the message belongs to no talk.
  expect(saves()).toEqual([]);
  // Cancelling puts a new promise into `whenSettled`. `healerOfOpenTalk` compares it after each
  // wait, so the message goes into the new talk and not into `old`.
  shown.dialog?.onCancel?.();
  await pass(500);
  // Greeting and message are both released by the same reply. Their order is not part of the rule,
  // hence the sort.
  expect(talksOf().sort()).toEqual(['new 你好', 'new 早到']);
  expect(lastSocket().address).toContain('msgId=new');
});

test('sending asks again for the choice that another dialog has pushed aside', async () => {
  on('/mini/judgeBeforeStartTalk', () => unfinished);
  const chat = await openChat();
  for (const isBusy of [false, true]) {
    // Stands for another dialog having taken the place of this one, unanswered.
    shown.dialog = undefined;
    const taken = chat.say('在吗');
    // Only the second send can be awaited here. The first was taken and stays pending until the
    // choice, so awaiting it would hang the test.
    if (isBusy) expect(await taken).toBe(true);
    await pass();
    expect(shown.dialog).toMatchObject({ description: '您有未完成的对话' });
  }
  shown.dialog?.onCancel?.();
  await pass();
  expect(talksOf().filter((talk) => talk.endsWith('在吗'))).toEqual(['t2 在吗']);
});

test('a talk that got no id at its opening gets one with the next try to send', async () => {
  on('/mini/judgeBeforeStartTalk', lost);
  on('/mini/startNewTalk', lost);
  const chat = await openChat();
  // The opening has already failed to get an id, so sending asks once more by itself before it
  // gives up.
  await expect(chat.handleSend('在吗')).rejects.toThrow();
  expect(toasts()).toEqual(['消息发送失败，请重试']);

  on('/mini/startNewTalk', () => ({ sessionId: 'new' }));
  expect(await chat.say('在吗')).toBe(false);
  // `addTalkContent` skips a bubble without a talk id, so the greeting from before the id is not
  // saved later.
  expect(talksOf()).toEqual(['new 在吗']);
});

test('without a healer nothing opens, nothing is billed, and a message fails', async () => {
  // The list of healers holds only 12, so the lookup finds nobody and `hasNoHealer` is set.
  const chat = await openChat({ masterId: 77 });
  chat.focus();
  await expect(chat.handleSend('有人吗')).rejects.toThrow();
  // Long enough for several rounds of the 10 s poll, each of which has to end before its request.
  await pass(30_000);
  expect(toasts()).toEqual(['消息发送失败，请重试']);
  expect(chat.texts()).toEqual([]);
  expect([...sent('/mini/judgeBeforeStartTalk'), ...sent('/emotion/checkSessionState')]).toEqual(
    [],
  );
});

test('continuing shows what was there and goes on in that talk', async () => {
  await leaveUnfinished();
  const chat = await openChat();
  expect(shown.dialog).toMatchObject({ description: '您有未完成的对话' });
  shown.dialog?.onConfirm?.();
  expect(chat.texts()).toEqual(['你好', '我的秘密', '一半']);
  await chat.say('接着说');
  // The id in the copy, `t1`, wins over `old`, which the check had put into the state.
  expect(talksOf().at(-1)).toBe('t1 接着说');
});

test.each([
  { end: endApplication, isOffered: true },
  // The answer outlives its page, and is found in the history.
  { end: (chat: Chat) => chat.close(), isOffered: false },
])(
  'a talk that ended before the first word is continued without dots, and offers the message: $isOffered',
  async ({ end, isOffered }) => {
    const chat = await openChat();
    await chat.say('我的秘密');
    end(chat);
    on('/mini/judgeBeforeStartTalk', () => unfinished);
    const next = await openChat();
    shown.dialog?.onConfirm?.();
    // The answer had no text yet, and `continueSession` leaves out a `MessageBox` without content.
    expect(next.texts()).toEqual(['你好', '我的秘密']);
    expect(Boolean(next.view().bubbles.at(-1)?.resendMsg)).toBe(isOffered);
  },
);

// The second user asks to continue but gets no copy, as it belongs to the first. `continueSession`
// then falls back to `leaveLastTalk`, so both rows end alike.
test.each([
  { user: 'u1', choice: 'onCancel' },
  { user: 'u2', choice: 'onConfirm' },
] as const)('$choice of $user begins a new talk and removes the copy', async ({ user, choice }) => {
  await leaveUnfinished();
  login(user);
  const chat = await openChat();
  shown.dialog?.[choice]?.();
  await pass();
  expect(chat.texts()).toEqual(['你好']);
  expect(chat.view().hasHistory).toBe(true);
  expect(storedCopy()).toBe('');
  await chat.say();
  // What is sent along with a message must not carry over anything from the talk that was left.
  expect(JSON.stringify(lastSocket().accept().request)).not.toContain('秘密');
});

// The two replies stop at different places: the unfinished one before any dialog, the fresh one in
// `greet`, before it would remove the copy.
test.each([unfinished, { sessionId: 't1' }])(
  'a check that answers after the page has closed opens no dialog and keeps the copy of the last talk',
  async (check) => {
    await leaveUnfinished();
    on('/mini/judgeBeforeStartTalk', late(500, check));
    // The talk that was left has asked for its greetings too, and that call must not count below.
    server.calls = [];
    (await openChat()).close();
    await pass(5000);
    expect(shown.dialog).toBeUndefined();
    expect(sent('/mini/getTalkConfig')).toEqual([]);
    expect(storedCopy()).toContain('我的秘密');
  },
);

test('earlier talks come one at a time, above the line, and can be rated', async () => {
  const pageOf = (pageNo: number) => ({
    pageNo,
    haveNext: pageNo < 2,
    userTalkList: [
      {
        sessionId: `h${pageNo}`,
        chatTimeStr: `${pageNo}天前`,
        messageList: [
          { content: `旧${pageNo}`, chatType: 2, messageId: pageNo, extra: '{"name":"OOps"}' },
          { content: '', chatType: 2, messageId: 70 + pageNo },
        ],
      },
    ].filter(() => pageNo < 3),
  });
  on('/mini/queryTalkContentHistory', ({ pageNo }: { pageNo: number }) => pageOf(pageNo));
  const chat = await openChat();
  // Two pages and three pulls: the third finds nothing more and brings the toast. Each pull calls
  // twice in a row, and the second call must not load a page of its own.
  for (let pull = 0; pull < 3; pull += 1) {
    void chat.historyTalk();
    void chat.historyTalk();
    await pass(100);
  }
  // The older page goes on top. The messages without content, 71 and 72, are left out.
  expect(chat.texts()).toEqual(['2天前', '旧2', '1天前', '旧1', 'TopHistoryMessageTips', '你好']);
  expect(toasts()).toEqual(['已经到底啦']);
  expect(new Set(chat.view().bubbles.map(({ id }) => id)).size).toBe(6);

  // The server's number 1 has become the text `1` in `formatHistoryTalk`, and the rating finds its
  // bubble by that.
  chat.handleFeedBack('1', 1);
  expect(chat.view().bubbles.filter(({ feedbackType }) => feedbackType === 1)).toMatchObject([
    { name: 'MessageBox', content: '旧1', sessionId: 'h1' },
  ]);
  await chat.say();
  expect(lastSocket().frames(stop).request?.messages).toHaveLength(5);
});
