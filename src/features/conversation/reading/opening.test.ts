/*
 * Plays whole conversations through openReading, with a fake backend and fake sockets, and checks
 * what the page shows, sends and leaves behind. The first half leaves a talk by closing the page
 * or ending the application, then continues it and compares requests, texts and charges. The rest
 * covers logout and closing, what a page is opened with, quota failures and history. Backend
 * replies are set with on, and have to be in place before the step that asks for them. Time moves
 * on through pass, so a delay given to late is over only after a pass of that length.
 */
import { expect, test, vi } from 'vitest';
import { refuse } from '#/api/testClient';
import { allCard } from '#/features/tarot/deck';
import { clearTokenInfo } from '#/session/logout';
import nativeBridge from '#/shell/nativeBridge';
import { store as storage } from '#/shell/testShell';
import { store } from '#/store';
import { getUserSelectProfile } from '#/store/profiles';
import { DialogUtils } from '#/ui/Dialog';
import { lastSocket, sockets } from '../testSockets';
import { endApplication, late, login, on, pass, sent, shown, toasts } from '../testTalks';
import { birthdaySetup } from './setup';
import { chooseProfiles, last, masterOf, openReading, ping, saves } from './testReading';

// Vitest hoists these calls above the imports, so the modules under test already get the fake
// client and sockets when they load.
vi.mock('#/api/client', () => import('#/api/testClient'));
vi.mock('#/platform/socket', () => import('../testSockets'));
vi.mock('#/navigation/service');

async function leaveHalfWay() {
  const reading = await openReading();
  await reading.draw();
  // No finishing frame follows, so the page closes with 甲 as half an answer.
  lastSocket().frames(ping, { message: '甲' });
  reading.close();
  await pass();
  // Set only after the first opening, which therefore met no unfinished talk; the next opening
  // does.
  on('/mini/judgeBeforeStartTalk', () => ({ lastTalk: { messageList: [{}] } }));
}

/** Opens the page again, and goes on with the talk that the server calls unfinished. */
async function continueReading(params?: Parameters<typeof openReading>[0]) {
  on('/mini/judgeBeforeStartTalk', () => ({ lastTalk: { messageList: [{}] } }));
  const reading = await openReading(params);
  shown.dialog?.onConfirm?.();
  return reading;
}

test('an unfinished reading goes on where it was left, and is not reported again', async () => {
  await leaveHalfWay();
  // Leaving at the dialog keeps the copy.
  (await openReading()).close();
  storage.set('LS_ASTROLABEMODE', JSON.stringify('combin'));
  const reading = await continueReading();
  // Cards are about nobody's chart.
  expect(storage.get('LS_ASTROLABEMODE')).toBe(JSON.stringify('combin'));
  // The service has already heard this request, so the new connection sends an empty one. The full
  // request would start the answer over instead of adding 乙 to the 甲 that was kept.
  expect(lastSocket().accept().request).toEqual({});
  lastSocket().frames(ping, last('post-tarot', '乙'));
  await pass();
  expect(reading.texts()).toContain('甲乙');
  expect(saves().at(-2)).toMatchObject({ content: '甲乙', sessionId: 't1' });
  expect(sent('/order/costLumiBean')).toHaveLength(2);
});

test.each([
  { kind: 'chart', master: 27 },
  { kind: 'birth chart', master: 28 },
])(
  'a $kind whose reading ended with the application goes on within its sentence',
  async (example) => {
    // Answers the check of the birth question. Without out_scope_flag it counts as an acceptance,
    // so that master gets to its reading without a socket for the question.
    vi.stubGlobal('fetch', async () => Response.json({ content: { non_out_scope_msg: '好' } }));
    await chooseProfiles(1);
    const master = masterOf(example.master);
    const first = await openReading({ master });
    await first.ask();
    // Only the chart master answers the question over a socket, and its last frame proposes the
    // chart type.
    if (example.master === 27)
      lastSocket().frames(ping, { ...last('read-astro', '好'), chart_type: 'natal' });
    // Five seconds keep the picture on its way when the application ends, so its item is left with
    // empty content.
    on('/astrolabe/chart/picture', late(5000, 'wheel.svg'));
    first.enterTarotHouse();
    lastSocket().frames(ping, { message: '甲' });
    endApplication(first);
    // Counted before the talk goes on, so a charge made while continuing would show up as one
    // more.
    const charges = sent('/order/costLumiBean').length;

    const reading = await continueReading({ master });
    expect(lastSocket().accept().request).toEqual({});
    lastSocket().frames(ping, { message: '乙', finish_reason: 'stop' });
    await pass();
    expect(reading.texts()).toContain('甲乙');
    // Nobody fetches its picture any more.
    expect(reading.texts()).not.toContain('');
    expect(saves().at(-2)).toMatchObject({ content: '甲乙', sessionId: 't1' });
    expect(sent('/order/costLumiBean')).toHaveLength(charges);
  },
);

