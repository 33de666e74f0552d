/*
 * Draws the guide's scenery: Dusk puts three hills at the foot of a gradient sky, and Moon sets a
 * crescent within a ring of stars. Both are absolutely placed and take no pointer events, so they
 * neither shift the screens' layout nor catch their taps.
 */
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { Drawing } from '#/ui/Drawing';
import { StarRing } from '#/ui/StarRing';
import { gradient } from '#/ui/styling';
import { night } from '#/ui/tokens';

/**
 * Side of the square hill drawing and height of its holder; the two must agree for the hills to
 * rest on the bottom edge.
 */
const WIDTH = size(376);

/**
 * The arc of radius 15 is the outer edge; the arc of radius 13 back to the start cuts out the dark
 * side.
 */
const crescent = [{ d: 'M28 9a15 15 0 1 0 11 22A13 13 0 0 1 28 9z', filled: true }];

/**
 * Ordered from the faintest hill to the most solid. Each path closes at 101, one unit beyond the
 * box of 100, which leaves no gap along the bottom.
 */
const hills = [
  { d: 'M0 58Q18 44 40 54T100 46V101H0z', opacity: 0.22 },
  { d: 'M0 62Q22 72 50 63T100 66V101H0z', opacity: 0.36 },
  { d: 'M0 79Q24 66 54 76T100 74V101H0z', opacity: 0.7 },
].map((hill) => ({ ...hill, filled: true }));

/** The last light over quiet hills, behind the whole guide. */
export const Dusk = () => (
  <View pointerEvents="none" style={[StyleSheet.absoluteFill, styles.sky]}>
    <View style={styles.hills}>
      <Drawing size={WIDTH} box={100} width={0} color={night.raised} shapes={hills} />
    </View>
  </View>
);

/** Only over the welcome: the questions need its place. */
export const Moon = () => (
  <View pointerEvents="none" style={styles.moon}>
    <StarRing size={size(260)} turn={240} style={styles.ring} />
    <Drawing size={size(64)} box={48} width={0} color={night.goldText} shapes={crescent} />
  </View>
);

const styles = StyleSheet.create({
  sky: {
    overflow: 'hidden',
    backgroundColor: night.raised,
    ...gradient('linear-gradient(180deg, #241D4A, #453486 42%, #8662AE 66%, #F0B4A4 84%)'),
  },
  moon: {
    position: 'absolute',
    top: size(-30),
    right: size(-70),
    width: size(260),
    height: size(260),
    alignItems: 'center',
    justifyContent: 'center',
  },
  ring: { position: 'absolute', opacity: 0.28 },
  hills: { position: 'absolute', bottom: 0, height: WIDTH },
});
