import { colour, sky, starRing, svg, words } from './kit';

/** Goes with the link to a live room. */
export const liveShare = () =>
  svg(
    400,
    400,
    sky(400, 400, 0.4),
    starRing({ x: 200, y: 200, radius: 170, opacity: 0.5 }),
    words('正在直播', { x: 204, y: 216, size: 48, fill: colour.cream, spacing: 8 }),
  );
