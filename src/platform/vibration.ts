import { Vibration } from 'react-native';

/** Vibrates once for `length` milliseconds, after a pause. */
export const vibrate = (pause: number, length: number) => Vibration.vibrate([pause, length]);

export const stopVibrating = () => Vibration.cancel();
