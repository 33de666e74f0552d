import type { View } from 'react-native';

export interface WheelTurn {
  /** Of the pointer, from the middle of the view. */
  x: number;
  y: number;
  /** As far as a page would scroll. */
  right: number;
  down: number;
  /** Two fingers on a touchpad, or the control key, ask to zoom. */
  isPinch: boolean;
}

/** Listens to the mouse wheel over a view. Phones have none. */
export function onWheel(_view: View | null, _listener: (turn: WheelTurn) => void): () => void {
  return () => {};
}
