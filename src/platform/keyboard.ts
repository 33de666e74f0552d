import {
  Keyboard,
  type ScrollViewProps,
  type TextInputProps,
  type TextStyle,
  type ViewProps,
} from 'react-native';
import { isIos } from './device';

/** Tells how much of the screen the keyboard covers, whenever that changes; 0 when it goes, with the milliseconds that takes. */
export function onKeyboardHeight(
  listener: (height: number, duration?: number) => void,
): () => void {
  // iOS announces the keyboard before it moves, Android only once it stands.
  const shown = isIos ? 'keyboardWillShow' : 'keyboardDidShow';
  const hidden = isIos ? 'keyboardWillHide' : 'keyboardDidHide';
  const subscriptions = [
    Keyboard.addListener(shown, (event) => listener(event.endCoordinates.height)),
    Keyboard.addListener(hidden, (event) => listener(0, event?.duration)),
  ];
  return () => {
    for (const subscription of subscriptions) subscription.remove();
  };
}

/** For a button beside a text field: pressing it leaves the focus in the field. */
export const keepsFocus: ViewProps = {};

/** For a field of several lines whose return key sends, and leaves the focus where it is. */
export const sendsOnReturn = (send: () => void): TextInputProps => ({
  submitBehavior: 'submit',
  onSubmitEditing: () => send(),
});

/** For a field of several lines that is as tall as its text. A phone's is by itself. */
export const growsWithText: TextStyle = {};

/** Whether every field with the focus has a keyboard that `onKeyboardHeight` tells of. */
export const reportsEveryKeyboard: boolean = true;

/** For a page: a touch that no control takes puts the keyboard away as the finger lifts. */
export const dismissesOnTouch: ViewProps = {
  onStartShouldSetResponder: () => true,
  onResponderRelease: () => Keyboard.dismiss(),
};

/** For a list: dragging it puts the keyboard away. */
export const dismissesOnDrag: Pick<ScrollViewProps, 'keyboardDismissMode'> = {
  keyboardDismissMode: 'on-drag',
};
