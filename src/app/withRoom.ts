import type { PopupCode } from './LazyPopup';

const loadInRoom = () => import('#/features/room/dialogs/inRoom');

/** One of the popups that arrive together when the first room is entered. */
export const withRoom = (name: keyof Awaited<ReturnType<typeof loadInRoom>>): PopupCode => ({
  when: (room) => room.roomInfo,
  load: async () => (await loadInRoom())[name],
});
