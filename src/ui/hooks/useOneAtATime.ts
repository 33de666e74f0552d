import { useRef } from 'react';

/** Runs a task unless the one before is still on its way; it then answers nothing. */
export function useOneAtATime() {
  const isBusy = useRef(false);
  return async <Result>(task: () => Promise<Result>) => {
    if (isBusy.current) return;
    isBusy.current = true;
    try {
      return await task();
    } finally {
      isBusy.current = false;
    }
  };
}
