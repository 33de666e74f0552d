/*
 * Draws a ring with one sector for each element, filled by its level, and a sign with figures
 * outside it. All segments come before the labels, so no sector covers the words, and both find
 * their place by the same index into elements. Positions are reckoned in the units of BOX and go
 * through size only where they become styles.
 */
import { StyleSheet, View, type ViewStyle } from 'react-native';
import type { BaziElementInfo } from '#/api/birthCalendar';
import { type Element, fiveElementsColor } from '#/features/birthChart/fiveElements';
import { size } from '#/platform/windowSize';
import { Drawing } from '#/ui/Drawing';
import { StarRing } from '#/ui/StarRing';
import { Text } from '#/ui/Text';
import { ElementSign, SIGN } from './ElementSign';
import { BOX, CENTER, elements, ringLevel, type Shares, sector, spot } from './ring';

const INNER = 34;
const OUTER = 88;
/** Nothing stands below the lowest two. */
const HEIGHT = 280;
/**
 * 2 * 34 - 10 = 58, which leaves 5 between the logo and the sectors all round.
 */
const LOGO = 2 * INNER - 10;

/** How much of each element a birth chart holds. */
export const CanvasWuxing = ({ data }: { data: Shares }) => (
  <View style={styles.ring}>
    {elements.map(({ key, name }, index) => (
      <Segment key={key} index={index} name={name} level={ringLevel(data, key)} />
    ))}
    {elements.map(({ key, name }, index) => (
      <Label key={key} index={index} name={name} info={data[key]} />
    ))}
    <StarRing size={size(LOGO)} style={styles.logo} />
  </View>
);

interface Place {
  index: number;
  name: Element;
}

/** Filled from the middle outwards. */
function Segment({ index, name, level }: Place & { level: number }) {
  // A level of 50 reaches 34 + 54 * 50 / 100 = 61. Levels have to stay within 0 to 100, or the
  // fill would leave its sector.
  const filled = INNER + ((OUTER - INNER) * level) / 100;
  // The faint sector shows the full extent. At level 0 the second shape is left out, as its two
  // radii would be equal.
  const shapes = [
    { d: sector(index, INNER, OUTER), filled: true, opacity: 0.16 },
    ...(level ? [{ d: sector(index, INNER, filled), filled: true }] : []),
  ];
  // Hidden from screen readers, since the label gives the share in words.
  return (
    <View style={StyleSheet.absoluteFill} aria-hidden>
      <Drawing
        size={size(BOX)}
        box={BOX}
        width={0}
        color={fiveElementsColor[name]!}
        shapes={shapes}
      />
    </View>
  );
}

function Label({ index, name, info }: Place & { info: BaziElementInfo }) {
  // 88 + 14 + 4 = 106, so the sign's edge stays 4 away from the ring.
  const { x, y } = spot(index, OUTER + SIGN / 2 + 4);
  const [first, second] = info.tgGod ?? [];
  const isTop = index === 0;
  // The top label has width to spare but little height, so its gods share one line; the filter
  // avoids a stray space when there is only one. The others get a line each.
  const gods = isTop ? [[first, second].filter(Boolean).join(' ')] : [first, second];
  return (
    <>
      <ElementSign name={name} x={x} y={y} />
      <View style={[styles.words, besideSign(index, x, y)]}>
        <View style={isTop && styles.line}>
          {info.riZhu && (
            <View style={[styles.self, { backgroundColor: fiveElementsColor[name] }]}>
              <Text size={11} bold tone="onAction">
                日主
              </Text>
            </View>
          )}
          <Text size={16} number>{`${info.proportion ?? 0}%`}</Text>
        </View>
        {gods.map(
          (god) =>
            god && (
              <Text key={god} size={12} tone="second" style={styles.god}>
                {god}
              </Text>
            ),
        )}
      </View>
    </>
  );
}

/** Above the first element, outside of the others. */
function besideSign(index: number, x: number, y: number): ViewStyle {
  const gap = SIGN / 2 + 5;
  // Anchored by the bottom edge, 14 + 5 = 19 above the sign's middle, so further lines grow
  // upwards and not into the sign.
  if (index === 0)
    return { left: 0, right: 0, bottom: size(HEIGHT - y + gap), alignItems: 'center' };
  // A fixed box centred on y keeps the words level with the sign, however many lines they take.
  const height = 90;
  // Indexes 1 and 2 have their words to the right. Later ones are anchored by their right edge, so
  // longer words grow away from the ring.
  const side: ViewStyle =
    index < 3
      ? { left: size(x + gap), alignItems: 'flex-start' }
      : { right: size(BOX - x + gap), alignItems: 'flex-end' };
  return { top: size(y - height / 2), height: size(height), justifyContent: 'center', ...side };
}

const styles = StyleSheet.create({
  ring: { width: size(BOX), height: size(HEIGHT), alignSelf: 'center' },
  logo: {
    position: 'absolute',
    left: size(CENTER.x - LOGO / 2),
    top: size(CENTER.y - LOGO / 2),
  },
  words: { position: 'absolute' },
  line: { flexDirection: 'row', alignItems: 'center', gap: size(4) },
  self: { borderRadius: size(4), paddingHorizontal: size(3) },
  god: { lineHeight: size(15) },
});
