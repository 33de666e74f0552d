import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Animated, PanResponder, StyleSheet, View } from 'react-native';
import { ignoreClicks, sideways } from '#/platform/swipes';
import { size } from '#/platform/windowSize';
import { useRests } from './InFront';
import { nativeDriver } from './styling';
import { useTheme } from './theme';
import { fade } from './tokens';

interface Props {
  pages: ReactNode[];
  /** Of each page, in pixels. */
  width: number;
  /** How long each page stays, in ms. */
  pause?: number;
  /** One for each page: below them, or with "inside" on their lower edge. */
  dots?: boolean | 'inside';
}

const CHANGE = 1000;

/** Shows one page after the other, over and over; a finger can push them on. A lone page stays. */
export function Carousel({ pages, width, pause = 4000, dots = true }: Props) {
  const theme = useTheme();
  const count = pages.length;
  const isInside = dots === 'inside';
  const [current, setCurrent] = useState(0);
  const offset = useRef(new Animated.Value(0)).current;
  const place = useRef(0);
  const frame = useRef<View>(null);
  /** A mouse that has pushed the pages clicks when it is let go. */
  const wasPushed = useRef(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const isBehind = useRef(false);
  isBehind.current = useRests(true);

  /** `steps` is 0 to return, 1 or -1 to go on. */
  const move = (steps: number, duration: number) => {
    clearTimeout(timer.current);
    const target = place.current + steps;
    setCurrent((target + count) % count);
    Animated.timing(offset, {
      toValue: -target * width,
      duration,
      useNativeDriver: nativeDriver,
    }).start(({ finished }) => {
      if (!finished) return;
      // Beside the first and the last page lies a copy of the other one.
      place.current = (target + count) % count;
      offset.setValue(-place.current * width);
      rest();
    });
  };
  const rest = () => {
    clearTimeout(timer.current);
    if (count < 2) return;
    // Nobody sees it turn on a tab that lies behind another page.
    timer.current = setTimeout(() => (isBehind.current ? rest() : move(1, CHANGE)), pause);
  };
  useEffect(() => {
    rest();
    return () => {
      clearTimeout(timer.current);
      offset.stopAnimation();
    };
  }, []);

  const letGo = (steps: number) => {
    move(steps, 300);
    setTimeout(() => {
      wasPushed.current = false;
    });
  };
  useEffect(() => ignoreClicks(frame.current, () => wasPushed.current), []);

  const [finger] = useState(() =>
    PanResponder.create({
      onMoveShouldSetPanResponder: (_, { dx, dy }) =>
        count > 1 && Math.abs(dx) > 8 && Math.abs(dx) > 2 * Math.abs(dy),
      onPanResponderGrant() {
        wasPushed.current = true;
        clearTimeout(timer.current);
        offset.stopAnimation();
      },
      onPanResponderMove: (_, { dx }) => offset.setValue(-place.current * width + dx),
      onPanResponderRelease: (_, { dx }) => letGo(Math.abs(dx) < width / 5 ? 0 : -Math.sign(dx)),
      onPanResponderTerminate: () => letGo(0),
    }),
  );

  return (
    <View style={{ width }}>
      <View ref={frame} style={[styles.window, sideways]} {...finger.panHandlers}>
        <Animated.View
          style={[styles.row, { marginLeft: -width, transform: [{ translateX: offset }] }]}
        >
          {[pages.at(-1), ...pages, pages[0]].map((page, index) => (
            <View key={index} aria-hidden={index !== current + 1} style={{ width }}>
              {page}
            </View>
          ))}
        </Animated.View>
      </View>
      {dots && (
        <View style={[styles.dots, isInside && styles.inside]} pointerEvents="none" aria-hidden>
          {pages.map((_, index) => (
            <View
              key={index}
              style={[
                styles.dot,
                isInside ? styles.small : { backgroundColor: fade(theme.third, 0.4) },
                index === current &&
                  (isInside ? styles.smallWide : [styles.wide, { backgroundColor: theme.action }]),
              ]}
            />
          ))}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  window: { overflow: 'hidden' },
  row: { flexDirection: 'row' },
  dots: { flexDirection: 'row', justifyContent: 'center', gap: size(5), marginTop: size(10) },
  dot: { width: size(6), height: size(6), borderRadius: size(3) },
  wide: { width: size(16) },
  inside: { position: 'absolute', left: 0, right: 0, bottom: size(5), gap: size(4) },
  small: { width: size(4), height: size(4), backgroundColor: '#FFFFFF66' },
  smallWide: { width: size(8), backgroundColor: '#FFFFFF' },
});
