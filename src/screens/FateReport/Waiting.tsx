/*
 * Fills the page until the report exists, with a turning ring and a button that subscribes to a
 * notice. It does no polling itself; its parent does and swaps it out.
 */
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { Button } from '#/ui/Button';
import { Screen } from '#/ui/Screen';
import { StarRing } from '#/ui/StarRing';
import { Text } from '#/ui/Text';
import { useNotice } from './useNotice';

/** While the report is being written. Asking for word of it closes the page, unless it comes first. */
export function Waiting({ reportId }: { reportId: number }) {
  // A successful request closes the page after 3 seconds. If the report arrives sooner, this
  // component unmounts and the timer is cleared, so the reader keeps the page.
  const notify = useNotice(reportId);
  return (
    <Screen title="" deep>
      <View style={styles.middle}>
        <StarRing size={size(160)} turn={12} />
        <Text size={20} bold style={styles.title}>
          报告生成中...
        </Text>
        <Text tone="second">预计需要2-3分钟，请稍后再来查看</Text>
        <Button title="完成后第一时间通知我" onPress={notify} style={styles.button} />
      </View>
    </Screen>
  );
}

const styles = StyleSheet.create({
  middle: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: size(8),
    paddingBottom: size(150),
  },
  title: { marginTop: size(16) },
  button: { width: size(280), marginTop: size(24) },
});
