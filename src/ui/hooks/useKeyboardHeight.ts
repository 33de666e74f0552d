import { useEffect, useState } from 'react';
import { onKeyboardHeight } from '#/platform/keyboard';

/** How much of the screen the keyboard covers; 0 while it is hidden. */
export function useKeyboardHeight() {
  const [height, setHeight] = useState(0);
  useEffect(() => onKeyboardHeight(setHeight), []);
  return height;
}
