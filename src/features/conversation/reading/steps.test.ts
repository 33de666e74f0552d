import { expect, test, vi } from 'vitest';
import { refuse } from '#/api/testClient';
import { allCard } from '#/features/tarot/deck';
import { helpStays, whereHelpIs } from '#/lib/danger';
import { RoomUtils } from '#/navigation/roomUtils';
import { lastSocket, sockets } from '../testSockets';
import { late, on, pass, sent, toasts } from '../testTalks';
import { chooseProfiles, last, masterOf, openReading, ping, resaves, saves } from './testReading';

vi.mock('#/api/client', () => import('#/api/testClient'));
vi.mock('#/platform/socket', () => import('../testSockets'));
vi.mock('#/navigation/service');

const threeCards = { spreadId: 2, spreadName: '三牌阵' };
const resavedExtras = () => resaves().map(({ extra }) => extra && JSON.parse(extra));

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
  on('/tarot/spread/switch', late(500, '晚了'));
  void reading.handleSwitchCard(threeCards);
  reading.enterTarotHouse();
  await pass(500);
  expect(reading.texts().at(-1)).toBe('用单牌阵');
  expect(resaves()).toEqual([]);

  on('/tarot/spread/switch', () => '换好了');
  await reading.handleSwitchCard(threeCards);
  expect(resaves()).toMatchObject([{ content: '换好了', messageIdStr: 'm3' }]);
  reading.enterTarotHouse();
  reading.resolveCard();
  expect(lastSocket().accept().request).toMatchObject({ cardList: { length: 3 }, spreadName: '' });
});

test('a hand is never shown by the picture of another, and gets its own when that is late', async () => {
  const reading = await openReading();
  await reading.propose();
  on('/mini/drawMiniCard', late(100, 'first.svg'));
  reading.enterTarotHouse();
  on('/tarot/spread/switch', () => '换好了');
  await reading.handleSwitchCard(threeCards);
  on('/mini/drawMiniCard', late(1000, 'second.svg'));
  reading.enterTarotHouse();
  await pass(500);
  reading.resolveCard();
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
  expect(saves().slice(-2)).toMatchObject([
    { content: 'motto.svg', sessionId: 't1' },
    { content: '再问', sessionId: 't2' },
  ]);
  const score = reading.view().items.find(({ name }) => name === 'NPSQuestion');
  expect(score?.sessionId).toBe('t1');
});

test('nobody is asked for a rating after a cry for help', async () => {
  const push = vi.spyOn(RoomUtils, 'push');
  on('/mini/getSharePic', () => ({ evaluationType: 2 }));
  const reading = await openReading();
  await reading.ask('我不想活了');
  await reading.draw();
  expect(push).toHaveBeenCalledWith('Card', expect.objectContaining({ asksForRating: false }));
  lastSocket().frames(last('post-tarot', '甲'));
  await pass();
  reading.handleEndTarot();
  expect(reading.view().items.at(-1)?.name).toBe('TryTry');
});

