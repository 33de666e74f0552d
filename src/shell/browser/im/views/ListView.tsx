/*
 * Draws the chat list from the shared memory: community entries, notice boxes, and one card that
 * mixes private chats with AI talks. Both kinds are turned into the same row shape, so they can be
 * sorted together and drawn by Row. A press opens the session or follows the talk's link; a long
 * press stores a point and its choices in the menu state, which puts RowMenu over the list.
 */
import Bell from 'lucide-react-native/icons/bell';
import Gift from 'lucide-react-native/icons/gift';
import Heart from 'lucide-react-native/icons/heart';
import MessageCircle from 'lucide-react-native/icons/message-circle';
import ReceiptText from 'lucide-react-native/icons/receipt-text';
import Search from 'lucide-react-native/icons/search';
import UserPlus from 'lucide-react-native/icons/user-plus';
import { useState } from 'react';
import { isIos } from '#/platform/device.web';
import { emit } from '../../events';
import { follow, jump } from '../application';
import { type AiTalk, allChats } from '../memory';
import type { Chat, NoticeBox } from '../wire';
import { nameOf, noticeNames, summaryOf } from '../wording';
import { type Choice, chatChoices, talkChoices } from './listActions';
import {
  Button,
  Count,
  Cover,
  Empty,
  Icon,
  IconButton,
  Offline,
  Portrait,
  useMemory,
  Waiting,
} from './parts';
import { type Point, Row, tagOf } from './Row';

/**
 * Here count is a key into the community counts and path is what the click emits. A key missing
 * from the counts gives undefined, which Count treats as 0 and draws nothing.
 */
const entries = [
  {
    text: '赞和收藏',
    path: 'MsgLikeAndCollection',
    count: 'likesAndFavorites',
    icon: Heart,
    tint: 'red',
  },
  { text: '新增关注', path: 'MsgNewFocus', count: 'newFollows', icon: UserPlus, tint: 'blue' },
  { text: '评论', path: 'MsgComment', count: 'comments', icon: MessageCircle, tint: 'green' },
];

/**
 * NoticeRow destructures the entry found under the box's sessionId, so an id without an entry here
 * would throw while rendering.
 */
const noticeLooks = {
  system_notice: { icon: Bell, tint: 'violet' },
  service_notice: { icon: ReceiptText, tint: 'blue' },
  activity_notice: { icon: Gift, tint: 'orange' },
};

const openSession = (sessionId: string) => emit('openSessionPage', { sessionId, type: 0 });

const Entries = ({ counts }: { counts: Partial<Record<string, number>> }) => (
  <nav className="im-entries">
    {entries.map(({ text, path, count, icon, tint }) => (
      <Button key={path} onClick={() => emit('imHeaderClick', { path })}>
        <span className={`im-emblem im-${tint}`}>
          <Icon of={icon} size={24} />
        </span>
        {text}
        <Count of={counts[count]} />
      </Button>
    ))}
  </nav>
);

/**
 * A notice's time is multiplied by 1000 on its way to Row, while chats and talks pass theirs
 * unchanged. A box with no last notice shows the fallback text and no time.
 */
function NoticeRow({ sessionId, unread, last }: NoticeBox) {
  const { icon, tint } = noticeLooks[sessionId];
  return (
    <Row
      picture={
        <span className={`im-emblem im-${tint}`}>
          <Icon of={icon} />
        </span>
      }
      name={noticeNames[sessionId]}
      text={last?.data.title ?? '暂无通知'}
      time={last && last.time * 1000}
      unread={unread}
      onPress={() => openSession(sessionId)}
    />
  );
}

interface Menu {
  at: Point;
  choices: Choice[];
}

const MENU_WIDTH = 132;
const CHOICE_HEIGHT = 44;
/** For the tab bar, and the coupon's bar that may lie above it. */
const KEPT_FREE = 124;

/**
 * The buttons do not close the menu themselves. Their click bubbles up to Cover, whose onClick
 * does it, so act runs first and the menu goes right after, even if act is still waiting for an
 * answer.
 */
