/*
 * Shows the day's thought, a heart with its count and a share button. The like belongs to the
 * parent: the heart only draws the record and reports a press through onLike. Sharing is handled
 * here, by asking a registered capture function for a poster and then opening the share panel with
 * it. Until the thought arrives, an empty box keeps its place.
 */
import { useNavigation } from '@react-navigation/native';
import Heart from 'lucide-react-native/icons/heart';
import ShareIcon from 'lucide-react-native/icons/share';
import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import type { SignRecord } from '#/api/checkIn';
import { onSharePlane, PopupType } from '#/features/sharing/Share';
import { FunctionUtils } from '#/navigation/functionUtils';
import { size } from '#/platform/windowSize';
import { logger } from '#/shell/logger';
import { Moving } from '#/ui/Moving';
import { CaptureKeys } from '#/ui/ScreenshotView';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { night, touch } from '#/ui/tokens';
import { ThoughtText } from './ThoughtText';

/**
 * Fades in while rising by 10, once, when the text is first mounted.
 */
const appearing = [
  { at: 0, opacity: 0, y: size(10) },
  { at: 1, opacity: 1, y: 0 },
];

/** The day's thought with its heart and its way to the poster. */
export function Thought({ record, onLike }: { record?: SignRecord; onLike: () => void }) {
  // A record that has not come yet, or has no value here, counts as not liked.
  const isLiked = Boolean(record?.todayPositiveThoughtLikes);

  return (
    <View style={styles.thought}>
      {record?.todayPositiveThought ? (
        <Moving frames={appearing} from={0} to={1} ms={900}>
          <ThoughtText text={record.todayPositiveThought} />
        </Moving>
      ) : (
        <View style={styles.awaited} />
      )}
      <View style={styles.row}>
        <Touch label={isLiked ? '取消点赞' : '点赞'} onPress={onLike} style={styles.control}>
          <Heart
            size={size(21)}
            strokeWidth={1.6}
            color={isLiked ? ROSE : night.second}
            fill={isLiked ? ROSE : 'none'}
          />
          <Text number tone="second" style={styles.count}>
            {record?.todayPositiveThoughtLikesCount}
          </Text>
        </Touch>
        <ShareButton />
      </View>
    </View>
  );
}

/**
 * Keeps its own busy state, so a running capture redraws just this button and not the thought.
 */
function ShareButton() {
  const navigation = useNavigation();
  const [isCapturing, setCapturing] = useState(false);

  async function bindShare() {
    // Looked up at each press rather than at mounting, so it does not matter when the capture
    // function gets registered. While there is none, a press does nothing.
    const capture = FunctionUtils.get<Promise<string>>(CaptureKeys.Punch);
    if (!capture || isCapturing) return;
    // From here until the finally block, further presses are ignored and a spinner takes the
    // icon's place.
    setCapturing(true);
    try {
      const posterUrl = await capture();
      // A capture takes time, and the user may have gone to another screen meanwhile; the panel
      // must not open over that one.
      if (navigation.isFocused()) onSharePlane({ type: PopupType.IMAGE, posterUrl });
    } catch (error) {
      logger.error('[打卡海报]', error);
    } finally {
      // Runs after a failure as well; otherwise the button would stay busy and refuse later
      // presses.
      setCapturing(false);
    }
  }

  return (
    <Touch label="分享" aria-busy={isCapturing} onPress={bindShare} style={styles.control}>
      {isCapturing ? (
        <ActivityIndicator color={night.second} />
      ) : (
        <ShareIcon size={size(20)} strokeWidth={1.6} color={night.second} />
      )}
    </Touch>
  );
}

const ROSE = '#FF7C9C';

const styles = StyleSheet.create({
  thought: { gap: size(12) },
  /** As tall as two lines: the row stays put when they come. */
  awaited: { height: size(84) },
  row: { flexDirection: 'row', justifyContent: 'center', gap: size(12) },
  control: {
    minWidth: touch,
    height: touch,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: size(6),
  },
  count: { minWidth: size(18) },
});
