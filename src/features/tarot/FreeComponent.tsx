/*
 * Draws a small gradient pill with a fixed text and lets a picture of a shine run across it in an
 * endless loop, one pass a second.
 */
import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { settings } from '#/shell/settings';
import { type Frame, Moving } from '#/ui/Moving';
import { gradient } from '#/ui/styling';
import { Text } from '#/ui/Text';

/**
 * The shine is 20 wide and the pill 48, so it starts just outside the left edge and ends beyond
 * the right one. The jump back is never seen.
 */
const passing: Frame[] = [
  { at: 0, x: size(-20) },
  { at: 1, x: size(60) },
];

/** Says that the first reading is free; a shine passes over it. */
export const FreeComponent = () => (
  <View style={[styles.pill, gradient('linear-gradient(90deg, #F971AF, #944BFA)')]}>
    <Text size={9} style={styles.text}>
      首测免费
    </Text>
    <Moving frames={passing} to={1} ms={1000} loop style={styles.shine}>
      <Image
        source={`${settings.PICTURE_HOST}/tarot/home/freeIcon.png`}
        style={StyleSheet.absoluteFill}
      />
    </Moving>
  </View>
);

/**
 * The pill must clip, or the shine would show outside it.
 */
const styles = StyleSheet.create({
  pill: {
    width: size(48),
    height: size(16),
    borderRadius: size(8),
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
  },
  text: { color: '#FFFFFF', fontWeight: '600', lineHeight: size(16) },
  shine: {
    position: 'absolute',
    left: 0,
    top: size(-3),
    width: size(20),
    height: size(28),
  },
});