test('a question whose check ended with the application can be sent again', async () => {
  // A promise that never settles holds the check open until the application ends.
  vi.stubGlobal('fetch', () => new Promise(() => {}));
  await chooseProfiles(1);
  const master = masterOf(28);
  const first = await openReading({ master });
  await first.ask();
  endApplication(first);
  const reading = await continueReading({ master });
  expect(reading.view().items.at(-1)).toMatchObject({ content: '他会回来吗', resendMsg: true });
});

test('a hand whose draw ended with the application is read with its picture', async () => {
  const first = await openReading();
  await first.propose();
  first.enterTarotHouse();
  endApplication(first);
  const reading = await continueReading();
  reading.enterTarotHouse();
  reading.resolveCard();
  await pass();
  expect(reading.texts()[3]).toBe('hand.svg');
  // The first request belongs to the hand that was drawn, the second to the continued talk. They
  // must be equal, or the picture would show other cards than the first draw.
  const [drawn, read] = sent('/mini/drawMiniCard');
  expect(read).toEqual(drawn);
});

/** A chart of two is left, and the application starts anew: it knows the pair only after 3 s. */
async function leavePair(leave: (reading: Awaited<ReturnType<typeof openReading>>) => void) {
  await chooseProfiles(1, 2);
  const reading = await openReading({ master: masterOf(27) });
  await reading.ask();
  // One frame proposes a chart for each mode: natal for one person, marxB for two. Which of them a
  // test finds later tells which mode the talk was in.
  const charts = { chart_type: 'natal', chart_type_combined: 'marxB' };
  lastSocket().frames({ ...last('read-astro', '好'), ...charts });
  leave(reading);
  // Logging out and in again as the same person makes the store forget the pair, while the copy of
  // the talk remains theirs.
  clearTokenInfo();
  login('u1');
  on('/astrolabe/profile/default', late(3000, { composite: [{ profileId: 1 }, { profileId: 2 }] }));
  // Not awaited on purpose: the talk has to be continued while the pair is still unknown.
  void store.dispatch(getUserSelectProfile());
  return continueReading({ master: masterOf(27) });
}

test('a pair that is known only after the talk was continued is read by a chart of two', async () => {
  storage.set('LS_ASTROLABEMODE', JSON.stringify('combin'));
  const reading = await leavePair(({ close }) => {
    // A link to a reading of one takes its place.
    storage.set('LS_ASTROLABEMODE', JSON.stringify('single'));
    close();
  });
  // With no pair in the store yet, one person is the only mode possible. It is provisional: the
  // talk remembers that combin was chosen, and that outweighs the single now in storage.
  expect(reading.view().mode).toBe('single');
  await pass(3000);
  expect(reading.view()).toMatchObject({ mode: 'combin', useAstro: { englishName: 'marxB' } });
});

test('a talk about two that is left before the pair is known stays one about two', async () => {
  storage.set('LS_ASTROLABEMODE', JSON.stringify('combin'));
  const early = await leavePair(({ close }) => close());
  expect(early.view().mode).toBe('single');
  // Closes while single is still showing. If that provisional mode were kept as the user's choice,
  // the second continuation would stay with one person even after the pair arrives.
  early.close();
  const reading = await continueReading({ master: masterOf(27) });
  await pass(3000);
  expect(reading.view().mode).toBe('combin');
});

test('a reading that was never asked for waits until it is known whose chart it is', async () => {
  await leavePair(({ enterTarotHouse, close }) => {
    enterTarotHouse();
    close();
  });
  // One socket was for the question and one for the reading, which closed before it was accepted.
  // A third may open only when the pair is known, because the request has to name both people.
  expect(sockets).toHaveLength(2);
  await pass(3000);
  const profileId = [{ profileId: 1 }, { profileId: 2 }];
  expect(lastSocket().accept().request).toMatchObject({ chart_type: 'marxB', profileId });
});

