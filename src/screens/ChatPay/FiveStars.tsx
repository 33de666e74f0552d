/*
 * Draws a row of five filled stars that assistive technology reads as one image.
 */
import Star from 'lucide-react-native/icons/star';
import { StyleSheet, View } from 'react-native';
import { size as scaled } from '#/platform/windowSize';
import { useTheme } from '#/ui/theme';

/**
 * `size` is in unscaled design units and is scaled here, so callers must not scale it first.
 */
export function FiveStars({ size }: { size: number }) {
  const { gold } = useTheme();
  return (
    <View role="img" aria-label="五星" style={styles.line}>
      {[1, 2, 3, 4, 5].map((each) => (
        <Star key={each} size={scaled(size)} color={gold} fill={gold} strokeWidth={1} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ line: { flexDirection: 'row', gap: scaled(2) } });
