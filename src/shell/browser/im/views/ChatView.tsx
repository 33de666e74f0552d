/*
 * Draws one chat: its bar, the messages, and below them either a refusal or the shortcuts and the
 * composer. What it shows comes from the shared memory, which its effects ask the inbox to refresh
 * when it mounts and whenever `visits` grows. By registering on `stage` it also tells the inbox
 * which chat is being read, so that arriving messages count as seen there and raise no banner.
 */
import Ellipsis from 'lucide-react-native/icons/ellipsis';
import MessageCircleOff from 'lucide-react-native/icons/message-circle-off';
import { useEffect, useRef, useState } from 'react';
import { emit } from '../../events';
import { jump, request } from '../application';
import { loadChat, loadTextsLeft, readChatInFront, stage } from '../inbox';
import { countingPeer } from '../sending';
import { nameOf } from '../wording';
import { Composer } from './Composer';
import { Back, Button, Empty, Icon, IconButton, Offline, useMemory, Waiting } from './parts';
import { pageOpener, shortcutsOf } from './shortcuts';
import { Thread } from './Thread';

/** Takes the stage while it is drawn. `visits` grows whenever its page comes back to the front. */
function useStage(sessionId: string) {
  // Handed to the composer, so that `blur` can take the focus from its text field when the shell
  // asks for it.
  const field = useRef<HTMLTextAreaElement>(null);
  const [visits, setVisits] = useState(0);
  // Runs once per mount and keeps the first `sessionId`, so another session needs a freshly
  // mounted view.
  useEffect(() => {
    const view = {
      sessionId,
      onFront: () => setVisits((count) => count + 1),
      blur: () => field.current?.blur(),
    };
    stage.view = view;
    // The page may have come to the front before this view was mounted; the shell's call then
    // found no view, and the chat is marked as read here.
    readChatInFront();
    // The next view may already have taken the stage by the time this one is cleaned up, and must
    // not be removed from it.
    return () => {
      if (stage.view === view) stage.view = undefined;
    };
  }, []);
  return { field, visits };
}

/** Asks how a counsellor stands to this customer: live or not, and how many messages are left. */
function useIsLive(userId: string | undefined, visits: number) {
  const [isLive, setLive] = useState(false);
  useEffect(() => {
    // Without a counted counsellor there is nothing to ask.
    if (!userId) return;
    loadTextsLeft(userId);
    // `Object()` turns missing content into an empty object, which counts as not live. If no
    // answer comes, the last known state stays.
    request('initial-status', { userId }).then(({ content }) => setLive(Object(content).live));
  }, [userId, visits]);
  return isLive;
}

export function ChatView({ sessionId }: { sessionId: string }) {
  const { me, chats, outbox, refusals, textsLeft, isOffline } = useMemory();
  const { field, visits } = useStage(sessionId);
  const counsellorId = countingPeer(sessionId);
  const isLive = useIsLive(counsellorId, visits);
  const [failure, setFailure] = useState<string>();

  // Waits until the hub has said who is logged in, and loads again after an offline spell or a new
  // visit. It depends on the user id rather than on `me`, so a refreshed copy of the same person
  // does not trigger another load. A failure is only seen while the chat is not in memory; a known
  // chat stays on screen.
  useEffect(() => {
    if (me && !isOffline) loadChat(sessionId).catch(({ message }) => setFailure(message));
  }, [me?.userId, isOffline, visits]);

  const chat = chats[sessionId];
  // Undefined without a counsellor or before the count is known, and then no count is drawn. Zero
  // has to be told apart from that, hence the check for a number below: 0 shows 剩余0条 in the
  // `im-none-left` style.
  const left = counsellorId && textsLeft[counsellorId];
  const more = (userId: string) => jump('MoreAction', { userId, yxUserId: sessionId });

  return (
    <div className="im-view">
      <header className="im-bar">
        <Back onPress={() => emit('closeP2PPage')} />
        <div>
          <h1>{chat && nameOf(chat)}</h1>
          {isLive && <i className="im-live">直播中</i>}
        </div>
        {chat && <IconButton icon={Ellipsis} label="更多" onPress={() => more(chat.peer.userId)} />}
      </header>
      <Offline />
      {me && chat ? (
        <>
          <Thread
            me={me}
            chat={chat}
            unsent={outbox.filter((message) => message.sessionId === sessionId)}
            onPeer={pageOpener(me, chat.peer)}
          />
          {refusals[sessionId] ? (
            <p className="im-refusal">{refusals[sessionId]}</p>
          ) : (
            <>
              <nav className="im-shortcuts">
                {shortcutsOf(me, chat).map(([text, icon, act]) => (
                  <Button key={text} onClick={act}>
                    <Icon of={icon} size={15} />
                    {text}
                  </Button>
                ))}
                {typeof left === 'number' && (
                  <span className={left ? undefined : 'im-none-left'}>剩余{left}条</span>
                )}
              </nav>
              <Composer sessionId={sessionId} ref={field} />
            </>
          )}
        </>
      ) : failure ? (
        <Empty icon={MessageCircleOff}>{failure}</Empty>
      ) : (
        <Waiting />
      )}
    </div>
  );
}
