import type { NativeScrollEvent } from 'react-native';

/** The end of the content is in sight, or 20 points from it. */
export const isNearEnd = ({ contentOffset, contentSize, layoutMeasurement }: NativeScrollEvent) =>
  layoutMeasurement.height + contentOffset.y >= contentSize.height - 20;
