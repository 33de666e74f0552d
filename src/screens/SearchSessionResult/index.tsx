/*
 * Passes the session, message and anchor time of the route to the shared SearchHost; a route
 * without params gives three undefined values.
 */
import { useRoute } from '@react-navigation/native';
import { SearchHost } from '#/features/messaging/SearchHost';
import type { SearchHit } from '#/shell/imViews.types';

export default function SearchSessionResult() {
  const { sessionId, messageId, anchorTime }: SearchHit = useRoute().params ?? {};
  return (
    <SearchHost name="SearchSessionResultComponent" {...{ sessionId, messageId, anchorTime }} />
  );
}
