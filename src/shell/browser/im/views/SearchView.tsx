/*
 * Searches the chats held in memory and shows the history around a hit. SearchView filters again
 * on each render, so hits follow both the typing and newly arrived messages. Pressing a hit jumps
 * with the session and message ids, and HistoryView takes these to draw the Thread with that
 * message marked.
 */
import Search from 'lucide-react-native/icons/search';
import SearchX from 'lucide-react-native/icons/search-x';
import { useEffect, useRef, useState } from 'react';
import { pressBackKey } from '#/platform/backKey.web';
import type { SearchHit } from '../../../imViews.types';
import { jump } from '../application';
import { allChats } from '../memory';
import type { Chat } from '../wire';
import { nameOf, summaryOf } from '../wording';
import { Back, Empty, Icon, Portrait, useMemory, Waiting } from './parts';
import { Row, tagOf } from './Row';
import { Thread } from './Thread';

/** So many characters before a hit stay in its row. */
const LEAD = 6;

/** Newest first, each with the text around the word. */
function findIn(chats: Chat[], word: string) {
  // Each message gives at most one hit, at the first place where the word occurs, with case
  // ignored. The text searched is the summary, so what summaryOf makes of a picture or an order is
  // what can be found.
  const hits = chats.flatMap((chat) =>
    chat.messages.flatMap((message) => {
      const text = summaryOf(message);
      const at = text.toLowerCase().indexOf(word.toLowerCase());
      // Tips are left out even when their text matches.
      if (at < 0 || message.body.kind === 'tip') return [];
      // Spreading splits by code points and not by UTF-16 units, so cutting the lead does not
      // halve an emoji. For the word "hi" in "abcdefghij" the lead has 7 characters, more than 6,
      // and before becomes "…bcdefg", found "hi" and after "j". A lead of 6 or fewer stays whole,
      // without the ellipsis.
      const lead = [...text.slice(0, at)];
      const before = (lead.length > LEAD ? ['…', ...lead.slice(-LEAD)] : lead).join('');
      const end = at + word.length;
      return { chat, message, before, found: text.slice(at, end), after: text.slice(end) };
    }),
  );
  return hits.sort((one, other) => other.message.time - one.message.time);
}

export function SearchView() {
  const known = useMemory();
  const [typed, setTyped] = useState('');
  const field = useRef<HTMLInputElement>(null);
  // The page is still sliding in: scrolling to the field would tear it.
  useEffect(() => field.current?.focus({ preventScroll: true }), []);

  const word = typed.trim();
  // Without this check a blank field would list nearly everything, since indexOf finds an empty
  // word at 0 in any text.
  const hits = word ? findIn(allChats(known), word) : [];

  return (
    <div className="im-view">
      <header className="im-search">
        <Back onPress={pressBackKey} />
        <label>
          <Icon of={Search} size={17} />
          <input
            ref={field}
            value={typed}
            placeholder="搜索聊天记录"
            enterKeyHint="search"
            onChange={({ target }) => setTyped(target.value)}
          />
        </label>
      </header>
      <div className="im-scroll im-list">
        {hits.length > 0 && <p className="im-caption">{hits.length}条相关记录</p>}
        <section className="im-card">
          {hits.map(({ chat, message: { id, time }, before, found, after }) => (
            <Row
              key={`${chat.sessionId}${id}`}
              picture={<Portrait src={chat.peer.avatar} />}
              name={nameOf(chat)}
              tag={tagOf(chat.peer)}
              time={time}
              text={[before, <mark key="found">{found}</mark>, after]}
              onPress={() =>
                jump('SearchSessionResult', {
                  sessionId: chat.sessionId,
                  messageId: id,
                  anchorTime: time,
                })
              }
            />
          ))}
        </section>
        {!word && <Empty icon={Search}>输入关键词，查找聊过的内容</Empty>}
        {word && hits.length === 0 && <Empty icon={SearchX}>没有找到相关的聊天记录</Empty>}
      </div>
    </div>
  );
}

/** A chat's history at the message that was found. Nothing is written or marked as read here. */
export function HistoryView({ sessionId = '', messageId }: SearchHit) {
  // Until me is known the page waits, because a missing chat means nothing before that. Once me is
  // there, a missing chat is reported as not found. Thread gets neither unsent nor onPeer here, so
  // no resend button appears and the portraits cannot be pressed.
  const { me, chats } = useMemory();
  const chat = chats[sessionId];
  return (
    <div className="im-view">
      <header className="im-bar">
        <Back onPress={pressBackKey} />
        <div>
          <h1>{chat ? nameOf(chat) : '聊天记录'}</h1>
        </div>
      </header>
      {!me && <Waiting />}
      {me && chat && <Thread me={me} chat={chat} markedId={messageId} />}
      {me && !chat && <Empty icon={SearchX}>没有找到这段聊天记录</Empty>}
    </div>
  );
}
