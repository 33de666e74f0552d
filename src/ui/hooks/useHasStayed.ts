import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';

const A_LOOK = 500;

/** Whether the user has been on this tab long enough to count as a reader; false again on leaving. */
export function useHasStayed() {
  const [hasStayed, setHasStayed] = useState(false);
  useFocusEffect(
    useCallback(() => {
      const timer = setTimeout(() => setHasStayed(true), A_LOOK);
      return () => {
        clearTimeout(timer);
        setHasStayed(false);
      };
    }, []),
  );
  return hasStayed;
}
