import type { ViewProps } from 'react-native';

/** A browser has no keyboard events; on a real phone its keyboard shrinks the visible part of the page. */
export function onKeyboardHeight(listener: (height: number) => void): () => void {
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
