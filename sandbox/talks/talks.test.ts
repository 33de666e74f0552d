// @vitest-environment node
import { describe, expect, it, vi } from 'vitest';
import type { BirthPreCheck } from '#/api/birthCalendar';
import type { MasterInfo, TalkCheck, TalkHistoryPage, UserRight } from '#/api/masters';
import type { GoodsList } from '#/api/orders';
import { spreadNameIn } from '#/features/tarot/spreads';
import { asking, type Somebody, talkService, textOf } from './testService';

const hand = { cardStyle: '三牌阵', cardList: ['正位愚者', '逆位权杖四', '正位塔'] };
/**
 * Shared by many tests, which compare whole answers to it, so it must not be changed in place; a
 * variant is made by spreading it into a new object.
 */
const reading = asking('这段感情会怎样？', 'read-tarot', hand);

/**
 * Gives the whole reply and not only its content, because some tests need `success`. A record with
 * a `messageIdStr` rewrites that message instead of adding one.
 */
const save = (who: Somebody, record: object) =>
  who.reply<{ messageIdStr: string }>('/mini/addTalkContentReturnString', record);
/**
 * More than a query: it also settles which talks count as history from then on, so its place among
 * the other calls matters in the tests below.
 */
const check = (who: Somebody) => who.ask<TalkCheck>('/mini/judgeBeforeStartTalk?masterId=117');
const history = (who: Somebody) =>
  who.ask<TalkHistoryPage>('/mini/queryTalkContentHistory?masterId=117&pageSize=9&pageNo=1');
const pastIds = async (who: Somebody) =>
  (await history(who)).userTalkList.map(({ sessionId }) => sessionId);
/**
 * Undefined when the person has no right for that master, which callers count as 0.
 */
const rightOf = async (who: Somebody, masterId = 117) =>
  (await who.ask<UserRight[]>('/mini/queryUserRight')).find((one) => one.masterInfoId === masterId);

