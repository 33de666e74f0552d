import type { ViewProps } from 'react-native';

/** For a view that is drawn but out of reach: of fingers, of the keyboard and of screen readers. */
export const inert = (isInert: boolean): ViewProps =>
  isInert ? { pointerEvents: 'none', 'aria-hidden': true } : {};
