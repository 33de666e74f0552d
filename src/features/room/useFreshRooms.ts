import { useRef } from 'react';
import { useOnSight } from '#/ui/hooks/useOnSight';

const HALF_AN_HOUR = 30 * 60_000;

/**
 * Runs `reload` when a list of rooms is seen again half an hour after it came: many have ended by
 * then. Call what it returns whenever the list comes.
 */
export function useFreshRooms(reload: () => unknown) {
  const cameAt = useRef(Date.now());
  useOnSight(() => {
    if (Date.now() - cameAt.current > HALF_AN_HOUR) reload();
  });
  return () => {
    cameAt.current = Date.now();
  };
}
