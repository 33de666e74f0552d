import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef } from 'react';
import type { Id } from '#/api/calls';
import { checkBlack } from '#/features/contact/checkBlack';
import { RoomUtils } from '#/navigation/roomUtils';

/**
 * From somebody's page to the chat with them, unless one has blocked the other. Answers whether the
 * chat has opened.
 */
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
    const isAllowed = await checkBlack({ userId, isWanted: () => isInFront.current });
    if (isAllowed) RoomUtils.push('InstantP2PMessagingPage', { sessionId });
    return Boolean(isAllowed);
  };
}
