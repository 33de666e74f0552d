import { StyleSheet } from 'react-native';
import { day, space } from '#/ui/tokens';

/** What the lists of reports and tests share. */
export const listStyles = StyleSheet.create({
  page: { flex: 1, backgroundColor: day.page },
  cards: { flexGrow: 1, padding: space.margin, gap: space.gap },
  footer: { color: day.third },
});
