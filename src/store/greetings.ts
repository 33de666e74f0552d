/*
 * Keeps a list of quick replies in step with the server. Adding, updating and sorting send their
 * change and then dispatch `fetchGreetingList`, whose answer replaces the whole list. Deleting
 * takes the entry out of the stored list without a reload. Sentences from the server reach the
 * user as toasts on the way.
 */
import { createAsyncThunk, createSlice } from '@reduxjs/toolkit';
import type { Id } from '#/api/calls';
import {
  type QuickReply,
  quickReplyAdd,
  quickReplyDelete,
  quickReplyList,
  quickReplySort,
  quickReplyUpdate,
} from '#/api/greetings';
import type { ApiEnvelope } from '#/api/types';
import { showToast } from '#/shell/toast';

const initialState: { list: QuickReply[] } = { list: [] };

/** Passes the server's sentence on to the user, if it has one. */
async function told<Content>(call: Promise<ApiEnvelope<Content>>) {
  const reply = await call;
  if (reply.errorMsg) showToast(reply.errorMsg);
  return reply;
}

export const fetchGreetingList = createAsyncThunk('greetings/fetchList', async () => {
  try {
    const { success, content, errorMsg } = await quickReplyList();
    // Success without content counts as an empty list. A refusal is thrown instead, so the thunk
    // is rejected and the list in the store stays.
    if (success) return content ?? [];
    if (errorMsg) showToast(errorMsg);
    throw new Error('Failed to fetch greetings');
  } catch (error) {
    console.error('Error fetching greetings:', error);
    throw error;
  }
});

/** A loader that changes the list on the server and then brings the new one. */
const changing = <Change>(
  type: string,
  doing: 'adding' | 'updating',
  send: (change: Change) => Promise<ApiEnvelope>,
) =>
  createAsyncThunk(type, async (change: Change, { dispatch }) => {
    try {
      const { content } = await told(send(change));
      // Not awaited: the thunk may end before the new list has come. A reply with `errorMsg` gets
      // here too, because `told` returns it instead of throwing.
      dispatch(fetchGreetingList());
      return content;
    } catch (error) {
      console.error(`Error ${doing} greeting:`, error);
      throw error;
    }
  });

export const addGreeting = changing('greetings/add', 'adding', quickReplyAdd);
export const updateGreeting = changing('greetings/update', 'updating', quickReplyUpdate);
export const updateGreetingSort = changing('greetings/updateSort', 'updating', quickReplySort);

/** The entry goes even when the server refuses; the next load brings it back. */
export const deleteGreeting = createAsyncThunk('greetings/delete', async (id: Id) => {
  // If the call itself fails, the error rejects the thunk and the entry stays in the list.
  await told(quickReplyDelete(id));
  return id;
});

const greetings = createSlice({
  name: 'greetings',
  initialState,
  reducers: {},
  extraReducers: (builder) => {
    builder.addCase(fetchGreetingList.fulfilled, (state, { payload }) => {
      state.list = payload;
    });
    builder.addCase(deleteGreeting.fulfilled, (state, { payload }) => {
      state.list = state.list.filter(({ id }) => id !== payload);
    });
  },
});

export default greetings.reducer;
