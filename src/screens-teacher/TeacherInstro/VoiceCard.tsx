/*
 * Draws the card for the recorded voice, either as a play button with its length and a button to
 * record anew, or as a single button to add one. Playback and recording happen elsewhere: the card
 * only shows the state it is given and reports presses.
 */
import AudioLines from 'lucide-react-native/icons/audio-lines';
import Mic from 'lucide-react-native/icons/mic';
import Pause from 'lucide-react-native/icons/pause';
import Play from 'lucide-react-native/icons/play';
import RotateCw from 'lucide-react-native/icons/rotate-cw';
import { StyleSheet, View } from 'react-native';
import { SettingCard } from '#/features/counsellors/SettingCard';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, touch } from '#/ui/tokens';

interface Props {
  /**
   * When false, seconds and playing have no effect on what is drawn.
   */
  hasVoice: boolean;
  seconds: number;
  playing: boolean;
  onPlay: () => void;
  /**
   * Serves both the first recording and its replacement, so the parent has to cope with a voice
   * that already exists.
   */
  onRecord: () => void;
}

export function VoiceCard({ hasVoice, seconds, playing, onPlay, onRecord }: Props) {
  // One button both starts and pauses, so its sign and its spoken label have to change together
  // with playing.
  const Sign = playing ? Pause : Play;
  return (
    <SettingCard title="我的声音" hint="建议在安静环境下录制，录音时长不超过60s">
      {hasVoice ? (
        <View style={styles.line}>
          <Touch
            label={playing ? '暂停' : '播放'}
            onPress={onPlay}
            style={[styles.words, styles.pill]}
          >
            <Sign size={size(16)} color={day.action} fill={day.action} />
            <AudioLines size={size(20)} color={day.action} strokeWidth={1.6} />
            <Text bold tone="action" style={styles.seconds}>{`${seconds}"`}</Text>
          </Touch>
          <Touch onPress={onRecord} style={styles.words}>
            <RotateCw size={size(14)} color={day.second} />
            <Text tone="second">重新上传</Text>
          </Touch>
        </View>
      ) : (
        <Touch onPress={onRecord} style={[styles.words, styles.tile]}>
          <Mic size={size(18)} color={day.action} />
          <Text tone="action">添加声音</Text>
        </Touch>
      )}
    </SettingCard>
  );
}

/**
 * Half of touch, the least height of the pill, as its radius makes the ends round. The automatic
 * left margin pushes the seconds to the far end, away from the two signs.
 */
const styles = StyleSheet.create({
  line: { flexDirection: 'row', justifyContent: 'space-between' },
  words: { minHeight: touch, flexDirection: 'row', alignItems: 'center', gap: size(6) },
  pill: {
    width: size(160),
    paddingHorizontal: size(16),
    borderRadius: touch / 2,
    backgroundColor: day.chosen,
  },
  seconds: { marginLeft: 'auto' },
  tile: {
    height: size(56),
    justifyContent: 'center',
    borderRadius: size(14),
    backgroundColor: day.chosen,
  },
});
