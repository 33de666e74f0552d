/*
 * Draws a dark, half-transparent strip with portraits and the number of buyers, fixed to the lower
 * left corner of its parent. Three places are drawn even where a picture is missing, so the words
 * beside them don't move with the number of portraits.
 */
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { Avatar as Portrait } from '#/ui/Avatar';
import { Text } from '#/ui/Text';
import { space } from '#/ui/tokens';

interface Props {
  avatar?: string[] | null;
  presonNum?: number | null;
}

/** Three of those who have bought the report, at the foot of its head picture. */
export const Avatar = ({ avatar, presonNum }: Props) => (
  <View style={styles.strip}>
    {[0, 1, 2].map((place) => (
      <View key={place} style={[styles.place, place > 0 && styles.overlapping]}>
        {avatar?.[place] ? <Portrait uri={avatar[place]} size={22} round /> : null}
      </View>
    ))}
    <Text size={12} tone="onAction" style={styles.count}>
      {`${presonNum ?? 0} 人已解锁`}
    </Text>
  </View>
);

/**
 * The second and third place slide 6 over the one before, so three places of 22 take 22 + 16 + 16
 * = 54 in width.
 */
const styles = StyleSheet.create({
  strip: {
    position: 'absolute',
    left: space.margin,
    bottom: space.margin,
    padding: size(4),
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: size(15),
    backgroundColor: 'rgba(0, 0, 0, 0.4)',
  },
  place: { width: size(22), height: size(22) },
  overlapping: { marginLeft: size(-6) },
  count: { marginHorizontal: size(8) },
});
