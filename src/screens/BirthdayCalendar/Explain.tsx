/*
 * Opens a dialog with the elements in a circle and two sets of arrows, one for each relation
 * between them. The arrows rest on fixed positions alone, so they are worked out once, when the
 * module loads, from the same spots that the signs use. The parent holds visible, and each way of
 * closing hands it false through close.
 */
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { Drawing } from '#/ui/Drawing';
import type { Shape } from '#/ui/drawings';
import { Glyph } from '#/ui/Glyph';
import { LuMiModal } from '#/ui/LuMiModal';
import { TapOutside } from '#/ui/TapOutside';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { radius, touch } from '#/ui/tokens';
import { ElementSign, SIGN } from './ElementSign';
import { BOX, elements, spot } from './ring';

interface Props {
  visible: boolean;
  setVisible: (visible: boolean) => void;
}

const DISTANCE = 84;
const birth = '#3E9E6B';
const control = '#C9545D';

type Point = ReturnType<typeof spot>;

/** From one sign to another, without touching them. */
function arrow(from: Point, to: Point): Shape[] {
  const angle = Math.atan2(to.y - from.y, to.x - from.x);
  // Gives a point as path text, the given distance along the arrow. A negative distance goes
  // backwards, and turn swings the direction aside.
  const along = ({ x, y }: Point, distance: number, turn = 0) =>
    `${x + distance * Math.cos(angle + turn)} ${y + distance * Math.sin(angle + turn)}`;
  // 28 / 2 + 5 = 19 from either sign's middle, which leaves 5 between its edge and the arrow.
  const gap = SIGN / 2 + 5;
  const end = { x: to.x - gap * Math.cos(angle), y: to.y - gap * Math.sin(angle) };
  // The line ends 4 before the tip, under the head, so its blunt end doesn't show there. The head
  // is a triangle from the tip to two corners 9 back, each turned 0.45 radians, about 26 degrees,
  // to its side.
  return [
    { d: `M${along(from, gap)}L${along(end, -4)}` },
    { d: `M${along(end, 0)}L${along(end, -9, 0.45)}L${along(end, -9, -0.45)}Z`, filled: true },
  ];
}

/** Each element's arrow to the one so many places on. */
const arrows = (steps: number) =>
  elements.flatMap((_, index) =>
    arrow(spot(index, DISTANCE), spot((index + steps) % elements.length, DISTANCE)),
  );
/**
 * The sentences in the dialog match the arrows only if elements runs 木, 火, 土, 金, 水 round the
 * circle.
 */
const births = arrows(1);
/**
 * Two places on skips a neighbour, and the remainder closes the circle: with five elements, index
 * 3 points to (3 + 2) % 5 = 0.
 */
const controls = arrows(2);

/** How the five elements bring forth and hold back one another. */
export function Explain({ visible, setVisible }: Props) {
  const close = () => setVisible(false);
  return (
    <LuMiModal visible={visible} onClose={close} animationIn="fadeIn" animationOut="fadeOut">
      <TapOutside onPress={close} />
      <View role="dialog" aria-label="五行相克关系" style={styles.card}>
        <View style={styles.picture}>
          <Relation color={birth} shapes={births} />
          <Relation color={control} shapes={controls} />
          {elements.map(({ name }, index) => (
            <ElementSign key={name} name={name} {...spot(index, DISTANCE)} />
          ))}
        </View>
        <Text size={12} center>
          <Text bold style={{ color: birth }}>
            相生
          </Text>
          {' 木生火，火生土，土生金，金生水，水生木'}
        </Text>
        <Text size={12} center>
          <Text bold style={{ color: control }}>
            相克
          </Text>
          {' 木克土，土克水，水克火，火克金，金克木'}
        </Text>
        <Touch label="关闭" onPress={close} style={styles.close}>
          <Glyph name="close" size={size(20)} />
        </Touch>
      </View>
    </LuMiModal>
  );
}

/**
 * Fills the picture and uses the same BOX for both sets, so arrows and signs share one system of
 * coordinates.
 */
const Relation = ({ color, shapes }: { color: string; shapes: Shape[] }) => (
  <View style={StyleSheet.absoluteFill}>
    <Drawing size={size(BOX)} box={BOX} width={1.6} color={color} shapes={shapes} />
  </View>
);

const styles = StyleSheet.create({
  card: {
    width: size(320),
    height: size(320),
    borderRadius: radius.card,
    backgroundColor: '#FFFFFF',
    alignItems: 'center',
  },
  picture: { width: size(BOX), height: size(262) },
  close: {
    position: 'absolute',
    top: 0,
    right: 0,
    width: touch,
    height: touch,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
