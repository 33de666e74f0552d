import { useRef } from 'react';

/** Says yes to a tap, and no to further ones until its page has covered what was tapped. */
export function useFirstTap() {
  const isOpening = useRef(false);
  return () => {
    if (isOpening.current) return false;
    isOpening.current = true;
    setTimeout(() => {
      isOpening.current = false;
    }, 1000);
    return true;
  };
}
