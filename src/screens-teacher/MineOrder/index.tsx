/*
 * Lists the orders of a counsellor under four tabs, each titled with its number of orders. The
 * chosen tab sets the filter that `getOrderList` sends, and `usePages` calls it for the pages. The
 * same replies carry the counts for the titles. The tab and the number of returns together form
 * the key given to `usePages`, so a change of either makes a new key.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { type OrderPage, queryOrderList } from '#/api/answering';
import { OrderHistoryDetail } from '#/features/orders/OrderHistoryDetail';
import { ENUM_ORDER_STATUS } from '#/features/orders/orderStatus';
import { size } from '#/platform/windowSize';
import { logger } from '#/shell/logger';
import { HistoryList } from '#/ui/HistoryList';
import { Screen } from '#/ui/Screen';
import { day } from '#/ui/tokens';
import { UnderlineTabs } from '#/ui/UnderlineTabs';
import { usePages } from '#/ui/usePages';

const ORDER_STATUS = {
  PENDING: 'pending',
  IN_SERVICE: 'inService',
  WAITING_REPLY: 'waitingReply',
} as const;

/** A `filter` is no status of an order. */
const tabs = [
  { value: 'all', title: '全部', count: 'totalOrders', filter: 1 },
  { value: ORDER_STATUS.PENDING, title: '待服务', count: 'waitingServiceOrders', filter: 2 },
  { value: ORDER_STATUS.IN_SERVICE, title: '服务中', count: 'inServiceOrders', filter: 3 },
  { value: ORDER_STATUS.WAITING_REPLY, title: '待回复追问', count: 'followUpOrders', filter: 4 },
] as const;

/** How often the page has come back to the front. */
function useReturns() {
  const [returns, setReturns] = useState(0);
  const focuses = useRef(0);
  // The increment yields the old value: the first focus sets 0, which the state already holds, and
  // the second sets 1, so opening the page does not count as a return. `useCallback` is needed
  // because the effect would run again for each new function, counting renders as returns.
  useFocusEffect(useCallback(() => setReturns(focuses.current++), []));
  return returns;
}

/** 我回答的: the questions that a counsellor has to answer, or has answered. */
export default function MineOrder() {
  // The type is taken from `tabs`, so a tab added there is accepted here without a further change.
  const [tab, setTab] = useState<(typeof tabs)[number]['value']>('all');
  const [counts, setCounts] = useState<OrderPage>();
  const returns = useReturns();

  async function getOrderList(pageNo = 1) {
    // The `!` holds because `tab` takes its values from `tabs` alone.
    const orderStatus = tabs.find(({ value }) => value === tab)!.filter;
    try {
      const reply = await queryOrderList({ orderStatus, pageNo, pageSize: 10 });
      // A refusal is thrown as well, so it is logged and passed on to `usePages` like a failed
      // request.
      if (!reply.success) throw reply;
      const { content } = reply;
      // The old counts stay until a reply brings new ones, so the titles keep their numbers while
      // another tab loads.
      if (content) setCounts(content);
      return { items: content?.records ?? [], next: content?.hasNext ? pageNo + 1 : undefined };
    } catch (error) {
      logger.debug('获取订单列表失败:', error);
      throw error;
    }
  }
  const orders = usePages(getOrderList, `${tab} ${returns}`);

  // Marks the order as cancelled in the rows already held, without asking the server. Other orders
  // keep their objects.
  const close = (questionId: string) =>
    orders.change((all) =>
      all.map((order) =>
        order.questionId === questionId
          ? { ...order, questionStatus: ENUM_ORDER_STATUS.CANCELLED }
          : order,
      ),
    );

  return (
    <Screen title="我回答的">
      <UnderlineTabs
        items={tabs.map(({ value, title, count }) => ({
          value,
          title: counts ? `${title}(${counts[count] ?? 0})` : title,
        }))}
        value={tab}
        onPress={setTab}
        style={styles.tabs}
      />
      <HistoryList
        emptyText="暂无订单"
        pages={orders}
        row={(order) => (
          <OrderHistoryDetail
            item={order}
            platform="teacher"
            isCardJump
            orderDetail={close}
            getOrderList={orders.reload}
          />
        )}
      />
    </Screen>
  );
}

const styles = StyleSheet.create({
  tabs: { paddingHorizontal: size(6), backgroundColor: day.card },
});
