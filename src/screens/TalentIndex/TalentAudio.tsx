/*
 * Draws a pill that plays or pauses one voice clip and shows the seconds that are left. The clip
 * lives in a ref and is released when its address changes or the pill goes away. `isPlaying`
 * chooses the icon, the label and the press handler, and runs a one-second timer that reads the
 * clip's position. Losing the screen's focus takes the same path as pressing pause.
 */
import { useIsFocused } from '@react-navigation/native';
import AudioLines from 'lucide-react-native/icons/audio-lines';
import Pause from 'lucide-react-native/icons/pause';
import Play from 'lucide-react-native/icons/play';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { type Clip, loadClip } from '#/platform/clip';
import { size } from '#/platform/windowSize';
import { logger } from '#/shell/logger';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, touch } from '#/ui/tokens';

interface Props {
  voiceUrl: string;
  /** In seconds. */
  voiceTime: number;
}

const note = (error: unknown) => logger.info('[TalentAudio]', String(error));

/** The counsellor's spoken introduction, which counts down while it plays. */
export function TalentAudio({ voiceUrl, voiceTime }: Props) {
  const clip = useRef<Clip>(undefined);
  const [isPlaying, setPlaying] = useState(false);
  const [seconds, setSeconds] = useState(voiceTime);
  const isFocused = useIsFocused();

  useEffect(() => {
    const own = loadClip(voiceUrl);
    clip.current = own;
    // `||` also replaces a duration of 0 or NaN with `voiceTime`. A failed load is only logged,
    // and the number stays as it was.
    own.loaded.then(() => setSeconds(own.duration() || voiceTime), note);
    return own.release;
  }, [voiceUrl]);

  useEffect(() => {
    if (!isPlaying) return;
    const timer = setInterval(() => {
      // With a `voiceTime` of 30 and a position of 12.4 this gives 17.6, which is drawn as "17s".
      // At 30.2 it would be -0.2, so the next line shows the full 30 again.
      const left = voiceTime - (clip.current?.position() ?? 0);
      setSeconds(left > 0 ? left : voiceTime);
    }, 1000);
    return () => clearInterval(timer);
  }, [isPlaying, voiceTime]);

  function handleStart() {
    setPlaying(true);
    // Handed to `play` as its callback. Setting `isPlaying` to false also clears the timer, so
    // nothing overwrites the full length set here.
    const rest = () => {
      setPlaying(false);
      setSeconds(voiceTime);
    };
    clip.current?.play(rest).catch(note);
  }
  // Leaves `seconds` alone, so a paused pill keeps the time it showed last.
  function handlePause() {
    setPlaying(false);
    clip.current?.pause();
  }
  // Under another page nobody could stop it.
  useEffect(() => {
    // Coming back into focus does nothing here: a paused clip waits for a press.
    if (!isFocused) handlePause();
  }, [isFocused]);

  const Sign = isPlaying ? Pause : Play;
  return (
    <Touch
      label={isPlaying ? '暂停语音介绍' : '播放语音介绍'}
      onPress={isPlaying ? handlePause : handleStart}
      style={styles.target}
    >
      <View style={styles.pill}>
        <View style={styles.button}>
          <Sign size={size(10)} color={day.action} fill={day.action} />
        </View>
        <AudioLines size={size(14)} color={day.onAction} />
        <Text size={12} number tone="onAction">{`${Math.trunc(seconds)}s`}</Text>
      </View>
    </Touch>
  );
}

const HEIGHT = size(24);

/**
 * The press area is `touch` high and the pill in its middle only HEIGHT. The margin takes back the
 * extra space above: if they were 44 and 24, it would be -10, and the pill's top would lie where
 * it would without the larger area.
 */
const styles = StyleSheet.create({
  target: { height: touch, marginTop: (HEIGHT - touch) / 2, justifyContent: 'center' },
  pill: {
    minWidth: size(72),
    height: HEIGHT,
    borderRadius: HEIGHT / 2,
    paddingLeft: size(2),
    paddingRight: size(9),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    backgroundColor: day.action,
  },
  button: {
    width: size(20),
    height: size(20),
    borderRadius: size(10),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: day.card,
  },
});
