/*
 * Draws two svg pictures for a report on a pair: one frame of a looping preview, and a card with
 * four chapters. A frame depends on its moment alone, so stepping that from 0 to 1 gives the whole
 * film. The exported map holds functions, so a picture is drawn when its entry is called.
 */
import { spark } from './catalogue';
import { colour, sky, starRing, svg, words } from './kit';

const captions = ['两张星图，一段关系', '哪里合拍，哪里要磨合', '怎样把日子过得更好'];

/** One moment of the preview, from 0 to 1: two charts turn and draw together. It ends as it began. */
export function previewFrame(moment: number) {
  // Distance of each ring's centre from the middle: 138 at moments 0 and 1, 62 at 0.5. The spark
  // grows as this shrinks, from about 13 to 30.
  const apart = 62 + 38 * (1 + Math.cos(2 * Math.PI * moment));
  const ring = (side: number, tint: string) =>
    `<g transform="translate(${343 + side * apart} 142) rotate(${side * 360 * moment})">${starRing({ x: 0, y: 0, radius: 112, line: 1.4 }).replaceAll(colour.gold, tint)}</g>`;
  // The first caption stands whole at the start, which is the poster.
  const turn = (moment * captions.length + 0.5) % captions.length;
  // Captions change where turn is a whole number, and there the opacity is 0: at moment 1/6 turn
  // reaches 1. The factor 3, cut off at 1, keeps the fades short.
  const opacity = Math.min(1, 3 * Math.sin(Math.PI * (turn % 1)));
  return svg(
    686,
    344,
    sky(686, 344, 0.4),
    ring(-1, colour.gold),
    ring(1, '#F08FA6'),
    spark(343, 142, 44 - apart / 4.5, colour.cream),
    `<g opacity="${opacity}">${words(captions[Math.floor(turn)]!, { x: 346, y: 308, size: 30, fill: colour.cream, spacing: 6 })}</g>`,
  );
}

const chapters = [
  ['整体关系', '你们是怎样的一对'],
  ['六项契合度', '从沟通到亲密逐项看'],
  ['幸运与困难', '哪里省力，哪里费心'],
  ['各自的样子', '怎样说话，怎样去爱'],
] as const;

const contents = () =>
  svg(
    343,
    196,
    `<rect width="343" height="196" fill="${colour.ink}"/>`,
    words('报告里有什么', { x: 16, y: 32, size: 16, fill: colour.cream, anchor: 'start' }),
    ...chapters.map(
      ([title, line], place) =>
        `<g transform="translate(${16 + (place % 2) * 160} ${48 + Math.floor(place / 2) * 70})"><rect width="151" height="62" rx="12" fill="${colour.deep}"/>${spark(18, 22, 6, colour.gold)}` +
        words(title, { x: 30, y: 27, size: 14, fill: colour.cream, anchor: 'start' }) +
        `<text x="12" y="48" font-size="12" fill="${colour.mist}" font-family="PingFang SC, Noto Sans CJK SC, sans-serif">${line}</text></g>`,
    ),
  );

export const pairReportPictures = {
  'pair-report/poster': () => previewFrame(0),
  'pair-report/contents': contents,
};
