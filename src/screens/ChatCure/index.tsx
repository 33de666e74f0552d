/*
 * Puts the `ChatCure` feature on a screen, without any props.
 */
import { ChatCure } from '#/features/conversation/healing/entry/ChatCure';

export default function ChatCurePage() {
  return <ChatCure />;
}
