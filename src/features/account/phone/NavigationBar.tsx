/*
 * Draws the row with the back arrow that a page without a navigator header puts at its top. A
 * press goes through `leaveOnce` to the caller's `onBack`.
 */
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { leaveOnce } from '#/ui/BackButton';
import { Glyph } from '#/ui/Glyph';
import { useInsets } from '#/ui/Screen';
import { Touch } from '#/ui/Touch';
import { touch } from '#/ui/tokens';

/** A back arrow below the phone's own bar, and nothing else. */
export const NavigationBar = ({ onBack }: { onBack: () => void }) => (
  <View style={[styles.bar, { paddingTop: useInsets().top }]}>
    <Touch label="返回" onPress={() => leaveOnce(onBack)} style={styles.back}>
      <Glyph name="back" />
    </Touch>
  </View>
);

/**
 * The whole square takes the press, not just the glyph centred in it.
 */
const styles = StyleSheet.create({
  bar: { alignSelf: 'stretch', paddingHorizontal: size(4) },
  back: { width: touch, height: touch, alignItems: 'center', justifyContent: 'center' },
});