test('a reading that was never asked for is not paid for while nobody knows whose chart it is', async () => {
  const params = { master: masterOf(5) };
  await chooseProfiles(1);
  const first = await openReading(params);
  await first.ask();
  lastSocket().frames({ ...last('read-astro', '好'), chart_type: 'natal' });
  first.enterTarotHouse();
  first.close();
  // Nobody is chosen any more, so the unsent reading has no one to be about.
  await chooseProfiles();
  const reading = await continueReading(params);
  await pass();
  // Still the two sockets from before: instead of a third, the user gets the advice to reopen the
  // page.
  expect(sockets).toHaveLength(2);
  expect(toasts()).toEqual(['网络异常，请重进页面重试']);
  await chooseProfiles(1);
  // The talk is not stuck after that: once a person is chosen, a new question goes out with their
  // profile.
  expect(await reading.ask('然后呢')).toBe(true);
  expect(lastSocket().accept().request).toMatchObject({ profileId: [{ profileId: 1 }] });
});

test('a birth chart that was left asks about the person who is chosen by now', async () => {
  vi.stubGlobal('fetch', async () => Response.json({ content: { non_out_scope_msg: '好' } }));
  await chooseProfiles(1);
  const first = await openReading({ master: masterOf(28) });
  await first.ask();
  first.close();
  // The acceptance was written while 1 was chosen. On return it has to name 2, as the reading will
  // be about that person.
  await chooseProfiles(2);

  const reading = await continueReading({ master: masterOf(28) });
  await pass();
  expect(reading.view().items.at(-1)).toMatchObject({ content: '好', profiles: [{ id: 2 }] });
});

test('a greeting has the pillars of whoever was chosen while it was on its way', async () => {
  await chooseProfiles(1);
  // The stem carries the number of the profile asked for, which shows whose reply was used. The
  // trailing call is needed because late returns a handler, and here the reply depends on the
  // request.
  on('/birth-calendar/basic-chart', ({ profileId }: { profileId: number }) =>
    late(100, { detail_info: { sizhu: { year: { tg: `天干${profileId}`, dz: '' } } } })(),
  );
  const reading = await openReading({ master: masterOf(28) });
  await chooseProfiles(2);
  // Long enough for the replies for both people, so a late one for 1 would have had its chance to
  // overwrite 2.
  await pass(200);
  expect(reading.view().items[0]?.baziArr?.[0]?.[0]).toBe('天干2');
});

// Columns are the stored choice, the master and the expected mode. In the last row the pair gives
// way because that master reads one person, whatever was chosen.
test.each([
  ['combin', 27, 'combin'],
  ['single', 27, 'single'],
  ['combin', 5, 'single'],
])('after a start, the last choice %s with master %d reads %s', async (choice, type, mode) => {
  await chooseProfiles(1, 2);
  clearTokenInfo();
  login('u1');
  storage.set('LS_ASTROLABEMODE', JSON.stringify(choice));
  const reading = await openReading({ master: masterOf(type) });
  await pass();
  expect(reading.view().mode).toBe(mode);
});

test.each([
  ['is another person’s', () => login('u2')],
  ['cannot be read', () => storage.set('tarotSession9', '{')],
])('a copy that %s is none', async (_, spoil) => {
  await leaveHalfWay();
  spoil();
  const reading = await continueReading();
  await pass();
  expect(reading.texts()).toEqual(['你好']);
  expect(reading.view().hasHistory).toBe(true);
});

test('after a logout nothing more leaves', async () => {
  const reading = await openReading();
  // The slow reply keeps a save under way at logout, so later ones may still be waiting behind it.
  on('/mini/addTalkContentReturnString', late(5000, { messageIdStr: 'slow' }));
  await reading.propose();
  on('/tarot/spread/switch', () => '换好了');
  await reading.handleSwitchCard({ spreadId: 2, spreadName: '三牌阵' });
  const before = sent('/mini/addTalkContentReturnString').length;

  clearTokenInfo();
  expect(lastSocket().isClosed).toBe(true);
  login('u2');
  reading.close();
  // Well beyond the five seconds of the slow save. Anything still queued would go out by now,
  // under the login of u2.
  await pass(20_000);
  expect(sent('/mini/addTalkContentReturnString')).toHaveLength(before);
  expect(sent('/mini/finishTalk')).toEqual([]);
});

