import { useEffect, useState } from 'react';

/** Tells whether the caller is still drawn. A page that only lies below another one is. */
export function useIsMounted() {
  const [life] = useState({ isOver: false });
  useEffect(() => {
    life.isOver = false;
    return () => {
      life.isOver = true;
    };
  }, []);
  return () => !life.isOver;
}
