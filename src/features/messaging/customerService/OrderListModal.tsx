import { useEffect, useState } from 'react';
import type { Id } from '#/api/calls';
import { orderList } from '#/api/customerService';
import type { OrderRecord } from '#/api/orders';
import { HighSheet } from '#/features/payments/HighSheet';
import { FUNCTION_KEY_SHOW_MODAL_ORDER_LIST, FunctionUtils } from '#/navigation/functionUtils';
import { RoomUtils } from '#/navigation/roomUtils';
import { identityIsStu } from '#/session/identity';
import { nativeMethod } from '#/shell/nativeCalls';
import { ListPage } from '#/ui/ListPage';
import { OrderCard } from './OrderCard';

/** Milliseconds in which the sheet slides in; a list drawn meanwhile would make it stutter. */
const SLIDING = 300;

interface Opening {
  userId: Id;
  /** An agent looks through somebody's orders; otherwise one picks an own one to send. */
  isViewing: boolean;
}

async function loadPage(page: number, userId: Id) {
  const { records, hasNext } = await orderList(page, identityIsStu() ? undefined : userId);
  return { dataList: records ?? [], last: !hasNext };
}

/** One user's orders, to be sent into the chat with customer service. */
export function OrderListModal() {
  const [opening, setOpening] = useState<Opening>();
  /** The opening whose sheet stands; each one begins without a list. */
  const [settled, setSettled] = useState<Opening>();
  const close = () => setOpening(undefined);

  useEffect(
    () =>
      FunctionUtils.register(FUNCTION_KEY_SHOW_MODAL_ORDER_LIST, (userId?: Id, mode = 0) =>
        setOpening(userId ? { userId, isViewing: mode !== 0 } : undefined),
      ),
    [],
  );
  useEffect(() => {
    const timer = opening && setTimeout(() => setSettled(opening), SLIDING);
    return () => clearTimeout(timer);
  }, [opening]);

  function send(order: OrderRecord) {
    nativeMethod('sendOrderInfo', { orderInfo: JSON.stringify(order) }).catch(RoomUtils.showToast);
    close();
  }

  return (
    <HighSheet
      visible={Boolean(opening)}
      onClose={close}
      title={opening?.isViewing ? 'TA的历史订单' : '请选择您要咨询的订单'}
      share={0.8}
    >
      {opening && opening === settled && (
        <ListPage<OrderRecord>
          onLoadData={(page) => loadPage(page, opening.userId)}
          emptyText={`${opening.isViewing ? 'TA' : '您'}还没有订单～`}
          renderItem={(order) => (
            <OrderCard order={order} canView={opening.isViewing} onSend={() => send(order)} />
          )}
        />
      )}
    </HighSheet>
  );
}
