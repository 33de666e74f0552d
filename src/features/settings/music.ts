import { createContext, useContext } from 'react';

interface MusicPlayer {
  isPlaying: boolean;
  /** Callers decide whether the user wants music; in a live room there is none. */
  playMusic(): void;
  stopMusic(): void;
}

/** Given by the application, whose player knows the live room too. */
export const MusicPlayerContext = createContext<MusicPlayer>({
  isPlaying: false,
  playMusic: () => {},
  stopMusic: () => {},
});
export const useMusicPlayer = () => useContext(MusicPlayerContext);
