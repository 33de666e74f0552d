/*
 * Draws the aspects between up to fourteen points as a staircase of square cells. The first point
 * has just a label on top; each later one gets a row with a cell for each point before it and its
 * own label at both ends. A cell shows those entries of the row point's planet_allow_degree whose
 * planet_chinese is that of the column's point, so an aspect is read from the later point of a
 * pair.
 */
import { StyleSheet, View } from 'react-native';
import type { ChartPlanet } from '#/api/charts';
import { house_init } from '#/features/chart/params/aspects';
import { size } from '#/platform/windowSize';
import { Card } from '#/ui/Card';
import { Text } from '#/ui/Text';
import { useTheme } from '#/ui/theme';
import { aspectTone } from './aspectTone';
import { PointSymbol } from './Table';

const MOST = 14;
const WIDTH = size(331);
/**
 * The label on top is this fixed letter and not the planet_font of the first point, so the list
 * has to begin with the point it draws.
 */
const SUN = 'M';

/** Every pair of points once, in a triangle: a point's row meets the columns of those before it. */
export function AspectGrid({ planets }: { planets: ChartPlanet[] }) {
  const theme = useTheme();
  const points = planets.slice(0, MOST);
  // A label stands before the first cell and behind the last one.
  const side = Math.min(size(30), Math.floor(WIDTH / (points.length + 1)));
  // With 14 points the last row is the longest: 13 cells and two labels, which makes 15 squares,
  // hence the division by one more than the points. With few points size(30) is the limit.
  const square = { width: side, height: side };

  const label = (letter: string) => (
    <View style={[styles.cell, square]}>
      <PointSymbol letter={letter} />
    </View>
  );
  return (
    <Card style={styles.card}>
      <View>
        <View style={{ marginLeft: side }}>{label(SUN)}</View>
        {points.slice(1).map((point, index) => (
          <View key={point.code_name} style={styles.row}>
            {label(point.planet_font)}
            {points.slice(0, index + 1).map((other) => (
              <View
                key={other.code_name}
                style={[styles.cell, styles.framed, square, { borderColor: theme.line }]}
              >
                {(point.planet_allow_degree ?? [])
                  .filter(({ planet_chinese }) => planet_chinese === other.planet_chinese)
                  .map(({ allow }) => (
                    <Text
                      key={allow}
                      tone={aspectTone(allow)}
                      style={{ fontSize: side * 0.42, lineHeight: side * 0.5 }}
                    >
                      {house_init(allow)}
                    </Text>
                  ))}
              </View>
            ))}
            {label(point.planet_font)}
          </View>
        ))}
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { paddingHorizontal: 0, alignItems: 'center' },
  /** Neighbours share their lines. */
  row: { flexDirection: 'row', marginBottom: -1 },
  cell: { alignItems: 'center', justifyContent: 'center' },
  framed: { borderWidth: 1, marginRight: -1 },
});
