/*
 * Draws the comment count above a line that invites to write, and makes the whole of it one
 * button. On a page opened for its comments it also reports its own vertical position, a moment
 * after mounting.
 */
import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { Avatar } from '#/features/community/card/Avatar';
import { size } from '#/platform/windowSize';
import { SlowTouch } from '#/ui/SlowTouch';
import { Text } from '#/ui/Text';
import { space } from '#/ui/tokens';
import { Prompt } from '../Prompt';

interface Props {
  commentCount?: number;
  /** The user's own. */
  avatar?: string | null;
  fromType?: string;
  showCommonIpt: () => Promise<void>;
  /** Gets the bar's place on the screen, once, on a page that was opened for its comments. */
  distanceChange: (y: number) => void;
}

/**
 * In milliseconds. measureInWindow gives the position at the time of the call, so a bar that is
 * still moving would report a passing one.
 */
const SETTLED_AFTER = 600;

/** Heads the comments, and invites to write one. */
export function CommentBar({ commentCount = 0, avatar, fromType, ...on }: Props) {
  const bar = useRef<View>(null);

  useEffect(() => {
    if (fromType !== 'comment' || !avatar) return;
    const timer = setTimeout(() => {
      bar.current?.measureInWindow((_, y) => on.distanceChange(y));
    }, SETTLED_AFTER);
    // Leaving the page earlier cancels the measurement, so distanceChange is not called for a bar
    // that is gone.
    return () => clearTimeout(timer);
  }, []);

  // Without collapsable={false} Android may drop this purely structural view, and the ref would
  // have nothing to measure.
  return (
    <View ref={bar} collapsable={false}>
      <SlowTouch onPress={on.showCommonIpt} style={styles.bar}>
        <Text size={15} bold>{`评论(${commentCount})`}</Text>
        <View style={styles.line}>
          <Avatar url={avatar} />
          <Prompt />
        </View>
      </SlowTouch>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { gap: space.gap, padding: space.margin, paddingBottom: size(10) },
  line: { flexDirection: 'row', alignItems: 'center', gap: size(10) },
});
