import { useEffect, useState } from 'react';
import { roomManager } from '#/features/room/roomManager';
import type { RoomData } from '#/features/room/types';
import { FloatingModal } from './FloatingModal';

/** What lies over all pages. It is drawn anew whenever the live room has changed. */
export function FloatingWindow() {
  const [, show] = useState<RoomData>();
  useEffect(() => {
    roomManager.floatStatus = show;
    return () => {
      roomManager.floatStatus = undefined;
    };
  }, []);
  return <FloatingModal />;
}
