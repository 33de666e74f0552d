// The room hands it questions from the first moment.
import '#/features/matching/counsellor/grabQueue';
import { roomSlots } from '#/features/room/slots';
import { identityIsTeacher } from '#/session/identity';
import type { PopupCode } from './LazyPopup';

const loadInRoom = () => import('#/features/room/dialogs/inRoom');

/** One of the popups that arrive together when the first room is entered. */
export const withRoom = (name: keyof Awaited<ReturnType<typeof loadInRoom>>): PopupCode => ({
  when: (room) => room.roomInfo,
  load: async () => (await loadInRoom())[name],
});

const loadForCounsellor = () => import('#/features/matching/counsellor/inRoom');

/** The same for those that only a counsellor sees. */
export const withOwnRoom = (
  name: keyof Awaited<ReturnType<typeof loadForCounsellor>>,
): PopupCode => ({
  when: (room) => roomSlots.isTrying || (room.roomInfo && identityIsTeacher()),
  load: async () => (await loadForCounsellor())[name],
});

const loadForHolder = () => import('#/features/matching/holder/inRoom');

/** The same for those that guide the holder of an order. */
export const withOrders = (name: keyof Awaited<ReturnType<typeof loadForHolder>>): PopupCode => ({
  when: (room) => roomSlots.isTrying || room.roomInfo,
  load: async () => (await loadForHolder())[name],
});
