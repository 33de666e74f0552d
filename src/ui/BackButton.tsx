import { StyleSheet } from 'react-native';
import { Glyph } from './Glyph';
import { Touch } from './Touch';

let isLeaving = false;

/** For a hand-made arrow: by the second tap of two, that of the page below lies under the finger. */
export function leaveOnce(leave: () => void) {
  if (isLeaving) return;
  isLeaving = true;
  setTimeout(() => {
    isLeaving = false;
  }, 300);
  leave();
}

/** The arrow of every title bar. It knows no navigation, so that the very first page can have it. */
export const BackButton = ({ color, onPress }: { color?: string; onPress: () => void }) => (
  <Touch label="返回" onPress={() => leaveOnce(onPress)} style={styles.target}>
    <Glyph name="back" size={28} color={color} />
  </Touch>
);

const styles = StyleSheet.create({
  target: { width: 44, height: 44, paddingLeft: 8, justifyContent: 'center' },
});