describe('the socket', () => {
  // The same protocol, plain and percent-encoded. The server has to answer with the very string
  // that was offered, since a client compares it with its own list.
  it.each([['lumi-version=a b-4.1'], ['lumi-version%3Da%20b-4.1']])(
    'accepts the subprotocol %s, and lists what was asked',
    async (protocol) => {
      const { customer, http } = await talkService();
      const id = await customer.begin(117);
      const { socket, ended } = customer.connect(id, reading, [protocol, 'lumi-brand=x']);
      await ended;
      expect(socket.protocol).toBe(protocol);
      // A connection leaves two entries, the GET that opens it and the message sent over it. The
      // test of the silent service counts on this as well.
      expect(await http('/_sandbox/requests?path=/wss/lumi')).toMatchObject([
        { method: 'GET' },
        { method: 'WS', body: reading },
      ]);
    },
  );

  // Each row has the master, the question, the spread fixed by the request, the spread expected
  // and the stage that follows. Master 117 keeps to 三牌阵 even when another spread is asked for by
  // name. Master 2 takes the spread of the subject, here 事业 and so `work`, unless the request
  // fixes one. A mere greeting gets no spread, and the stage stays where it was.
  it.each([
    [117, '我的事业会顺利吗', '', '三牌阵', 'read-tarot'],
    [117, '用凯尔特十字牌阵看看', '', '三牌阵', 'read-tarot'],
    [2, '我的事业会顺利吗', '', '事业路径牌阵', 'read-tarot'],
    [2, '我的事业会顺利吗', '单牌阵', '单牌阵', 'read-tarot'],
    [2, '在吗', '', undefined, 'pre-tarot'],
  ])(
    'master %i hears "%s" (fixed: "%s") and proposes %s',
    async (master, question, spreadName, spread, next) => {
      const { customer } = await talkService();
      const request = asking(question, 'pre-tarot', { spreadName });
      const frames = await customer.hear(await customer.begin(master), request);
      expect(spreadNameIn(textOf(frames))).toBe(spread);
      expect(frames[0]!.newStage).toBe('pre-tarot');
      // The last frame carries no text, only the end and the stage to go to.
      expect(frames.at(-1)).toEqual({ message: '', finish_reason: 'stop', newStage: next });
    },
  );

  it('gives somebody who asks about the same thing again other advice', async () => {
    const { customer } = await talkService();
    const advice = new Set<string>();
    // All three fall under `love`, through 喜欢, 我们 and 他, and each is asked in a talk of its own.
    // What was advised must therefore be remembered beyond a single talk. Three is also as many
    // lines as `onward` and `patience` each have there.
    for (const question of ['他喜欢我吗？', '我们该不该见面？', '他在想什么？']) {
      const request = asking(question, 'read-tarot', hand);
      const said = textOf(await customer.hear(await customer.begin(117), request));
      // `1 - 4` is -3, so only the last three pieces between full stops are compared, and a
      // difference earlier in the answer does not count.
      advice.add(
        said
          .split('。')
          .slice(1 - 4)
          .join(),
      );
    }
    expect(advice.size).toBe(3);
  });

  it('goes on after every break where it stopped, and repeats only the end', async () => {
    const { customer } = await talkService();
    // The yardstick for the broken answers, which are given in another talk: the same request has
    // to be answered there in exactly the same frames.
    const whole = await customer.hear(await customer.begin(117), reading);
    await customer.set({ aiStream: { pace: 1, breakAfter: 9, times: 2 } });
    const id = await customer.begin(117);
    const parts = [await customer.hear(id, reading), await customer.hear(id, {})];
    // Each connection is closed after nine frames, and the second begins with the tenth, not again
    // with the first. Pings are not among the frames, so they cannot disturb the count.
    expect(parts.map(({ length }) => length)).toEqual([9, 9]);
    await customer.set({ aiStream: { pace: 0 } });
    expect([...parts.flat(), ...(await customer.hear(id, {}))]).toEqual(whole);
    // An answer that was sent in full is not told again; its last frame alone tells the client
    // that it is complete.
    expect(await customer.hear(id, {})).toEqual(whole.slice(-1));
  });

  it('holds an answer back while nobody listens', async () => {
    const { customer } = await talkService();
    const whole = await customer.hear(await customer.begin(117), reading);
    // Slow enough to hang up in the middle of the answer.
    await customer.set({ aiStream: { pace: 5 } });
    const id = await customer.begin(117);
    const first = customer.connect(id, reading);
    await vi.waitUntil(() => first.frames.length > 2, { timeout: 4000 });
    first.socket.close();
    // Frames may still arrive until the connection has closed. Only then is the first part
    // complete and can be joined to the second without a gap.
    await first.closed;
    await customer.set({ aiStream: { pace: 0 } });
    expect([...first.frames, ...(await customer.hear(id, {}))]).toEqual(whole);
  });

  it('plays a silent service, which owes its answer to the next connection', async () => {
    const { customer, http } = await talkService();
    const whole = await customer.hear(await customer.begin(117), reading);
    await customer.set({ aiStream: { pace: 0, silent: true } });
    const id = await customer.begin(117);
    const { socket, closed } = customer.connect(id, reading);
    // Listens to the socket itself, because `frames` leaves out pings and would hide them: a
    // silent service must not send even those.
    const heard = vi.fn();
    socket.on('message', heard);
    // Two connections, each with its request.
    await vi.waitUntil(
      async () => (await http<unknown[]>('/_sandbox/requests?path=/wss/lumi')).length === 4,
      { timeout: 4000 },
    );
    socket.close();
    await closed;
    expect(heard).not.toHaveBeenCalled();
    await customer.set({ aiStream: { pace: 0 } });
    // The empty request asks for nothing new, so the whole answer must still be waiting from the
    // request that got only silence.
    expect(await customer.hear(id, {})).toEqual(whole);
  });

  it('is broken off by a reset, and leaves no timer', async () => {
    const { customer, http } = await talkService();
    await customer.set({ aiStream: { pace: 50 } });
    // Set up before the connection, or the start of its timer would be missed. The spies still
    // call the real functions.
    const [started, cleared] = [
      vi.spyOn(globalThis, 'setInterval'),
      vi.spyOn(globalThis, 'clearInterval'),
    ];
    const { frames, closed } = customer.connect(await customer.begin(117), reading);
    await vi.waitUntil(() => frames.length, { timeout: 4000 });
    // Results are kept in the same order as calls, so the index of the call with 5000 ms finds the
    // timer that it returned.
    const pings =
      started.mock.results[started.mock.calls.findIndex(([, ms]) => ms === 5000)]!.value;
    await http('/_sandbox/reset', {});
    // 1006 stands for a connection that ended without a closing frame, unlike the 1008 of a
    // refusal.
    expect(await closed).toBe(1006);
    expect(cleared.mock.calls.some(([timer]) => timer === pings)).toBe(true);
    vi.restoreAllMocks();
  });
});

