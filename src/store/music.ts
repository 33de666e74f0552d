/*
 * Keeps whether music is playing.
 */
import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import { Utils } from '#/shell/appUtils';

const music = createSlice({
  name: 'music',
  // A function, so the player is asked when the reducer first needs a state.
  initialState: () => ({ isPlaying: Utils.isMusicPlay() }),
  reducers: {
    // Sets the given value; nothing is flipped.
    togglePlaying(state, { payload }: PayloadAction<boolean>) {
      state.isPlaying = payload;
    },
  },
});

export const { togglePlaying } = music.actions;
export default music.reducer;
