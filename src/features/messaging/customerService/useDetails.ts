import { useEffect, useRef, useState } from 'react';
import { FunctionUtils } from '#/navigation/functionUtils';
import { RoomUtils } from '#/navigation/roomUtils';
import { voiceRoomLog } from '#/shell/logUtils';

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
  const opening = useRef(0);

  function handleClose() {
    if (logName) voiceRoomLog(logName, 'handleClose');
    opening.current++;
    setDetails(undefined);
  }

  async function setData(id?: string) {
    if (logName) voiceRoomLog(logName, 'setData', id);
    if (!id) return handleClose();
    const mine = ++opening.current;
    try {
      const loaded = await load(id);
      if (mine === opening.current) setDetails(loaded);
    } catch (error) {
      if (mine === opening.current) RoomUtils.showToast(error);
    }
  }

  useEffect(() => {
    const remove = FunctionUtils.register(key, setData);
    return () => {
      remove();
      opening.current++;
    };
  }, []);

  return { details, handleClose };
}
