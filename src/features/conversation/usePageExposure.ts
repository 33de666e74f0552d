import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import { routeAnalytics } from '#/analytics';

const PAGE = 'dialogue_page';

/** Reports the stay under the master's name, from a second after the page has come to the front. */
export function usePageExposure(nickname?: string) {
  useFocusEffect(
    useCallback(() => {
      if (!nickname) return;
      const expose = () => routeAnalytics.onPageExposure(PAGE, { page_type: `${nickname}对话页` });
      const timer = setTimeout(expose, 1000);
      return () => {
        clearTimeout(timer);
        routeAnalytics.onPageLeave(PAGE);
      };
    }, [nickname]),
  );
}
