/*
 * Fills a screen with the shared conversation list under a fixed name.
 */
import { ConversationList } from '#/features/messaging/ConversationList';

export default function MessageScreen() {
  return <ConversationList name="InstantMessagingView_teacher" />;
}
