import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { StarRing } from '#/ui/StarRing';
import { gradient } from '#/ui/styling';
import { day } from '#/ui/tokens';

/** The soft light behind the healing pages; it fills what it lies in. */
export const Dawn = () => (
  <View pointerEvents="none" style={[StyleSheet.absoluteFill, styles.sky]}>
    <StarRing size={size(300)} color={day.card} style={styles.ring} />
  </View>
);

const styles = StyleSheet.create({
  sky: {
    overflow: 'hidden',
    ...gradient(`linear-gradient(180deg, #DFD4FB, #F6EAF3 32%, ${day.page} 62%)`),
  },
  ring: { position: 'absolute', top: size(-90), right: size(-100), opacity: 0.8 },
});
