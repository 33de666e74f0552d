/*
 * Draws a card with a dark gradient and a star ring behind its content. It sets the night theme
 * for everything inside, so text and chips take colours that suit the dark ground even on a day
 * page.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { size } from '#/platform/windowSize';
import { StarRing } from './StarRing';
import { gradient } from './styling';
import { Theme } from './theme';
import { radius } from './tokens';

/** The one card of a page that shines: today's reading, the balance. */
export const Hero = ({
  children,
  style,
  ringStyle,
}: {
  /**
   * Drawn after the ring and therefore on top of it.
   */
  children?: ReactNode;
  /**
   * Comes last in the list of styles, so it can replace the gradient as well as the paddings.
   */
  style?: StyleProp<ViewStyle>;
  /** Moves the star ring out of the content's way. */
  ringStyle?: StyleProp<ViewStyle>;
}) => (
  <Theme mode="night">
    <View style={[styles.hero, gradient('linear-gradient(120deg, #212036, #462693)'), style]}>
      <StarRing size={size(230)} style={[styles.ring, ringStyle]} />
      {children}
    </View>
  </Theme>
);

/**
 * The ring hangs over the right edge by 60 and the top by 40, both scaled; `overflow: 'hidden'`
 * cuts it off along the rounded corners. Its absolute position keeps it from taking room from the
 * content.
 */
const styles = StyleSheet.create({
  hero: {
    minHeight: size(150),
    borderRadius: radius.hero,
    paddingHorizontal: size(18),
    paddingTop: size(18),
    paddingBottom: size(16),
    overflow: 'hidden',
    alignItems: 'flex-start',
  },
  ring: { position: 'absolute', right: size(-60), top: size(-40), opacity: 0.5 },
});
