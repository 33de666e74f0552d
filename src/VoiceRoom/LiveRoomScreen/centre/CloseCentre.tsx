/*
 * A round close button that calls `closeCentre` when pressed, shared by the views that show
 * something in the centre.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { size } from '#/platform/windowSize';
import { Glyph } from '#/ui/Glyph';
import { Touch } from '#/ui/Touch';
import { closeCentre } from './content';

/** Takes what is shared out of the centre. `style` places the corner that it stands in. */
export const CloseCentre = ({ style }: { style?: StyleProp<ViewStyle> }) => (
  <Touch label="关闭展示" onPress={closeCentre} style={[styles.corner, style]}>
    <View style={styles.disc}>
      <Glyph name="close" size={size(16)} />
    </View>
  </Touch>
);

/**
 * The padding belongs to the touch area: 12 + 32 + 12 makes 56 across for a disc of 32. A caller's
 * `style` comes after `corner`, so its `top` and `right` replace the zeros.
 */
const styles = StyleSheet.create({
  corner: { position: 'absolute', top: 0, right: 0, padding: size(12) },
  disc: {
    width: size(32),
    height: size(32),
    borderRadius: size(16),
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: '#FFFFFF29',
    backgroundColor: '#212036B3',
  },
});
