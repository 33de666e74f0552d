import { Keyboard, type ViewProps } from 'react-native';
import { isIos } from './device';

/** Tells how much of the screen the keyboard covers, whenever that changes; 0 when it is gone. */
export function onKeyboardHeight(listener: (height: number) => void): () => void {
  // iOS announces the keyboard before it moves, Android only once it stands.
  const shown = isIos ? 'keyboardWillShow' : 'keyboardDidShow';
  const hidden = isIos ? 'keyboardWillHide' : 'keyboardDidHide';
  const subscriptions = [
    Keyboard.addListener(shown, (event) => listener(event.endCoordinates.height)),
    Keyboard.addListener(hidden, () => listener(0)),
  ];
  return () => {
    for (const subscription of subscriptions) subscription.remove();
  };
}

/** For a button beside a text field: pressing it leaves the focus in the field. */
export const keepsFocus: ViewProps = {};
