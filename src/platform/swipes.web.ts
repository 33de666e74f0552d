import {
  type GestureResponderEvent,
  StyleSheet,
  type View,
  type ViewProps,
  type ViewStyle,
} from 'react-native';

/**
 * The browser marks no text meanwhile, and of the scrolling keeps at most that up and down to itself.
 * Safari knows `userSelect` by another name, which only a style sheet adds.
 */
export const { sideways, anyWay } = StyleSheet.create({
  sideways: { touchAction: 'pan-y', userSelect: 'none' } as ViewStyle,
  anyWay: { touchAction: 'none', userSelect: 'none' } as ViewStyle,
});

export const onLetGo = (listener: () => void) =>
  ({ onTouchEnd: listener, onMouseUp: listener }) as ViewProps;

/** A mouse clicks wherever it is let go, also after a long way. */
export function ignoreClicks(view: View | null, wasDragged: () => boolean) {
  const element = view as unknown as HTMLElement | null;
  const hear = (event: MouseEvent) => {
    if (wasDragged()) event.stopPropagation();
  };
  element?.addEventListener('click', hear, true);
  return () => element?.removeEventListener('click', hear, true);
}

/** A mouse scrolls no list by dragging; a finger does, and the browser asks nobody. */
export function scrollsSideways({ nativeEvent, target }: GestureResponderEvent) {
  if (!(nativeEvent as unknown as Event).type.startsWith('touch')) return false;
  for (let part = target as unknown as Element | null; part; part = part.parentElement) {
    const isLonger = part.scrollWidth > part.clientWidth;
    if (isLonger && /auto|scroll/.test(getComputedStyle(part).overflowX)) return true;
  }
  return false;
}

/** Tab would walk into it, and the browser would scroll it into sight. */
export const outOfSight = (hidden: boolean) =>
  ({ 'aria-hidden': hidden, inert: hidden }) as ViewProps;

/** What is only hidden the browser still scrolls to, for the focus or a search, and never back. */
export const clipped = { overflow: 'clip' } as unknown as ViewStyle;

export const withoutMenu = {
  onContextMenu: (event: MouseEvent) => event.preventDefault(),
} as ViewProps;
