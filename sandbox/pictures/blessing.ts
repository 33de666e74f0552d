/*
 * Draws the day's blessing as an SVG picture, either plain or as a framed poster with the
 * application's name. Both choose the words by subject and share the heading and the star ring,
 * differing in where these stand.
 */
import { type SubjectName, subjects } from '../talks/subjects';
import { colour, sky, starRing, svg, words } from './kit';

/** The two lines stand in the star ring, whose middle is at `y`. */
function inRing(subject: string, y: number) {
  // An unknown subject gets the blessing of `self`; names inherited from Object do not count as
  // subjects.
  const { blessing } = Object.hasOwn(subjects, subject)
    ? subjects[subject as SubjectName]
    : subjects.self;
  // The lines stand 78 apart around the middle: for `y` 520 their baselines are at 498 and 576.
  return [
    starRing({ x: 300, y, radius: 270, opacity: 0.28, line: 1.2 }),
    ...blessing.map((line, row) =>
      words(line, { x: 303, y: y - 22 + row * 78, size: 46, fill: colour.cream, spacing: 6 }),
    ),
  ].join('');
}

const heading = (y: number) =>
  words('今日箴言', { x: 306, y, size: 28, fill: colour.gold, spacing: 12 });

export const blessingPicture = (subject: string) =>
  svg(600, 1000, sky(600, 1000, 0.52), heading(150), inRing(subject, 520));

export const blessingPoster = (subject: string) =>
  svg(
    600,
    1000,
    sky(600, 1000, 0.45),
    `<rect x="18" y="18" width="564" height="964" rx="16" fill="none" stroke="${colour.gold}" opacity=".5"/>`,
    heading(120),
    inRing(subject, 460),
    words('澄观璐米', { x: 305, y: 858, size: 36, fill: colour.gold, spacing: 10 }),
    words('把心里的问题，问给星空', { x: 302, y: 908, size: 22, fill: colour.mist, spacing: 4 }),
  );
