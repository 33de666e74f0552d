import type { TextInputProps, TextStyle, ViewProps } from 'react-native';

/** A browser has no keyboard events; on a real phone its keyboard shrinks the visible part of the page. */
export function onKeyboardHeight(
  listener: (height: number, duration?: number) => void,
): () => void {
  const view = globalThis.visualViewport;
  if (!view) return () => {};
  let before = 0;
  const measure = () => {
    const covered = Math.round(window.innerHeight - view.height * view.scale);
    // Smaller differences are the browser's own bars.
    const height = covered > 100 ? covered : 0;
    if (height !== before) listener(height);
    before = height;
  };
  view.addEventListener('resize', measure);
  return () => view.removeEventListener('resize', measure);
}

/** A browser moves the focus as the button goes down, long before the click. */
export const keepsFocus = {
  onMouseDown: (event: MouseEvent) => event.preventDefault(),
} as ViewProps;

/** Enter also confirms what an input method composes; Safari tells that by 229 only. */
export const isPlainReturn = ({ key, shiftKey, isComposing, keyCode }: KeyboardEvent) =>
  key === 'Enter' && !shiftKey && !isComposing && keyCode !== 229;

/** The toolkit would submit such a field only while taking its focus away. Shift breaks the line. */
export const sendsOnReturn = (send: () => void): TextInputProps => ({
  numberOfLines: 1,
  onKeyPress(event) {
    if (!isPlainReturn(event.nativeEvent as unknown as KeyboardEvent)) return;
    event.preventDefault();
    send();
  },
});

export const growsWithText = { fieldSizing: 'content' } as TextStyle;

/** A desktop's covers nothing. */
export const reportsEveryKeyboard: boolean = false;

/** A browser does that itself, and a handler would also get the clicks into a field. */
export const dismissesOnTouch: ViewProps = {};

/** The toolkit would take the focus away at every scroll, also at one that typing causes. */
export const dismissesOnDrag = {};
