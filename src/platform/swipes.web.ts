import type { View, ViewProps, ViewStyle } from 'react-native';

/** The browser keeps scrolling up and down to itself, and marks no text meanwhile. */
export const sideways = { touchAction: 'pan-y', userSelect: 'none' } as ViewStyle;

export const anyWay = { touchAction: 'none', userSelect: 'none' } as ViewStyle;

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
