import { type ComponentType, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { roomManager } from '#/features/room/roomManager';
import type { RoomData } from '#/features/room/types';
import { FunctionUtils } from '#/navigation/functionUtils';
import { logger } from '#/shell/logger';
import { showToast } from '#/shell/toast';

/** Where a popup's code comes from, and what calls for it. Without a cause it is fetched at once. */
export interface PopupCode {
  load: () => Promise<ComponentType>;
  /** The keys that it registers when it is drawn. A command that comes earlier waits for that. */
  commands?: string[];
  /** Asked at every change of the room. Once true, the popup stays mounted. */
  when?: (room: RoomData) => unknown;
  /** Subscribes to something else that calls for it. */
  hears?: (call: () => void) => () => void;
}

interface Command {
  key: string;
  args: unknown[];
}

/** Stands in for a popup until it is first needed. */
export function LazyPopup({ load, commands = [], when, hears }: PopupCode) {
  const [Popup, setPopup] = useState<ComponentType>();
  const waiting = useRef<Command[]>([]);
  const isLoading = useRef(false);

  async function fetchCode() {
    if (isLoading.current) return;
    isLoading.current = true;
    try {
      const loaded = await load();
      setPopup(() => loaded);
    } catch (error) {
      // The next command or change of the room tries again.
      isLoading.current = false;
      logger.error('[LazyPopup]', error);
      if (waiting.current.splice(0).length) showToast('网络请求失败，请稍后再试。');
    }
  }

  // Ahead of all plain effects: the navigator follows the links of the start in one.
  useLayoutEffect(() => {
    const removers = commands.map((key) =>
      FunctionUtils.register(key, (...args: unknown[]) => {
        waiting.current.push({ key, args });
        void fetchCode();
      }),
    );
    return () => {
      for (const remove of removers) remove();
    };
  }, []);

  useEffect(() => hears?.(fetchCode), []);
  useEffect(() => {
    if (when ? when(roomManager.roomData) : !commands.length && !hears) void fetchCode();
  });

  // The popup's own effects have run by now, so the keys are its own.
  useEffect(() => {
    if (!Popup) return;
    for (const { key, args } of waiting.current.splice(0)) FunctionUtils.get(key)?.(...args);
  }, [Popup]);

  return Popup && <Popup />;
}
