/*
 * Lets the user drag phrases into a new order and stores it on finishing. The order is a local
 * copy of the store's list, so going back leaves the store untouched. Finishing dispatches the ids
 * in their new order and closes the page without waiting for the answer.
 */
import Menu from 'lucide-react-native/icons/menu';
import { useEffect, useRef, useState } from 'react';
import type { QuickReply } from '#/api/greetings';
import { NoPhrases } from '#/features/messaging/phrases/NoPhrases';
import { PhraseRow, PhrasesPage, ROW_HEIGHT } from '#/features/messaging/phrases/PhrasesPage';
import { size } from '#/platform/windowSize';
import { store, useAppSelector } from '#/store';
import { updateGreetingSort } from '#/store/greetings';
import { useClosePage } from '#/ui/hooks/useClosePage';
import { useGuardedBack } from '#/ui/hooks/useGuardedBack';
import { day } from '#/ui/tokens';
import { SortableRows } from './SortableRows';

const idsOf = (phrases: QuickReply[]) => phrases.map(({ id }) => id);

export default function CommonPhrasesSorting() {
  const list = useAppSelector((state) => state.greetings.list);
  const [order, setOrder] = useState(list);
  // A new list from the store replaces the local order, including any drags not yet finished.
  useEffect(() => setOrder(list), [list]);
  // Ids in sequence are compared, so dragging a row back to where it was counts as no change:
  // "3,1,2" differs from "1,2,3".
  const back = useGuardedBack(idsOf(order).join() !== idsOf(list).join());
  const close = useClosePage();

  const isDone = useRef(false);
  function finish() {
    if (isDone.current) return;
    isDone.current = true;
    // An empty list has no order to send, but the page still closes.
    if (order.length) void store.dispatch(updateGreetingSort(idsOf(order)));
    close();
  }

  return (
    <PhrasesPage
      title="常用语排序"
      action="完成"
      onAction={finish}
      onBack={back}
      hint="温馨提示：长按拖动可以调整顺序"
    >
      <SortableRows
        items={order}
        onChange={setOrder}
        rowHeight={ROW_HEIGHT}
        row={({ content }) => (
          <PhraseRow content={content} right={<Menu size={size(20)} color={day.third} />} />
        )}
      />
      {!list.length && <NoPhrases />}
    </PhrasesPage>
  );
}
