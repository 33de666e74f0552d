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
      routeAnalytics.onPageExposure(pageName, params);
      return () => routeAnalytics.onPageLeave(pageName);
    }, [pageName, JSON.stringify(params)]),
  );
  return <View />;
}
