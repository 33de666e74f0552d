/*
 * Moves a strip of two pages, each one window wide, sideways behind the window. At offset 0 the
 * chart shows, at `-windowWidth` the room. A drag, the button on the chart page, a call under the
 * room switch key and the loss of the chart's data all end in `switchScreen`, which settles the
 * page and springs the strip there.
 */
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { roomManager } from '#/features/room/roomManager';
import { CHART_PAGE, FUNCTION_KEY_ROOM_SWITCH, FunctionUtils } from '#/navigation/functionUtils';
import { clipped, outOfSight, sideways } from '#/platform/swipes';
import { size, windowWidth } from '#/platform/windowSize';
import { useSidewaysDrag } from '#/ui/hooks/useSidewaysDrag';
import { useInsets } from '#/ui/Screen';
import { nativeDriver } from '#/ui/styling';
import { PictureButton } from '../PictureButton';

const ROOM_PAGE = 1;

/**
 * Keeps a drag from pulling the strip past either page: at a width of 400, 50 becomes 0 and -450
 * becomes -400.
 */
const withinStrip = (offset: number) => Math.min(0, Math.max(-windowWidth, offset));

interface Props {
  chartPage: ReactNode;
  roomPage: ReactNode;
}

/**
 * Two pages side by side. Both stay laid out: the chart is drawn out of sight, for its picture.
 * They come as elements, so moving the strip draws neither again.
 */
export function Pager({ chartPage, roomPage }: Props) {
  const insets = useInsets();
  const [showsChart, setShowsChart] = useState(false);
  const [offset] = useState(() => new Animated.Value(-windowWidth));
  // Where the next drag counts from: the resting place, or the point where a finger caught the
  // strip.
  const start = useRef(-windowWidth);

  function switchScreen(page?: unknown) {
    // Whatever is not `CHART_PAGE`, even no argument, leads to the room.
    setShowsChart(page === CHART_PAGE);
    start.current = page === CHART_PAGE ? 0 : -windowWidth;
    Animated.spring(offset, {
      toValue: start.current,
      damping: 20,
      stiffness: 90,
      restDisplacementThreshold: 0.3,
      restSpeedThreshold: 5,
      useNativeDriver: nativeDriver,
    }).start();
  }
  // The function of the first draw stays registered. That works because it uses only the state
  // setter, the ref and the animated value, which are the same on every draw.
  useEffect(() => FunctionUtils.register(FUNCTION_KEY_ROOM_SWITCH, switchScreen), []);

  const hasContent = Boolean(roomManager.roomData.centerData);
  useEffect(() => {
    // An order's chart is back by now: its panel, which lies in this strip, has put it there.
    if (showsChart && !roomManager.roomData.centerData) switchScreen(ROOM_PAGE);
  }, [hasContent]);

  const drag = useSidewaysDrag({
    begin: () =>
      offset.stopAnimation((now) => {
        // The spring may still be running; taking its present value keeps the strip from jumping
        // under the finger.
        start.current = now;
      }),
    follow: (way) => offset.setValue(withinStrip(start.current + way)),
    // The nearer page wins. At a width of 400, a pull of 150 from the room ends at -250 and goes
    // back; one of 250 ends at -150 and opens the chart.
    letGo: (way) => switchScreen(start.current + way > -windowWidth / 2 ? CHART_PAGE : ROOM_PAGE),
  });

  return (
    <View style={[styles.window, sideways]} {...drag}>
      <Animated.View style={[styles.strip, { transform: [{ translateX: offset }] }]}>
        <View style={styles.page} {...outOfSight(!showsChart)}>
          {chartPage}
          <PictureButton
            name="tuichuqingping"
            onPress={() => switchScreen(ROOM_PAGE)}
            style={[styles.back, { bottom: insets.bottom + size(16) }]}
          />
        </View>
        <View style={styles.page} {...outOfSight(showsChart)}>
          {roomPage}
        </View>
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  window: { flex: 1, ...clipped },
  strip: { flex: 1, width: windowWidth * 2, flexDirection: 'row' },
  page: { width: windowWidth, ...clipped },
  back: { position: 'absolute', right: size(20) },
});
