import { useEffect, useState } from 'react';
import { onRtcMessage, roomManager } from '#/features/room/roomManager';
import type { RoomData } from '#/features/room/types';
import { addListener } from '#/shell/nativeCalls';
import { FloatingModal } from './FloatingModal';
import { LazyPopup } from './LazyPopup';
import { preparePage } from './pages';
import { withRoom } from './withRoom';

const smallWindow = withRoom('RoomWindow');

/**
 * What lies over all pages, and the live room's anchor for the whole run: it hears the voice-room
 * kit, and is drawn anew whenever the room has changed.
 */
export function FloatingWindow() {
  const [, show] = useState<RoomData>();
  useEffect(() => {
    roomManager.floatStatus = show;
    const kitEvents = addListener('onRtcMessage', onRtcMessage);
    return () => {
      if (roomManager.floatStatus === show) roomManager.floatStatus = undefined;
      kitEvents.remove();
    };
  }, []);

  // A link may end with its line, and then the page that follows could not be fetched.
  const { isOnSeat } = roomManager.roomData;
  useEffect(() => {
    if (isOnSeat) void preparePage('IMEvaluation');
  }, [isOnSeat]);

  return (
    <>
      <LazyPopup {...smallWindow} />
      <FloatingModal />
    </>
  );
}
