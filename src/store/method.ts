/*
 * Keeps one value of any type for the whole application, null at first; each `setSomeMethod`
 * replaces it.
 */
import { createSlice, type PayloadAction } from '@reduxjs/toolkit';

const initialState: { someMethod: unknown } = { someMethod: null };

const method = createSlice({
  name: 'method',
  initialState,
  reducers: {
    setSomeMethod: (_, { payload }: PayloadAction<unknown>) => ({ someMethod: payload }),
  },
});

export const { setSomeMethod } = method.actions;
export default method.reducer;
