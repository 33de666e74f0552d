import { useEffect, useState } from 'react';
import type { Id } from '#/api/calls';
import { type EvaluateTagList, queryMasterEvaluateTagList } from '#/api/counsellors';
import { type MicroResult, queryMicroResult } from '#/api/live';
import { type MasterOrderInfo, queryMasterOrder } from '#/api/orders';

export const LINK = 1;

/** What is rated: a link by its room, or a product by its order. */
export interface Service {
  evaluateType: number;
  liveId: Id;
  userId: Id;
  masterUserId: Id;
  outTradeNo: string;
}

/** What is shown stays. */
const ignore = () => {};

/** Asks every second until it is known. Returns what stops that. */
function askUntilKnown(ask: () => Promise<boolean>) {
  const poll = () => ask().then((isKnown) => isKnown && clearInterval(timer), ignore);
  const timer = setInterval(poll, 1000);
  void poll();
  return () => clearInterval(timer);
}

/** What the server knows of the service. A link's time comes a moment late. */
export function useService({ evaluateType, liveId, userId, outTradeNo }: Service) {
  const [tagList, setTagList] = useState<Partial<EvaluateTagList>>({});
  const [link, setLink] = useState<Partial<MicroResult>>({});
  const [order, setOrder] = useState<Partial<MasterOrderInfo>>({});

  useEffect(() => {
    if (evaluateType !== LINK) {
      queryMasterOrder({ outTradeNo }).then(({ content }) => setOrder(content ?? {}), ignore);
      return;
    }
    const stops = [
      askUntilKnown(async () => {
        const { success, content } = await queryMasterEvaluateTagList({ quiet: true });
        setTagList(content ?? {});
        return success;
      }),
      askUntilKnown(async () => {
        const { content } = await queryMicroResult({ liveId, userId });
        setLink((known) => (known.totalTime ? known : (content ?? {})));
        return Boolean(content?.totalTime);
      }),
    ];
    return () => stops.forEach((stop) => void stop());
  }, []);

  return { tagList, link, order };
}