test('a closed page leaves no socket and no timer, but its saves go on', async () => {
  const reading = await openReading();
  on('/mini/addTalkContentReturnString', late(3000, { messageIdStr: 'slow' }));
  await reading.propose();
  // Not awaited, so the page closes while this question is still being handled. The single socket
  // found below is the one of the proposal: the question must not open another.
  void reading.handleSend('一');
  reading.close();
  await pass(4000);
  expect(saves().at(-1)).toMatchObject({ content: '用单牌阵' });
  expect(sent('/mini/finishTalk')).toEqual([{ sessionId: 't1' }]);
  expect(sockets.map(({ isClosed }) => isClosed)).toEqual([true]);
  expect(vi.getTimerCount()).toBe(0);
});

test('a closed page listens to neither the shell nor the store', async () => {
  const stop = vi.fn();
  const listens = [vi.spyOn(nativeBridge, 'addListener'), vi.spyOn(store, 'subscribe')];
  for (const listen of listens) listen.mockReturnValue(stop);
  (await openReading()).close();
  // Both spies hand out the same stop function, so its calls must equal all subscriptions
  // together: two to the shell and three to the store would need five.
  expect(stop).toHaveBeenCalledTimes(listens.reduce((sum, { mock }) => sum + mock.calls.length, 0));
  // The spies replace the real functions, and later tests need those back.
  for (const listen of listens) listen.mockRestore();
});

test('what a link brings as texts is no master, spread or hand', async () => {
  on('/mini/queryMaster', () => [masterOf(2)]);
  // A link can carry only texts, so strings stand here where the page expects a number, an object
  // or a list. The master then comes from the backend, and the hand starts no reading.
  const link = { masterId: '9', master: 'x', fixedCard: 'x', existCardList: '正位愚者' };
  const reading = await openReading(link);
  expect(reading.view().master).toEqual(masterOf(2));
  expect(reading.texts()).toEqual(['你好']);
  expect(sockets).toEqual([]);
});

test('given cards are read at once, without a question left', async () => {
  on('/mini/queryUserRight', () => []);
  const hand = allCard.slice(0, 3);
  const reading = await openReading({ existCardList: hand, customInputContent: '如何' });
  // The request is built before the page moves on, hence read-tarot here and post-tarot in the
  // view below. Three cards give the spread 三牌阵.
  expect(lastSocket().accept().request).toMatchObject({
    stage: 'read-tarot',
    cardStyle: '三牌阵',
    cardList: hand.map(({ name }) => name),
    sessionId: 't2',
    messages: [{ role: 'user', content: '我的名字是游客, 我的问题是:如何' }],
  });
  expect(reading.view()).toMatchObject({ stage: 'post-tarot', hasGivenCards: false });
});

test('without questions: one refusal, nothing stored, and the question stays to be sent again', async () => {
  // An empty list means that no questions are left, unlike a refused or failed request.
  on('/mini/queryUserRight', () => []);
  const reading = await openReading();
  await reading.ask('一');
  // It stays in the bar.
  await expect(reading.ask('二')).rejects.toThrow();
  expect(reading.view().items.map(({ name }) => name)).toEqual([
    'MessageBox',
    'MessageBox',
    'OOps',
  ]);
  on('/mini/queryUserRight', () => [{ masterInfoId: 9, rightNum: 5 }]);
  reading.onChargeSucc();
  await pass(2000);
  // After the purchase the refusal item is gone: the question can be sent again, and a new text
  // invites the user to do so.
  expect(reading.view().items.slice(1)).toMatchObject([
    { content: '一', resendMsg: true },
    { content: expect.stringContaining('远道而来的朋友'), resendMsg: false },
  ]);
  expect(reading.view().quota).toBe(5);
  expect(saves()).toHaveLength(1);
  await reading.ask('一');
  // Sending it again takes the place of the waiting question instead of adding a second one.
  expect(reading.texts().filter((text) => text === '一')).toHaveLength(1);
});

test('without a master a question stays in the bar, and the person hears what helps', async () => {
  const reading = await openReading({ master: null, masterId: 9 });
  await expect(reading.ask()).rejects.toThrow();
  expect(toasts()).toEqual(['网络异常，请重进页面重试']);
});