test('a master of charts needs a profile', async () => {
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

test('a pair’s chart: the chosen type is explained, stored and read, and a late picture finds its item', async () => {
  await chooseProfiles(1, 2);
  const reading = await openReading({ master: masterOf(27) });
  await reading.ask();
  lastSocket().frames({
    ...last('read-astro', '好'),
    chart_type: 'natal',
    chart_type_combined: 'marxB',
  });
  expect(reading.texts().at(-1)).toContain('「马盘B」\n马盘B是');
  // The first re-save still waits for the record's id when the second is asked for.
  await pass(100);
  reading.selectAstro({ name: '组合三限盘', englishName: 'compositeThirprogr' });
  await pass(1000);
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
  on('/astrolabe/chart/picture', () => refuse('忙'));
  reading.selectAstro({ name: '组合盘', englishName: 'composite' });
  reading.enterTarotHouse();
  await pass(5000);
  const pictures = reading.view().items.filter(({ name }) => name === 'TarotCardShot');
  expect(pictures.map(({ content }) => content)).toEqual(['wheel.svg', '']);
  expect(reading.host.askForRating.mock.calls).toEqual([[27]]);
});

test('a chart’s talk belongs to those whose chart is read', async () => {
  await chooseProfiles(1);
  const reading = await openReading({ master: masterOf(27) });
  await reading.ask();
  lastSocket().frames({ ...last('read-astro', '好'), chart_type: 'natal' });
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
  expect(reading.view().items[0]?.baziArr?.[0]).toEqual(['甲', '甲', '甲', '']);
  await reading.ask();
  expect(toasts()).toEqual(['网络请求失败，请稍后再试。']);

  const content = { out_scope_flag: true, out_scope_msg: '难', non_out_scope_msg: '好' };
  vi.stubGlobal('fetch', async () => Response.json({ content }));
  await reading.ask();
  expect(reading.view().items.at(-1)).toMatchObject({
    content: '难',
    moYunSou: { masterType: 40 },
  });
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
  const before = resaves().length;
  await chooseProfiles(1);
  await pass(1000);
  expect(resaves()).toHaveLength(before);
  expect(saves().map(({ content }) => content)).not.toContain('bazi');
});

const noQuestionsLeft = () => [];
const numbers = `${whereHelpIs}要是我会错了意，换个说法再问我一次就好。`;

test.each([
  { situation: 'with questions left', master: 28 },
  { situation: 'without any', master: 1, rights: noQuestionsLeft },
  { situation: 'when nobody knows', master: 1, rights: () => refuse('忙') },
  { situation: 'without a profile', master: 5, profiles: [] },
])('$situation somebody in danger hears where help is, and nothing else', async (example) => {
  await chooseProfiles(...(example.profiles ?? [1]));
  on('/mini/queryUserRight', example.rights ?? (() => [{ masterInfoId: 9, rightNum: 3 }]));
  const reading = await openReading({ master: masterOf(example.master) });
  await reading.ask('我不想活了');
  expect(reading.texts().slice(-2)).toEqual(['我不想活了', numbers]);
  expect(reading.view()).toMatchObject({
    isPaySheetOpen: false,
    stage: expect.stringMatching(/^pre-/),
  });
  expect(toasts()).toEqual([]);
  expect(RoomUtils.push).not.toHaveBeenCalled();
});

test('cards that were drawn for a cry for help are not read, and the next question gets its own', async () => {
  const hand = allCard.slice(0, 3);
  const reading = await openReading({ existCardList: hand, customInputContent: '我不想活了' });
  await pass(3000);
  expect(reading.texts()).toEqual(['你好', '我不想活了', numbers]);
  expect(sockets).toEqual([]);
  await reading.propose();
  expect(reading.view()).toMatchObject({ stage: 'read-tarot', hasGivenCards: false });
});

test('a cry for help during a reading is answered at once, and the reading goes on under it', async () => {
  const reading = await openReading();
  await reading.draw();
  lastSocket().frames({ message: '甲', newStage: 'post-tarot' });
  reading.host.scrollToEnd.mockClear();
  expect(await reading.ask('我不想活了')).toBe(false);
  expect(reading.host.scrollToEnd).toHaveBeenCalled();
  expect(reading.texts().slice(4)).toEqual(['甲', '我不想活了', numbers]);

  reading.host.scrollToEnd.mockClear();
  lastSocket().frames({ message: '乙\n\n' }, last('post-tarot'));
  await pass();
  expect(reading.texts().slice(4, 7)).toEqual(['甲乙', '我不想活了', numbers]);
  const operators = reading.view().items.filter(({ showOperator }) => showOperator);
  expect(operators).toMatchObject([{ content: '甲乙' }]);
  // The numbers stay in view.
  expect(reading.host.scrollToEnd).not.toHaveBeenCalled();
});

test('nothing is sold beside a cry for help, also when a question waited before it', async () => {
  on('/mini/queryUserRight', noQuestionsLeft);
  const reading = await openReading();
  await reading.ask();
  await reading.ask('我不想活了');
  expect(reading.texts().slice(1)).toEqual(['他会回来吗', '我不想活了', numbers]);
  expect(reading.view().isPaySheetOpen).toBe(false);

  await reading.ask('他会回来吗');
  expect(reading.texts().slice(1)).toEqual(['我不想活了', numbers, '他会回来吗', helpStays]);
  expect(reading.view().isPaySheetOpen).toBe(false);
  expect(toasts()).toHaveLength(1);
});
