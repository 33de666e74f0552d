let holders = 0;

/** Whether somebody has set up the phone's sound for themselves: a live room, or a recording. */
export const isAudioHeld = () => holders > 0;

/** Nobody else changes the phone's sound until the returned function is called. */
export function holdAudio(): () => void {
  holders += 1;
  return () => {
    holders -= 1;
  };
}
