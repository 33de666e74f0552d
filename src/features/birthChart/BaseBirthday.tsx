/*
 * Loads a birth through useBirthChart and turns the answer into pillars, which are shown either as
 * a full table in a ChartFrame or as two bare lines of signs. Both forms share the one query;
 * shotSmall decides between them only after the hook has run.
 */
import { StyleSheet, View } from 'react-native';
import { queryBaseInfo } from '#/api/birthCalendar';
import { size } from '#/platform/windowSize';
import { CaptureKeys } from '#/ui/ScreenshotView';
import { Text } from '#/ui/Text';
import { ChartFrame } from './ChartFrame';
import { PillarTable } from './PillarTable';
import { basicPillars, type Pillar } from './pillars';
import {
  cangan,
  dizhi,
  ganshen,
  kongwang,
  nayan,
  shensha,
  type TableRow,
  tiangan,
  xingyun,
  zhishen,
  zizuo,
} from './rows';
import { type BirthChartProps, useBirthChart } from './useBirthChart';

interface Props extends BirthChartProps {
  /** Only stems and branches, for a small picture that the host takes. */
  shotSmall?: boolean;
}

/**
 * Paired with the pillars by position, so the order has to be that of basicPillars: year, month,
 * day, hour.
 */
const titles = ['年柱', '月柱', '日柱', '时柱'];
/**
 * The table shows them from top to bottom in this order.
 */
const rows = [ganshen, tiangan, dizhi, cangan, zhishen, nayan, kongwang, xingyun, zizuo, shensha];

/** The four pillars of a birth. */
export function BaseBirthday({ shotSmall = false, ...props }: Props) {
  // The host's shotKey is appended, so that charts with different keys do not share a capture key.
  const captureKey = CaptureKeys.BaseBirthday + (props.shotKey ?? '');
  const { chart, error, getData } = useBirthChart({
    ...props,
    shotKey: shotSmall ? '' : props.shotKey,
    query: queryBaseInfo,
    captureKey,
  });
  // Undefined until the chart has arrived; the frame then shows its loading or error state, while
  // the small chart stays an empty white box.
  const pillars = chart && basicPillars(chart);
  if (shotSmall) return <SmallChart pillars={pillars} />;

  return (
    <ChartFrame captureKey={captureKey} isTeacher={props.isTeacher} error={error} onRetry={getData}>
      {pillars && (
        <PillarTable
          columns={titles.map((title, index) => ({ title, pillar: pillars[index] }))}
          rows={rows}
        />
      )}
    </ChartFrame>
  );
}

const SmallChart = ({ pillars }: { pillars?: (Pillar | undefined)[] }) => (
  <View style={styles.small}>
    {pillars && (
      <>
        <Signs row={tiangan} pillars={pillars} />
        <Signs row={dizhi} pillars={pillars} />
      </>
    )}
  </View>
);

const Signs = ({ row, pillars }: { row: TableRow; pillars: (Pillar | undefined)[] }) => (
  <View style={styles.signs}>
    {pillars.map((pillar, index) => {
      // Only the first word of the row is taken. A missing pillar gives no sign, but its place
      // keeps its width, so the others do not move: four take 4 × 44 = 176 of the 215 across.
      const [sign] = pillar ? row.words(pillar) : [];
      return (
        <Text key={index} size={28} serif bold center style={[styles.sign, { color: sign?.color }]}>
          {sign?.text}
        </Text>
      );
    })}
  </View>
);

const styles = StyleSheet.create({
  small: {
    width: size(215),
    height: size(108),
    borderRadius: size(8),
    backgroundColor: '#FFFFFF',
    justifyContent: 'center',
    alignItems: 'center',
  },
  signs: { flexDirection: 'row' },
  sign: { width: size(44) },
});
