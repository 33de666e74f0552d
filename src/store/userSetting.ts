/*
 * Keeps the theme as a number, DAY until an action sets it, toggles it or restores the initial
 * state.
 */
import { createSlice, type PayloadAction } from '@reduxjs/toolkit';

export const THEME_MODE = { NIGHT: 1, DAY: 2 } as const;

const initialState: { theme: number } = { theme: THEME_MODE.DAY };

const userSetting = createSlice({
  name: 'userSetting',
  initialState,
  reducers: {
    setTheme(state, { payload }: PayloadAction<number>) {
      state.theme = payload;
    },
    toggleTheme(state) {
      // Anything but NIGHT turns into NIGHT: 1 gives 2, while 2 gives 1.
      state.theme = state.theme === THEME_MODE.NIGHT ? THEME_MODE.DAY : THEME_MODE.NIGHT;
    },
    resetUserSetting: () => initialState,
  },
});

export const { setTheme, toggleTheme, resetUserSetting } = userSetting.actions;
export default userSetting.reducer;
