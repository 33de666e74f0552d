/*
 * Draws the recorder's round button, whose icon follows the state, and lets two rings spread and
 * fade while recording. The caller supplies state, label and handler; nothing is decided here. The
 * rings exist only in the recording state, so mounting them starts their loops and unmounting ends
 * them.
 */
import Mic from 'lucide-react-native/icons/mic';
import Pause from 'lucide-react-native/icons/pause';
import Play from 'lucide-react-native/icons/play';
import Square from 'lucide-react-native/icons/square';
import { useEffect, useRef } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { nativeDriver } from '#/ui/styling';
import { Touch } from '#/ui/Touch';
import { day } from '#/ui/tokens';

/**
 * Each icon shows what a tap will do, not what is going on: Square while recording, Pause while
 * playing. The keys also define the values that state may take.
 */
const icons = { empty: Mic, recording: Square, recorded: Play, playing: Pause };

interface Props {
  state: keyof typeof icons;
  label: string;
  onPress: () => void;
}

export function RecordButton({ state, label, onPress }: Props) {
  const Icon = icons[state];
  return (
    <View style={styles.area}>
      {state === 'recording' && (
        <>
          <Ring delay={0} />
          <Ring delay={1000} />
        </>
      )}
      <Touch label={label} onPress={onPress} style={styles.button}>
        <Icon
          size={size(32)}
          color={day.onAction}
          fill={state === 'empty' ? 'none' : day.onAction}
        />
      </Touch>
    </View>
  );
}

/** Leaves the button like a wave. */
function Ring({ delay }: { delay: number }) {
  // The ref keeps one value across renders, so the running loop and the drawn style stay tied to
  // each other.
  const progress = useRef(new Animated.Value(0)).current;
  useEffect(() => {
    const wave = Animated.timing(progress, {
      toValue: 1,
      duration: 2000,
      useNativeDriver: nativeDriver,
    });
    const waves = Animated.loop(wave);
    // A wave lasts 2000 ms, so the ring with a delay of 1000 runs half a wave behind the other.
    // The cleanup clears the timer too, since the ring may go before its loop has begun.
    const timer = setTimeout(() => waves.start(), delay);
    return () => {
      clearTimeout(timer);
      waves.stop();
    };
  }, []);
  // Halfway through a wave, at 0.5, the opacity is 0.1 and the scale 1.5.
  const between = (from: number, to: number) =>
    progress.interpolate({ inputRange: [0, 1], outputRange: [from, to] });
  return (
    <Animated.View
      style={[styles.ring, { opacity: between(0.2, 0), transform: [{ scale: between(1, 2) }] }]}
    />
  );
}

const side = size(84);
const round = { width: side, height: side, borderRadius: side / 2, backgroundColor: day.action };

const styles = StyleSheet.create({
  area: { width: side, height: side },
  ring: { ...round, position: 'absolute' },
  button: { ...round, alignItems: 'center', justifyContent: 'center' },
});
