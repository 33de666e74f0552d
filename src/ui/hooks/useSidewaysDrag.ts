import { useEffect, useRef, useState } from 'react';
import { PanResponder, type View } from 'react-native';
import { ignoreClicks, scrollsSideways } from '#/platform/swipes';

/** Less is a tap. */
const SLACK = 10;

interface Actions {
  begin(): void;
  /** `way` counts from where the finger came down, to the right. */
  follow(way: number): void;
  letGo(way: number): void;
}

/**
 * Properties for a view that is dragged to the left and right; it also needs the style `sideways`.
 * Of two such views the inner one follows, and a drag presses nothing.
 */
export function useSidewaysDrag(actions: Actions) {
  const ref = useRef<View>(null);
  const latest = useRef(actions);
  latest.current = actions;
  const [drag] = useState(() => dragSideways(latest));
  useEffect(() => ignoreClicks(ref.current, drag.wasDragged), []);
  return { ref, ...drag.panHandlers };
}

function dragSideways(actions: { current: Actions }) {
  let dragged = false;
  /** The finger had come so far when the view began to follow; the toolkit counts from there. */
  let before = 0;
  const { panHandlers } = PanResponder.create({
    onStartShouldSetPanResponderCapture() {
      dragged = false;
      return false;
    },
    onMoveShouldSetPanResponder(event, { dx, dy }) {
      before = dx;
      return Math.abs(dx) > SLACK && Math.abs(dx) > Math.abs(dy) && !scrollsSideways(event);
    },
    onPanResponderGrant() {
      dragged = true;
      actions.current.begin();
      actions.current.follow(before);
    },
    onPanResponderMove: (_, { dx }) => actions.current.follow(before + dx),
    onPanResponderRelease: (_, { dx }) => actions.current.letGo(before + dx),
    onPanResponderTerminationRequest: () => false,
    onPanResponderTerminate: () => actions.current.letGo(0),
  });
  return { panHandlers, wasDragged: () => dragged };
}
