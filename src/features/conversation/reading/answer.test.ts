/*
 * Tests a reading from the socket's frames to what is shown, stored and charged. Each test opens a
 * reading against a fake service and fake sockets, plays frames, breaks or trips to the
 * background, moves the clock with `pass`, and then compares the view with the requests that were
 * sent. The clock has to be moved by hand, since redraws, reconnections and saves may wait for it.
 */
import { expect, test, vi } from 'vitest';
import { sendFromShell } from '#/shell/testShell';
import { lastSocket, sockets } from '../testSockets';
import { late, on, pass, sent, toasts } from '../testTalks';
import { last, openReading, ping, saves } from './testReading';

// Vitest hoists these calls above the imports, so the modules under test already get the
// replacements.
vi.mock('#/api/client', () => import('#/api/testClient'));
vi.mock('#/platform/socket', () => import('../testSockets'));
vi.mock('#/navigation/service');

/**
 * A frame without `finish_reason`: the answer goes on after it. `last` makes the frame that ends
 * it.
 */
const text = (message: string) => ({ message, newStage: 'post-tarot' as const });
const charges = () => sent('/order/costLumiBean');
const toBackground = () => sendFromShell({ method: 'applicationDidEnterBackground', params: '' });
const toForeground = () => sendFromShell({ method: 'applicationWillEnterForeground', params: '' });

// The cases cover a break inside a frame, one split over two frames, two breaks in one frame, a
// break in the closing frame, which is not split, and breaks at both ends, which leave no empty
// paragraph.
test.each([
  { pieces: ['甲\n\n乙', '丙'], end: '', paragraphs: ['甲', '乙丙'] },
  { pieces: ['甲\n', '\n乙'], end: '丙', paragraphs: ['甲', '乙丙'] },
  { pieces: ['甲\n\n乙\n\n丙', '丁'], end: '', paragraphs: ['甲', '乙', '丙丁'] },
  { pieces: ['甲'], end: '\n\n乙', paragraphs: ['甲\n\n乙'] },
  { pieces: ['\n\n甲', '\n\n'], end: '', paragraphs: ['甲'] },
])('$pieces and $end are shown as $paragraphs, and stored whole', async (example) => {
  const reading = await openReading();
  await reading.draw();
  expect(lastSocket().accept().request).toMatchObject({ stage: 'read-tarot', cardStyle: '单牌阵' });
  lastSocket().frames(...example.pieces.map(text), last('post-tarot', example.end));
  await pass();

  // Four items come before the answer, and two follow it: the invitation to ask more and the
  // guide.
  expect(reading.texts().slice(4, -2)).toEqual(example.paragraphs);
  // The answer is stored as one record with its breaks, then the mark that the talk is complete.
  // Both carry the old talk's id, although a new one is requested right afterwards.
  expect(saves().slice(-2)).toMatchObject([
    { content: example.pieces.join('') + example.end, sessionId: 't1', tarotResultFlag: 1 },
    { contentType: 7, sessionId: 't1' },
  ]);
  const { items, stage } = reading.view();
  // Third from the end is the last paragraph, just before the two closing items.
  expect(items.at(-3)).toMatchObject({ showOperator: true, isAiAnswer: false, messageId: 'm5' });
  expect(stage).toBe('pre-tarot');
});

test('a reading is reported once and shown once, however often its connection breaks', async () => {
  const reading = await openReading();
  await reading.draw();
  const before = charges().length;

  lastSocket().frames(ping, ping).break();
  // Pings alone are no answer yet, so the whole request goes out again.
  expect(lastSocket().accept().request).toMatchObject({ stage: 'post-tarot' });
  lastSocket().frames(ping, text('甲')).break();
  // Right after a resume, before any frame.
  lastSocket().break();
  // Once text has arrived, an empty request asks for the rest instead of a new answer.
  expect(lastSocket().accept().request).toEqual({});
  lastSocket().frames(ping, text('乙'));
  toBackground();
  expect(lastSocket().isClosed).toBe(true);
  toForeground();
  // After a return to the foreground the connection is opened two seconds later.
  await pass(2000);
  lastSocket().frames(ping, text('丙'), last('post-tarot'), ping, ping, ping);
  await pass();

  expect(reading.texts().slice(3, -2)).toEqual(['hand.svg', '甲乙丙']);
  expect(saves().filter(({ tarotResultFlag }) => tarotResultFlag)).toHaveLength(1);
  expect(charges().slice(before)).toEqual([{ masterId: 9, sessionId: 't1' }]);
  expect(toasts()).toEqual([]);
});

test('pings behind a proposal neither are reported nor keep the reading from it', async () => {
  const reading = await openReading();
  await reading.propose();
  lastSocket().frames(ping, ping, ping);
  await pass();
  // This one belongs to the proposal. Its answer is finished, so the three pings are not counted
  // towards the next one.
  expect(charges()).toHaveLength(1);
  reading.enterTarotHouse();
  reading.resolveCard();
  lastSocket().frames(ping, text('甲'));
  await pass();
  expect(charges()).toHaveLength(2);
});

