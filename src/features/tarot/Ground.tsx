/*
 * Draws a still backdrop that fills its parent, a radial glow with a faint ring of stars, and lets
 * touches through.
 */
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { StarRing } from '#/ui/StarRing';
import { gradient } from '#/ui/styling';
import { night } from '#/ui/tokens';

/** The night behind the cards. It stands still: every frame belongs to them. */
export const Ground = () => (
  <View style={[styles.ground, gradient(glow)]} pointerEvents="none">
    <StarRing size={size(430)} style={styles.ring} />
  </View>
);

const glow = `radial-gradient(120% 60% at 50% 30%, ${night.raised}, ${night.page} 75%)`;

/**
 * The ring is 430 wide and starts 27.5 left of the edge, so it is centred on a width of 375.
 */
const styles = StyleSheet.create({
  ground: { ...StyleSheet.absoluteFill, overflow: 'hidden', backgroundColor: '#1A1A1A' },
  ring: { position: 'absolute', top: size(150), left: -size(27.5), opacity: 0.12 },
});
