/*
 * Keeps the settings for the rating prompt in the store. `fetchScorePop` asks the server for them
 * only where `canRate` allows it, and its answer replaces the starting value, as `setScorePop`
 * does with a value handed in directly.
 */
import { createAsyncThunk, createSlice, type PayloadAction } from '@reduxjs/toolkit';
import { type ScorePop, scorePopApi } from '#/api/rating';
import { isIos } from '#/platform/device';
import { logger } from '#/shell/logger';
import { getVersionInfoSync } from '#/shell/version';

const initialState: { scorePop: ScorePop } = { scorePop: { status: 2, triggerScenarios: [] } };

/** Only these phones have a store that can be asked to show its rating dialog. */
const canRate = () => isIos || ['vivo', 'oppo'].includes(getVersionInfoSync().brand.toLowerCase());

export const fetchScorePop = createAsyncThunk('alert/scorePopApi', async () => {
  // Undefined still fulfils the thunk. The check for a missing payload in the reducer below is
  // what keeps the old settings then, just as for a reply without content.
  if (!canRate()) return undefined;
  const reply = await scorePopApi();
  logger.debug('[应用内评分]:alert-异步获取应用内评分:', reply);
  return reply.content;
});

const alert = createSlice({
  name: 'alert',
  initialState,
  reducers: {
    setScorePop(state, { payload }: PayloadAction<ScorePop>) {
      state.scorePop = payload;
      logger.debug('[应用内评分]:alert-setScorePop:', payload);
    },
  },
  extraReducers: (builder) => {
    builder.addCase(fetchScorePop.fulfilled, (state, { payload }) => {
      if (!payload) return;
      state.scorePop = payload;
      logger.debug('[应用内评分]:alert-addCase:', payload);
    });
  },
});

export const { setScorePop } = alert.actions;
export default alert.reducer;
