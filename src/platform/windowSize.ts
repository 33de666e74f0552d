import { Dimensions } from 'react-native';

const { width, height } = Dimensions.get('window');

/** The application's area. The first page writes its own size into it at every layout. */
export const windowSize = { width, height };

/** As they were at start; never updated. */
export const windowWidth = width;
export const windowHeight = height;

/** Design lengths are for a screen 375 wide; this scales one to the screen the application started on. */
export function size(length: number, digits = 3) {
  const factor = 10 ** digits;
  return Math.round(((length * width) / 375) * factor) / factor;
}
