import type { Curve } from '#/platform/moving';

/** How cards travel: slow at both ends. */
export const glide: Curve = [0.5, 0, 0.5, 1];
/** How they turn over and fade. */
export const inOut: Curve = [0.455, 0.03, 0.515, 0.955];
