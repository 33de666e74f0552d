/*
 * Draws three banners through `stripBanner`, each with its own gradient and ornament, and gives
 * three more addresses to the same QR code. The table's keys become the ends of the addresses, so
 * renaming `checkIn` would move "mine/banner/checkIn".
 */
import { colour, starRing } from './kit';
import { qrCode } from './payments';
import { stripBanner } from './stripBanner';

/**
 * The first circle is nearly solid. The others are faint and lie on top of one another, so the
 * glow is strongest near the middle and fades outwards.
 */
const ripples = [22, 48, 78, 112, 150]
  .map(
    (radius, place) =>
      `<circle cx="580" cy="80" r="${radius}" fill="${colour.cream}" opacity="${place ? 0.1 : 0.9}"/>`,
  )
  .join('');

const moon =
  `<path d="M596 34a48 48 0 1 0 30 70 40 40 0 0 1-30-70z" fill="${colour.cream}"/>` +
  `<path d="M636 44l4 11 11 4-11 4-4 11-4-11-11-4 11-4zM500 98l3 8 8 3-8 3-3 8-3-8-8-3 8-3z" fill="${colour.cream}" opacity=".8"/>`;

const banners = {
  checkIn: {
    title: '深呼吸，打个卡',
    text: '连续七天，领一份大礼包 ›',
    from: '#7A55E0',
    to: '#D98FB8',
    ornament: ripples,
  },
  chart: {
    title: '你的星图，有话对你说',
    text: '请星座学者为你解读 ›',
    from: '#4F6BD8',
    to: '#7A55E0',
    ornament: starRing({ x: 590, y: 80, radius: 130, opacity: 0.8, line: 1.2 }),
  },
  motto: {
    title: '慢一点，也没关系',
    text: '澄观璐米，陪你看见自己',
    from: '#35858F',
    to: '#6A8AEE',
    ornament: moon,
  },
};

/** The banners lie under the dark coin card, so they are lighter than the home tab's. */
export const minePictures = {
  ...Object.fromEntries(
    Object.entries(banners).map(([name, banner]) => [
      `mine/banner/${name}`,
      () => stripBanner({ ...banner, ink: '#F4F3F9' }),
    ]),
  ),
  'mine/official-account': qrCode,
  'mine/registration': qrCode,
  'mine/customer-service': qrCode,
};
