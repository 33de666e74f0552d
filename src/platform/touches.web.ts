import type { ViewProps } from 'react-native';

export const watchTouches = (onTouch: (label: string) => void) =>
  ({
    onClickCapture({ target }: MouseEvent) {
      const labelled = (target as Element).closest('[aria-label]');
      if (labelled) onTouch(labelled.getAttribute('aria-label') ?? '');
    },
  }) as ViewProps;

export const onTouchBegin = (listener: () => void) =>
  ({ onPointerDown: listener, onWheel: listener }) as ViewProps;

export const ownTouches: ViewProps = { onPointerDown: (event) => event.stopPropagation() };
