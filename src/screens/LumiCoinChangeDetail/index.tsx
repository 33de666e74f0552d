/*
 * Lists the coin movements page by page, twenty to a page. usePages calls the loader with a page
 * number and gets back the items and the number of the next page; PagedList draws the outcome,
 * with a spinner at the foot while the state is 'more'.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { type CoinTransaction, lumiCoinDetailsApi } from '#/api/coins';
import { formatPrice } from '#/features/payments/formatPrice';
import { MovementRow } from '#/features/payments/MovementRow';
import { EmptyContent } from '#/ui/EmptyContent';
import { PagedList } from '#/ui/PagedList';
import { Screen } from '#/ui/Screen';
import { useTheme } from '#/ui/theme';
import { space } from '#/ui/tokens';
import { type Pages, usePages } from '#/ui/usePages';

export default function LumiCoinChangeDetail() {
  const theme = useTheme();
  // The type is written out because the loader reads ledger itself: TypeScript cannot infer a type
  // from an initializer that refers to its own variable.
  const ledger: Pages<CoinTransaction> = usePages(async (pageNo = 1) => {
    const reply = await lumiCoinDetailsApi({ pageSize: 20, pageNo });
    // Thrown so that a refused request rejects like a broken one. Returned as a page, it would
    // look like an empty ledger.
    if (!reply.success) throw reply;
    const { records, hasNext } = reply.content ?? {};
    // With hasNext, page 1 names 2 as the next page; without it next is undefined. An empty page 1
    // hands back the items already held, an empty later page adds none.
    return {
      // An empty page takes away nothing that was there.
      items: records?.length ? records : pageNo === 1 ? ledger.items : [],
      next: hasNext ? pageNo + 1 : undefined,
    };
  });
  return (
    <Screen>
      <PagedList
        pages={ledger}
        header={<View style={{ height: space.gap }} />}
        style={{ backgroundColor: theme.card }}
        row={(item) => <CostItem item={item} />}
        empty={
          <View style={styles.empty}>
            <EmptyContent emptyText="暂无明细" />
          </View>
        }
        footer={
          ledger.state === 'more' ? <ActivityIndicator color={theme.actionText} /> : undefined
        }
      />
    </Screen>
  );
}

function CostItem({ item }: { item: CoinTransaction }) {
  // Type 1 is income and every other value an expense. The sign is set from the type alone, so an
  // amount of 5 gets '+' or '-' in front of its formatted value.
  const isIncome = item.transactionType === 1;
  return (
    <MovementRow
      title={item.description}
      time={item.createTime}
      isIncome={isIncome}
      amount={`${isIncome ? '+' : '-'}${formatPrice(Number(item.amount))}`}
    />
  );
}

const styles = StyleSheet.create({ empty: { flexGrow: 1, justifyContent: 'center' } });
