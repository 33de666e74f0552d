/*
 * Draws the coin as a gold disc with a star in it.
 */
import Star from 'lucide-react-native/icons/star';
import { StyleSheet, View } from 'react-native';
import { size as scaled } from '#/platform/windowSize';
import { day } from '#/ui/tokens';

/** One 璐米币; in design lengths. */
export function CoinIcon({ size = 16 }: { size?: number }) {
  // Scales the length here, so callers pass 16 and not `size(16)`. Half the side makes the round
  // shape.
  const side = scaled(size);
  return (
    <View style={[styles.coin, { width: side, height: side, borderRadius: side / 2 }]}>
      <Star size={side * 0.6} color="#FFF8E6" fill="#FFF8E6" strokeWidth={1} />
    </View>
  );
}

const styles = StyleSheet.create({
  coin: { backgroundColor: day.gold, alignItems: 'center', justifyContent: 'center' },
});
