/*
 * Turns the browser's wheel events over a view into turns measured from its middle, until the
 * returned function is called.
 */
import type { View } from 'react-native';
import type { WheelTurn } from './wheel';

export type { WheelTurn };

/** Some browsers count in lines, others in pixels. */
const lineHeight = 16;

export function onWheel(view: View | null, listener: (turn: WheelTurn) => void): () => void {
  const element = view as unknown as HTMLElement | null;
  const hear = (event: WheelEvent) => {
    // The browser would zoom or leave the whole page.
    event.preventDefault();
    const { left, top, width, height } = element!.getBoundingClientRect();
    // Three lines down arrive as deltaY 3 and become 48; pixel counts pass unchanged.
    const unit = event.deltaMode === WheelEvent.DOM_DELTA_LINE ? lineHeight : 1;
    listener({
      x: event.clientX - left - width / 2,
      y: event.clientY - top - height / 2,
      right: event.deltaX * unit,
      down: event.deltaY * unit,
      isPinch: event.ctrlKey,
    });
  };
  // Without passive: false the browser may ignore preventDefault.
  element?.addEventListener('wheel', hear, { passive: false });
  return () => element?.removeEventListener('wheel', hear);
}
