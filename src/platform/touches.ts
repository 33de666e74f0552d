import type { GestureResponderEvent, ViewProps } from 'react-native';

interface Part {
  memoizedProps?: Record<string, unknown>;
  return?: Part;
}

const labels = ['my-label', 'aria-label', 'accessibilityLabel'];

/** Tells the label of whatever is touched within a view. Texts stay out: they may be private. */
export const watchTouches = (onTouch: (label: string) => void): ViewProps => ({
  onTouchEndCapture(event: GestureResponderEvent) {
    let part = (event as unknown as { _targetInst?: Part })._targetInst;
    for (; part; part = part.return) {
      const label = labels.map((name) => part?.memoizedProps?.[name]).find(Boolean);
      if (label) return onTouch(String(label));
    }
  },
});

/** A finger or the mouse comes down on a view or on anything in it, or the wheel turns over it. */
export const onTouchBegin = (listener: () => void): ViewProps => ({ onTouchStart: listener });

/** For a view in a page layer: a browser reports its touches to the place that declares it. */
export const ownTouches: ViewProps = {};
