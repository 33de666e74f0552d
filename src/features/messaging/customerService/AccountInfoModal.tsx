/*
 * Shows a sheet with a user's account rows, which can be copied, above a table of their remaining
 * rights. `useDetails` ties the sheet to its function key and to the request for the data, and the
 * sheet is visible as long as there are details. The header and the rows of the table are drawn by
 * the same component, so their columns line up.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { customerUserInfo } from '#/api/customerService';
import { FUNCTION_KEY_SHOW_MODAL_ACCOUNT_INFO } from '#/navigation/functionUtils';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { day, radius } from '#/ui/tokens';
import { CopyableRows, DetailSheet } from './DetailSheet';
import { useDetails } from './useDetails';

/** A user's account and what they can still use, for the agent who chats with them. */
export function AccountInfoModal() {
  const { details, handleClose } = useDetails(
    FUNCTION_KEY_SHOW_MODAL_ACCOUNT_INFO,
    customerUserInfo,
    'AccountInfoModal',
  );
  return (
    <DetailSheet visible={Boolean(details)} onClose={handleClose} title="TA的账户信息" zIndex={102}>
      <Text size={16} bold>
        用户信息
      </Text>
      <CopyableRows rows={details?.userInfoList} />
      <Text size={16} bold>
        现有权益
      </Text>
      <View role="table" style={styles.table}>
        <Right title="权益名称" content="数量/次数" isHeader />
        <ScrollView style={styles.rights}>
          {details?.rightList?.map(({ title, content }, index) => (
            <Right key={index} title={title} content={content} />
          ))}
        </ScrollView>
      </View>
    </DetailSheet>
  );
}

interface RightProps {
  title: string;
  content: string;
  /**
   * Gives the row its background; the other rows get a line on top instead, which separates them
   * from the row above.
   */
  isHeader?: boolean;
}

/**
 * The column index picks the style: 0 is falsy and gives the name its fixed width, 1 gives the
 * amount the rest of the row.
 */
const Right = ({ title, content, isHeader }: RightProps) => (
  <View role="row" style={[styles.row, isHeader ? styles.header : styles.ruled]}>
    {[title, content].map((text, column) => (
      <View key={column} role="cell" style={[styles.cell, column ? styles.amount : styles.name]}>
        <Text size={13} bold center numberOfLines={2}>
          {text}
        </Text>
      </View>
    ))}
  </View>
);

const rule = '#E6E5EF';

/**
 * Table and list may both shrink, so a long list scrolls inside the sheet while the header, which
 * is outside the `ScrollView`, stays in place.
 */
const styles = StyleSheet.create({
  table: {
    flexShrink: 1,
    borderWidth: 1,
    borderColor: rule,
    borderRadius: radius.card,
    overflow: 'hidden',
    backgroundColor: day.card,
  },
  rights: { flexGrow: 0, flexShrink: 1 },
  row: { height: size(42), flexDirection: 'row' },
  header: { backgroundColor: day.chosen },
  ruled: { borderTopWidth: 1, borderColor: rule },
  cell: { justifyContent: 'center', paddingHorizontal: size(6) },
  name: { width: size(141), borderRightWidth: 1, borderColor: rule },
  amount: { flex: 1 },
});
