/*
 * Draws one row as a button and tells a short press from a long one. The handlers from usePresses
 * share one ref: pointer down notes the place and starts a timer, moving or letting go clears it,
 * and the click that follows checks whether the press was already used as a hold.
 */
import { type MouseEvent, type PointerEvent, type ReactNode, useEffect, useRef } from 'react';
import { shortTime } from '../wording';
import { Button, Count } from './parts';

const LONG_PRESS = 500;
const STILL = 8;

export interface Point {
  x: number;
  y: number;
}

interface Props {
  picture: ReactNode;
  name: string;
  tag?: string;
  text: ReactNode;
  time?: number;
  unread?: number;
  isTop?: boolean;
  onPress(): void;
  /** A long press, or a right click. */
  onHold?(at: Point): void;
}

function usePresses({ onPress, onHold }: Props) {
  const press = useRef<Point & { timer?: number; wasHeld?: boolean }>({ x: 0, y: 0 });
  const cancel = () => clearTimeout(press.current.timer);
  // Stops a running timer when the row goes away, so onHold is not called for a row that has left
  // the list.
  useEffect(() => cancel, []);

  function hold(at: Point) {
    cancel();
    // Without an onHold this stays false, so in such a row even a long press ends in onPress.
    press.current.wasHeld = Boolean(onHold);
    onHold?.(at);
  }
  return {
    onPointerDown({ clientX: x, clientY: y }: PointerEvent) {
      cancel();
      // The new object also clears wasHeld, so an earlier hold does not swallow the click of this
      // press.
      press.current = { x, y, timer: window.setTimeout(hold, LONG_PRESS, { x, y }) };
    },
    onPointerMove({ clientX, clientY }: PointerEvent) {
      // A finger may tremble a little: 5 across and 5 down is about 7.1 and still counts, 6 and 6
      // is about 8.5 and ends the hold, as scrolling does.
      if (Math.hypot(clientX - press.current.x, clientY - press.current.y) > STILL) cancel();
    },
    onPointerUp: cancel,
    onPointerCancel: cancel,
    onContextMenu(event: MouseEvent) {
      event.preventDefault();
      hold({ x: event.clientX, y: event.clientY });
    },
    onClick({ detail }: MouseEvent) {
      // A click by the keyboard has no press before it.
      if (!press.current.wasHeld || detail === 0) onPress();
    },
  };
}

/** One line of the list of conversations, or of the search's hits. */
export function Row(props: Props) {
  const { picture, name, tag, text, time, unread, isTop } = props;
  return (
    <Button className={isTop ? 'im-row im-top' : 'im-row'} {...usePresses(props)}>
      {picture}
      <span className="im-row-lines">
        <span>
          <b>{name}</b>
          {tag && <i className="im-tag">{tag}</i>}
          {isTop && <i className="im-tag im-quiet">已置顶</i>}
          {time && <time>{shortTime(time)}</time>}
        </span>
        <span>
          <span className="im-row-text">{text}</span>
          <Count of={unread} />
        </span>
      </span>
    </Button>
  );
}

const tags: Record<number, string> = { 2: '咨询师', 3: '官方' };

export const tagOf = ({ userType }: { userType: number }) => tags[userType];
