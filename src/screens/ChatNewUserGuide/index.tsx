/*
 * Puts the `ChatNewUserGuide` feature on a screen, without any props.
 */
import { ChatNewUserGuide } from '#/features/conversation/healing/guide/ChatNewUserGuide';

export default function ChatNewUserGuidePage() {
  return <ChatNewUserGuide />;
}
