import { colour, softColour, svg } from './kit';

/** A quiet view that is always the same for the same name: hills under a sun, or under the moon. */
export function postPicture(name: string) {
  const seed = [...name].reduce((sum, letter) => (sum * 31 + letter.codePointAt(0)!) % 9973, 7);
  let step = seed;
  const pick = (from: number, to: number) => {
    step = (step * 48_271 + 11) % 2_147_483_647;
    return from + (step % (to - from));
  };
  const isNight = seed % 3 === 0;
  const light = softColour(name);
  const far = softColour(`${name}远`);
  const near = softColour(`${name}近`);

  const hill = (height: number, fill: string, opacity: number) => {
    const [left, top, right] = [pick(0, 80), pick(0, 90), pick(0, 80)];
    return `<path fill="${fill}" opacity="${opacity}" d="M0 ${height + left}C180 ${height - top} 340 ${height + top} 600 ${height - right}V600H0z"/>`;
  };
  const stars = Array.from({ length: 26 }, (_, place) => {
    const [x, y] = [pick(10, 590), pick(10, 330)];
    return `<circle cx="${x}" cy="${y}" r="${1 + (place % 3)}" fill="${colour.cream}"/>`;
  });
  const [top, bottom] = isNight ? [colour.ink, colour.violet] : ['#FFFFFF', light];
  return svg(
    600,
    600,
    `<defs><linearGradient id="air" x2="0" y2="1"><stop stop-color="${top}"/><stop offset=".75" stop-color="${bottom}"/></linearGradient></defs>`,
    '<rect width="600" height="600" fill="url(#air)"/>',
    ...(isNight ? stars : []),
    `<circle cx="${pick(130, 470)}" cy="${pick(110, 240)}" r="${pick(34, 62)}" fill="${isNight ? colour.cream : colour.gold}" opacity=".9"/>`,
    hill(380, isNight ? colour.deep : far, 0.75),
    hill(450, isNight ? colour.night : near, 0.85),
    hill(530, isNight ? colour.ink : colour.deep, isNight ? 1 : 0.55),
  );
}
