import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import { onInFront } from '#/platform/appState';
import { useSteady } from './useSteady';

const looks = new Set<() => unknown>();

/** A press on "重试" is a new look at the page: whatever else it lacks comes along. */
export const lookAgain = () => looks.forEach((look) => void look());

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
