import { StatusBar, StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { StarRing } from '#/ui/StarRing';
import { gradient } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { Theme } from '#/ui/theme';
import { night } from '#/ui/tokens';

/** The launch picture: what there is to see until the first page stands. */
export default function Splash() {
  return (
    <Theme mode="night">
      <StatusBar barStyle="light-content" />
      <View
        style={[styles.sky, gradient('radial-gradient(100% 80% at 50% 10%, #462693, #191822 75%)')]}
      >
        <StarRing size={size(430)} turn={240} style={styles.ring} />
        <Text size={34} serif bold tone="gold" style={styles.brand}>
          澄观璐米
        </Text>
        <Text tone="second" style={styles.motto}>
          看见自己
        </Text>
      </View>
    </Theme>
  );
}

const styles = StyleSheet.create({
  sky: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    backgroundColor: night.page,
  },
  ring: { position: 'absolute', opacity: 0.34 },
  // Every letter is followed by its space, the last one too.
  brand: { letterSpacing: size(8), marginRight: size(-8) },
  motto: { letterSpacing: size(6), marginRight: size(-6), marginTop: size(8) },
});
