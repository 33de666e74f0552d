import type { View } from 'react-native';

export const isComposing = (change: { text: string; isComposing?: boolean }) =>
  Boolean(change.isComposing);

/** The last change of a composition still counts as part of it, and none follows. */
export function onComposed(frame: View | null, listener: (text: string) => void) {
  const element = frame as unknown as HTMLElement | null;
  const tell = ({ target }: Event) => listener((target as HTMLInputElement).value);
  element?.addEventListener('compositionend', tell);
  return () => element?.removeEventListener('compositionend', tell);
}
