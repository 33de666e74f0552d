import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { afterDrawing } from '../afterDrawing';

/** What `ask` answers, asked whenever the page comes to the front. No answer keeps the last one. */
export function useOnEveryFocus<Value>(ask: () => Promise<Value | null | undefined>) {
  const [value, setValue] = useState<Value>();
  useFocusEffect(
    useCallback(() => {
      let isLatest = true;
      const cancel = afterDrawing(() =>
        ask().then(
          (answer) => isLatest && setValue((last) => answer ?? last),
          () => {}, // The client has logged it and told the user.
        ),
      );
      return () => {
        isLatest = false;
        cancel();
      };
    }, [ask]),
  );
  return value;
}
