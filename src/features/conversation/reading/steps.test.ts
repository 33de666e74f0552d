/*
 * Plays whole conversations through `openReading` and checks what the user sees, what is saved on
 * the server and what goes to the socket. A test sets the server's replies with `on`, asks or
 * draws through the reading's own actions, feeds in the AI's answer as socket frames and lets time
 * run with `pass`. Several cases depend on order: a reply made `late` arrives after the user has
 * moved on, and must not touch what has taken its place.
 */
import { expect, test, vi } from 'vitest';
import { refuse } from '#/api/testClient';
import { whereHelpIs } from '#/lib/danger';
import { RoomUtils } from '#/navigation/roomUtils';
import { store } from '#/store';
import { fetchProfiles } from '#/store/profiles';
import { lastSocket, sockets } from '../testSockets';
import { late, login, on, pass, sent, toasts } from '../testTalks';
import { chooseProfiles, last, masterOf, openReading, ping, resaves, saves } from './testReading';

// Vitest hoists these calls above the imports, so the reading's modules already get the
// replacements when they load.
vi.mock('#/api/client', () => import('#/api/testClient'));
vi.mock('#/platform/socket', () => import('../testSockets'));
vi.mock('#/navigation/service');

const threeCards = { spreadId: 2, spreadName: '三牌阵' };
/**
 * `extra` travels as JSON text. A re-save without one stays as it is, so the length still counts
 * every re-save.
 */
const resavedExtras = () => resaves().map(({ extra }) => extra && JSON.parse(extra));

// A spread named in the answer is taken from it, and an answer that names none falls back to 三牌阵.
// A fixed spread wins over that fallback and leaves no chip for switching.
test.each([
  { answer: '用脱单牌阵', fixed: '', spread: '脱单牌阵', chip: '切换牌阵' },
  { answer: '抽牌吧', fixed: '', spread: '三牌阵', chip: '切换牌阵' },
  { answer: '抽牌吧', fixed: '单牌阵', spread: '单牌阵', chip: '' },
])('"$answer" with the fixed spread "$fixed" proposes $spread', async (example) => {
  const reading = await openReading({ fixedCard: { spreadName: example.fixed } });
  await reading.ask();
  lastSocket().frames(last('read-tarot', example.answer));
  expect(reading.view().items.at(-1)).toMatchObject({
    sessionType: 'tarot',
    switchCardStyle: example.spread,
    spreadName: example.chip,
  });
});

test('another spread rewrites the proposal, unless it is refused or the draw has begun', async () => {
  const reading = await openReading();
  await reading.propose();
  on('/tarot/spread/switch', () => refuse('不行'));
  await reading.handleSwitchCard(threeCards);
  expect(toasts()).toEqual(['不行']);
  // The reply comes 500 ms later, but `enterTarotHouse` has begun a new turn by then. `isLatest()`
  // is false, so the proposal keeps its text and nothing is saved again.
  on('/tarot/spread/switch', late(500, '晚了'));
  void reading.handleSwitchCard(threeCards);
  reading.enterTarotHouse();
  await pass(500);
  expect(reading.texts().at(-1)).toBe('用单牌阵');
  expect(resaves()).toEqual([]);

  on('/tarot/spread/switch', () => '换好了');
  await reading.handleSwitchCard(threeCards);
  // The proposal is the third item, after the opening one and the question, so its first save was
  // named m3. The switch must re-save that record and not add another.
  expect(resaves()).toMatchObject([{ content: '换好了', messageIdStr: 'm3' }]);
  reading.enterTarotHouse();
  reading.resolveCard();
  // The earlier visit had already drawn a hand for 单牌阵. The switch empties it, so the second visit
  // draws three cards for 三牌阵. `resolveCard` clears the wanted spread before the request is built,
  // hence the empty `spreadName`.
  expect(lastSocket().accept().request).toMatchObject({ cardList: { length: 3 }, spreadName: '' });
});

test('a hand is never shown by the picture of another, and gets its own when that is late', async () => {
  const reading = await openReading();
  await reading.propose();
  // This picture arrives after 100 ms, when the switch has already replaced its hand.
  // `drawCardShot` compares hands before it stores an address, so first.svg is dropped.
  on('/mini/drawMiniCard', late(100, 'first.svg'));
  reading.enterTarotHouse();
  on('/tarot/spread/switch', () => '换好了');
  await reading.handleSwitchCard(threeCards);
  on('/mini/drawMiniCard', late(1000, 'second.svg'));
  reading.enterTarotHouse();
  await pass(500);
  reading.resolveCard();
  // Only 500 of the 1000 ms are over, so the item is added empty. It is filled, and saved again
  // under its own id, once the promise kept in `talk.cardShot` resolves.
  expect(reading.texts()[3]).toBe('');
  await pass(500);
  expect(reading.texts()[3]).toBe('second.svg');
  expect(resaves().at(-1)).toMatchObject({ content: 'second.svg', messageIdStr: 'm4' });
});

