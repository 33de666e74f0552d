/*
 * Lists the customer's orders page by page. `usePages` calls the loader and holds the result,
 * `HistoryList` draws it, and coming back to the screen reloads it.
 */
import { type OrderRecord, orderListApi } from '#/api/orders';
import { OrderHistoryDetail } from '#/features/orders/OrderHistoryDetail';
import { HistoryList } from '#/ui/HistoryList';
import { useOnReturn } from '#/ui/hooks/useOnReturn';
import { Screen } from '#/ui/Screen';
import { type Page, usePages } from '#/ui/usePages';

/** Everything the customer has paid for. */
export default function OrderHistory() {
  // `page` is missing for the first load and counts as 1. While the server reports more, `next` is
  // the following number; undefined ends the list.
  const orders = usePages(async (page = 1): Promise<Page<OrderRecord, number>> => {
    const reply = await orderListApi(page, 20);
    // Thrown so that a refusal counts as a failed load, not as an empty page.
    if (!reply.success) throw reply;
    const { records, hasNext } = reply.content ?? {};
    return {
      // Orders do not vanish: a reply without any leaves the cards in place.
      items: records?.length ? records : page === 1 ? orders.items : [],
      next: hasNext ? page + 1 : undefined,
    };
  });
  // An order may have changed while another screen was open.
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
