import { useSyncExternalStore } from 'react';
import { type RoomManager, roomManager } from './roomManager';

/**
 * Draws a view anew when the value that it reads from the room is another one:
 * `useRoom(({ roomData }) => roomData.isFollow)`. A record that changes in place goes unnoticed.
 */
export const useRoom = <Value>(read: (room: RoomManager) => Value) =>
  useSyncExternalStore(roomManager.watch, () => read(roomManager));
