import { cubicBezier } from 'react-native-reanimated';

/** How cards travel: slow at both ends. */
export const glide = cubicBezier(0.5, 0, 0.5, 1);
/** How they turn over and fade. */
export const inOut = cubicBezier(0.455, 0.03, 0.515, 0.955);
