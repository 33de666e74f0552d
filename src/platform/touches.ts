import type { GestureResponderEvent, ViewProps } from 'react-native';

interface Part {
  memoizedProps?: Record<string, unknown>;
  return?: Part;
}

/**
 * Tells which action is touched within a view, by its "my-label". Texts and the labels of screen
 * readers stay out: they may name somebody.
 */
export const watchTouches = (onTouch: (label: string) => void): ViewProps => ({
  onTouchEndCapture(event: GestureResponderEvent) {
    let part = (event as unknown as { _targetInst?: Part })._targetInst;
    for (; part; part = part.return) {
      const label = part.memoizedProps?.['my-label'];
      if (label) return onTouch(String(label));
    }
  },
});

/** A finger or the mouse comes down on a view or on anything in it, or the wheel turns over it. */
export const onTouchBegin = (listener: (event: GestureResponderEvent) => void): ViewProps => ({
  onTouchStart: listener,
});

/** For a view in a page layer: a browser reports its touches to the place that declares it. */
export const ownTouches: ViewProps = {};
