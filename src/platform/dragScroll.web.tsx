import { useImperativeHandle, useLayoutEffect, useRef } from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  type View,
} from 'react-native';
import type { DragScrollProps } from './dragScroll';
import { ignoreClicks } from './swipes';

export type { DragScrollProps };

/** Less than this is a tap. */
const SLOP = 6;
/** A list stands still when no step has come for this long. */
const STILL = 120;

/** A browser knows no first offset, tells of no drag, and lets no mouse drag: all that is made here. */
export function DragScrollView({ ref, rests, contentOffset, ...props }: DragScrollProps) {
  const list = useRef<ScrollView>(null);
  const latest = useRef(props);
  latest.current = props;
  useImperativeHandle(ref, () => list.current!, []);

  useLayoutEffect(() => {
    const node: HTMLElement = list.current!.getScrollableNode();
    const isSideways = Boolean(props.horizontal);
    const first = (isSideways ? contentOffset?.x : contentOffset?.y) ?? 0;
    const stop = new AbortController();
    const scroller: Scroller = {
      node,
      side: isSideways ? 'scrollLeft' : 'scrollTop',
      rest: rests ? first : undefined,
      isHeld: false,
      signal: stop.signal,
      props: () => latest.current,
    };
    const undo = [keepPlace(scroller, first), followDrags(scroller)];
    if (rests) keepAtRest(scroller, first);
    return () => {
      stop.abort();
      for (const end of undo) end();
    };
  }, []);

  return <ScrollView ref={list} {...props} />;
}

interface Scroller {
  node: HTMLElement;
  side: 'scrollLeft' | 'scrollTop';
  rest?: number;
  isHeld: boolean;
  signal: AbortSignal;
  props(): DragScrollProps;
}

/** A hidden page can't be scrolled and may forget where it was: it is placed when it shows. */
function keepPlace({ node, side, rest = 0, signal }: Scroller, first: number) {
  let place = first;
  let isShown = false;
  const follow = () => {
    const shows = node.clientWidth > 0;
    if (shows && !isShown) node[side] = Math.max(place, rest);
    isShown = shows;
  };
  const remember = () => {
    if (isShown && node.clientWidth > 0) place = node[side];
  };
  if (first) follow();
  node.addEventListener('scroll', remember, { signal, passive: true });
  const observer = new ResizeObserver(follow);
  observer.observe(node);
  return () => observer.disconnect();
}

function followDrags(scroller: Scroller) {
  const { node, side, rest, signal, props } = scroller;
  let drag: { along: number; across: number; isOurs?: boolean } | undefined;
  let wasDragged = false;

  function pointOf(event: TouchEvent | MouseEvent) {
    const { clientX: x, clientY: y } = 'touches' in event ? event.touches[0]! : event;
    return side === 'scrollLeft' ? { along: x, across: y } : { along: y, across: x };
  }
  function tell(name: 'onScroll' | 'onScrollBeginDrag' | 'onScrollEndDrag') {
    const nativeEvent = {
      contentOffset: { x: node.scrollLeft, y: node.scrollTop },
      contentSize: { width: node.scrollWidth, height: node.scrollHeight },
      layoutMeasurement: { width: node.clientWidth, height: node.clientHeight },
    };
    props()[name]?.({
      nativeEvent,
      timeStamp: Date.now(),
    } as NativeSyntheticEvent<NativeScrollEvent>);
  }

  function down(event: TouchEvent | MouseEvent) {
    wasDragged = false;
    if (scroller.isHeld || props().scrollEnabled === false) return;
    if ('touches' in event || event.button === 0) drag = pointOf(event);
  }
  function move(event: TouchEvent | MouseEvent) {
    if (!drag) return;
    const point = pointOf(event);
    const way = point.along - drag.along;
    if (!scroller.isHeld) {
      const aside = Math.abs(point.across - drag.across);
      if (Math.max(aside, Math.abs(way)) < SLOP) return;
      // Across the list is somebody else's gesture.
      if (aside > Math.abs(way)) return up();
      // A finger scrolls by itself. A pull is taken from it, or its swing would outlast the release.
      const isPull = rest !== undefined && way > 0 && node[side] < rest + 1;
      drag.isOurs = !('touches' in event) || (isPull && event.cancelable);
      scroller.isHeld = true;
      tell('onScrollBeginDrag');
    }
    if (!drag.isOurs) return;
    if (event.cancelable) event.preventDefault();
    getSelection()?.removeAllRanges();
    const steps = Math.round(way);
    node[side] -= steps;
    drag.along += steps;
    tell('onScroll');
  }
  function up() {
    drag = undefined;
    if (!scroller.isHeld) return;
    tell('onScroll');
    scroller.isHeld = false;
    // The click that a mouse makes of it comes in this same turn.
    wasDragged = true;
    setTimeout(() => {
      wasDragged = false;
    });
    tell('onScrollEndDrag');
  }

  node.addEventListener('touchstart', down, { signal, passive: true });
  node.addEventListener('touchmove', move, { signal, passive: rest === undefined });
  node.addEventListener('touchend', up, { signal });
  node.addEventListener('touchcancel', up, { signal });
  node.addEventListener('mousedown', down, { signal });
  node.addEventListener('dragstart', (event) => event.preventDefault(), { signal });
  window.addEventListener('mousemove', move, { signal });
  window.addEventListener('mouseup', up, { signal, capture: true });
  return ignoreClicks(node as unknown as View, () => wasDragged);
}

/** Wheel, keys and the swing of a finger all end at the resting place. */
function keepAtRest(scroller: Scroller, rest: number) {
  const { node, signal } = scroller;
  let timer: ReturnType<typeof setTimeout> | undefined;

  function turn(event: WheelEvent) {
    if (event.ctrlKey || event.deltaY >= 0 || node.scrollTop + event.deltaY >= rest) return;
    event.preventDefault();
    node.scrollTop = rest;
  }
  function settle() {
    // The toolkit has put a `scrollTo` of its own on the element, which knows no `top`.
    if (!scroller.isHeld && Math.round(node.scrollTop) < rest)
      node.scroll({ top: rest, behavior: 'smooth' });
  }
  function wait() {
    clearTimeout(timer);
    timer = setTimeout(settle, STILL);
  }
  node.addEventListener('wheel', turn, { signal, passive: false });
  node.addEventListener('scroll', wait, { signal, passive: true });
  signal.addEventListener('abort', () => clearTimeout(timer));
}
