/*
 * Asks once for the spending records and shows them as one scrolling list, with no paging as the
 * user scrolls. A failed request puts an error with a retry in place of the list. Each record
 * becomes a row whose sign and amount are settled in Spending.
 */
import { FlatList, StyleSheet, View } from 'react-native';
import { getExpendRecord, type SpendingRecord } from '#/api/coins';
import { MovementRow } from '#/features/payments/MovementRow';
import { size } from '#/platform/windowSize';
import { useLoaded } from '#/ui/hooks/useLoaded';
import { Screen, useInsets } from '#/ui/Screen';
import { ErrorState } from '#/ui/states';
import { Text } from '#/ui/Text';
import { useTheme } from '#/ui/theme';
import { space } from '#/ui/tokens';

/**
 * Stands outside the component so that useLoaded gets the same function at every draw. One page of
 * 10,000 is all that is asked for; records beyond that would not be listed.
 */
const askForAll = () => getExpendRecord({ pageSize: 10_000, pageNo: 1 });

/** What the user's coins were spent on, all at once. */
export default function PurchaseDetails() {
  const theme = useTheme();
  const insets = useInsets();
  const { content, hasFailed, load } = useLoaded(askForAll);

  return (
    <Screen>
      {hasFailed ? (
        <ErrorState onRetry={load} />
      ) : (
        <FlatList
          data={content?.costLumiBeanList}
          keyExtractor={(_, index) => String(index)}
          renderItem={({ item }) => <Spending item={item} />}
          ItemSeparatorComponent={Gap}
          ListEmptyComponent={
            // Nothing is known before the answer.
            content === undefined ? null : (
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

/**
 * Type 1 is income and every other type an expense. A ready amountStr is shown as it is; if it is
 * missing or empty, the sign is put before the number: an amount of 30 gives "+30" for type 1 and
 * "-30" otherwise.
 */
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
