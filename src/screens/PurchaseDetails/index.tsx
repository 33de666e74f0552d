import { useEffect, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { getExpendRecord, type SpendingRecord } from '#/api/coins';
import { MovementRow } from '#/features/payments/MovementRow';
import { size } from '#/platform/windowSize';
import { Screen, useInsets } from '#/ui/Screen';
import { ErrorState } from '#/ui/states';
import { Text } from '#/ui/Text';
import { useTheme } from '#/ui/theme';
import { space } from '#/ui/tokens';

/** What the user's coins were spent on, all at once. */
export default function PurchaseDetails() {
  const theme = useTheme();
  const insets = useInsets();
  const [records, setRecords] = useState<SpendingRecord[]>();
  const [failed, setFailed] = useState(false);

  async function load() {
    setFailed(false);
    try {
      const content = await getExpendRecord({ pageSize: 10_000, pageNo: 1 });
      setRecords(content?.costLumiBeanList ?? []);
    } catch {
      // The request has told the user already.
      setFailed(true);
    }
  }
  useEffect(() => void load(), []);

  return (
    <Screen>
      {failed ? (
        <ErrorState onRetry={load} />
      ) : (
        <FlatList
          data={records}
          keyExtractor={(_, index) => String(index)}
          renderItem={({ item }) => <Spending item={item} />}
          ItemSeparatorComponent={Gap}
          ListEmptyComponent={
            // Nothing is known before the answer.
            records && (
              <Text tone="second" center style={styles.empty}>
                暂无明细...
              </Text>
            )
          }
          style={{ backgroundColor: theme.card }}
          contentContainerStyle={[styles.content, { paddingBottom: insets.bottom + size(16) }]}
        />
      )}
    </Screen>
  );
}

const Gap = () => <View style={{ height: space.gap }} />;

function Spending({ item }: { item: SpendingRecord }) {
  const isIncome = item.type === 1;
  return (
    <MovementRow
      title={item.describes}
      time={item.operateTime}
      isIncome={isIncome}
      amount={item.amountStr || `${isIncome ? '+' : '-'}${item.amount}`}
    />
  );
}

const styles = StyleSheet.create({
  content: { paddingHorizontal: space.margin, paddingTop: size(16) },
  empty: { paddingTop: size(32) },
});
