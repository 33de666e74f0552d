import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import { View } from 'react-native';
import { routeAnalytics } from '#/analytics/routeAnalytics';

interface Props {
  pageName: string;
  /** For the analytics. */
  params?: object;
}

/** Counts a part of a screen (a tab, a sheet) as the page that the user is on, while it is there. */
export function Point({ pageName, params = {} }: Props) {
  useFocusEffect(
    useCallback(() => {
      let isThere = true;
      // When the user comes back to the screen, that is reported too, a moment after this.
      queueMicrotask(() => isThere && routeAnalytics.onPageExposure(pageName, params));
      return () => {
        isThere = false;
        routeAnalytics.onPageLeave(pageName);
      };
    }, [pageName, JSON.stringify(params)]),
  );
  return <View />;
}
