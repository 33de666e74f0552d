/*
 * Draws the music switch as two copies that lie over each other: a visible pill that takes no
 * taps, and an unseen touch area that does. Both read isPlaying from the store, so a tap on the
 * unseen one changes the look of the other. Each copy has its own unfolded state and its own
 * six-second timer, and they share only the module's wasHintShown. If music is off at mount and
 * the hint has not yet been shown, the switch starts wide and later folds to a disc.
 */
import { useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { roomManager } from '#/features/room/roomManager';
import { useRoom } from '#/features/room/useRoom';
import { useMusicSwitch } from '#/features/settings/useMusicSwitch';
import { size } from '#/platform/windowSize';
import { showToast } from '#/shell/toast';
import { useAppSelector } from '#/store';
import { Drawing } from '#/ui/Drawing';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { Turning } from '#/ui/Turning';
import { useDrawerColors } from './colors';

/**
 * The drawn pill and the unseen touch area both take their widths from these two, which keeps the
 * taps on what is seen.
 */
const FOLDED = size(32);
const UNFOLDED = size(92);

/** Once in a run of the application is enough. */
let wasHintShown = false;

/**
 * Serves both as a plain check at the moment of a tap and as the selector that Pill gives to
 * useRoom.
 */
const isInRoom = () => Boolean(roomManager.roomData.closeShengYin);

/** The switch of the background music. An `unseen` one only takes the taps of the one below it. */
export function HomeMusicContainer({ unseen }: { unseen?: boolean }) {
  const { toggleMusic } = useMusicSwitch();
  const isPlaying = useAppSelector((state) => state.music.isPlaying);
  // Read at mount only: music that is switched off later does not unfold the pill again.
  const [isUnfolded, setUnfolded] = useState(!isPlaying && !wasHintShown);

  useEffect(() => {
    if (!isUnfolded) return;
    // The flag is set before the state, because the effect in Pill folds only if it finds the flag
    // set.
    const timer = setTimeout(() => {
      wasHintShown = true;
      setUnfolded(false);
    }, 6000);
    // Unmounting within the six seconds leaves the flag unset, so a later mount can show the hint
    // again.
    return () => clearTimeout(timer);
  }, []);

  function toggle() {
    if (isInRoom()) return showToast('在直播中，背景音乐静音了');
    toggleMusic();
  }

  if (!unseen) return <Pill isPlaying={isPlaying} isUnfolded={isUnfolded} />;
  return (
    <Touch
      role="switch"
      label="背景音乐"
      aria-checked={isPlaying}
      onPress={toggle}
      hitSlop={size(5)}
      style={[styles.pill, { width: isUnfolded ? UNFOLDED : FOLDED }]}
    />
  );
}

const note = [
  { d: 'M10.5 16V8l6-1.2v8' },
  { d: 'M6.7 16a1.9 1.9 0 1 0 3.8 0 1.9 1.9 0 1 0-3.8 0', filled: true },
  { d: 'M12.7 14.8a1.9 1.9 0 1 0 3.8 0 1.9 1.9 0 1 0-3.8 0', filled: true },
];
/**
 * The added stroke crosses the note out, from (5.5, 5.5) to (18.5, 18.5) in the box of 24.
 */
const silentNote = [...note, { d: 'm5.5 5.5 13 13' }];

function Pill({ isPlaying, isUnfolded }: { isPlaying: boolean; isUnfolded: boolean }) {
  const colors = useDrawerColors();
  // While this holds, the disc stands still even if isPlaying is true; its colours and its note go
  // by isPlaying alone.
  const isSilenced = useRoom(isInRoom);
  // 1 is unfolded and 0 is folded. Made once, so later renders do not reset a running movement.
  const [unfolding] = useState(() => new Animated.Value(Number(isUnfolded)));

  useEffect(() => {
    // A width moves the layout, which only the script can do.
    const folding = Animated.timing(unfolding, {
      toValue: 0,
      duration: 300,
      useNativeDriver: false,
    });
    if (!isUnfolded && wasHintShown) folding.start();
    return () => folding.stop();
  }, [isUnfolded]);

  // Ties a measure to the one shared value, so that width and hint move together: halfway, the
  // width is 62 between 32 and 92, and the hint is shifted by -15.
  const between = (folded: number, unfolded: number) =>
    unfolding.interpolate({ inputRange: [0, 1], outputRange: [folded, unfolded] });
  const disc = (
    <View style={[styles.disc, isPlaying && { backgroundColor: colors.action }]}>
      <Drawing
        size={size(24)}
        box={24}
        width={1.4}
        color={isPlaying ? colors.onAction : colors.actionText}
        shapes={isPlaying ? note : silentNote}
      />
    </View>
  );
  return (
    <Animated.View
      style={[styles.pill, { width: between(FOLDED, UNFOLDED), backgroundColor: colors.faint }]}
    >
      {isPlaying && !isSilenced ? <Turning seconds={6}>{disc}</Turning> : disc}
      <Animated.View
        style={[
          styles.hint,
          { transform: [{ translateX: between(-size(30), 0) }, { scaleX: unfolding }] },
        ]}
      >
        <Text size={12} bold tone="action" numberOfLines={1} allowFontScaling={false}>
          取消静音
        </Text>
      </Animated.View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  pill: {
    height: FOLDED,
    borderRadius: FOLDED / 2,
    paddingLeft: size(2),
    flexDirection: 'row',
    alignItems: 'center',
    overflow: 'hidden',
  },
  disc: {
    width: size(28),
    height: size(28),
    borderRadius: size(14),
    alignItems: 'center',
    justifyContent: 'center',
  },
  hint: { width: size(56), marginLeft: size(3) },
});
