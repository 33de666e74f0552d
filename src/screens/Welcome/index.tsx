/*
 * Shows the greeting over a decorated sky and leads on to the login page. `useMovements` owns
 * three animated values: `entrance` fades the greeting in once, while `bounce` and `spin` run for
 * as long as the page is mounted. When the entrance has finished, or a tap anywhere cuts it short,
 * `ready` turns true and the question, the arrow and the button appear. The button replaces this
 * page by the login page.
 */
import { useEffect, useState } from 'react';
import { Animated, Easing, Pressable, StatusBar, StyleSheet, View } from 'react-native';
import { DateTimeUtils } from '#/lib/clock';
import { NavigationService } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { logger } from '#/shell/logger';
import { Button } from '#/ui/Button';
import { Drawing } from '#/ui/Drawing';
import { useInsets } from '#/ui/Screen';
import { Sky } from '#/ui/Sky';
import { nativeDriver } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { night } from '#/ui/tokens';

/**
 * The row decides the look of a line in `Line`, and the text is its key, so the order matters and
 * no two lines may be equal.
 */
const greeting = [
  'Hello',
  '欢迎来到澄观璐米',
  '我们开发了一套自我探索的工具',
  '它基于人们数千年来',
  '积累的潜意识库',
  '帮你掌控现在、把握未来',
];
/**
 * The capturing group makes `split` keep the matched words as pieces of their own:
 * "我们开发了一套自我探索的工具" becomes "我们开发了一套", "自我探索" and "的工具". Without a global flag `test` keeps no
 * position between calls, so the same expression can check each piece.
 */
const highlights = /(自我探索|潜意识|掌控现在、把握未来)/;

/** Greets a person on the very first run. */
export default function Welcome() {
  const insets = useInsets();
  const { entrance, bounce, spin } = useMovements();
  const [ready, setReady] = useState(false);

  useEffect(() => {
    logger.debug('welcome', DateTimeUtils.getCurrentFormattedTime());
    const rising = Animated.timing(entrance, {
      toValue: 1,
      duration: 1000,
      useNativeDriver: nativeDriver,
    });
    // `finished` is false when the animation was stopped, so leaving the page early sets no state.
    rising.start(({ finished }) => finished && setReady(true));
    return () => rising.stop();
  }, []);

  // Setting the value stops the running animation, whose callback then reports it as unfinished.
  // That is why `ready` has to be set here as well. A later tap changes nothing more.
  const showAll = () => {
    entrance.setValue(1);
    setReady(true);
  };
  return (
    <Pressable onPress={showAll} focusable={false} style={styles.page}>
      <StatusBar barStyle="light-content" />
      <Sky style={[styles.sky, { paddingTop: insets.top, paddingBottom: insets.bottom }]}>
        <Decoration spin={spin} />
        <Animated.View
          style={[
            styles.greeting,
            { opacity: entrance, transform: [{ translateY: between(entrance, 20, 0) }] },
          ]}
        >
          {greeting.map((line, row) => (
            <Line key={line} text={line} row={row} />
          ))}
        </Animated.View>
        <View style={styles.bottom}>
          {ready && (
            <>
              <Text size={17} serif center style={styles.question}>
                {'准备好开启\n心灵探索的旅程了吗'}
              </Text>
              <Animated.View style={{ transform: [{ translateY: between(bounce, 0, size(10)) }] }}>
                <Drawing
                  size={size(24)}
                  box={24}
                  width={1.6}
                  color={night.gold}
                  shapes={[{ d: 'M12 4v16M6 14l6 6 6-6' }]}
                />
              </Animated.View>
              <Button
                title="准备好了"
                onPress={() => NavigationService.replace('Login')}
                style={styles.button}
              />
            </>
          )}
        </View>
      </Sky>
    </Pressable>
  );
}

/**
 * Maps a progress of 0 to 1 onto a range, which may also fall: between(entrance, 20, 0) gives 10
 * halfway, so the greeting rises as it fades in.
 */
const between = (value: Animated.Value, from: number, to: number) =>
  value.interpolate({ inputRange: [0, 1], outputRange: [from, to] });

/**
 * Creates the values once, in the state initialiser, so that later renders keep the same objects
 * and the running animations stay attached to them. The loops have no end of their own and are
 * stopped on unmount.
 */
