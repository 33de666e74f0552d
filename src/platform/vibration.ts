import { Vibration } from 'react-native';
import { isIos } from './device';

/**
 * Vibrates once for `length` milliseconds, after a pause. An iPhone knows one length only, and takes
 * every number for a pause before a further vibration.
 */
export const vibrate = (pause: number, length: number) =>
  Vibration.vibrate(isIos ? [pause] : [pause, length]);

export const stopVibrating = () => Vibration.cancel();
