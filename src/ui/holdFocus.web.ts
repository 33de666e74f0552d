import type { View } from 'react-native';

/**
 * Takes the keyboard's focus into an opened layer, so that Enter doesn't press the button below
 * once more, and gives it back at the end.
 */
export function holdFocus(view: View | null) {
  const layer = view as unknown as HTMLElement | null;
  const before = document.activeElement;
  if (!layer || layer.contains(before)) return;
  layer.tabIndex = -1;
  layer.style.outline = 'none';
  layer.focus({ preventScroll: true });
  return () => {
    const now = document.activeElement;
    const ours = !now || now === document.body || layer.contains(now);
    if (ours && before instanceof HTMLElement) before.focus({ preventScroll: true });
  };
}
