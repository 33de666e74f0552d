/*
 * Draws the title band of the report with two overlapping portraits and a heart where they meet.
 * The pictures come from the caller, or from two zodiac signs if no list is given.
 */
import { StyleSheet, View } from 'react-native';
import { useWording } from '#/features/settings/useWording';
import { size } from '#/platform/windowSize';
import { settings } from '#/shell/settings';
import { Avatar } from '#/ui/Avatar';
import { Drawing } from '#/ui/Drawing';
import { Hero } from '#/ui/Hero';
import { Text } from '#/ui/Text';
import { day } from '#/ui/tokens';

/**
 * Built once when the module loads, so the picture host has to be set by then. The signs are
 * Chinese characters and are encoded for use in an address.
 */
const unknown = ['双子座', '天蝎座'].map(
  (sign) => `${settings.PICTURE_HOST}/astrolabe/profileavatar/${encodeURIComponent(sign)}.png`,
);
const heart = [
  {
    d: 'M12 20.5C5 15.5 2.5 12 2.5 8.6A5 5 0 0 1 12 6.4a5 5 0 0 1 9.5 2.2C21.5 12 19 15.5 12 20.5z',
    filled: true,
  },
];

/** The band over the report: the two of whom it tells, each in a ring, with a heart between. */
export function Pair({ pictures = unknown }: { pictures?: (string | null | undefined)[] }) {
  // The default replaces a missing list only; an empty entry inside a given list goes to Avatar as
  // it is.
  const [left, right] = pictures;
  const { comment } = useWording();
  return (
    <Hero style={styles.band}>
      <Text size={28} serif tone="gold">
        {comment.compatibility}
      </Text>
      {[styles.left, styles.right].map((place, index) => (
        <View key={index} style={[styles.ring, place]}>
          <Avatar uri={index ? right : left} size={64} round />
        </View>
      ))}
      <View style={styles.heart}>
        <Drawing size={size(28)} box={24} width={0} color={day.card} shapes={heart} />
      </View>
    </Hero>
  );
}

/**
 * Measured from the right edge, the rings cover 20 to 92 and 88 to 160, so they overlap by 4. The
 * heart covers 76 to 104, and its middle at 90 is that of the overlap. Moving a ring means moving
 * the heart.
 */
const styles = StyleSheet.create({
  band: {
    minHeight: size(120),
    height: size(120),
    borderRadius: size(16),
    justifyContent: 'center',
  },
  ring: {
    position: 'absolute',
    top: size(24),
    width: size(72),
    height: size(72),
    borderRadius: size(36),
    borderWidth: 1,
    borderColor: day.gold,
    alignItems: 'center',
    justifyContent: 'center',
  },
  left: { right: size(88) },
  right: { right: size(20) },
  heart: { position: 'absolute', right: size(76), top: size(68) },
});
