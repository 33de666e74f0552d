/*
 * Shows a notice in place of an empty list, with a line beneath it unless the settings hide tarot.
 */
import { StyleSheet, View } from 'react-native';
import { useConfigSettings } from '#/features/settings/configSettings';
import { size } from '#/platform/windowSize';
import { EmptyContent } from '#/ui/EmptyContent';
import { day, fade } from '#/ui/tokens';

/** The line parts it from the recommendations, where there are any. */
export function EmptyContainer({ tips = '暂时没有报告~' }: { tips?: string }) {
  // `HistoryPane` hides its recommendations by the same flag, so there the line goes when nothing
  // follows it.
  const { hideTarot } = useConfigSettings();
  return (
    <View style={[styles.area, !hideTarot && styles.line]}>
      <EmptyContent emptyText={tips} />
    </View>
  );
}

const styles = StyleSheet.create({
  area: { paddingTop: size(32), paddingBottom: size(40) },
  line: { borderBottomWidth: 1, borderBottomColor: fade(day.third, 0.18) },
});
