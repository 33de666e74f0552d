import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useState } from 'react';
import { onInFront } from '#/platform/appState';

const now = () => new Date().toDateString();

/** The day, looked up anew whenever the page or the application comes to the front. */
export function useToday() {
  const [today, setToday] = useState(now);
  useFocusEffect(useCallback(() => setToday(now()), []));
  useEffect(() => onInFront(() => setToday(now())), []);
  return today;
}
