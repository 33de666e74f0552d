import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { EmptyContent } from '#/ui/EmptyContent';

/** In place of a question that the server no longer gives. */
export const EmptyData = ({ emptyTip }: { emptyTip?: string | null }) => (
  <View style={styles.page}>
    <EmptyContent emptyText={emptyTip || '您已删除该提问'} />
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, justifyContent: 'center', padding: size(32), paddingBottom: size(120) },
});
