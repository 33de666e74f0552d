import type { View } from 'react-native';

/** Only a keyboard needs it; see `holdFocus.web.ts`. */
export const holdFocus = (_layer: View | null): (() => void) | undefined => undefined;
