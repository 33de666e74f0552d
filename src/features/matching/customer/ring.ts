import { size } from '#/platform/windowSize';

/** The two circles on which counsellors' faces come and go. */
export const layers = {
  second: { radius: 56, sizes: [16, 20], most: 4 },
  first: { radius: 84, sizes: [16, 12], most: 7 },
};
type LayerName = keyof typeof layers;
const names = Object.keys(layers) as LayerName[];

export interface FloatingAvatar {
  id: number;
  layer: LayerName;
  /** Degrees, clockwise from the top. */
  angle: number;
  size: number;
  imageUrl: string;
  /** From the start of its fading in to the end of its fading out. */
  visible: boolean;
  isLeaving?: boolean;
}

/** Of the outer circle's inner area. */
const MIDDLE = 82;

export const anyOf = <Item>(items: Item[]) => items[Math.floor(Math.random() * items.length)];
const radians = (degrees: number) => (degrees * Math.PI) / 180;

export function getImagePosition({ layer, angle, size: side }: FloatingAvatar) {
  const { radius } = layers[layer];
  return {
    left: size(MIDDLE + radius * Math.cos(radians(angle - 90)) - side / 2),
    top: size(MIDDLE + radius * Math.sin(radians(angle - 90)) - side / 2),
  };
}

/** In a straight line, between two places of one circle. */
const calculatePixelDistance = (layer: LayerName, one: number, other: number) =>
  2 * size(layers[layer].radius) * Math.abs(Math.sin(radians(one - other) / 2));

function getAvailableAngle(layer: LayerName, all: FloatingAvatar[], replaced?: FloatingAvatar) {
  const occupied = all.filter((one) => one.layer === layer && (one.visible || one === replaced));
  const distance = (angle: number, to: FloatingAvatar) =>
    calculatePixelDistance(layer, angle, to.angle);

  for (let tries = 0; tries < 100; tries += 1) {
    const angle = Math.random() * 360;
    if (occupied.every((one) => distance(angle, one) >= 20 + one.size / 2)) return angle;
  }
  // The circle is crowded: the widest gap will have to do.
  let best = { angle: Math.random() * 360, room: 0 };
  for (let angle = 0; angle < 360; angle += 10) {
    const room = Math.min(...occupied.map((one) => distance(angle, one)));
    if (room > best.room) best = { angle, room };
  }
  return best.angle;
}

/** On the emptier of the circles that still have room. */
export function createNewImagePosition(
  id: number,
  avatars: string[],
  all: FloatingAvatar[],
  replaced?: FloatingAvatar,
): FloatingAvatar {
  const count = (name: LayerName) => all.filter((one) => one.layer === name && one.visible).length;
  const open = names.filter((name) => count(name) < layers[name].most);
  const layer = open.sort((one, other) => count(one) - count(other))[0] ?? anyOf(names)!;
  return {
    id,
    layer,
    angle: getAvailableAngle(layer, all, replaced),
    size: anyOf(layers[layer].sizes)!,
    imageUrl: avatars[id % avatars.length] ?? '',
    visible: false,
  };
}
