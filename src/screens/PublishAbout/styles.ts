import { StyleSheet } from 'react-native';
import { size } from '#/platform/windowSize';
import { day, radius, space, touch } from '#/ui/tokens';

/** What the editor's page and its parts have in common. */
export const styles = StyleSheet.create({
  frame: { flex: 1, overflow: 'hidden' },
  page: { flex: 1, backgroundColor: day.page },
  column: {
    paddingHorizontal: space.margin,
    paddingTop: size(4),
    paddingBottom: size(24),
    gap: space.gap,
  },
  hint: { paddingHorizontal: size(4) },
  card: {
    paddingHorizontal: space.margin,
    paddingVertical: size(6),
    borderRadius: radius.card,
    backgroundColor: day.card,
  },
  divider: { height: 1, backgroundColor: day.line },
  row: { minHeight: touch, flexDirection: 'row', alignItems: 'center', gap: size(8) },
  fill: { flex: 1 },
  shrinks: { flexShrink: 1 },
  /** Around a small mark, for the finger. */
  target: { width: touch, height: touch, alignItems: 'center', justifyContent: 'center' },
});
