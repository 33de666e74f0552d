/*
 * Prepares the workbench banners as a table from path to drawing function. The ornaments are built
 * at load, while stripBanner runs when a picture is asked for.
 */
import { spark } from './catalogue';
import { colour, starRing } from './kit';
import { stripBanner } from './stripBanner';

/**
 * Height grows by as much as the top rises, so the bars share a foot at 130: 112 + 18 for the
 * first, 37 + 93 for the last.
 */
const steps = [0, 1, 2, 3, 4, 5]
  .map(
    (step) =>
      `<rect x="${478 + step * 30}" y="${112 - step * 15}" width="20" height="${18 + step * 15}" rx="10" fill="${colour.cream}" opacity="${0.35 + step * 0.12}"/>`,
  )
  .join('');

const shield =
  `<path d="M584 26l46 16v36c0 28-20 46-46 56-26-10-46-28-46-56V42z" fill="${colour.cream}" opacity=".9"/>` +
  spark(584, 78, 24, '#35858F');

const banners = {
  answering: {
    title: '六步写好一份解答',
    text: '让每个问题都被认真对待 ›',
    from: '#7A55E0',
    to: '#D98FB8',
    ornament: steps,
  },
  square: {
    title: '答题广场接单须知',
    text: '先到先得，按时提交 ›',
    from: '#4F6BD8',
    to: '#7A55E0',
    ornament: starRing({ x: 590, y: 80, radius: 130, opacity: 0.8, line: 1.2 }),
  },
  privacy: {
    title: '守护每一份信任',
    text: '关于用户隐私的三个约定 ›',
    from: '#35858F',
    to: '#6A8AEE',
    ornament: shield,
  },
};

/**
 * The ink is set after the spread, so it holds for every banner.
 */
export const workbenchPictures = Object.fromEntries(
  Object.entries(banners).map(([name, banner]) => [
    `workbench/banner/${name}`,
    () => stripBanner({ ...banner, ink: '#F4F3F9' }),
  ]),
);
