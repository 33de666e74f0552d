import { useEffect, useState } from 'react';
import { FunctionUtils } from '#/navigation/functionUtils';
import { RoomUtils } from '#/navigation/roomUtils';
import { voiceRoomLog } from '#/shell/logUtils';
import { useLatestCall } from '#/ui/hooks/useLatestCall';

/**
 * What a sheet shows that is opened with an id under `key`, and closed with none. Only the latest
 * opening's reply counts, and none after closing: it would be another user's data.
 */
export function useDetails<Details>(
  key: string,
  load: (id: string) => Promise<Details>,
  logName?: string,
) {
  const [details, setDetails] = useState<Details>();
  const opening = useLatestCall();

  function handleClose() {
    if (logName) voiceRoomLog(logName, 'handleClose');
    opening.drop();
    setDetails(undefined);
  }

  async function setData(id?: string) {
    if (logName) voiceRoomLog(logName, 'setData', id);
    if (!id) return handleClose();
    const isLatest = opening.begin();
    try {
      const loaded = await load(id);
      if (!loaded) throw new Error('暂无内容');
      if (isLatest()) setDetails(loaded);
    } catch (error) {
      if (isLatest()) RoomUtils.showToast(error);
    }
  }

  useEffect(() => FunctionUtils.register(key, setData), []);

  return { details, handleClose };
}
