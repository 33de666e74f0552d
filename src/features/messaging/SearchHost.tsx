/*
 * Fills a page with one of the shell's views between placeholders for the top and bottom bars. On
 * iOS `SafeAreaView` keeps its default edges; elsewhere the empty list switches its insets off and
 * leaves the spacing to the placeholders.
 */
import { StyleSheet } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { isIos } from '#/platform/device';
import { ImView } from '#/shell/imViews';
import type { NamedImView } from '#/shell/imViews.types';
import { BottomNavBarPlaceholder, TopStatusBarPlaceholder } from '#/ui/safeArea';
import { day } from '#/ui/tokens';

/** A whole page for one of the shell's two search views. */
export const SearchHost = (view: NamedImView) => (
  <SafeAreaView edges={isIos ? undefined : []} style={styles.page}>
    <TopStatusBarPlaceholder />
    <ImView {...view} style={styles.view} />
    <BottomNavBarPlaceholder />
  </SafeAreaView>
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: day.card },
  view: { flex: 1 },
});
