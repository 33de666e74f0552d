/*
 * Draws one item of an answer as a bubble with its buttons beside it. A clip gets a player whose
 * taps go through `useAnswerClip` to `AudioManager`, which decides whether it may sound; any other
 * type is shown as text. The transcript is state of the bubble alone: while it is open, the words
 * stand under the player, and the button that opened it gives way to a fold line. `bubbleOf`
 * prepares the props from an item of a record, except those for deleting.
 */
import Captions from 'lucide-react-native/icons/captions';
import Pause from 'lucide-react-native/icons/pause';
import Play from 'lucide-react-native/icons/play';
import Trash from 'lucide-react-native/icons/trash-2';
import { memo, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import type { Id } from '#/api/calls';
import { size } from '#/platform/windowSize';
import { IconButton } from '#/ui/IconButton';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, fade, touch } from '#/ui/tokens';
import { MSG_TYPE, type PreparedDetail } from '../record';
import { AudioWave } from './AudioWave';
import { useAnswerClip } from './useAnswerClip';

interface Props {
  /**
   * Only handed back to `delCurrentMsg`. The player registers under an id of its own, so two
   * bubbles may share this one.
   */
  id: Id;
  contentType: string;
  url?: string | null;
  /** The text, or what is said in the clip. */
  content?: string | null;
  /**
   * Null counts as 0, which draws no bars and leaves 0 seconds on the player.
   */
  totalSeconds?: number | null;
  /**
   * Decides alone whether the bin is drawn; without `delCurrentMsg` a tap on it does nothing.
   */
  canDelete?: boolean | null;
  delCurrentMsg?: (id: Id) => void;
}

/** What a bubble takes of an item of a turn. */
export const bubbleOf = ({ id, content: { contentType, data } }: PreparedDetail) => ({
  id,
  contentType,
  url: data.url,
  content: data.content,
  totalSeconds: data.totalSeconds,
});

/** One piece of an answer: a text, or a clip with its transcript. */
export const AudioTextCard = memo((props: Props) => {
  // `memo` compares the props shallowly, so a parent that makes a new `delCurrentMsg` on each
  // render draws the bubble again each time.
  const { id, contentType, url, content, totalSeconds, canDelete, delCurrentMsg } = props;
  const isAudio = contentType === MSG_TYPE.AUDIO;
  // Only the captions button sets this, and it is drawn for clips alone, so a text never shows its
  // words twice.
  const [showsTranscript, setShowsTranscript] = useState(false);
  const words = (
    <Text size={15} selectable style={styles.words}>
      {content ?? ''}
    </Text>
  );

  return (
    <View style={styles.line}>
      <View style={[styles.bubble, !isAudio && styles.padded]}>
        {isAudio ? <Player url={url ?? ''} totalSeconds={totalSeconds ?? 0} /> : words}
        {showsTranscript && (
          <View style={styles.transcript}>
            {words}
            <Touch onPress={() => setShowsTranscript(false)} style={styles.fold}>
              <Text size={12} tone="second">
                点击收起文字
              </Text>
            </Touch>
          </View>
        )}
      </View>
      <View style={showsTranscript ? undefined : styles.actions}>
        {isAudio && !showsTranscript && (
          <IconButton
            icon={Captions}
            label="转文字"
            size={20}
            color={day.second}
            onPress={() => setShowsTranscript(true)}
          />
        )}
        {canDelete ? (
          <IconButton
            icon={Trash}
            label="删除"
            size={18}
            color={day.second}
            onPress={() => delCurrentMsg?.(id)}
          />
        ) : null}
      </View>
    </View>
  );
});

/**
 * A component of its own, so that the clip hook runs for audio only: a text neither loads anything
 * nor registers with `AudioManager`.
 */
function Player({ url, totalSeconds }: { url: string; totalSeconds: number }) {
  // The seconds stay where a pause left them: 9 in all with 3 heard leaves 6. The end of the clip,
  // or another address, sets them back to the full length, and they stop at 0 if the clip runs
  // longer than stated.
  const { state, secondsLeft, handlePlayPause } = useAnswerClip(url, totalSeconds);
  // A failed load ends in `resting` as well, so the button can be pressed again, and that tap
  // starts a new load.
  const isLoading = state === 'loading';
  const Sign = state === 'playing' ? Pause : Play;
  return (
    <Touch
      label={state === 'playing' ? '暂停语音' : '播放语音'}
      disabled={isLoading}
      onPress={handlePlayPause}
      style={styles.player}
    >
      <View style={[styles.knob, !isLoading && styles.ready]}>
        {isLoading ? (
          <ActivityIndicator size="small" color={day.action} />
        ) : (
          <Sign size={size(14)} color={day.onAction} fill={day.onAction} />
        )}
      </View>
      <AudioWave totalSeconds={totalSeconds} />
      <Text tone="action" bold style={styles.seconds}>{`${secondsLeft}"`}</Text>
    </Touch>
  );
}

/**
 * `padded` goes on texts alone because the player brings its own padding, which makes the bubble
 * around it part of the area to tap.
 */
const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'flex-start' },
  bubble: {
    flexShrink: 1,
    maxWidth: size(319),
    borderRadius: size(14),
    borderTopLeftRadius: size(4),
    backgroundColor: '#EAE3FC',
  },
  padded: { paddingHorizontal: size(12), paddingVertical: size(10) },
  words: { lineHeight: size(24) },
  player: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(8),
    paddingVertical: size(8),
    paddingHorizontal: size(12),
  },
  knob: {
    width: size(32),
    height: size(32),
    borderRadius: size(16),
    alignItems: 'center',
    justifyContent: 'center',
  },
  ready: { backgroundColor: day.action },
  /** The bubble keeps its width while the seconds run down. */
  seconds: { flexShrink: 0, minWidth: size(26), textAlign: 'right', fontVariant: ['tabular-nums'] },
  transcript: {
    marginHorizontal: size(12),
    paddingTop: size(10),
    borderTopWidth: 1,
    borderTopColor: fade(day.action, 0.12),
  },
  fold: { minHeight: touch, justifyContent: 'center', alignSelf: 'flex-start' },
  actions: { flexDirection: 'row', paddingTop: size(2) },
});
