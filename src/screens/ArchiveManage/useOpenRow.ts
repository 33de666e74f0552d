/*
 * Remembers the handles of the mounted rows by id and closes the row opened before when another
 * one opens.
 */
import { useState } from 'react';
import type { SwipeCellHandle } from '#/ui/SwipeCell';

/** Lets one row at a time show its actions. */
export function useOpenRow() {
  // One object for the life of the page; a change of open draws nothing again.
  const [openRow] = useState(() => {
    const rows = new Map<number, SwipeCellHandle>();
    let open: number | undefined;
    return {
      swipeableRefCb(id: number, row: SwipeCellHandle | null) {
        if (row) rows.set(id, row);
        else rows.delete(id);
      },
      handleOpen(id: number) {
        // A row that has unmounted is no longer in the map and is passed over.
        if (open !== undefined && open !== id) rows.get(open)?.closeCell();
        open = id;
      },
    };
  });
  return openRow;
}
