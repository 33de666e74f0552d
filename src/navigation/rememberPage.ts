import { rootNavigationRef } from './service';

function frontPage() {
  const route = rootNavigationRef.isReady() ? rootNavigationRef.getCurrentRoute() : undefined;
  // The one chat page serves peer after peer, and is another page for each.
  return route?.name === 'InstantP2PMessagingPage'
    ? `${route.key} ${Object(route.params).sessionId}`
    : route?.key;
}

/** For what answers a tap after a wait: tells whether the page of that tap is still in front. */
export function rememberPage() {
  const page = frontPage();
  return () => frontPage() === page;
}