it('lets nobody into the talk of another', async () => {
  const { customer, newcomer } = await talkService();
  const sessionId = await customer.begin(117);
  const { messageIdStr } = (await save(customer, { sessionId, userType: 1, content: '秘密' }))
    .content;
  // 1008 is the code for a breach of policy: the socket does open, and is then closed by the
  // server.
  expect(await newcomer.connect(sessionId, {}).closed).toBe(1008);
  // The second of these uses a talk of the newcomer's own with the message of the customer, so it
  // is not enough to check whose talk it is; the message has to be checked too.
  const replies = await Promise.all([
    save(newcomer, { sessionId, content: '插话' }),
    save(newcomer, { sessionId: await newcomer.begin(117), messageIdStr, content: '改写' }),
    newcomer.reply(`/mini/feedback?messageId=${messageIdStr}&feedbackType=2`),
    newcomer.reply('/mini/bindSessionIdAndProfileId', { sessionId, profileId: [] }),
    newcomer.reply('/astrolabe/chart/picture', { profileIds: [1], chartEnglishName: 'natal' }),
    ...['/mini/finishTalk', '/order/costLumiBean', '/mini/myTalk/del'].map((path) =>
      newcomer.reply(`${path}?sessionId=${sessionId}`),
    ),
  ]);
  // Compared as a list, so that a failure shows the reply that went through.
  expect(replies.filter(({ success }) => success)).toEqual([]);
  // Over the socket there is no reply with `success` to look at. What counts is that the answer
  // tells nothing from the chart of that profile, such as where its 太阳 stands.
  const chart = asking('我是怎样的人', 'read-astro', { profileId: [1], chart_type: 'natal' });
  expect(textOf(await newcomer.hear(await newcomer.begin(5), chart))).not.toContain('太阳');
});

it('takes one question for a reading, the free one first, and none for a proposal', async () => {
  const { customer, newcomer } = await talkService();
  // Settles after every answer, also where nothing is due, and gives the number of questions left.
  async function report(who: Somebody, id: string, request: object) {
    await who.hear(id, request);
    await who.ask(`/order/costLumiBean?masterId=117&sessionId=${id}`);
    return (await rightOf(who))?.rightNum ?? 0;
  }
  const id = await customer.begin(117);
  expect(await report(customer, id, asking('这段感情会怎样？', 'pre-tarot'))).toBe(4);
  // The reading brings 4 down to 3. The next two reports stay at 3, because a later stage of the
  // same question and a request without one cost nothing more.
  expect(await report(customer, id, reading)).toBe(3);
  expect(await report(customer, id, { ...reading, stage: 'post-tarot' })).toBe(3);
  expect(await report(customer, id, {})).toBe(3);
  expect(await customer.ask('/mini/query/free/state')).toMatchObject({ taLuoFreeFrequency: false });
  // The same question in a new talk is a new reading, so 3 becomes 2.
  expect(await report(customer, await customer.begin(117), reading)).toBe(2);

  expect(await rightOf(newcomer)).toMatchObject({ rightNum: 1, rightType: 4 });
  expect(await report(newcomer, await newcomer.begin(117), reading)).toBe(0);
  // With nothing left the count stays at 0 and does not go below it.
  expect(await report(newcomer, await newcomer.begin(117), reading)).toBe(0);
});

it('sends a question on to the senior master of birth charts, but never from him', async () => {
  const { customer } = await talkService();
  const check = (masterInfoId: number, question: string) =>
    customer.ask<BirthPreCheck['content']>('/birth/pre/check', { masterInfoId, question });
  const isSentOn = async (masterInfoId: number, question: string) =>
    (await check(masterInfoId, question)).out_scope_flag;
  // Master 28 passes on a question about 大运 but keeps one about character. Master 40, asked the
  // same as the first, has nobody to pass it to.
  expect(await isSentOn(28, '我的大运如何')).toBe(true);
  expect(await isSentOn(28, '我的性格是什么样的？')).toBe(false);
  expect(await isSentOn(40, '我的大运如何')).toBe(false);
  // Each of them reads a single chart.
  for (const master of [28, 40]) {
    const { out_scope_flag, non_out_scope_msg } = await check(master, '帮我和阿川合婚');
    // A question about two people is no case for the other master either, so the flag stays false
    // and the message names 星座大师 instead.
    expect(out_scope_flag).toBe(false);
    expect(non_out_scope_msg).toContain('星座大师');
  }
});

