import { colour, svg, words } from './kit';

interface Banner {
  title: string;
  text: string;
  /** The ground's colours, from left to right. */
  from: string;
  to: string;
  /** Of the line under the title. */
  ink?: string;
  ornament: string;
}

/** For a strip of banners, which is 343 by 80. */
export const stripBanner = ({ title, text, from, to, ink = colour.mist, ornament }: Banner) =>
  svg(
    686,
    160,
    `<defs><linearGradient id="dusk" x2="1" y2=".3"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient></defs>`,
    '<rect width="686" height="160" fill="url(#dusk)"/>',
    ornament,
    words(title, { x: 36, y: 72, size: 36, fill: '#FFFFFF', anchor: 'start', spacing: 1 }),
    `<text x="36" y="116" font-size="24" fill="${ink}" font-family="PingFang SC, Noto Sans CJK SC, sans-serif">${text}</text>`,
  );
