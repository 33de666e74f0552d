/*
 * Turns an order's closing time into a running text: the effect renews `now` each second while the
 * page has focus, and the render subtracts it from the deadline.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import type { OrderRecord } from '#/api/orders';
import { runEvery } from '#/platform/backgroundTimer';
import { useSteady } from '#/ui/hooks/useSteady';
import { closingText, isOpen } from './orderStatus';

/** Counts an open order down while its page is in front and somebody wants to hear of the end. */
export function useClosingText(order: OrderRecord, onClosed?: (questionId: string) => void) {
  const { questionId, questionStatus, questionType, closeOrderTimeStamp } = order;
  const deadline = onClosed && isOpen(questionStatus) ? closeOrderTimeStamp : undefined;
  const [now, setNow] = useState(Date.now);
  const { close } = useSteady({ close: () => onClosed?.(questionId) });

  useFocusEffect(
    useCallback(() => {
      if (!deadline) return;
      const stop = runEvery(1000, tick);
      function tick() {
        const time = Date.now();
        setNow(time);
        if (time < deadline!) return;
        stop();
        close();
      }
      // Ticks at once, so that a page coming back shows the right time and notices a deadline that
      // passed meanwhile. It must stand after `stop` is set, as `tick` may call it.
      tick();
      return stop;
    }, [deadline, questionId]),
  );

  return deadline ? closingText(deadline - now, questionType) : '23:00:00';
}
