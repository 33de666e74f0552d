/*
 * Draws the foot of the report page for a report on sale, being written or ready. The first and
 * the last fill in a `PriceButton`; the middle one is a row with a turning ring and a button for
 * notifications. The page passes in what a press does, and the bars keep no state.
 */
import { StyleSheet, View } from 'react-native';
import type { ReportPurchaseInfo } from '#/api/reports';
import {
  openNotificationSettings,
  requestNotificationPermission,
} from '#/features/permissions/checks';
import { size } from '#/platform/windowSize';
import { showToast } from '#/shell/toast';
import { Button } from '#/ui/Button';
import { Glyph } from '#/ui/Glyph';
import { StarRing } from '#/ui/StarRing';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { useTheme } from '#/ui/theme';
import { day } from '#/ui/tokens';
import { PriceButton } from './PriceButton';

interface Props {
  onPress: () => void;
}

/**
 * 990 fen read `¥9.9`, without a filling zero. A price of 0 gives `¥0`, whereas a missing one
 * gives undefined, which makes `PriceButton` leave it out.
 */
const inYuan = (fen?: number | null) => (fen == null ? undefined : `¥${fen / 100}`);

export const UnlockBar = ({ record, onPress }: Props & { record: ReportPurchaseInfo }) => (
  <PriceButton
    title="立即解锁"
    price={inYuan(record.price)}
    basePrice={inYuan(record.basePrice)}
    onPress={onPress}
  />
);

export const ReadyBar = ({ onPress }: Props) => (
  <PriceButton title="查看报告" onPress={onPress}>
    <Glyph name="forward" size={16} color={day.onAction} />
  </PriceButton>
);

/** The server sends word in any case; this only makes sure that it can arrive. */
async function notifyMe() {
  // After a refusal the system may not put its question again, so the way on leads to the
  // settings.
  const { granted } = await requestNotificationPermission();
  if (granted) showToast('您已订阅通知，完成后会及时通知您');
  else openNotificationSettings();
}

/**
 * The touchable part and the notification button lie side by side, not one in the other, so asking
 * for a notification doesn't also run `onPress`.
 */
export function GeneratingBar({ onPress }: Props) {
  const theme = useTheme();
  return (
    <View style={styles.row}>
      <Touch onPress={onPress} style={[styles.row, styles.grow]}>
        <StarRing size={size(32)} turn={6} color={theme.actionText} />
        <View style={styles.grow}>
          <Text size={16} bold>
            报告生成中
          </Text>
          <Text size={11} tone="second">
            预计需要5分钟，请稍后再来查看
          </Text>
        </View>
      </Touch>
      <Button title="完成后通知我" small onPress={notifyMe} />
    </View>
  );
}

/**
 * `grow` gives the words the width that the ring and the notification button leave over.
 */
const styles = StyleSheet.create({
  row: { minHeight: size(48), flexDirection: 'row', alignItems: 'center', gap: size(8) },
  grow: { flex: 1 },
});
