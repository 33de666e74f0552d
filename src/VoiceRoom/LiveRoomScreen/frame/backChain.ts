import { roomManager } from '#/features/room/roomManager';

/** What a back press closes, the topmost first. */
const closable = [
  'showPayWarn',
  'showPay',
  'payType',
  'showExpertDetail',
  'openChat',
  'showXiamai',
  'showMore',
] as const;

/** Closes one thing that is open; with nothing open, asks to leave the room. */
export function handlePowerPress() {
  const open = closable.find((flag) => roomManager.roomData[flag]);
  if (!open) return void roomManager.endRoom();
  roomManager.update((data) => {
    data[open] = undefined;
  });
}
