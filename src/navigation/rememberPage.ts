import { rootNavigationRef } from './service';

function frontPage() {
  const route = rootNavigationRef.isReady() ? rootNavigationRef.getCurrentRoute() : undefined;
  // The one chat page serves peer after peer, and is another page for each.
  return route?.name === 'InstantP2PMessagingPage'
    ? `${route.key} ${Object(route.params).sessionId}`
    : route?.key;
}

/**
 * For a tap that opens something after a wait: tells whether its page is still in front. Without it
 * a room opens over the page that the person has turned to meanwhile.
 *
 *     const isSamePage = rememberPage(); // in the tap, before the first `await`
 *     const liveId = await findLive(userId);
 *     if (isSamePage()) enterRoom(liveId);
 */
export function rememberPage() {
  const page = frontPage();
  return () => frontPage() === page;
}