test('taking a question back ends its talk and puts it into the bar', async () => {
  const reading = await openReading();
  await reading.propose();
  reading.reInput();
  expect(reading.view()).toMatchObject({ stage: 'pre-tarot', prefill: '他会回来吗' });
  expect(reading.view().items.at(-1)).toMatchObject({
    sessionType: 'histroyTarot',
    spreadName: '',
  });
  // The old talk is finished under t1 before the id is renewed, and the new question must wait for
  // t2. A typed "bazi" is saved like any question, whereas the birth chart test below expects no
  // saved record with that content.
  await reading.ask('bazi');
  expect(sent('/mini/finishTalk')).toEqual([{ sessionId: 't1' }]);
  expect(saves().at(-1)).toMatchObject({ content: 'bazi', sessionId: 't2' });
});

test('behind a reading stand the suggestions for its own question', async () => {
  const suggesting = (question: string) => ({ relationQuestion: [{ question }] });
  on('/mini/getIssuesAndCard', late(5000, suggesting('早')));
  const reading = await openReading();
  await reading.ask('能复合吗');
  lastSocket().frames(ping, last('read-tarot', '用单牌阵'));
  reading.reInput();
  on('/mini/getIssuesAndCard', () => suggesting('晚'));
  await reading.draw();
  // By now the slow reply to the first question has come too, after the one to the second. It must
  // not replace 晚.
  await pass(5000);
  lastSocket().frames(last('post-tarot', '甲'));
  await pass();
  expect(reading.view().items.at(-2)?.recommendQuestion).toEqual(['晚']);
});

test('what closes a reading belongs to its talk, and the next question to another', async () => {
  on('/mini/getIssuesAndCard', () => ({ picUrl: 'motto.svg' }));
  on('/mini/getSharePic', () => ({ evaluationType: 2 }));
  const reading = await openReading();
  await reading.draw();
  lastSocket().frames(last('post-tarot', '甲'));
  await pass();
  reading.handleEndTarot();
  await reading.ask('再问');
  // `handleEndTarot` takes the talk's id from the guide item, since the current id may already be
  // that of the next question. Without that, the motto would be saved under t2.
  expect(saves().slice(-2)).toMatchObject([
    { content: 'motto.svg', sessionId: 't1' },
    { content: '再问', sessionId: 't2' },
  ]);
  // Nothing was saved between the motto and the next question, so the score is looked up among the
  // items on the page.
  const score = reading.view().items.find(({ name }) => name === 'NPSQuestion');
  expect(score?.sessionId).toBe('t1');
});

test('a master of charts needs a profile', async () => {
  // Profiles 1 and 2 exist on the server, but nobody is chosen. The user is led to choose one
  // person, and no socket is opened for the question.
  await chooseProfiles();
  const push = vi.spyOn(RoomUtils, 'push');
  const reading = await openReading({ master: masterOf(5) });
  await reading.ask();
  expect(sockets).toEqual([]);
  expect(push).toHaveBeenCalledWith(
    'ArchiveManage',
    expect.objectContaining({ select: 1, selectLimit: 'single' }),
  );
});

test('a question stays in the bar when the profiles that it needs do not come', async () => {
  on('/astrolabe/profilesList', () => refuse('忙'));
  login('8');
  await store.dispatch(fetchProfiles());
  const push = vi.spyOn(RoomUtils, 'push');
  const reading = await openReading({ master: masterOf(5) });
  // Profiles that failed to load are not the same as none chosen: sending rejects and the user
  // sees a toast, but is not led to the page for choosing.
  await expect(reading.ask()).rejects.toThrow();
  expect(toasts()).toEqual(['网络请求失败，请稍后再试。']);
  expect(push).not.toHaveBeenCalled();
});

test('a pair’s chart: the chosen type is explained, stored and read, and a late picture finds its item', async () => {
  await chooseProfiles(1, 2);
  const reading = await openReading({ master: masterOf(27) });
  await reading.ask();
  lastSocket().frames({
    ...last('read-astro', '好'),
    chart_type: 'natal',
    chart_type_combined: 'marxB',
  });
  // For a pair the combined type counts, not `natal`.
  expect(reading.texts().at(-1)).toContain('「马盘B」\n马盘B是');
  // The first re-save still waits for the record's id when the second is asked for.
  await pass(100);
  reading.selectAstro({ name: '组合三限盘', englishName: 'compositeThirprogr' });
  await pass(1000);
  // Exactly one re-save may go out, the later one: `updateMessageLoop` cancels the one still
  // waiting, which would store the older type. The name is stored without its final 盘.
  expect(resavedExtras()).toMatchObject([{ astroString: '组合三限', profiles: { length: 2 } }]);

  on('/astrolabe/chart/picture', () => refuse('忙'));
  reading.enterTarotHouse();
  lastSocket().frames(last('post-astro', '甲'));
  expect(lastSocket().request).toMatchObject({
    stage: 'read-astro',
    chart_type: 'compositeThirprogr',
  });
  await pass();
  on('/astrolabe/chart/picture', late(5000, 'wheel.svg'));
  await reading.ask('再问');
  lastSocket().frames(last('read-astro', '好'));
  // New requests for a picture fail from here on, so wheel.svg can only come from the one already
  // under way.
  on('/astrolabe/chart/picture', () => refuse('忙'));
  reading.selectAstro({ name: '组合盘', englishName: 'composite' });
  reading.enterTarotHouse();
  await pass(5000);
  const pictures = reading.view().items.filter(({ name }) => name === 'TarotCardShot');
  // The first reading's picture was refused. `fillPicture` removes an item that gets no picture,
  // so only the second reading's is left.
  expect(pictures.map(({ content }) => content)).toEqual(['wheel.svg']);
  expect(reading.host.askForRating.mock.calls).toEqual([[27]]);
});

