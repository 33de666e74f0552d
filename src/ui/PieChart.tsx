/*
 * Draws a ring of coloured segments with leader lines, and the labels as ordinary views over it.
 * `PieChart` measures its own width first and only then draws `Ring`, which gets all its geometry
 * from `pieLayout`. Segments and labels share one coordinate system, so drawing, layout and box
 * must keep the same height.
 */
import { useId, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Defs, LinearGradient, Path, Stop } from 'react-native-svg';
import { size } from '#/platform/windowSize';
import { leaderLine, MARGIN, pieLayout, type Share } from './pieLayout';
import { Text } from './Text';

export { adjustPercentages } from './pieLayout';

interface Props {
  /** Corrected in place until they add up to 100. */
  items?: Share[];
  /** Where in the palette the first share begins, so that neighbouring rings differ. */
  colorOffset?: number;
}

/** Shares of a whole as a ring, with a label for each at the sides. */
export function PieChart({ items = [], colorOffset = 0 }: Props) {
  // Stays 0 until the first layout. The box has its full height by then, so the page does not jump
  // when the ring appears.
  const [width, setWidth] = useState(0);
  return (
    <View style={styles.box} onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
      {width > 0 && <Ring items={items} colorOffset={colorOffset} width={width} />}
    </View>
  );
}

function Ring({ items, colorOffset, width }: Required<Props> & { width: number }) {
  // Gradients are found by id, and two charts on one page would otherwise share theirs. The index
  // added to it tells the segments apart.
  const id = useId();
  // `gradient` is one set of coordinates for all segments. In user space they are measured on the
  // drawing, not on the single segment.
  const { segments, labels, gradient } = pieLayout(items, colorOffset, width, HEIGHT);
  return (
    <>
      <Svg width={width} height={HEIGHT} style={styles.ring}>
        <Defs>
          {segments.map(({ colors: [from, to] }, index) => (
            <LinearGradient
              key={index}
              id={`${id}${index}`}
              gradientUnits="userSpaceOnUse"
              {...gradient}
            >
              <Stop offset={0} stopColor={from} />
              <Stop offset={1} stopColor={to} />
            </LinearGradient>
          ))}
        </Defs>
        {segments.map(({ path }, index) => (
          <Path key={index} d={path} fill={`url(#${id}${index})`} />
        ))}
        {labels.map((label, index) => (
          <Path key={index} d={leaderLine(label, width)} stroke={label.colors[0]} fill="none" />
        ))}
      </Svg>
      {labels.map(({ value, type, name, colors, isRight, level }, index) => (
        <View
          key={index}
          style={[styles.label, isRight ? styles.right : styles.left, { top: level }]}
        >
          <Text style={[styles.line, styles.share]}>
            <Text bold style={{ color: colors[1] }}>
              {value}%
            </Text>{' '}
            {type}
          </Text>
          <Text tone="third" style={styles.line}>
            ({name})
          </Text>
        </View>
      ))}
    </>
  );
}

/**
 * Used for the layout, the drawing and the box alike.
 */
const HEIGHT = size(150);

/**
 * A label's first row is 14.4 high with 7.6 below it. Moved up by 17, it spans -17 to -2.6 around
 * `level`, and the second row 5 to 19.4, so the line passes between them.
 */
const styles = StyleSheet.create({
  box: { width: '100%', height: HEIGHT, marginBottom: -size(5) },
  ring: { position: 'absolute' },
  /** Hangs on its leader line: one row above, one below. */
  label: { position: 'absolute', marginTop: -17 },
  left: { left: MARGIN, alignItems: 'flex-start' },
  right: { right: MARGIN, alignItems: 'flex-end' },
  line: { fontSize: 12, lineHeight: 14.4 },
  share: { marginBottom: 7.6 },
});
