import { colour, sky, starRing, svg } from './kit';

/** A five-pointed star around a centre. */
function star(x: number, y: number, radius: number) {
  const points = Array.from({ length: 10 }, (_, index) => {
    const angle = (index * 36 - 90) * (Math.PI / 180);
    const distance = index % 2 ? radius * 0.46 : radius;
    return `${(x + distance * Math.cos(angle)).toFixed(1)},${(y + distance * Math.sin(angle)).toFixed(1)}`;
  });
  return `<polygon points="${points.join(' ')}" fill="${colour.gold}" stroke="${colour.gold}" stroke-width="3" stroke-linejoin="round"/>`;
}

/** Heads the card that asks for a rating: five stars rise over the ring. */
export const ratingHeader = () =>
  svg(
    670,
    224,
    sky(670, 224, 0.9),
    starRing({ x: 335, y: 330, radius: 330, opacity: 0.3, line: 1.2 }),
    ...[-2, -1, 0, 1, 2].map((place) =>
      star(335 + place * 84, 118 + place * place * 9, 32 - Math.abs(place) * 4),
    ),
  );
