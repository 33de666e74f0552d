import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef } from 'react';
import type { Id } from '#/api/calls';
import { checkBlack } from '#/features/contact/checkBlack';
import { RoomUtils } from '#/navigation/roomUtils';

/** From somebody's page to the chat with them, unless one has blocked the other. */
export function useChatFromPage(userId: Id) {
  const isInFront = useRef(false);
  useFocusEffect(
    useCallback(() => {
      isInFront.current = true;
      return () => {
        isInFront.current = false;
      };
    }, []),
  );

  return async (sessionId: string) => {
    // By the time of the answer the user may be reading about somebody else.
    if (await checkBlack({ userId, isWanted: () => isInFront.current }))
      RoomUtils.push('InstantP2PMessagingPage', { sessionId });
  };
}
