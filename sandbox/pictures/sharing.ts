import { colour, sky, starRing, svg, words } from './kit';

const thumbnail = (text: string) => () =>
  svg(
    400,
    400,
    sky(400, 400, 0.4),
    starRing({ x: 200, y: 200, radius: 170, opacity: 0.5 }),
    words(text, { x: 204, y: 216, size: 48, fill: colour.cream, spacing: 8 }),
  );

/** Goes with the link to a live room. */
export const liveShare = thumbnail('正在直播');

/** Goes with the link to a post that has no picture. */
export const postShare = thumbnail('璐米动态');

/** Asks a friend to fill in when and where they were born. */
export const invitation = () =>
  svg(
    600,
    800,
    sky(600, 800, 0.35),
    starRing({ x: 300, y: 300, radius: 220, opacity: 0.5 }),
    words('告诉我你的星图', { x: 303, y: 620, size: 46, fill: colour.cream, spacing: 6 }),
    words('解锁我们的缘分指数', { x: 302, y: 690, size: 28, fill: colour.mist, spacing: 4 }),
  );
