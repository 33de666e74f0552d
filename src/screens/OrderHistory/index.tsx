import { orderListApi } from '#/api/orders';
import { OrderHistoryDetail } from '#/features/orders/OrderHistoryDetail';
import { HistoryList } from '#/ui/HistoryList';
import { useOnReturn } from '#/ui/hooks/useOnReturn';
import { Screen } from '#/ui/Screen';
import { usePages } from '#/ui/usePages';

async function orderPage(page = 1) {
  const { content, errorMsg } = await orderListApi(page, 20);
  // Orders do not vanish: a reply without any leaves the cards in place.
  if (!content?.records?.length) throw new Error(errorMsg || 'The reply holds no orders');
  return { items: content.records, next: content.hasNext ? page + 1 : undefined };
}

/** Everything the customer has paid for. */
export default function OrderHistory() {
  const orders = usePages(orderPage);
  useOnReturn(orders.reload);
  return (
    <Screen>
      <HistoryList
        pages={orders}
        emptyText="暂无订单"
        row={(item) => <OrderHistoryDetail item={item} />}
      />
    </Screen>
  );
}
