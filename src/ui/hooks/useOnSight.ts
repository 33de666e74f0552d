import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import { onInFront } from '#/platform/appState';
import { useSteady } from './useSteady';

const looks = new Set<() => unknown>();

/** For a "重试": its press is a new look at the page, so that whatever else it lacks comes along. */
export const retrying = (retry: () => unknown) => () => {
  for (const look of looks) look();
  return retry();
};

/**
 * Runs whenever the user gets to see this page: at each focus, when the application returns with it
 * in front, and when they press a "重试" on it.
 */
export function useOnSight(action: () => unknown) {
  const steady = useSteady({ action });
  useFocusEffect(
    useCallback(() => {
      const { action: look } = steady;
      look();
      looks.add(look);
      const unfollow = onInFront((isInFront) => void (isInFront && look()));
      return () => {
        looks.delete(look);
        unfollow();
      };
    }, []),
  );
}
