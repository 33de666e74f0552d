/*
 * Holds one record, which each upgrade action replaces whole: keys missing from the new payload
 * are gone.
 */
import { createSlice, type PayloadAction } from '@reduxjs/toolkit';

const initialState: { data: Record<string, unknown> } = { data: {} };

const slice = createSlice({
  name: 'upgrade',
  initialState,
  reducers: {
    upgrade: (_, { payload }: PayloadAction<Record<string, unknown>>) => ({ data: payload }),
  },
});

export const { upgrade } = slice.actions;
export default slice.reducer;
