import { memo, useEffect, useLayoutEffect, useRef, useState } from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type ScrollView,
  StyleSheet,
  View,
} from 'react-native';
import { DragScrollView } from '#/platform/dragScroll';
import { size, windowWidth } from '#/platform/windowSize';
import { useSteady } from '#/ui/hooks/useSteady';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { useDrawerColors } from './colors';
import { earliestOffset, type Period, periodAt, type TabsEnum } from './periods';

interface Props {
  /** Read once: another kind of period takes a new strip, and so does another day. */
  type: TabsEnum;
  /** With the current period at first, then at every tap on another chip. */
  onSelectItem(period: Period): void;
  /** The birth date; the strip reaches back no further. */
  preLimitDate?: string;
  /** Until it can be scrolled, only the chips in sight are drawn: a hundred would hold up the start. */
  isWhole: boolean;
}

const BATCH = 50;
/** So near its start, the strip grows backwards. */
const NEAR_START = 500;
/** So many chips to each side fill the strip, also where a birth date leaves none before today. */
const IN_SIGHT = 7;

const extentOf = (chips: Period[]) => chips.reduce((sum, { width }) => sum + size(width + 10), 0);

/** The row of days, weeks or months around the current one. It grows at both ends. */
export const DatePicker = memo(function DatePicker(props: Props) {
  const { type, onSelectItem, preLimitDate, isWhole } = props;
  const [today] = useState(() => new Date());
  function chipsBetween(from: number, to: number) {
    const first = Math.max(from, earliestOffset(type, today, preLimitDate));
    const length = Math.max(0, to - first + 1);
    return Array.from({ length }, (_, place) => periodAt(type, today, first + place));
  }
  const [chips, setChips] = useState(() => chipsBetween(-BATCH, BATCH));
  const [picked, setPicked] = useState(0);
  const strip = useRef<ScrollView>(null);
  const now = useRef({ x: 0, added: 0, addedAt: 0 }).current;

  const before = (offset: number) => extentOf(chips.filter((chip) => chip.offset < offset));
  const [start] = useState(() => ({
    x: Math.max(0, size(16) + before(0) - (windowWidth - size(40)) / 2),
    y: 0,
  }));

  useEffect(() => onSelectItem(periodAt(type, today, 0)), []);

  // The chips in view stay where they are when earlier ones come.
  useLayoutEffect(() => {
    if (now.added) strip.current?.scrollTo({ x: now.x + now.added, animated: false });
    now.added = 0;
  }, [chips]);

  function grow({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
    now.x = nativeEvent.contentOffset.x;
    const first = chips[0]!.offset;
    const last = chips.at(-1)!.offset;
    if (now.x > extentOf(chips) - 1.5 * windowWidth)
      return setChips([...chips, ...chipsBetween(last + 1, last + BATCH)]);
    if (now.x > NEAR_START || Date.now() - now.addedAt < 500) return;

    const earlier = chipsBetween(first - BATCH, first - 1);
    if (!earlier.length) return;
    now.added = extentOf(earlier);
    now.addedAt = Date.now();
    setChips([...earlier, ...chips]);
  }

  const { pick } = useSteady({
    pick(chip: Period) {
      if (chip.offset === picked) return;
      setPicked(chip.offset);
      onSelectItem(chip);
      const x = Math.max(0, Math.trunc(before(chip.offset) - size(160)));
      strip.current?.scrollTo({ x, animated: false });
    },
  });

  const reach = isWhole ? Number.POSITIVE_INFINITY : IN_SIGHT;
  return (
    <DragScrollView
      ref={strip}
      testID="date-strip"
      horizontal
      contentOffset={start}
      onScroll={grow}
      scrollEventThrottle={16}
      showsHorizontalScrollIndicator={false}
      contentContainerStyle={styles.chips}
    >
      <View style={{ width: before(-reach) }} />
      {chips
        .filter(({ offset }) => Math.abs(offset) <= reach)
        .map((chip) => (
          <Chip key={chip.offset} chip={chip} selected={chip.offset === picked} onPress={pick} />
        ))}
      <View style={{ width: extentOf(chips.filter(({ offset }) => offset > reach)) }} />
    </DragScrollView>
  );
});

interface ChipProps {
  chip: Period;
  selected: boolean;
  onPress(chip: Period): void;
}

const Chip = memo(function Chip({ chip, selected, onPress }: ChipProps) {
  const colors = useDrawerColors();
  const look = selected
    ? { color: colors.onAction, backgroundColor: colors.action }
    : { color: colors.dimmed };
  return (
    <Touch aria-selected={selected} onPress={() => onPress(chip)} style={styles.chip}>
      <Text
        size={12}
        center
        bold={selected}
        style={[styles.pill, look, { width: size(chip.width) }]}
      >
        {chip.label}
      </Text>
      {chip.offset === 0 && !selected && (
        <View style={[styles.dot, { backgroundColor: colors.actionText }]} />
      )}
    </Touch>
  );
});

const styles = StyleSheet.create({
  chips: { paddingHorizontal: size(11) },
  chip: { paddingHorizontal: size(5), alignItems: 'center' },
  pill: { height: size(24), lineHeight: size(24), borderRadius: size(12), overflow: 'hidden' },
  dot: { width: size(4), height: size(4), borderRadius: size(2) },
});
