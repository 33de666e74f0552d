import { StyleSheet } from 'react-native';
import { Glyph } from './Glyph';
import { Touch } from './Touch';

/** The arrow of every title bar. It knows no navigation, so that the very first page can have it. */
export const BackButton = ({ color, onPress }: { color?: string; onPress: () => void }) => (
  <Touch label="返回" onPress={onPress} style={styles.target}>
    <Glyph name="back" size={28} color={color} />
  </Touch>
);

const styles = StyleSheet.create({
  target: { width: 44, height: 44, paddingLeft: 8, justifyContent: 'center' },
});
