/*
 * Shows the details of one order in a sheet that is opened by function key, as the view button of
 * `OrderCard` does. `useDetails` loads them by the id it is given, and the same state decides both
 * what is drawn and whether the sheet is visible.
 */
import { StyleSheet, View } from 'react-native';
import { customerOrderDetail } from '#/api/customerService';
import { FUNCTION_KEY_SHOW_MODAL_ORDER_INFO } from '#/navigation/functionUtils';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { AdaptiveFastImage } from './AdaptiveFastImage';
import { CopyableRows, DetailSheet } from './DetailSheet';
import { useDetails } from './useDetails';

/** One order, as an agent looks it up. */
export function OrderInfoModal() {
  const { details, handleClose } = useDetails(
    FUNCTION_KEY_SHOW_MODAL_ORDER_INFO,
    customerOrderDetail,
    'OrderInfoModal',
  );
  // No details, no sheet: it appears only after the reply has come, and closing clears them, hence
  // the optional reads below.
  return (
    <DetailSheet visible={Boolean(details)} onClose={handleClose} title="订单详情" zIndex={101}>
      <View style={styles.head}>
        {details?.corner ? (
          <AdaptiveFastImage imageUrl={details.corner} fixedHeight={size(22)} />
        ) : null}
        <Text size={16} bold numberOfLines={3} style={styles.title}>
          {details?.orderTitle}
        </Text>
      </View>
      <CopyableRows rows={details?.list} />
    </DetailSheet>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: size(8) },
  title: { flex: 1 },
});
