/*
 * Draws the tarot pictures through the tarotPictures table, which leads from a path to a function
 * that turns a name into SVG text. Faces are held against the names in the deck and backs against
 * one another, then the whole table is drawn once and parsed.
 */
import { expect, it } from 'vitest';
import { allCard } from '#/features/tarot/deck';
import { cardAt } from '../../data/tarot/cards';
import { tarotPictures } from '.';

const draw = (path: string, name: string) => tarotPictures[path]!(name);

it('draws each card as the deck names it, small enough for a wheel of them', () => {
  const faces = allCard.map(({ number, name }) => {
    const face = draw('tarot/card', `${number}_${name}`);
    expect(cardAt(Number(number)).title).toBe(name);
    expect(face).toContain(`>${name.slice(2)}</text>`);
    // A half turn about 150 240, the middle of a 300 by 480 card, must appear for reversed names
    // and no others.
    expect(face.includes('rotate(180 150 240)')).toBe(name.startsWith('逆位'));
    return face;
  });
  expect(new Set(faces).size).toBe(156);
  expect(Math.max(...faces.map((face) => face.length))).toBeLessThan(6500);
});

it('has twelve different backs', () => {
  const backs = Array.from({ length: 12 }, (_, index) => draw('card-back', String(index + 1)));
  expect(new Set(backs).size).toBe(12);
});

it('writes every picture as sound SVG', () => {
  for (const [path, picture] of Object.entries(tarotPictures)) {
    const page = new DOMParser().parseFromString(picture('1'), 'image/svg+xml');
    expect(page.querySelector('parsererror'), path).toBeNull();
    expect(picture('1'), path).not.toMatch(/NaN|undefined/);
  }
});
