import type { PointerEvent, ViewProps } from 'react-native';

/** A page of the browser knows only the labels of screen readers, which may name somebody. */
export const watchTouches = (_onTouch: (label: string) => void): ViewProps => ({});

export const onTouchBegin = (listener: (event: PointerEvent) => void) =>
  ({ onPointerDown: listener, onWheel: listener }) as ViewProps;

export const ownTouches: ViewProps = { onPointerDown: (event) => event.stopPropagation() };