it('credits a pack of questions to the master whose sheet sells it', async () => {
  const { customer } = await talkService();
  await customer.set({ coins: 1000 });
  const masters = await customer.ask<MasterInfo[]>('/mini/queryMaster');
  // Goods are listed by the type of a master, but rights are kept by id, so each type is first
  // turned into its id.
  for (const masterType of [1, 2, 5, 27, 28, 40]) {
    const { masterId } = masters.find((master) => master.masterType === masterType)!;
    const count = async () => (await rightOf(customer, masterId))?.rightNum ?? 0;
    // Some may have questions to begin with, so the difference is checked and not the total.
    const before = await count();
    const goods = await customer.ask<GoodsList>(`/order/queryGoodsList?masterType=${masterType}`);
    const { skuId, addCount } = goods.goodsDetailList![1]!;
    const { id } = await customer.ask<{ id: number }>('/pay/place/order', { skuId, payType: '4' });
    await customer.ask('/pay/order', { orderId: id });
    // The type stands on both sides only so that a failure names the master it happened with.
    expect([masterType, (await count()) - before]).toEqual([masterType, addCount]);
  }
});

describe('a talk that was left', () => {
  async function left() {
    const { newcomer } = await talkService();
    const sessionId = (await check(newcomer)).sessionId!;
    await save(newcomer, { sessionId, userType: 1, content: '我的问题' });
    await newcomer.ask(`/mini/finishTalk?sessionId=${sessionId}`);
    // Finishing does not end it for good: there is a question and no marker that the reading is
    // over, so it is offered again. While it is offered it is left out of the history, hence
    // `haveHistoryTalk` is false.
    expect(await check(newcomer)).toMatchObject({
      sessionId,
      lastTalk: { messageList: [{ content: '我的问题', chatType: 1 }] },
      haveHistoryTalk: false,
    });
    return { newcomer, sessionId };
  }

  it('is history once a new one begins in its place', async () => {
    const { newcomer, sessionId } = await left();
    // `beginTalk` takes the mark 'offered' from the old talk, and without a mark it belongs to the
    // history.
    const next = await newcomer.begin(117);
    await save(newcomer, { sessionId: next, userType: 2, content: '你好' });
    expect(await pastIds(newcomer)).toEqual([sessionId]);
    // Only the latest talk can be offered, and in that one just the master has spoken, so there is
    // nothing to continue.
    expect(await check(newcomer)).toMatchObject({ lastTalk: null, haveHistoryTalk: true });
  });

  it('is history only at the next visit when it was continued, without markers and blanks', async () => {
    const { newcomer, sessionId } = await left();
    // Asking in it turns 'offered' into 'open', a mark that `beginTalk` leaves alone.
    await newcomer.hear(sessionId, reading);
    const answer = { sessionId, userType: 2, content: '草稿', extra: '{"a":1}' };
    const { messageIdStr } = (await save(newcomer, answer)).content;
    // Replaces the text of the draft under the same id; `extra`, which is not sent again, has to
    // survive.
    await save(newcomer, { sessionId, messageIdStr, content: '解读' });
    await newcomer.ask(`/mini/feedback?messageId=${messageIdStr}&feedbackType=1`);
    await save(newcomer, { sessionId, userType: 2, contentType: 6, content: '' });
    // Types 6 and 7 are an empty picture and the marker of a finished reading. Both are stored,
    // but `visibleRecords` drops them, so two messages remain below.
    await save(newcomer, { sessionId, userType: 2, contentType: 7, content: '' });
    await newcomer.begin(117);
    expect(await pastIds(newcomer)).toEqual([]);

    // This check is the next visit: it moves the continued talk into the history, which was still
    // empty just before.
    expect((await check(newcomer)).lastTalk).toBeNull();
    expect((await history(newcomer)).userTalkList[0]!.messageList).toMatchObject([
      { content: '我的问题' },
      { content: '解读', extra: '{"a":1}', feedbackType: 1 },
    ]);
    await newcomer.ask(`/mini/myTalk/del?sessionId=${sessionId}`);
    expect(await pastIds(newcomer)).toEqual([]);
  });
});