test('a request that never left before the background is sent, not resumed', async () => {
  const reading = await openReading();
  await reading.draw();
  toBackground();
  toForeground();
  await pass(1999);
  // Still the two sockets from before the background; the third comes with the 2000th millisecond.
  expect(sockets).toHaveLength(2);
  await pass(1);
  expect(lastSocket().accept().request).toMatchObject({ stage: 'post-tarot' });
});

test('gives up at the fourth error, and tells of silence', async () => {
  const reading = await openReading();
  await reading.ask();
  for (let error = 0; error < 4; error += 1) lastSocket().break();
  await pass(10_000);
  // The first connection and three more; the fourth error opens none, even after ten seconds. The
  // empty answer has gone from the list.
  expect(sockets).toHaveLength(4);
  expect(reading.texts()).toEqual(['你好', '他会回来吗']);

  await reading.ask();
  // Asking the same thing again replaces the question that lost its answer, so it is shown once.
  expect(reading.texts()).toEqual(['你好', '他会回来吗', '']);
  lastSocket().accept();
  await pass(7000);
  expect(toasts()).toEqual(['服务异常，请联系客服处理~', '网络异常，请重进页面重试']);
});

test('a reading whose connection was given up goes on when its reader wants to ask more', async () => {
  const reading = await openReading();
  await reading.draw();
  lastSocket().frames(text('甲'));
  for (let error = 0; error < 4; error += 1) lastSocket().break();

  // True means that the question was not taken: the call revived the reading instead, and "乙"
  // continues the "甲" that was already there.
  expect(await reading.ask('然后呢')).toBe(true);
  expect(lastSocket().accept().request).toEqual({});
  lastSocket().frames(last('post-tarot', '乙'));
  await pass();
  expect(reading.texts().slice(3, -2)).toEqual(['hand.svg', '甲乙']);
});

test('a question that lost its answer can be sent again, and one that the next has replaced cannot', async () => {
  const waiting = () =>
    reading
      .view()
      .items.filter(({ resendMsg }) => resendMsg)
      .map(({ content }) => content);
  const reading = await openReading();
  await reading.ask('一');
  await reading.ask('二');
  expect(waiting()).toEqual([]);
  toBackground();
  // Going to the background cuts off the answer to "二". The question "一" was replaced before that
  // and is not offered again.
  expect(waiting()).toEqual(['二']);
  await reading.ask('二');
  expect(reading.texts()).toEqual(['你好', '一', '二', '']);
  toBackground();
  await reading.ask('三');
  expect(waiting()).toEqual([]);
});

test('a question ends the answer before it at once, and is refused during a reading', async () => {
  const reading = await openReading();
  await reading.ask('第一问');
  const first = lastSocket().frames({ message: '甲' });
  on('/mini/queryUserRight', late(500, []));
  void reading.handleSend('第二问');
  await pass(100);
  // The old connection delivers its end while the second question still waits 500 ms for the
  // quota; "乙" must not reach the first answer.
  first.frames(last('read-tarot', '乙'));
  await pass(2000);
  expect(reading.view()).toMatchObject({ stage: 'pre-tarot', isPaySheetOpen: true });
  expect(reading.view().items[2]).toMatchObject({ content: '甲', isAiAnswer: false });

  on('/mini/queryUserRight', () => [{ masterInfoId: 9, rightNum: 1 }]);
  await reading.draw();
  expect(await reading.ask('第三问')).toBe(true);
  expect(reading.texts()).not.toContain('第三问');
});

test('a question waits for the id of the next talk', async () => {
  const reading = await openReading();
  await reading.draw();
  on('/mini/startNewTalk', late(1500, { sessionId: 'next' }));
  lastSocket().frames(last('post-tarot', '甲'));
  await reading.ask('还有呢');
  // The new id takes 1500 ms. Without the wait, the question would be stored under the talk that
  // has just ended.
  expect(saves().at(-1)).toMatchObject({ content: '还有呢', sessionId: 'next' });
  expect(lastSocket().address).toContain('msgId=next');
  expect(reading.texts()).not.toContain('GetTarotGuide');
});

test('of several questions in two seconds the first is asked, then the latest', async () => {
  const reading = await openReading();
  for (const question of ['一', '二', '三']) void reading.handleSend(question);
  await pass(1999);
  expect(sockets).toHaveLength(1);
  // "二" is dropped, since "三" came before its turn.
  await pass(1);
  expect(reading.texts()).toEqual(['你好', '一', '三', '']);
});

test('frames redraw ten times a second, and leave the other items as they are', async () => {
  const reading = await openReading();
  await reading.draw();
  lastSocket().frames(ping, ping);
  const before = reading.view().items;
  const redraw = vi.fn();
  reading.subscribe(redraw);
  reading.host.scrollToEnd.mockClear();
  for (let frame = 0; frame < 300; frame += 1) {
    lastSocket().frames(text('字'));
    await pass(10);
  }
  // 300 frames, 10 ms apart, take three seconds: thirty redraws, and one for the edge.
  expect(redraw.mock.calls.length).toBeLessThanOrEqual(31);
  expect(reading.texts().at(-1)).toHaveLength(300);
  // Unchanged items stay the same objects; the growing answer alone is replaced.
  expect(reading.view().items.filter((item) => !before.includes(item))).toHaveLength(1);
  expect(reading.host.scrollToEnd).not.toHaveBeenCalled();
});
