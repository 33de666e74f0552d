import { useEffect, useMemo, useRef, useState } from 'react';
import { onTouchBegin } from '#/platform/touches';

export const NO_MENU = -1;

/**
 * Which bubble's long-press menu is open. `listProps` go on the list: a touch there closes the menu
 * `delay` milliseconds later.
 */
export function useBubbleMenu(delay = 500) {
  const [activeBox, setActive] = useState(NO_MENU);
  const open = useRef(NO_MENU);
  const closing = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(closing.current), []);

  const actions = useMemo(() => {
    function setActiveBox(id: number) {
      // The touch that opens a menu began as a touch on the list, and must not close it again.
      clearTimeout(closing.current);
      closing.current = undefined;
      open.current = id;
      setActive(id);
    }
    const closeMenu = () => setActiveBox(NO_MENU);
    const listProps = onTouchBegin(() => {
      if (open.current !== NO_MENU) closing.current ??= setTimeout(closeMenu, delay);
    });
    return { setActiveBox, closeMenu, listProps };
  }, [delay]);

  return { activeBox, ...actions };
}
