import type { ReactNode } from 'react';
import { View, type ViewStyle } from 'react-native';

/** The browser turns it without the script's help. */
export const Turning = ({ seconds, children }: { seconds: number; children: ReactNode }) => (
  <View
    style={
      {
        animationKeyframes: { to: { transform: 'rotate(360deg)' } },
        animationDuration: `${seconds}s`,
        animationTimingFunction: 'linear',
        animationIterationCount: 'infinite',
      } as ViewStyle
    }
  >
    {children}
  </View>
);
