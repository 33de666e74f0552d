/*
 * Lays out one chat's messages in order of time, with the unsent ones mixed in, and handles
 * scrolling, time notes and the full-size picture. For each message, line decides on the frame,
 * portrait and sending state, and Content picks the body by its kind. Pressing a picture hands its
 * url up to Thread's state, which opens the Cover.
 */
import { Fragment, useEffect, useRef, useState } from 'react';
import type { Outgoing } from '../memory';
import { resend } from '../sending';
import type { Chat, Message, Party } from '../wire';
import { fullTime, nameOf, summaryOf } from '../wording';
import { Answer, Order } from './Cards';
import { Button, Cover, Portrait, Waiting } from './parts';

/** After a longer silence the time is shown. */
const PAUSE = 5 * 60_000;
const PICTURE = { longest: 200, shortest: 72 };
/** Who has scrolled further up than this is reading, and stays there when the other writes. */
const NEAR_END = 160;

interface Props {
  me: Party;
  chat: Chat;
  unsent?: Outgoing[];
  /** The message that a search has found. */
  markedId?: string;
  onPeer?(): void;
}

function pictureBox({ width, height }: { width: number; height: number }) {
  // Scales down only, then raises short sides. A picture of 1000 by 500 gets the scale 0.2 and a
  // box of 200 by 100. One of 2000 by 200 would be 200 by 20, so its height is raised to 72, and
  // object-fit: cover crops it rather than stretching it. Sizes of 0 give a scale of 1 and a box
  // of 72 by 72.
  const scale = Math.min(1, PICTURE.longest / Math.max(width, height));
  const side = (length: number) => Math.max(PICTURE.shortest, Math.round(length * scale));
  return { width: side(width), height: side(height) };
}

function Content(props: Props & { message: Message; onPicture(url: string): void }) {
  const { me, chat, message, onPicture } = props;
  const { body, isOwn } = message;
  switch (body.kind) {
    case 'picture':
      return (
        <Button className="im-picture" aria-label="查看图片" onClick={() => onPicture(body.url)}>
          <img src={body.url} alt="" style={pictureBox(body)} draggable={false} />
        </Button>
      );
    case 'answer':
      return <Answer answer={body.answer} counsellorId={isOwn ? undefined : chat.peer.userId} />;
    case 'order':
      return <Order order={body.order} opens={me.userType === 3} />;
    default:
      return <p className="im-bubble">{summaryOf(message)}</p>;
  }
}

/**
 * A message marked isRisky shows its failure but offers no resending.
 */
const Failure = ({ message }: { message: Outgoing }) => (
  <p className="im-failure">
    {message.failure}
    {!message.isRisky && <Button onClick={() => resend(message)}>重发</Button>}
  </p>
);

/** The messages of one chat. It is laid out from its end, and so opens there. */
export function Thread(props: Props) {
  const { me, chat, unsent = [], markedId, onPeer } = props;
  const [picture, setPicture] = useState<string>();
  const scroller = useRef<HTMLDivElement>(null);
  // Sorts a copy, so the history in memory keeps its order.
  const messages = [...chat.messages, ...unsent].sort((one, other) => one.time - other.time);
  const last = messages.at(-1);

  // The column is reversed, so scrollTop is 0 at the newest message and negative further up. At
  // -100 a new message brings the view to the end, at -400 it stays, unless the message is one's
  // own. With a markedId the effect depends on that id alone, so later messages do not pull the
  // view from the hit.
  useEffect(() => {
    const box = scroller.current!;
    const marked = box.querySelector<HTMLElement>('[aria-current="true"]');
    if (marked) {
      const above = marked.getBoundingClientRect().top - box.getBoundingClientRect().top;
      // Centres the marked message. In a box 600 high, a message 100 high that starts 350 below
      // the top should start at 250, so the view scrolls by 100.
      box.scrollTop += above - (box.clientHeight - marked.offsetHeight) / 2;
    } else if (last?.isOwn || box.scrollTop > -NEAR_END) box.scrollTop = 0;
  }, [markedId ?? last?.id]);

  function line(message: Message) {
    const { id, isOwn, body } = message;
    if (body.kind === 'tip') return <p className="im-tip">{summaryOf(message)}</p>;
    // A message found among the unsent is still on its way: without a failure it gets the spinner,
    // with one the alarm sign and the line below.
    const outgoing = unsent.find((one) => one.id === id);
    return (
      <>
        <div className={isOwn ? 'im-message im-own' : 'im-message'} aria-current={id === markedId}>
          {!isOwn && onPeer ? (
            <Button aria-label={`${nameOf(chat)}的头像`} onClick={onPeer}>
              <Portrait src={chat.peer.avatar} />
            </Button>
          ) : (
            <Portrait src={(isOwn ? me : chat.peer).avatar} />
          )}
          <Content {...props} message={message} onPicture={setPicture} />
          {outgoing && (outgoing.failure ? <i className="im-alarm">!</i> : <Waiting />)}
        </div>
        {outgoing?.failure && <Failure message={outgoing} />}
      </>
    );
  }

  // The first message is compared with time 0, so the thread starts with a time. The key joins
  // isOwn and id, which keeps an own and a received message with equal ids apart.
  return (
    <>
      <div className="im-scroll im-thread" ref={scroller}>
        <div role="log" aria-label="聊天记录">
          {messages.length === 0 && <p className="im-note">还没有聊天记录</p>}
          {messages.map((message, place) => (
            <Fragment key={`${message.isOwn}${message.id}`}>
              {message.time - (messages[place - 1]?.time ?? 0) > PAUSE && (
                <time className="im-note">{fullTime(message.time)}</time>
              )}
              {line(message)}
            </Fragment>
          ))}
        </div>
      </div>
      {picture && (
        <Cover label="图片" className="im-viewer" onClose={() => setPicture(undefined)}>
          <img src={picture} alt="" />
        </Cover>
      )}
    </>
  );
}
