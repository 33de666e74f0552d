/*
 * Draws a round emblem whose icon tells why youth mode is locked, or a sprout when there is no
 * lock.
 */
import Hourglass from 'lucide-react-native/icons/hourglass';
import Moon from 'lucide-react-native/icons/moon';
import Sprout from 'lucide-react-native/icons/sprout';
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { StarRing } from '#/ui/StarRing';
import { gradient } from '#/ui/styling';
import { night } from '#/ui/tokens';

/**
 * The keys are the lock names that the youth page hands over, and they also form the type of
 * `lock`. A new kind of lock needs its icon here.
 */
const icons = { night: Moon, limit: Hourglass };

/** A small night sky with what it is time for. */
export function Emblem({ lock }: { lock?: keyof typeof icons }) {
  const Icon = lock ? icons[lock] : Sprout;
  return (
    <View style={[styles.disc, gradient('linear-gradient(150deg, #462693, #212036)')]}>
      <StarRing size={size(112)} style={styles.ring} />
      <Icon size={size(40)} color={night.goldText} strokeWidth={1.5} />
    </View>
  );
}

/**
 * The radius is half the side, 60 of 120, which makes the disc a circle. The ring is taken out of
 * the layout so that the icon stays centred over it.
 */
const styles = StyleSheet.create({
  disc: {
    width: size(120),
    height: size(120),
    borderRadius: size(60),
    alignItems: 'center',
    justifyContent: 'center',
    marginBottom: size(8),
  },
  ring: { position: 'absolute', opacity: 0.35 },
});
