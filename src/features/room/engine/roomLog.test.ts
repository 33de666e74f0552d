/*
 * Checks how the trail of `roomLog` is timed, shortened and restarted, and which shell calls reach
 * it. All tests share one `roomLog`, so it is emptied before each, under a faked clock.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { nativeMethod } from '#/shell/nativeCalls';
import { mdRNEventEmitter as shell } from '#/shell/testShell';
import roomLog from './roomLog';

beforeEach(() => {
  // Months count from 0, so 2 is March.
  vi.useFakeTimers({ now: new Date(2026, 2, 9, 8, 5, 1) });
  roomLog.sendLog();
});

test('the first entry tells the time, later ones the milliseconds since', () => {
  roomLog.addLog('goRoom');
  vi.advanceTimersByTime(1250);
  roomLog.addLog('leaveSeat', { name: '', seatIndex: 1 }, true);
  roomLog.addLog('leaveSeat', { name: '' }, null);
  // `toEqual` passes over fields that are undefined, such as `b` of the first entry.
  expect(roomLog._roomLog).toEqual([
    { pt: 'goRoom', d: '26-03-09 08:05:01' },
    { pt: 'leaveSeat', d: '1250', b: true, a: { seatIndex: 1 } },
    { pt: 'leaveSeat', d: '1250', b: 'null' },
  ]);
});

test('long results are cut, and the 51st entry starts afresh', () => {
  roomLog.addLog('a', {}, 'x'.repeat(250));
  roomLog.addLog('b', {}, { id: 'x'.repeat(250) });
  expect(roomLog._roomLog.map(({ b }) => String(b).length)).toEqual([200, 200]);

  for (let n = 3; n <= 50; n++) roomLog.addLog('c');
  expect(roomLog._roomLog).toHaveLength(50);
  // The loop filled the trail from 2 to 50; this entry is dropped along with the others.
  roomLog.addLog('d');
  expect(roomLog._roomLog).toEqual([]);
});

test('calls of the voice-room kit leave a trail without private texts, others none', async () => {
  shell.nativeMethod.mockResolvedValue({ code: 0, token: 'secret' });
  await nativeMethod('roomInitialize', { appKey: 'secret' });
  await nativeMethod('joinRoom', { params: { roomUuid: 'r1', nick: 'A' } });
  // The array must match in length, so this also proves that `roomInitialize` left no entry.
  expect(roomLog._roomLog).toMatchObject([
    {
      pt: 'joinRoom',
      a: { params: { roomUuid: 'r1', nick: '***' } },
      b: '{"code":0,"token":"***"}',
    },
  ]);
});
