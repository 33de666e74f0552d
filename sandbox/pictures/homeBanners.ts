/*
 * Draws the home tab's banners by handing a title, a line of text, a glow and rings to
 * `stripBanner`; an unknown name gets the `pair` banner.
 */
import { colour, starRing } from './kit';
import { stripBanner } from './stripBanner';

const ring = (x: number, radius: number) =>
  starRing({ x, y: 80, radius, opacity: 0.55, line: 1.1 });

const banners: Record<string, [title: string, text: string, glow: string, rings: string]> = {
  pair: [
    '你和TA，缘分有多深',
    '两张星图放在一起看 ›',
    colour.violet,
    ring(515, 92) + ring(620, 92),
  ],
  live: ['此刻，有人在听你说', '走进一间正在直播的小屋 ›', '#7A2F7C', ring(590, 150)],
  guide: ['三分钟，读懂你的星图', '从太阳、月亮和上升说起 ›', '#27428F', ring(590, 150)],
};

export function homeBanner(name: string) {
  // Only the table's own keys count, so an inherited name also falls back to `pair`.
  const [title, text, glow, rings] =
    (Object.hasOwn(banners, name) && banners[name]) || banners.pair!;
  return stripBanner({ title, text, from: colour.ink, to: glow, ornament: rings });
}
