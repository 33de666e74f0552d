/*
 * Draws a gradient sky with a turning ring behind the app's name and motto. It keeps no state and
 * sets no timer, so whoever draws it decides when it goes. The night theme is set around the
 * content here and does not depend on the caller.
 */
import { StatusBar, StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { StarRing } from '#/ui/StarRing';
import { gradient } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { Theme } from '#/ui/theme';
import { night } from '#/ui/tokens';

/** The launch picture, until the first page stands. `raised` leaves its middle to a question. */
export default function Splash({ raised }: { raised?: boolean }) {
  // The raised style comes last in the list and only adds to the name's own, so the name keeps its
  // horizontal centring and moves up.
  return (
    <Theme mode="night">
      <StatusBar barStyle="light-content" />
      <View
        style={[styles.sky, gradient('radial-gradient(100% 80% at 50% 10%, #462693, #191822 75%)')]}
      >
        <StarRing size={size(430)} turn={240} style={styles.ring} />
        <View style={[styles.name, raised && styles.raised]}>
          <Text size={34} serif bold tone="gold" style={styles.brand}>
            澄观璐米
          </Text>
          <Text tone="second" style={styles.motto}>
            看见自己
          </Text>
        </View>
      </View>
    </Theme>
  );
}

/**
 * The ring is absolute without offsets: the sky's alignment still centres it, yet it takes no room
 * from the name. On a sky 800 high, a top of 14% puts the raised name at 112.
 */
const styles = StyleSheet.create({
  sky: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    backgroundColor: night.page,
  },
  ring: { position: 'absolute', opacity: 0.34 },
  name: { alignItems: 'center' },
  raised: { position: 'absolute', top: '14%' },
  // Every letter is followed by its space, the last one too.
  brand: { letterSpacing: size(8), marginRight: size(-8) },
  motto: { letterSpacing: size(6), marginRight: size(-6), marginTop: size(8) },
});
