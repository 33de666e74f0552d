/*
 * Checks which audio calls reach the kit, and in what order, when a room is muted, a seat is lost
 * or a permission is missing. Each test builds a phone for one kind of user, enters a room and
 * then compares the recorded calls. Delayed kit answers open the gaps in which a seat or a wish
 * can change, and `pass` moves the time on.
 */
import { expect, test, vi } from 'vitest';
import * as brand from '#/shell/deviceBrand';
import { MicrophonePermissionHelper as permission } from './microphonePermission';
import { after, guest, host, pass, phoneOf, visitor } from './testRoom';

vi.mock('#/api/client', () => import('#/api/testClient'));
vi.mock('#/shell/cloudLog', () => ({ uploadToCloudLog: async () => {} }));

// The last column lists the `subscribe` values sent by two switches. The first silences; the
// second restores sound only for somebody on a seat or while no anonymous guest is present. The
// counsellor's list is empty because `switchMute` returns early for anyone who is not a customer.
test.each([
  ['a listener, during a public link', visitor, 3, [false, true]],
  ['a listener, during an anonymous link', visitor, 2, [false, false]],
  ['the anonymous guest', guest, 2, [false, true]],
  ['the counsellor', host, 3, []],
])('what is heard after silencing the room and back: %s', async (_, user, seat, heard) => {
  const { room, enter, called } = phoneOf(user);
  const subscriptions = () => called('subscribeAllRemoteAudioStreamsparams');
  await enter('A', seat);
  await pass(1000);
  // Entering may subscribe too, so only the calls made after this point are compared.
  const before = subscriptions().length;
  room.switchMute();
  room.switchMute();
  expect(subscriptions().slice(before)).toEqual(heard.map((subscribe) => ({ subscribe })));
});

test('an anonymous link that is only announced keeps nobody out who lets the room sound again', async () => {
  const { room, enter, hear, called } = phoneOf(visitor);
  await enter();
  // The guest is announced here but takes no seat, so `stay.anonymousGuest` must still be unset
  // when the sound comes back.
  hear(host, 'microphone', { type: '2', yxUserId: guest.account });
  room.switchMute(true);
  room.switchMute(false);
  expect(called('subscribeAllRemoteAudioStreamsparams').at(-1)).toEqual({ subscribe: true });
});

test('a microphone that opens only after its seat is lost is closed again', async () => {
  const { kit, enter, seats, order } = phoneOf(guest);
  // The seats are emptied while this call is pending. `openMicrophone` looks at the seat again
  // after it resolves and mutes.
  kit.unmuteMyAudio = after(500);
  await enter('A', 3);
  seats();
  await pass(500);
  expect(order('muteMyAudio', 'unmuteMyAudio')).toEqual(['unmuteMyAudio', 'muteMyAudio']);
});

test('a microphone that is closed while it is being opened stays closed', async () => {
  const { room, kit, enter, order } = phoneOf(guest);
  // Holds `openMicrophone` at its check of the bans. Closing meanwhile raises
  // `microphoneClosings`, so the opening finds its remembered count outdated and never unmutes.
  kit.getAudioBannedMembers = after(500, []);
  await enter('A', 3);
  room.closeMicrophone();
  await pass(1000);
  expect(order('muteMyAudio', 'unmuteMyAudio')).toEqual(['muteMyAudio']);

  // A new opening remembers the raised count, so an earlier closing does not block it.
  room.openMicrophone();
  await pass(1000);
  expect(order('muteMyAudio', 'unmuteMyAudio')).toEqual(['muteMyAudio', 'unmuteMyAudio']);
});

test('a Huawei phone explains once before the system asks, and a refusal offers the settings', async () => {
  const { room, dialog } = phoneOf(guest);
  // `checkHw` goes on only in the animation frame after the confirmation, so a timer has to stand
  // in for it.
  vi.stubGlobal('requestAnimationFrame', (task: () => void) => setTimeout(task));
  vi.spyOn(brand, 'getDeviceBrand').mockReturnValue('huawei');
  vi.spyOn(permission, 'checkMicrophonePermission').mockResolvedValue(false);
  const ask = vi.spyOn(permission, 'requestMicrophonePermission').mockResolvedValue(false);

  // Not awaited yet: the promise stays pending until the dialog is confirmed below.
  const first = room.checkMicrophone();
  await pass();
  expect([dialog()?.title, ask.mock.calls.length]).toEqual(['权限请求', 0]);
  dialog()?.onConfirm?.();
  await pass();
  expect([await first, dialog()?.confirmText]).toEqual([false, '去开启']);

  ask.mockResolvedValue(true);
  // The confirmation was stored, so no second explanation appears; if one did, this await would
  // hang with nobody to confirm it.
  expect(await room.checkMicrophone()).toBe(true);
});
