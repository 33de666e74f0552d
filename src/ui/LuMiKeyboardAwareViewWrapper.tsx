import { useState } from 'react';
import type { ViewProps } from 'react-native';
import { isAndroid } from '#/platform/device';
import { KeyboardAwareView } from '#/platform/keyboardAwareView';

/** Android tells the keyboard's height only once it stands; the highest so far is the best guess. */
let highest = 0;

/** On Android the space under a text field that the keyboard takes; elsewhere nothing. */
export function LuMiKeyboardAwareViewWrapper({
  realKeyboardHeight,
  style,
  ...view
}: ViewProps & { realKeyboardHeight: number }) {
  const [reported, setReported] = useState(0);
  if (!isAndroid) return null;

  highest = Math.max(highest, reported, realKeyboardHeight);
  return (
    <KeyboardAwareView
      {...view}
      style={[style, { height: highest }]}
      onChange={({ nativeEvent }) => setReported(nativeEvent.height)}
    />
  );
}
