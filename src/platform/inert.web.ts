/*
 * The browser's `inert` attribute takes focus and clicks from the whole subtree.
 */
import type { ViewProps } from 'react-native';

export const inert = (isInert: boolean) =>
  (isInert ? { inert: true, 'aria-hidden': true } : {}) as ViewProps;
