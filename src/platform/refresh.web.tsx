/*
 * Wraps a scroll view so that pulling it down from its top uncovers a wheel and calls `onRefresh`.
 * Touch and mouse listeners, set once on mount, share one gesture: `down` notes the start, `move`
 * turns the way into a dampened distance, and `up` decides by that distance and resets. `start`
 * and `distance` carry the gesture between events, while the states `pulled` and `held` mirror it
 * for drawing.
 */
import { cloneElement, type ReactElement, useEffect, useRef, useState } from 'react';
import {
  ActivityIndicator,
  type RefreshControlProps,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';

/** How far the list gives way at most, and from where on letting go refreshes. */
const FURTHEST = 96;
const ENOUGH = 56;

interface Props extends RefreshControlProps {
  /** The scroll view puts itself in here, and lends its own style. */
  children?: ReactElement<{ style: StyleProp<ViewStyle> }>;
  style?: StyleProp<ViewStyle>;
}

/** Takes the place of the toolkit's own, which does nothing in a browser. */
export function RefreshControl({
  refreshing,
  onRefresh,
  enabled = true,
  tintColor,
  style,
  children,
}: Props) {
  const area = useRef<View>(null);
  const [pulled, setPulled] = useState(0);
  const [held, setHeld] = useState(false);
  // The listeners are made once, so they read the props through this ref; otherwise they would
  // keep those of the first render.
  const latest = useRef({ refreshing, onRefresh, enabled });
  latest.current = { refreshing, onRefresh, enabled };

  useEffect(() => {
    const node = area.current as unknown as HTMLElement;
    // The scroll view comes after the wheel. It is looked up once, so it must stay the same node.
    const list = node.lastElementChild!;
    let start: { x: number; y: number } | undefined;
    let distance = 0;

    const down = (event: TouchEvent | MouseEvent) => {
      const { enabled, refreshing } = latest.current;
      start = enabled && !refreshing && list.scrollTop <= 0 ? point(event) : undefined;
    };
    const move = (event: TouchEvent | MouseEvent) => {
      if (!start) return;
      const { x, y } = point(event);
      const way = y - start.y;
      // Upwards or sideways is somebody else's gesture, unless the list is already giving way.
      if (!distance && (way < 0 || Math.abs(x - start.x) > way)) {
        // Within 8 pixels the direction is still open; beyond that the gesture is given up until
        // the next press.
        if (Math.hypot(x - start.x, way) > 8) start = undefined;
        return;
      }
      if (!distance && way < 8) return;
      // Keeps the browser from scrolling the list itself during the pull.
      if (event.cancelable) event.preventDefault();
      getSelection()?.removeAllRanges();
      // Gives way less and less: 80 pixels move the list about 38, 160 about 61, and it takes just
      // over 140 to reach `ENOUGH`. At least 1, so that pulling back above the start doesn't end
      // the gesture.
      distance = Math.max(1, FURTHEST * (1 - Math.exp(-way / 160)));
      setHeld(true);
      setPulled(distance);
    };
    const up = (event: Event) => {
      if (distance && event.type === 'mouseup') swallowClick();
      if (distance >= ENOUGH) latest.current.onRefresh?.();
      start = undefined;
      distance = 0;
      setHeld(false);
      setPulled(0);
    };

    const undo = [
      listen(node, 'touchstart', down),
      listen(node, 'touchmove', move),
      listen(node, 'touchend', up),
      listen(node, 'touchcancel', up),
      listen(node, 'mousedown', down),
      listen(window, 'mousemove', move),
      listen(window, 'mouseup', up),
    ];
    return () => {
      for (const remove of undo) remove();
    };
  }, []);

  // While refreshing, the list rests at 56, leaving the wheel in view.
  const offset = refreshing ? ENOUGH : pulled;
  return (
    <View ref={area} style={[style, styles.area]}>
      <View style={[styles.wheel, { opacity: Math.min(1, offset / ENOUGH) }]}>
        <ActivityIndicator
          color={(tintColor as string) ?? '#7642EB'}
          animating={refreshing || pulled >= ENOUGH}
          hidesWhenStopped={false}
        />
      </View>
      {children &&
        cloneElement(children, {
          style: [styles.list, !held && styles.gliding, { transform: [{ translateY: offset }] }],
        })}
    </View>
  );
}

/** The list moved along under the mouse, so that letting go would press what lies there. */
function swallowClick() {
  // Capturing on the window comes before the page's own handlers. The timer removes the listener
  // even if no click follows.
  const remove = listen(window, 'click', (event) => event.stopPropagation(), true);
  setTimeout(remove);
}

function point(event: TouchEvent | MouseEvent) {
  // Only for starts and moves: a `touchend` may have no touches left.
  const { clientX, clientY } = 'touches' in event ? event.touches[0]! : event;
  return { x: clientX, y: clientY };
}

function listen(
  target: HTMLElement | Window,
  name: string,
  listener: (event: TouchEvent & MouseEvent) => void,
  capture = false,
) {
  const heard = listener as unknown as EventListener;
  // Not passive, or `preventDefault` in `move` would be ignored.
  target.addEventListener(name, heard, { passive: false, capture });
  return () => target.removeEventListener(name, heard, capture);
}

/** Known to browsers only. */
function inDirection(overflowX: string, overflowY: string) {
  return { overflowX, overflowY } as ViewStyle;
}

const styles = StyleSheet.create({
  area: inDirection('hidden', 'hidden'),
  wheel: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    height: ENOUGH,
    justifyContent: 'center',
  },
  list: { flex: 1, ...inDirection('hidden', 'auto') },
  gliding: { transition: 'transform 0.2s' } as ViewStyle,
});
