import type { View } from 'react-native';

/**
 * Whether an input method is still putting the changed text together; changing the text would end
 * that. A phone does not tell, but iOS keeps unfinished syllables apart by a space of its own.
 */
export const isComposing = (change: { text: string }) => change.text.includes('\u2006');

/** Tells the text of a field within `frame` once it is composed. On a phone a change does that. */
export const onComposed = (_frame: View | null, _listener: (text: string) => void) => () => {};
