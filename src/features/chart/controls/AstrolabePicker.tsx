/*
 * Lets a person turn a short list in a sheet and hands on the index of the entry in the middle
 * once it is confirmed. `AstrolabePicker` holds that index, while `Rows` derives it from scrolling
 * and presses. They share the `moving` ref: `Rows` writes it, and confirming does nothing while it
 * is true. Row and scroll offset convert into each other by the row height alone.
 */
import { useEffect, useRef, useState } from 'react';
import { Animated, type ScrollView, type ScrollViewProps, StyleSheet, View } from 'react-native';
import { useScrollRest } from '#/platform/scrollRest';
import { size } from '#/platform/windowSize';
import { PickerSheet } from '#/ui/pickers';
import { nativeDriver } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { Theme } from '#/ui/theme';
import { day } from '#/ui/tokens';

interface Entry {
  title: string;
  recommend?: boolean;
}

interface Props {
  showPicker?: boolean;
  pickerList: readonly Entry[];
  initialIndex?: number;
  onClose: () => void;
  /** The sheet stays until `showPicker` is false. */
  onChoose: (index: number) => void;
}

/**
 * Rows, snapping and rounding all rely on this height: before scaling, row 3 is in the middle at
 * an offset of 120.
 */
const ROW = size(40);
/** Above and below the chosen one. */
const BESIDE = 2;

/** A short list to turn; the entry in its middle is the chosen one. */
export function AstrolabePicker(props: Props) {
  const { showPicker = false, pickerList, initialIndex = 0, onClose, onChoose } = props;
  const [index, setIndex] = useState(initialIndex);
  // A new `initialIndex` replaces whatever was turned to before.
  useEffect(() => setIndex(initialIndex), [initialIndex]);
  // A ref, so that `confirm` sees the state of this very moment and a turning list causes no
  // render.
  const moving = useRef(false);
  const confirm = () => {
    // During a turn `index` is still the row of the last rest, so a confirmation is dropped
    // instead of handing on the old row.
    if (!moving.current) onChoose(index);
  };
  return (
    <Theme mode="day">
      <PickerSheet visible={showPicker} title="" onClose={onClose} onConfirm={confirm}>
        <Rows list={pickerList} index={index} onChange={setIndex} moving={moving} />
      </PickerSheet>
    </Theme>
  );
}

interface RowsProps {
  list: readonly Entry[];
  index: number;
  onChange: (index: number) => void;
  moving: { current: boolean };
}

function Rows({ list, index, onChange, moving }: RowsProps) {
  const view = useRef<ScrollView>(null);
  // Starts at the chosen row's offset, so the fading is right before the first scroll event.
  const place = useRef(new Animated.Value(index * ROW)).current;
  const turnTo = (row: number, animated: boolean) =>
    view.current?.scrollTo({ y: row * ROW, animated });

  /** A pressed entry counts before the list has got there. */
  const aimed = useRef<number>(undefined);
  const start = () => {
    // On the way to a pressed row the result is known and already reported, so confirming stays
    // possible; without an aim it is open where the list will stop.
    moving.current = aimed.current === undefined;
  };
  const rest: ScrollViewProps = useScrollRest(({ nativeEvent }) => {
    // Takes the nearest row: with rows of 40, an offset of 95 gives 2 and one of 101 gives 3.
    const row = Math.round(nativeEvent.contentOffset.y / ROW);
    // On a busy device a pause on the way looks like a rest.
    if (aimed.current !== undefined && row !== aimed.current) return turnTo(aimed.current, false);
    // The turn is over only here. The aim goes as well, or the next turn would be taken for the
    // way to the old one.
    moving.current = false;
    aimed.current = undefined;
    onChange(row);
  });
  // Only a browser has to watch every step to know that the list moves.
  const { onScroll } = rest;
  // The list's own `onScroll` stands after `{...rest}` and replaces the hook's, so the hook's
  // handler is called from here if it has one.
  const listener =
    onScroll &&
    ((event: Parameters<typeof onScroll>[0]) => {
      start();
      onScroll(event);
    });
  // The ref belongs to the parent and outlives the rows. Left true by a list removed in mid-turn,
  // it would keep blocking confirmation.
  useEffect(
    () => () => {
      moving.current = false;
    },
    [],
  );

  return (
    <View style={[styles.area, { borderColor: day.line }]}>
      <Animated.ScrollView
        ref={view}
        showsVerticalScrollIndicator={false}
        snapToInterval={ROW}
        decelerationRate="fast"
        {...rest}
        onLayout={() => turnTo(index, false)}
        onScrollBeginDrag={() => {
          // A drag gives up the way to a pressed row. This comes first because `start` looks at
          // the aim.
          aimed.current = undefined;
          start();
        }}
        onScroll={Animated.event([{ nativeEvent: { contentOffset: { y: place } } }], {
          useNativeDriver: nativeDriver,
          listener,
        })}
        scrollEventThrottle={16}
        style={snaps}
        contentContainerStyle={styles.rows}
      >
        {list.map(({ title, recommend }, row) => (
          <Touch
            key={title}
            onPress={() => {
              // The row that is already chosen gets no aim, since no scroll might follow whose
              // rest would clear it.
              if (row !== index) aimed.current = row;
              moving.current = false;
              turnTo(row, true);
              onChange(row);
            }}
            aria-selected={row === index}
            style={[styles.row, snapPoint, row > 0 && styles.divided]}
          >
            <Animated.View style={[styles.entry, faded(place, row)]}>
              <Text size={16} style={styles.title}>
                {title}
              </Text>
              {recommend && (
                <View style={styles.badge}>
                  <Text size={12} bold tone="onAction">
                    推荐
                  </Text>
                </View>
              )}
            </Animated.View>
          </Touch>
        ))}
      </Animated.ScrollView>
    </View>
  );
}

/** Smaller and paler with the distance from the middle. */
function faded(place: Animated.Value, row: number) {
  // For row 3, with rows of 40, these are the offsets 40, 80, 120, 160 and 200. At 120 it is
  // opaque and in full size, at 100 it has opacity 0.75 and scale 0.95. Clamping holds 0.3 and 0.8
  // for rows further away.
  const inputRange = [-2, -1, 0, 1, 2].map((away) => (row + away) * ROW);
  const by = (outputRange: number[]) =>
    place.interpolate({ inputRange, outputRange, extrapolate: 'clamp' });
  return {
    opacity: by([0.3, 0.5, 1, 0.5, 0.3]),
    transform: [{ scale: by([0.8, 0.9, 1, 0.9, 0.8]) }],
  };
}

/** What `snapToInterval` is on a phone. */
const snaps = { scrollSnapType: 'y mandatory' } as object;
const snapPoint = { scrollSnapAlign: 'center' } as object;

/**
 * The area shows five rows, two on either side of the middle. The same two rows as padding let the
 * first and the last entry reach the middle.
 */
const styles = StyleSheet.create({
  area: { height: (2 * BESIDE + 1) * ROW, borderTopWidth: 1 },
  rows: { paddingVertical: BESIDE * ROW },
  row: { height: ROW, justifyContent: 'center' },
  divided: { borderTopWidth: StyleSheet.hairlineWidth, borderColor: 'rgba(0, 0, 0, 0.08)' },
  entry: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: size(4) },
  title: { fontWeight: '500' },
  badge: {
    width: size(36),
    height: size(18),
    borderRadius: size(4),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: day.action,
  },
});
