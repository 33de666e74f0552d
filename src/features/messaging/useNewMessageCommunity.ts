import { useEffect, useState } from 'react';
import { reportBuryingPoint } from '#/analytics';
import { type CommunityMessageCount, newMessageCommunity } from '#/api/community';
import { roomManager } from '#/features/room/roomManager';
import { identityIsCustomer } from '#/session/identity';
import { rememberUser } from '#/session/user';
import { logger } from '#/shell/logger';
import nativeBridge from '#/shell/nativeBridge';
import { nativeMethod } from '#/shell/nativeCalls';

const nothingNew = { likesAndFavorites: 0, newFollows: 0, comments: 0, seconds: 60 };

/** Customer-service agents take no part in the community. */
const agentsCount = { ...nothingNew, seconds: 100_000 };

const events = new Map([
  ['MsgLikeAndCollection', 'notification_likes_click'],
  ['MsgNewFocus', 'notification_follower_click'],
  ['MsgComment', 'notification_comment_click'],
]);

/** A tap above the shell's list of conversations, which shows the counts too. */
function openMessages(text: string) {
  let path: string;
  try {
    path = JSON.parse(text).path;
  } catch (error) {
    return logger.debug('[im]Failed to parse params:', error);
  }
  roomManager.navigate(path);
  const event = events.get(path);
  if (event) reportBuryingPoint(event);
}

async function fetchCount(): Promise<CommunityMessageCount> {
  if (identityIsCustomer()) return agentsCount;
  const count = await newMessageCommunity();
  return {
    likesAndFavorites: count?.likesAndFavorites || nothingNew.likesAndFavorites,
    newFollows: count?.newFollows || nothingNew.newFollows,
    comments: count?.comments || nothingNew.comments,
    seconds: count?.seconds || nothingNew.seconds,
  };
}

/** What happened in the community since the user last looked. */
export function useNewMessageCommunity() {
  const [newMessageCount, setNewMessageCount] = useState<CommunityMessageCount>(nothingNew);

  useEffect(
    // A function of its own: the bridge calls one function once, however many listen with it.
    () => nativeBridge.addListener('imHeaderClick', (text: string) => openMessages(text)),
    [],
  );

  async function requestNewMessageCommunity() {
    const isSameUser = rememberUser();
    const count = await fetchCount();
    if (!isSameUser()) return count; // Somebody else's by now.
    setNewMessageCount(count);
    // The next count reaches the shell's list all the same.
    nativeMethod('setNewMessageCommunity', count).catch(() => {});
    return count;
  }
  return { newMessageCount, requestNewMessageCommunity };
}
