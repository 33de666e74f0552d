/*
 * Puts its children in the night theme, over a violet glow and a slowly turning ring. The ring is
 * positioned absolutely, so it takes no room from the children.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { size } from '#/platform/windowSize';
import { StarRing } from './StarRing';
import { gradient } from './styling';
import { Theme } from './theme';
import { night } from './tokens';

/** The violet sky over the pages that a person sees before they are logged in. */
export const Sky = ({
  children,
  style,
}: {
  children?: ReactNode;
  /**
   * Applied last, so it can override the layout and the background.
   */
  style?: StyleProp<ViewStyle>;
}) => (
  <Theme mode="night">
    <View
      style={[
        styles.sky,
        gradient('radial-gradient(100% 80% at 50% 10%, #462693, #191822 75%)'),
        style,
      ]}
    >
      <StarRing size={size(430)} turn={240} style={styles.ring} />
      {children}
    </View>
  </Theme>
);

/**
 * `overflow` cuts off what of the ring reaches past the edges.
 */
const styles = StyleSheet.create({
  sky: { overflow: 'hidden', alignItems: 'center', backgroundColor: night.page },
  ring: { position: 'absolute', top: 0, opacity: 0.34 },
});
