/*
 * Rotates a plate in a browser by writing to its element, without rendering again.
 * `onDragSideways` turns pointer events into a distance from where the press began, and the effect
 * turns that into degrees. The angle lives in a ref, so it outlasts renders and a new
 * `pointsPerDegree`.
 */
import { useEffect, useImperativeHandle, useRef } from 'react';
import { View, type ViewStyle } from 'react-native';
import { anyWay } from './swipes.web';
import type { TurntableProps } from './turntable.types';

export type { TurntableHandle } from './turntable.types';

/** Less is a tap. */
const SLACK = 8;

/** Nothing but the plate's own transform changes while the finger moves. */
export function Turntable({ ref, pointsPerDegree, style, plateStyle, children }: TurntableProps) {
  const area = useRef<View>(null);
  const plate = useRef<View>(null);
  const turn = useRef(0);
  useImperativeHandle(ref, () => ({ turn: () => turn.current }), []);

  useEffect(() => {
    const { style } = plate.current as unknown as HTMLElement;
    return onDragSideways(area.current as unknown as HTMLElement, () => {
      // Taken once for each drag, as `way` counts from the press and not from the last move.
      const before = turn.current;
      return (way) => {
        turn.current = before + way / pointsPerDegree;
        style.transform = `rotate(${turn.current}deg)`;
      };
    });
  }, [pointsPerDegree]);

  return (
    <View ref={area} style={[style, anyWay]}>
      <View ref={plate} style={[plateStyle, ownLayer]}>
        {children}
      </View>
    </View>
  );
}

/** `begin` answers with what follows the finger, which tells its way to the right. */
function onDragSideways(area: HTMLElement, begin: () => (way: number) => void) {
  let start: PointerEvent | undefined;
  let follow: ((way: number) => void) | undefined;
  let dragged = false;

  const down = (event: PointerEvent) => {
    if (!event.isPrimary) return;
    start = event;
    // A drag may end without a click; without this reset it would swallow the click of a later
    // tap.
    dragged = false;
  };
  const move = (event: PointerEvent) => {
    if (!start || event.pointerId !== start.pointerId) return;
    const way = event.clientX - start.clientX;
    if (!follow) {
      // Checked only until the drag begins, so the plate can be turned back past its start. The
      // slack is not subtracted: at 4 pixels per degree the first step is 2 degrees or more.
      if (Math.abs(way) < SLACK) return;
      dragged = true;
      follow = begin();
    }
    follow(way);
  };
  const up = (event: PointerEvent) => {
    if (event.pointerId !== start?.pointerId) return;
    start = undefined;
    follow = undefined;
  };
  /** A mouse clicks wherever it is let go, also after a long way. */
  const click = (event: MouseEvent) => {
    if (dragged) event.stopPropagation();
    dragged = false;
  };

  const stop = new AbortController();
  const { signal } = stop;
  area.addEventListener('pointerdown', down, { signal });
  // Capturing hears the click before the plate's content does, so that stopping it there keeps the
  // press from the content.
  area.addEventListener('click', click, { signal, capture: true });
  // Listening on the window keeps the drag going, and lets it end, when the pointer has left the
  // area.
  window.addEventListener('pointermove', move, { signal });
  window.addEventListener('pointerup', up, { signal });
  window.addEventListener('pointercancel', up, { signal });
  return () => stop.abort();
}

const ownLayer = { willChange: 'transform' } as ViewStyle;
