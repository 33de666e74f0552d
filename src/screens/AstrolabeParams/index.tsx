/*
 * Shows a chart's figures on one long page, the modern tables above the classical ones, with two
 * tabs that lead to either. The chart comes with the route, and its tables are made once for it
 * and reused while the page scrolls. A tab press only scrolls; the scroll events then decide which
 * tab is lit. Both ways rely on the height of the modern part, which its layout reports.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { useMemo, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { ChartHouse, ChartPlanet, ChartSetting } from '#/api/charts';
import { aspectRowsOf } from '#/features/chart/params/aspects';
import { getPlanetSections } from '#/features/chart/params/points';
import { size, windowSize } from '#/platform/windowSize';
import { Screen, useInsets } from '#/ui/Screen';
import { Text } from '#/ui/Text';
import { space } from '#/ui/tokens';
import { AspectGrid } from './AspectGrid';
import { ClassicalTables } from './ClassicalTables';
import { FormatSwitch, type Part } from './FormatSwitch';
import { AspectTable, HouseTable, PointTable } from './ModernTables';

/** The chart as its wheel holds it. */
interface Params {
  /**
   * A format of 0 opens the page at the classical part; another value, or no config, opens it at
   * the modern one.
   */
  config?: Pick<ChartSetting, 'format'>;
  planets?: ChartPlanet[];
  house?: ChartHouse[];
  checkedModeName?: string;
}

/** A chart in figures. Classical astrologers find theirs below those of the modern ones. */
export default function AstrolabeParams() {
  const { params = {} } = useRoute<RouteProp<{ AstrolabeParams?: Params }>>();
  const { config, planets = [], house = [], checkedModeName = '' } = params;
  const { bottom } = useInsets();
  const { part, open, scroll, onModernHeight } = useParts(config?.format === 0 ? '古典' : '现代');

  // Scrolling draws the page again whenever another part comes into sight.
  const tables = useMemo(() => {
    // The memo goes by params alone, which hold the planets, houses and mode name used here. A
    // value from elsewhere, such as part, would go stale in it.
    const sections = getPlanetSections(planets);
    const modern = (
      <>
        {!planets.length && (
          <Text center tone="second">
            星盘画好后，这里会列出它的参数
          </Text>
        )}
        {sections.map(
          (section) =>
            section.planets.length > 0 && <PointTable key={section.title} {...section} />,
        )}
        <HouseTable houses={house} planets={planets} />
        <AspectTable aspects={aspectRowsOf(planets, checkedModeName)} />
        {planets.length > 0 && <AspectGrid planets={planets} />}
      </>
    );
    // The first section supplies the rows of the classical tables, so the order in which the
    // sections come matters. Without one, those tables have headings and no rows.
    const mainPlanets = sections[0]?.planets ?? [];
    const classical = <ClassicalTables {...{ mainPlanets, planets }} houses={house} />;
    return { modern, classical };
  }, [params]);

  return (
    <Screen title={`${checkedModeName}参数`}>
      <FormatSwitch part={part} onPress={open} />
      <ScrollView {...scroll} scrollEventThrottle={16}>
        <View
          style={styles.part}
          onLayout={({ nativeEvent }) => onModernHeight(nativeEvent.layout.height)}
        >
          {tables.modern}
        </View>
        <View style={[styles.part, { paddingBottom: bottom + size(24) }]}>{tables.classical}</View>
      </ScrollView>
    </Screen>
  );
}

/** Which part is in sight, and the way to each. */
function useParts(first: Part) {
  const [part, setPart] = useState(first);
  const list = useRef<ScrollView>(null);
  // A ref, since the offset changes with each scroll event and needs no drawing of its own.
  const offset = useRef(0);
  /** Where the classical part begins: right below the modern one, which tells when it grows. */
  const border = useRef(0);

  return {
    part,
    // Leaves part alone: the tab lights up when the moving list passes the mark in onScroll.
    open: (wanted: Part) =>
      list.current?.scrollTo({ y: wanted === '现代' ? 0 : border.current, animated: true }),
    // Runs after the first layout and again when the modern part changes its height. This is also
    // how a classical chart gets to its tables at the start: the offset is 0, below the height, so
    // the list jumps there.
    onModernHeight(height: number) {
      border.current = height;
      // An offset at or past the height means the reader is already among the classical tables,
      // and the list stays put.
      if (part === '古典' && offset.current < height)
        list.current?.scrollTo({ y: height, animated: false });
    },
    scroll: {
      ref: list,
      onScroll({ nativeEvent }: { nativeEvent: { contentOffset: { y: number } } }) {
        // Kept before the early return below, as onModernHeight needs the offset for a short chart
        // too.
        offset.current = nativeEvent.contentOffset.y;
        // A short chart shows both parts at once.
        if (border.current < windowSize.height) return;
        // The classical part counts once its top is within half a window of the list's top: with a
        // border of 2000 and a window of 800, from an offset of 1600 on.
        const isClassical = offset.current >= border.current - windowSize.height / 2;
        setPart(isClassical ? '古典' : '现代');
      },
    },
  };
}

const styles = StyleSheet.create({
  part: { paddingHorizontal: space.margin, gap: space.gap, paddingBottom: space.gap },
});
