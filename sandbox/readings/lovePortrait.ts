/*
 * Turns a birth moment and a gender into a partner described in words and in a picture. The sky
 * yields three signs, those of the descendant, Venus and Mars, and the house of Venus; the texts
 * are then looked up by these indexes, which start at 0. The same three signs also give the score
 * and, with the gender, the picture.
 */
import { partnerPictureAddress } from '../pictures/lovePortrait';
import { circle } from '../sky/angles';
import { anglesOf } from '../sky/houses';
import { signIndex, signs } from '../sky/signs';
import { type Moment, skyAt, tropical } from '../sky/sky';
import { frictions, meetingPlaces, partnerWords } from './partnerPhrases';
import { planetWords, signWords } from './phrases';

const VENUS = '3';
const MARS = '4';

/** By how many signs two stand apart: conjunction, sextile and trine go together best. */
const harmony = [6, 2, 5, 1, 6, 2, 4];
/**
 * The shorter way round the circle keeps the index between 0 and 6: signs 1 and 11 are 10 apart,
 * which folds to 2 and gives 5.
 */
const ease = (one: number, other: number) => {
  const apart = Math.abs(one - other);
  return harmony[Math.min(apart, 12 - apart)]!;
};

/** The partner in a birth chart: the descendant says who, Venus how one loves, Mars what attracts. */
export function partnerOf(birth: Moment, gender: number) {
  const sky = skyAt(birth, tropical);
  const { ascendant } = anglesOf(sky.horizon);
  const venusAt = sky.points(VENUS)!.longitude;
  const partner = signIndex(circle(ascendant + 180));
  const venus = signIndex(venusAt);
  const mars = signIndex(sky.points(MARS)!.longitude);
  // Equal houses, which every latitude has.
  const house = signIndex(circle(venusAt - ascendant));

  const name = (sign: number) => signs[sign]!.chinese;
  const words = (sign: number) => partnerWords[sign]!;
  const way = (planet: string, sign: number) => planetWords[planet]!.bySign![sign % 4];
  // A text's place plus one becomes its type in the result, so a text put in between renumbers
  // those after it.
  const sections = [
    `你的火星在${name(mars)}座，让你心动的往往是这样的人：${words(mars).looks}。\n相处久了，你还会在TA身上看到${name(partner)}座的影子，${signWords[partner]!.traits}。`,
    `下降星座说的是你会和怎样的人并肩，你的落在${name(partner)}座。TA${words(partner).character}。\n这些也正是你心里向往、自己却不常表现的那一面。`,
    `你的金星落在第${house + 1}宫，缘分多半从这里来：${meetingPlaces[house]}。\n不必刻意去找，照常过好自己的日子，只是别急着拒绝那个邀请。`,
    `金星在${name(venus)}座的你，${way(VENUS, venus)}。TA恰好接得住这样的爱：${words(venus).character}。\n你们在一起，不需要谁扮演另一个人。`,
    `TA${words(partner).work}。\n遇到想要的东西，你${way(MARS, mars)}；TA会用自己的办法，替你补上另一半。`,
    `${frictions[partner % 4]}。\n画像说的是倾向，不是结论。遇见的人不必处处像它，愿意和你一起成长就很好。`,
  ];
  const placements = [
    [partner, '下降星座'],
    [venus, '金星星座'],
    [mars, '火星星座'],
  ] as const;

  // The three eases add 6 to 18, so the score runs from 87 to 99; three equal signs reach the top.
  // The partner's sign gives two of the tags, each of a different kind.
  return {
    constellationList: placements.map(([sign, type]) => ({
      name: name(sign),
      type,
      enName: words(sign).code,
    })),
    contentList: sections.map((content, place) => ({ type: place + 1, content })),
    tagList: [mars, partner, venus, partner].map((sign, kind) => words(sign).tags[kind]!),
    tacitUnderstanding: 81 + ease(partner, venus) + ease(partner, mars) + ease(venus, mars),
    image: partnerPictureAddress(gender, [partner, venus, mars]),
  };
}