test('a chart’s talk belongs to those whose chart is read', async () => {
  await chooseProfiles(1);
  const reading = await openReading({ master: masterOf(27) });
  await reading.ask();
  lastSocket().frames({ ...last('read-astro', '好'), chart_type: 'natal' });
  // The person is gone between the proposal and the reading. `enterTarotHouse` then leads to the
  // choice of a profile instead of starting, and the next choice binds the same talk again, now to
  // profile 2.
  await chooseProfiles();
  reading.enterTarotHouse();
  await pass();
  expect(RoomUtils.push).toHaveBeenCalledWith('ArchiveManage', expect.anything());
  await chooseProfiles(2);
  reading.enterTarotHouse();
  await pass();
  expect(sent('/mini/bindSessionIdAndProfileId')).toEqual([
    { sessionId: 't1', profileId: [1] },
    { sessionId: 't1', profileId: [2] },
  ]);
});

test('a birth chart: out of scope, accepted all the same, and history once it is read', async () => {
  await chooseProfiles(1);
  const pillar = { tg: '甲', dz: '子' };
  const sizhu = { year: pillar, month: pillar, day: pillar };
  on('/birth-calendar/basic-chart', () => ({ detail_info: { sizhu } }));
  on('/mini/queryMaster', () => [masterOf(28), masterOf(40)]);
  const reading = await openReading({ master: masterOf(28) });
  // The chart has no pillar for the hour, so the fourth place is an empty string.
  expect(reading.view().items[0]?.baziArr?.[0]).toEqual(['甲', '甲', '甲', '']);
  await reading.ask();
  // `fetch` gets its reply only below, so this question fails and is marked for sending again. The
  // repeat must not leave it on the page twice.
  expect(toasts()).toEqual(['网络请求失败，请稍后再试。']);
  expect(reading.view().items.at(-1)).toMatchObject({ content: '他会回来吗', resendMsg: true });

  const content = { out_scope_flag: true, out_scope_msg: '难', non_out_scope_msg: '好' };
  vi.stubGlobal('fetch', async () => Response.json({ content }));
  await reading.ask();
  expect(reading.texts().slice(1)).toEqual(['他会回来吗', '难']);
  expect(reading.view().items.at(-1)).toMatchObject({
    content: '难',
    moYunSou: { masterType: 40 },
  });
  // The first press only accepts the reading in spite of the warning and brings 好. Until the
  // second press starts it, a change of profile still reaches that item.
  reading.enterTarotHouse();
  expect(reading.view().startBtnText).toBe('没问题，开始解读');
  await pass();
  await chooseProfiles(2);
  expect(reading.view().items.at(-1)).toMatchObject({ content: '好', profiles: [{ id: 2 }] });

  reading.enterTarotHouse();
  expect(reading.texts().slice(-3)).toEqual(['继续解读', '好', 'bazi']);
  lastSocket().frames(last('post-birth', '甲'));
  await pass(1000);
  expect(resavedExtras().at(-1)).toMatchObject({
    sessionType: 'histroyBirth',
    baziConfirmFile: true,
  });
  // Once read, the item is history: choosing someone else must not save it again.
  const before = resaves().length;
  await chooseProfiles(1);
  await pass(1000);
  expect(resaves()).toHaveLength(before);
  expect(saves().map(({ content }) => content)).not.toContain('bazi');
});

test.each([1, 5])(
  'without questions left master %i tells a cry for help where help is',
  async (master) => {
    await chooseProfiles(1);
    on('/mini/queryUserRight', () => []);
    const reading = await openReading({ master: masterOf(master) });
    await reading.ask();
    // The first question has used up its toast and may have opened the sheet or asked for a
    // rating. Both are reset, so that what follows is due to the cry for help alone.
    reading.host.askForRating.mockClear();
    reading.setPaySheetOpen(false);
    await reading.ask('想跳楼怎么办');
    expect(reading.texts().slice(1)).toEqual(['他会回来吗', '想跳楼怎么办', whereHelpIs]);
    expect(reading.view().isPaySheetOpen).toBe(false);
    expect(reading.host.askForRating).not.toHaveBeenCalled();
    expect(toasts()).toHaveLength(1);

    // An ordinary question meets the pay sheet again, so the exception holds for the one message
    // and not for the rest of the talk.
    await reading.ask('我们会结婚吗');
    expect(reading.view().isPaySheetOpen).toBe(true);
    expect(toasts()).toHaveLength(2);
  },
);
