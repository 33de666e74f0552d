import { useRef, useState } from 'react';
import { reportBuryingPoint } from '#/analytics';
import type { Id } from '#/api/calls';
import {
  getSpreadcollectionApi,
  getSpreadDetailApi,
  getSpreadLikeApi,
  type SpreadDetail,
} from '#/api/tarot';
import { EvaluateType, useEvaluate } from '#/features/rating';
import { logger } from '#/shell/logger';
import { useIsMounted } from '#/ui/hooks/useIsMounted';
import { useLoaded } from '#/ui/hooks/useLoaded';
import { useLoadingOverlay } from '#/ui/hooks/useLoadingOverlay';

const marks = {
  isLikes: {
    send: getSpreadLikeApi,
    scene: EvaluateType.LikeCardArray,
    log: '[应用内评分] 点赞牌阵',
    // One more or less does not show in a count such as "1.2万".
    counted: ({ likesCount }: SpreadDetail, change: number) => ({
      likesCount: String(likesCount).includes('万') ? likesCount : Number(likesCount ?? 0) + change,
    }),
  },
  isCollection: {
    send: getSpreadcollectionApi,
    scene: EvaluateType.CollectCardArray,
    log: '[应用内评分] 收藏牌阵',
    counted: ({ collectionCount }: SpreadDetail, change: number) => ({
      collectionCount: Number(collectionCount ?? 0) + change,
    }),
  },
};

type Mark = keyof typeof marks;

/** The spread, once it is there, and what sets or takes back a like or a bookmark. */
export function useSpreadDetail(spreadId: Id) {
  const [detail, setDetail] = useState<SpreadDetail | null>();
  const { hasFailed, load } = useLoaded(() => getSpreadDetailApi(spreadId), { take: setDetail });
  useLoadingOverlay(detail === undefined && !hasFailed);
  const { onEvaluateInit } = useEvaluate();
  const isOpen = useIsMounted();
  const underWay = useRef(new Set<Mark>()).current;

  async function toggle(mark: Mark) {
    // The server only switches over: a second press before its answer would get out of step.
    if (!detail || underWay.has(mark)) return;
    const { send, scene, log, counted } = marks[mark];
    underWay.add(mark);
    // After a failure the client has told the user, and all stays as it was.
    const reply = await send(detail.spreadId).catch(() => undefined);
    underWay.delete(mark);
    if (!reply?.success) return;

    const value = detail[mark] ? 0 : 1;
    setDetail((now) => now && { ...now, ...counted(now, value ? 1 : -1), [mark]: value });
    reportBuryingPoint('card_array_detail', { [mark]: value });
    if (value && isOpen()) {
      logger.debug(log);
      onEvaluateInit(scene);
    }
  }

  return { detail, toggle, retry: hasFailed || detail === null ? load : undefined };
}
