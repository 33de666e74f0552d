import { act, type ReactNode, useEffect, useReducer } from 'react';
import type { Mock } from 'vitest';
import { roomManager } from '#/features/room/roomManager';
import type { RoomData } from '#/features/room/types';

/** For unit tests: draws its content anew at every change of the room, as the overlay does. */
export function WithRoom({ content }: { content: () => ReactNode }) {
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  useEffect(() => roomManager.watch(redraw), []);
  return content();
}

export const set = (fields: Partial<RoomData>) => act(async () => roomManager.set(fields));

/** The next call of `api` stays open until the returned function answers it. */
export function slow(api: Mock) {
  let answer = (_: unknown) => {};
  api.mockReturnValueOnce(
    new Promise((resolve) => {
      answer = resolve;
    }),
  );
  return (reply: unknown) => act(async () => answer(reply));
}
