/*
 * Draws a follow button from `status` alone and leaves the change to `onPress`. It keeps no state,
 * so its words change only when the caller passes a new status. The touch target is at least
 * `touch` high, while the visible outline within it is smaller.
 */
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { SlowTouch } from '#/ui/SlowTouch';
import { Text } from '#/ui/Text';
import { useTheme } from '#/ui/theme';
import { fade, touch } from '#/ui/tokens';
import { FollowStatus } from './follow';

interface Props {
  /** A `FollowStatus`. */
  status?: number | null;
  /** What it reads while the person is not followed. */
  invitation?: string;
  onPress: () => unknown;
}

export function FollowButton({ status, invitation = '关注', onPress }: Props) {
  const theme = useTheme();
  // Matters only for a truthy `status`; null, undefined and 0 all show the invitation. Any other
  // value than `MUTUAL_FOLLOW` reads 已关注.
  const followed = status === FollowStatus.MUTUAL_FOLLOW ? '互相关注' : '已关注';
  const borderColor = status ? fade(theme.third, 0.5) : theme.actionText;
  return (
    <SlowTouch onPress={onPress} style={styles.target}>
      <View style={[styles.face, { borderColor }]}>
        <Text size={12} bold={!status} tone={status ? 'second' : 'action'}>
          {status ? followed : invitation}
        </Text>
      </View>
    </SlowTouch>
  );
}

const styles = StyleSheet.create({
  target: { minHeight: touch, justifyContent: 'center' },
  face: {
    width: size(68),
    height: size(28),
    borderRadius: size(14),
    borderWidth: 1,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
