/*
 * Gives browsers the pull to refresh that phones have built in. `listenToPulls` follows finger or
 * mouse outside React and reports the distance, which moves the content down and fades the ring
 * in. Letting go far enough calls `onRefresh`, and `refreshing` then holds the content open.
 */
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { type RefreshControlProps, StyleSheet, View, type ViewStyle } from 'react-native';
import { StarRing } from './StarRing';
import { useTheme } from './theme';

/** Pulled this far, it refreshes. */
const ENOUGH = 56;

/** A browser's scroll view hands itself over as the child. */
export function PullDown({
  refreshing,
  onRefresh,
  progressViewOffset = 0,
  style,
  children,
}: RefreshControlProps & { children?: ReactNode }) {
  const theme = useTheme();
  const frame = useRef<View>(null);
  const refresh = useRef(onRefresh);
  // The listeners are added only once, so they reach the newest callback through this ref.
  refresh.current = onRefresh;
  const [pulled, setPulled] = useState(0);

  useEffect(() => {
    const element = frame.current as unknown as HTMLElement;
    return listenToPulls(element, setPulled, () => refresh.current?.());
  }, []);

  const offset = refreshing ? ENOUGH : pulled;
  const move = {
    transform: [{ translateY: offset }],
    transitionProperty: 'transform',
    transitionDuration: pulled ? '0s' : '0.2s',
  } as ViewStyle;
  return (
    <View ref={frame} style={[style, styles.frame]}>
      {offset > 0 && (
        <View
          style={[
            styles.ring,
            { marginTop: progressViewOffset, opacity: Math.min(offset / ENOUGH, 1) },
          ]}
        >
          <StarRing size={28} turn={refreshing ? 3 : undefined} color={theme.actionText} />
        </View>
      )}
      <View style={[styles.content, move]}>{children}</View>
    </View>
  );
}

function listenToPulls(frame: HTMLElement, show: (pulled: number) => void, refresh: () => void) {
  let start: { x: number; y: number } | undefined;
  let pulled = 0;

  const begin = (event: TouchEvent | MouseEvent) => {
    // The content is the frame's last child, after the ring, and the list is the first thing in
    // it.
    const list = frame.lastElementChild?.firstElementChild;
    // Only a pull that begins at the very top counts; elsewhere the gesture is left to scrolling.
    start = list && list.scrollTop <= 0 ? pointOf(event) : undefined;
    pulled = 0;
  };
  const move = (event: TouchEvent | MouseEvent) => {
    if (!start) return;
    const { x, y } = pointOf(event);
    const way = y - start.y;
    if (!pulled) {
      // Upwards is scrolling, sideways a swipe or the marking of a text, and a few pixels are a tap.
      if (way < 0 || Math.abs(x - start.x) > Math.max(way, 8)) start = undefined;
      // Under 8 pixels it is still undecided, and the next move is judged again.
      if (!start || way < 8) return;
    }
    event.preventDefault();
    // A mouse marks the texts it passes, and the next pull would drag those in place of the list.
    getSelection()?.removeAllRanges();
    // The content follows at half the way: 112 pixels give the 56 that are enough, and from 168 on
    // it stays at 84.
    pulled = Math.min(Math.max(way, 0) / 2, ENOUGH * 1.5);
    show(pulled);
  };
  const end = () => {
    if (!start) return;
    start = undefined;
    show(0);
    // `pulled` is kept after the end, since the click that follows a mouse pull is told by it.
    if (pulled >= ENOUGH) refresh();
  };
  const click = (event: MouseEvent) => {
    // Caught on its way down, before a row under the pointer can take the pull for a press.
    if (pulled) event.stopPropagation();
    pulled = 0;
  };

  const stop = new AbortController();
  const { signal } = stop;
  frame.addEventListener('touchstart', begin, { signal, passive: true });
  // Must not be passive, or `preventDefault` in `move` would have no effect.
  frame.addEventListener('touchmove', move, { signal, passive: false });
  frame.addEventListener('touchend', end, { signal });
  frame.addEventListener('touchcancel', end, { signal });
  frame.addEventListener('mousedown', begin, { signal });
  // On the window, so that a mouse leaving the frame still moves and ends the pull.
  window.addEventListener('mousemove', move, { signal });
  window.addEventListener('mouseup', end, { signal });
  frame.addEventListener('click', click, { signal, capture: true });
  return () => stop.abort();
}

function pointOf(event: TouchEvent | MouseEvent) {
  // A `touchend` may have no touches left, so this is for beginning and moving only.
  const { clientX, clientY } = 'touches' in event ? event.touches[0]! : event;
  return { x: clientX, y: clientY };
}

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  ring: { position: 'absolute', top: 14, alignSelf: 'center' },
  content: { flex: 1 },
});
