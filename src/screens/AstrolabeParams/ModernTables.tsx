/*
 * Holds the tables of the modern part: points, houses with their rulers, and aspects. They keep no
 * state and draw what they are given in the order it comes, through the shared table, row and
 * cell. Sections and aspect rows arrive ready made; the house table also takes the planets, which
 * getFei needs for its last column.
 */
import { StyleSheet, View } from 'react-native';
import type { ChartHouse, ChartPlanet } from '#/api/charts';
import { type AspectRow, house_init } from '#/features/chart/params/aspects';
import { getFei, getSpeed, type PlanetSection, positionOf } from '#/features/chart/params/points';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { useTheme } from '#/ui/theme';
import { aspectTone } from './aspectTone';
import { Cell, PointSymbol, Row, Table, TextCell } from './Table';

/**
 * Headings and rows are laid out apart, so these widths have to match those of the cells: 1.4,
 * 1.4, 1 and 1.
 */
const pointColumns = [
  { name: '行星', width: 1.4 },
  { name: '星座度数', width: 1.4 },
  { name: '宫位' },
  { name: '逆行' },
];

export const PointTable = ({ title, planets }: PlanetSection) => (
  <Table title={title} columns={pointColumns}>
    {planets.map((planet) => (
      <Row key={planet.code_name} touchable>
        <Cell width={1.4} style={styles.point}>
          <PointSymbol letter={planet.planet_font} />
          <Text size={12}>{planet.planet_chinese}</Text>
        </Cell>
        <TextCell text={positionOf(planet.sign)} width={1.4} />
        <TextCell text={`${planet.house_id}宫`} />
        <TextCell text={getSpeed(planet.speed)} tone="danger" />
      </Row>
    ))}
  </Table>
);

/**
 * In the rows the last two columns, 1 and 1.2, lie inside one view of 2.2, where several rulers
 * can be stacked. If either width changes, that sum in the styles has to follow.
 */
const houseColumns = [
  { name: '宫位', width: 1.5 },
  { name: '星座度数', width: 1.2 },
  { name: '宫主星' },
  { name: '飞入', width: 1.2 },
];

interface HouseProps {
  houses: ChartHouse[];
  planets: ChartPlanet[];
}

/**
 * A house may have several rulers or null for them. The view that holds them is drawn even then,
 * so the first two columns keep their width.
 */
export function HouseTable({ houses, planets }: HouseProps) {
  const theme = useTheme();
  return (
    <Table title="宫主星" columns={houseColumns}>
      {houses.map(({ house_id, house_life, planet_chinese, sign, main_planet }) => (
        <Row key={house_id} touchable>
          <TextCell text={`${house_id}宫-${house_life ?? ''}${planet_chinese ?? ''}`} width={1.5} />
          <TextCell text={positionOf(sign)} width={1.2} />
          <View style={styles.rulers}>
            {main_planet?.map((ruler, index) => {
              // The row already draws a line on top, so the first ruler has none; each later one
              // is parted from the ruler above it.
              const line = { borderColor: theme.line, borderTopWidth: index ? 1 : 0 };
              const style = [styles.rulerCell, line];
              return (
                <View key={ruler.code_name} style={styles.ruler}>
                  <TextCell text={ruler.planet_chinese} style={style} />
                  <TextCell text={getFei(ruler.code_name, planets)} width={1.2} style={style} />
                </View>
              );
            })}
          </View>
        </Row>
      ))}
    </Table>
  );
}

const aspectColumns = ['行星1', '相位', '行星2', '容许度'].map((name) => ({ name }));

/**
 * Each cell answers a finger by itself here, where the other tables of this part have the whole
 * row do so. Degrees and minutes are printed as they come: 3 and 5 read 3°5′, with no zero put
 * before the 5.
 */
export const AspectTable = ({ aspects }: { aspects: AspectRow[] }) => (
  <Table title="相位表" columns={aspectColumns}>
    {aspects.map(({ plante1, plante2, allow, deg, min }, index) => (
      <Row key={index}>
        <TextCell touchable text={plante1} />
        <TextCell touchable text={house_init(allow)} tone={aspectTone(allow)} />
        <TextCell touchable text={plante2} />
        <TextCell touchable text={`${deg}°${min}′`} />
      </Row>
    ))}
  </Table>
);

/**
 * A ruler asks for the same least height as a table row, so a second ruler makes its house grow
 * instead of squeezing both into one line.
 */
const styles = StyleSheet.create({
  point: { flexDirection: 'row', gap: size(6) },
  rulers: { flex: 2.2, flexBasis: 0 },
  ruler: { flex: 1, flexDirection: 'row', minHeight: size(40) },
  rulerCell: { borderLeftWidth: 1 },
});
