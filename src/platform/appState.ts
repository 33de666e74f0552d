import { AppState } from 'react-native';

/** Whether a person has the application before their eyes. */
export const isInFront = () => AppState.currentState !== 'background';

/** Tells when the application goes to the background (false) and when it comes back (true). */
export function onInFront(listener: (inFront: boolean) => void): () => void {
  let before = isInFront();
  const subscription = AppState.addEventListener('change', (state) => {
    // "inactive" on iOS is only a glance at the notifications or a system dialog.
    const inFront = state !== 'background';
    if (inFront !== before) listener(inFront);
    before = inFront;
  });
  return () => subscription.remove();
}
