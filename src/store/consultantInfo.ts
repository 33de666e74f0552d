/*
 * Keeps a counsellor's field of work and whether the answering square is offered. An answer from
 * the server replaces the whole record, while `setConsultantInfo` merges in just the fields it is
 * given.
 */
import { createAsyncThunk, createSlice, type PayloadAction } from '@reduxjs/toolkit';
import { getAnsweringSquareBtnStatus } from '#/api/counsellors';

export enum ServiceCategory {
  Metaphysics = 1,
  Psychology = 2,
}

/** What a counsellor works on. */
interface ConsultantInfo {
  serviceCategory?: ServiceCategory;
  /** Whether the workbench leads to the answering square. */
  showGrab: boolean;
  /** The server has said so. */
  isKnown: boolean;
}

const initialState: ConsultantInfo = {
  serviceCategory: ServiceCategory.Metaphysics,
  showGrab: false,
  isKnown: false,
};

export const updateConsultantInfo = createAsyncThunk(
  'consultantInfo/updateConsultantInfo',
  async (): Promise<ConsultantInfo> => {
    const reply = await getAnsweringSquareBtnStatus();
    // Throwing rejects the thunk. No reducer here handles that, so a refusal leaves the record as
    // it was, `isKnown` included.
    if (!reply.success) throw reply;
    const { serviceCategory, showGrab } = reply.content ?? {};
    // A missing `showGrab` becomes false, but a missing category stays undefined and so replaces
    // the Metaphysics of the initial state.
    return { serviceCategory, showGrab: showGrab ?? false, isKnown: true };
  },
);

const consultantInfo = createSlice({
  name: 'consultantInfo',
  initialState,
  reducers: {
    setConsultantInfo: (state, { payload }: PayloadAction<Partial<ConsultantInfo>>) => ({
      ...state,
      ...payload,
    }),
  },
  extraReducers: (builder) => {
    builder.addCase(updateConsultantInfo.fulfilled, (_, { payload }) => payload);
  },
});

export const { setConsultantInfo } = consultantInfo.actions;
export default consultantInfo.reducer;
