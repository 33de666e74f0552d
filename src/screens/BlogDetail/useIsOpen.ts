import { useEffect, useRef } from 'react';

/** For what comes late: whether this post is still shown, and no other has taken its page. */
export function useIsOpen() {
  const isOpen = useRef(true);
  useEffect(() => {
    isOpen.current = true;
    return () => {
      isOpen.current = false;
    };
  }, []);
  return () => isOpen.current;
}