function RowMenu({ at, choices, onClose }: Menu & { onClose(): void }) {
  // Keeps the menu inside the window. With a width of 390, a press at x 300 is moved to 390 - 132
  // - 16 = 242. With a height of 844 and three choices, top is at most 844 - 124 - 132 = 588, so a
  // press at y 700 opens it there.
  const left = Math.min(at.x, innerWidth - MENU_WIDTH - 16);
  const top = Math.min(at.y + 4, innerHeight - KEPT_FREE - choices.length * CHOICE_HEIGHT);
  return (
    <Cover label="会话操作" className="im-menu" onClose={onClose}>
      <div style={{ left, top, width: MENU_WIDTH }}>
        {choices.map(({ text, act }) => (
          <Button key={text} style={{ height: CHOICE_HEIGHT }} onClick={act}>
            {text}
          </Button>
        ))}
      </div>
    </Cover>
  );
}

/** The conversations of whoever is logged in: notices, then pinned talks, then the newest first. */
export function ListView() {
  const known = useMemory();
  const [menu, setMenu] = useState<Menu>();

  const chatRow = (chat: Chat) => {
    const { sessionId, peer, unread, messages } = chat;
    const unsent = known.outbox.findLast((message) => message.sessionId === sessionId);
    // An unsent message stands for the chat only when it is strictly newer than the last one in
    // its history; at equal times the history wins. The failure mark depends on this choice too,
    // so an older failed message does not show in the list.
    const last = unsent && unsent.time > (messages.at(-1)?.time ?? 0) ? unsent : messages.at(-1);
    // A chat with neither history nor unsent messages gives an empty array, which flatMap drops,
    // so it gets no row.
    if (!last) return [];
    return {
      id: sessionId,
      picture: <Portrait src={peer.avatar} />,
      name: nameOf(chat),
      tag: tagOf(peer),
      text: `${last === unsent && unsent.failure ? '[未发送] ' : ''}${summaryOf(last)}`,
      time: last.time,
      unread,
      isTop: false,
      onPress: () => openSession(sessionId),
      onHold: (at: Point) => setMenu({ at, choices: chatChoices(chat) }),
    };
  };
  const talkRow = (talk: AiTalk) => ({
    id: talk.masterId,
    picture: <Portrait src={talk.avatar} />,
    name: talk.nickname,
    tag: 'AI',
    text: talk.content.slice(0, 60),
    time: talk.time,
    isTop: talk.isTop,
    onPress: () => follow(talk.jumpUrl),
    onHold: (at: Point) => setMenu({ at, choices: talkChoices(talk) }),
  });
  // Pinned rows come first whatever their time: a pinned talk from time 10 stands above a chat
  // from time 90. Within each group the newest leads. Chats have isTop false, so only talks can be
  // pinned. The sort works in place, but on a new array, so memory keeps its own order.
  const rows = [...allChats(known).flatMap(chatRow), ...known.aiTalks.map(talkRow)].sort(
    (one, other) => Number(other.isTop) - Number(one.isTop) || other.time - one.time,
  );

  return (
    <div className="im-view">
      <header className="im-list-head">
        <h1>消息</h1>
        {!isIos && <IconButton icon={Search} label="搜索" onPress={() => jump('Search')} />}
      </header>
      <Offline />
      <div className="im-scroll im-list">
        {known.hasCommunity && <Entries counts={known.community} />}
        <section className="im-card">
          {known.boxes.map((box) => (
            <NoticeRow key={box.sessionId} {...box} />
          ))}
        </section>
        <section className="im-card">
          {rows.map(({ id, ...row }) => (
            <Row key={id} {...row} />
          ))}
        </section>
        {!known.me && !known.isOffline && <Waiting />}
        {known.me && rows.length === 0 && <Empty icon={MessageCircle}>还没有私聊消息</Empty>}
      </div>
      {menu && <RowMenu {...menu} onClose={() => setMenu(undefined)} />}
    </div>
  );
}
