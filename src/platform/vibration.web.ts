/** Not every browser can, and one that can complains when nobody has touched the page yet. */
function play(pattern: number[]) {
  if (navigator.userActivation?.hasBeenActive) navigator.vibrate?.(pattern);
}

// A browser's pattern begins with a vibration.
export const vibrate = (pause: number, length: number) => play([0, pause, length]);

export const stopVibrating = () => play([]);
