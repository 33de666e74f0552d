import { beforeEach, expect, it, vi } from 'vitest';
import { onChannelEvent, mdRNEventEmitter as shell } from '.';

/**
 * Read once, so the tests keep this same object even after one of them has loaded the modules
 * anew.
 */
const { phone } = window;

beforeEach(() => {
  // Clearing the storage does not reach the answers already in memory; naming a method without an
  // answer removes those.
  localStorage.clear();
  for (const method of ['getSeatRequestList', 'imInit', 'isLoggedIn', 'initSdk'])
    phone.answer(method);
});

it.each([
  ['imInit', {}],
  ['getImei', 'imei-of-phone-a'],
  ['getSeatRequestList', { rtcResult: '{}' }],
])('answers %s in the form of the call', async (method, answer) => {
  expect(await shell.nativeMethod(method, {})).toEqual(answer);
});

it.each([
  ['localMember', {}],
  ['isLoggedIn', { result: false }],
  ['getCurrentRoomInfo', { result: '{}' }],
])('answers %s at once in the form of the call', (method, answer) => {
  expect(shell.syncNativeMethod(method, {})).toEqual(answer);
});

it('refuses what no shell knows', async () => {
  // Every plain object inherits `toString`, so a careless lookup by name would find a function
  // here.
  await expect(shell.nativeMethod('toString', {})).rejects.toThrow('toString');
  expect(() => shell.syncNativeMethod('initSdk', {})).toThrow('initSdk');
});

it('gives a fixed answer as often as asked, also after a restart, then the usual one', async () => {
  // The first call leaves 1 of the 2 and stores that. The restarted modules read the 1 and use it
  // up, so the third call gets the usual answer.
  phone.answer('getSeatRequestList', { seatItems: [] }, { times: 2 });
  const seats = { rtcResult: '{"seatItems":[]}' };
  expect(await shell.nativeMethod('getSeatRequestList', {})).toEqual(seats);

  vi.resetModules();
  const { mdRNEventEmitter: restarted } = await import('.');
  expect(await restarted.nativeMethod('getSeatRequestList', {})).toEqual(seats);
  expect(await restarted.nativeMethod('getSeatRequestList', {})).toEqual({ rtcResult: '{}' });
});

it('fails and delays as told', async () => {
  phone.answer('imInit', { error: 'no network' });
  await expect(shell.nativeMethod('imInit', {})).rejects.toThrow('no network');
  phone.answer('isLoggedIn', false);
  expect(shell.syncNativeMethod('isLoggedIn', {})).toEqual({ result: false });

  // The clock has to be replaced before the call, or the delay would run on a real timer.
  vi.useFakeTimers();
  // An undefined answer with a delay only postpones the usual one, here an empty record.
  phone.answer('initSdk', undefined, { delay: 3000 });
  const done = vi.fn();
  shell.nativeMethod('initSdk', {}).then(done);
  await vi.advanceTimersByTimeAsync(2999);
  expect(done).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(1);
  expect(done).toHaveBeenCalledWith({});
  vi.useRealTimers();
});

it('sends events in the form the shell gives them', () => {
  const bus = vi.fn();
  const room = vi.fn();
  const subscriptions = [
    onChannelEvent('onMessageFromNative', bus),
    onChannelEvent('onRtcMessage', room),
  ];
  // The badge event is one of those whose payload becomes JSON text; the notification's stays an
  // object.
  phone.emit('imUpdateBadgeSum', { badge: 3 });
  phone.emit('touchReceiveNotification', { activityName: 'x' });
  phone.emit('onRtcMessage', { method: 'onMemberJoinRoom', params: [1] });
  for (const subscription of subscriptions) subscription.remove();
  // Sent after both subscriptions are removed, so it must be missing below.
  phone.emit('reLogin');

  expect(bus.mock.calls.flat()).toEqual([
    { method: 'imUpdateBadgeSum', params: '{"badge":3}' },
    { method: 'touchReceiveNotification', params: { activityName: 'x' } },
  ]);
  expect(room.mock.calls.flat()).toEqual([{ method: 'onMemberJoinRoom', params: '[1]' }]);
});

it('keeps texts and numbers; an empty text is no entry', () => {
  shell.writeString('env', 'dev');
  // A stored 0 counts as an entry, so the default 5 is not used.
  shell.writeInt('count', 0);
  expect([shell.readString('env', ''), shell.readInt('count', 5)]).toEqual(['dev', 0]);
  shell.writeString('env', '');
  expect([shell.readString('env', 'none'), shell.readInt('other', 5)]).toEqual(['none', 5]);
});
