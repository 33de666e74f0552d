import { colour, starRing, svg, words } from './kit';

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

/** For the strip at the top of the home feed, which is 343 by 80. */
export function homeBanner(name: string) {
  const [title, text, glow, rings] =
    (Object.hasOwn(banners, name) && banners[name]) || banners.pair!;
  return svg(
    686,
    160,
    `<defs><linearGradient id="dusk" x2="1" y2=".3"><stop stop-color="${colour.ink}"/><stop offset="1" stop-color="${glow}"/></linearGradient></defs>`,
    '<rect width="686" height="160" fill="url(#dusk)"/>',
    rings,
    words(title, { x: 36, y: 72, size: 36, fill: '#FFFFFF', anchor: 'start', spacing: 1 }),
    `<text x="36" y="116" font-size="24" fill="${colour.mist}" font-family="PingFang SC, Noto Sans CJK SC, sans-serif">${text}</text>`,
  );
}