test('a question whose quota cannot be read fails, and keeps the bar as it is', async () => {
  const reading = await openReading({ customInputContent: '如何' });
  // Set after the opening, so that the failure hits the question and not the page itself.
  on('/mini/queryUserRight', () => Promise.reject(new Error('Network Error')));
  await expect(reading.ask('如何')).rejects.toThrow();
  expect(reading.view().prefill).toBe('如何');
});

test.each(['/mini/queryUserRight', '/mini/judgeBeforeStartTalk'])(
  'a question from another page stands in the bar when %s gets no reply',
  async (path) => {
    on(path, () => Promise.reject(new Error('Network Error')));
    const reading = await openReading({ tarotTabEnterQuestion: '他会回来吗' });
    expect(reading.view().prefill).toBe('他会回来吗');
  },
);

test('a refused quota is told, and neither sells anything nor changes the count', async () => {
  const reading = await openReading();
  on('/mini/queryUserRight', () => refuse('忙'));
  await expect(reading.ask()).rejects.toThrow();
  expect(toasts()).toEqual(['忙']);
  // A refusal says nothing about the number of questions left, so the count of 3 stands and the
  // pay sheet stays shut.
  expect(reading.view()).toMatchObject({ quota: 3, isPaySheetOpen: false });
});

test('a closing conversation closes its own dialog', async () => {
  // The spy is in place before the first page closes. That page has no dialog, so exactly one call
  // also shows that closing it closed nothing.
  const closeDialog = vi.spyOn(DialogUtils, 'closeDialog').mockReturnValue();
  await leaveHalfWay();
  (await openReading()).close();
  expect(closeDialog).toHaveBeenCalledExactlyOnceWith(shown.dialog);
});

test('history comes a talk at a time, above one line, and a rating marks only its item', async () => {
  const message = (pageNo: number) => ({
    content: `旧${pageNo}`,
    contentType: 1,
    chatType: 2,
    messageIdStr: `old${pageNo}`,
    extra: pageNo === 1 ? '{"sessionType":"birth"}' : '{',
  });
  on('/mini/queryTalkContentHistory', ({ pageNo }: { pageNo: number }) => ({
    pageNo,
    userTalkList:
      pageNo > 2 ? [] : [{ chatTimeStr: `时${pageNo}`, messageList: [message(pageNo)] }],
  }));
  const reading = await openReading();
  // Two calls for each pull: the second comes while the first is loading and must not fetch
  // another page. Pages 1 and 2 bring a talk each and page 3 is empty, which gives the one toast.
  for (let pull = 0; pull < 3; pull += 1) {
    void reading.historyTalk();
    void reading.historyTalk();
    await pass(100);
  }
  expect(reading.texts()).toEqual(['时2', '旧2', '时1', '旧1', 'TopHistoryMessageTips', '你好']);
  expect(toasts()).toEqual(['已经到底啦']);

  // Items without a message id must not match an undefined one, so this rating marks nothing.
  reading.handleFeedBack(undefined, 2);
  reading.handleFeedBack('old1', 1);
  const { items } = reading.view();
  expect(items.filter((item) => item.feedbackType)).toMatchObject([
    { sessionType: 'histroyBirth' },
  ]);
  expect(new Set(items.map(({ id }) => id)).size).toBe(items.length);
});

test('the birthday reading names 117 to the backend, and checks a fixed question first', async () => {
  const reading = await openReading({ masterId: 9, master: masterOf(28) }, birthdaySetup);
  // No reply to the check is set up yet, so the question fails. The two items expected at the end
  // show that this attempt left none behind.
  await expect(reading.ask()).rejects.toThrow();
  vi.stubGlobal('fetch', async () => Response.json({ content: {} }));
  await reading.ask();
  lastSocket().frames(ping, { message: '甲' });
  await pass();
  expect(lastSocket().request).toMatchObject({ masterInfoId: 9, stage: 'pre-tarot' });
  // The charge names 117, while the request for the answer keeps the 9 that the page was opened
  // with.
  expect(sent('/order/costLumiBean')).toMatchObject([{ masterId: 117 }]);
  expect(reading.view().items.slice(1)).toMatchObject([{ role: 'user' }, { isAiAnswer: false }]);
});
