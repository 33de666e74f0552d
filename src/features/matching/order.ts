import { useState } from 'react';
import { neVoiceRoomKit, roomManager } from '#/features/room/roomManager';
import LogUtils from '#/shell/logUtils';
import { showToast } from '#/shell/toast';
import { useOneAtATime } from '#/ui/hooks/useOneAtATime';

/** The paid question that is being answered in the room, if any. */
export const currentOrder = () => roomManager.roomData.currentMicrophoneProduct;

/** Without the room's question and evaluation. Do it before the order goes, or the evaluation opens. */
export async function leaveOrderSeat() {
  if (roomManager.roomData.isOnSeat) await neVoiceRoomKit.leaveSeat();
}

/** What makes the holder an ordinary member again. */
export const noOrder = { currentMicrophoneProduct: undefined, showZhanKai: undefined };

/** One step of an order at a time. A step that fails is logged under `tag`, and the user is told `failure`. */
export function useOrderStep(tag: string) {
  const [isBusy, setBusy] = useState(false);
  const oneAtATime = useOneAtATime();

  async function take(failure: string, step: () => Promise<unknown>) {
    const { stay } = roomManager;
    setBusy(true);
    try {
      await step();
    } catch (error) {
      LogUtils.printError(tag, failure, error);
      if (!stay.isOver) showToast(failure);
    } finally {
      setBusy(false);
    }
  }
  const run: typeof take = (failure, step) => oneAtATime(() => take(failure, step));
  return { isBusy, run };
}