function useMovements() {
  const [values] = useState(() => ({
    entrance: new Animated.Value(0),
    bounce: new Animated.Value(0),
    spin: new Animated.Value(0),
  }));
  useEffect(() => {
    const to = (value: Animated.Value, toValue: number, duration: number, easing = Easing.linear) =>
      Animated.timing(value, { toValue, duration, easing, useNativeDriver: nativeDriver });
    const soft = Easing.inOut(Easing.ease);
    // The arrow takes one second down and one second back, eased at both ends. The star turns once
    // in six seconds at an even speed, since easing would make it pause at every turn.
    const endless = [
      Animated.loop(
        Animated.sequence([to(values.bounce, 1, 1000, soft), to(values.bounce, 0, 1000, soft)]),
      ),
      Animated.loop(to(values.spin, 1, 6000)),
    ];
    for (const movement of endless) movement.start();
    return () => {
      for (const movement of endless) movement.stop();
    };
  }, []);
  return values;
}

function Line({ text, row }: { text: string; row: number }) {
  // Row 0 is 40 large, row 1 is 24 and the rest are 18. Row 2 also gets the gap that sets the
  // introduction apart from the welcome.
  const [length, style] =
    row === 0 ? [40, undefined] : [row === 1 ? 24 : 18, row === 2 && styles.gap];
  return (
    <Text size={length} serif bold={row < 2} style={style}>
      {text.split(highlights).map((part) => (
        <Text key={part} style={highlights.test(part) && styles.highlight}>
          {part}
        </Text>
      ))}
    </Text>
  );
}

const star =
  'M12 0C12.800 7.500 16.500 11.200 24 12C16.500 12.800 12.800 16.500 12 24C11.200 16.500 7.500 12.800 0 12C7.500 11.200 11.200 7.500 12 0z';
const leaf =
  'M4 98C10 62 30 28 78 4C84 52 60 86 4 98zM4 98C26 70 48 40 78 4M22 74C20 62 21 54 25 46M36 57C35 45 37 37 42 28M30 66C42 67 52 65 62 60M46 46C56 46 64 43 72 37';

/** Two fixed stars, a spinning one, and a leaf at each lower side. */
function Decoration({ spin }: { spin: Animated.Value }) {
  // Both ranges end where they look the same as at the start, so the loop restarts without a jump.
  // At a quarter of the way the star stands at 90 degrees and at 0.75 of its size.
  const rotate = spin.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '360deg'] });
  const scale = spin.interpolate({ inputRange: [0, 0.5, 1], outputRange: [1, 0.5, 1] });
  // The box also decides the filling: stars use the 24 box and are filled, leaves use the 100 box
  // and stay outlines.
  const drawn = (side: number, d: string, box = 24) => (
    <Drawing
      size={size(side)}
      box={box}
      width={0.8}
      color={night.gold}
      shapes={[{ d, filled: box === 24 }]}
    />
  );
  return (
    <View style={StyleSheet.absoluteFill} pointerEvents="none" aria-hidden>
      <Animated.View style={[styles.star, { transform: [{ rotate }, { scale }] }]}>
        {drawn(40, star)}
      </Animated.View>
      <View style={styles.starLeft}>{drawn(12, star)}</View>
      <View style={styles.starRight}>{drawn(16, star)}</View>
      <View style={styles.leafLeft}>{drawn(130, leaf, 100)}</View>
      <View style={styles.leafRight}>{drawn(130, leaf, 100)}</View>
    </View>
  );
}

/**
 * Both leaves use the same path; the right one is mirrored by `scaleX: -1`. The bottom area has a
 * fixed height, so the greeting does not move when the question and button appear.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: night.page },
  sky: { flex: 1 },
  greeting: {
    flex: 1,
    justifyContent: 'center',
    alignSelf: 'stretch',
    paddingHorizontal: size(32),
  },
  highlight: { color: night.gold },
  gap: { marginTop: size(24) },
  bottom: {
    alignSelf: 'stretch',
    height: size(220),
    paddingHorizontal: size(24),
    alignItems: 'center',
    gap: size(10),
  },
  question: { lineHeight: size(28) },
  button: { alignSelf: 'stretch', marginTop: size(18) },
  star: { position: 'absolute', top: size(84), right: size(44) },
  starLeft: { position: 'absolute', top: size(96), left: size(56), opacity: 0.6 },
  starRight: { position: 'absolute', top: size(180), right: size(28), opacity: 0.5 },
  leafLeft: { position: 'absolute', bottom: size(110), left: size(-44), opacity: 0.28 },
  leafRight: {
    position: 'absolute',
    bottom: size(110),
    right: size(-44),
    opacity: 0.28,
    transform: [{ scaleX: -1 }],
  },
});
