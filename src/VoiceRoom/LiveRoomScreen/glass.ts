import type { ViewStyle } from 'react-native';

/** What stands on the room's background, whichever the counsellor chose. */
export const glass = {
  backgroundColor: 'rgba(16, 14, 30, 0.36)',
  borderWidth: 1,
  borderColor: 'rgba(255, 255, 255, 0.08)',
} satisfies ViewStyle;

/** Behind cards, photos and charts. */
export const SHADE = 'rgba(0, 0, 0, 0.5)';
