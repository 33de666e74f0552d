import { useRoom } from './useRoom';

/** The lines of the room's chat, newest first. They come without a new drawing of the room. */
export const useMessages = () => useRoom(({ roomData }) => roomData.messages);
