import { BackHandler, type NativeEventSubscription } from 'react-native';
import {
  addBackKeyListener,
  askBackKeyListeners,
  type BackKeyListener,
  type BackKeyRank,
} from './backKeyListeners';

let subscription: NativeEventSubscription | undefined;

/**
 * Listens to the back key. One listener that answers true ends the round; the newest is asked
 * first, but what lies over all pages before them, and the navigator last.
 */
export function onBackKey(listener: BackKeyListener, rank: BackKeyRank = 'page'): () => void {
  // The phone asks its newest listener first, and libraries have theirs.
  subscription?.remove();
  subscription = BackHandler.addEventListener('hardwareBackPress', askBackKeyListeners);
  return addBackKeyListener(listener, rank);
}
