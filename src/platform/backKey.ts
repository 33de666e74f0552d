import { BackHandler } from 'react-native';

/** Listens to the back key. The newest listener is asked first; one that answers true ends the round. */
export function onBackKey(listener: () => boolean | undefined): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', () => listener() === true);
  return () => subscription.remove();
}
