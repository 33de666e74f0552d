import { createAsyncThunk, createSlice } from '@reduxjs/toolkit';
import { lumiCoinCountApi } from '#/api/coins';
import { fetchCouponCountApi } from '#/api/coupons';
import { askAnew } from '#/lib/askAnew';
import { waitFor } from '#/lib/timing';
import { logger } from '#/shell/logger';

const initialState = {
  lumiCoinBalance: 0,
  /** The balance has come for this login. Until then its 0 says nothing. */
  isBalanceKnown: false,
  /** The last question for the balance got no answer: it may be another one by now. */
  isBalanceLost: false,
  /** Undefined until it has come. */
  couponCount: undefined as number | undefined,
  /** Address of a picture beside the count. */
  couponLabel: '',
};

const askForBalance = askAnew(lumiCoinCountApi);

export const fetchLumiCoinBalance = createAsyncThunk('lumiCoin/fetchLumiCoinBalance', async () => {
  // The server books a payment a moment after it answers.
  await waitFor(1500);
  logger.info('[LumiCoinAccount update start]');
  const reply = await askForBalance();
  logger.info('[LumiCoinAccount update end]', reply);
  // Nobody is poorer because the server did not want to say.
  if (!reply.success) throw reply;
  return reply.content?.lumiCoinBalance ?? 0;
});

export const initLumiCoin = createAsyncThunk('lumiCoin/initLumiCoin', async (_, { dispatch }) => {
  await dispatch(fetchLumiCoinBalance());
});

export const fetchCouponCount = createAsyncThunk('/coupon/amount', async () => {
  logger.info('[/coupon/amount update start]');
  const reply = await fetchCouponCountApi();
  logger.info('[/coupon/amount update end]', reply);
  return reply.content;
});

export const initCoupon = createAsyncThunk('coupon/initCoupon', async (_, { dispatch }) => {
  await dispatch(fetchCouponCount());
});

const lumiCoin = createSlice({
  name: 'lumiCoin',
  initialState,
  reducers: {},
  extraReducers: (builder) => {
    builder.addCase(fetchLumiCoinBalance.fulfilled, (state, { payload }) => {
      state.lumiCoinBalance = payload;
      state.isBalanceKnown = true;
      state.isBalanceLost = false;
    });
    builder.addCase(fetchLumiCoinBalance.rejected, (state) => {
      state.isBalanceLost = true;
    });
    builder.addCase(fetchCouponCount.fulfilled, (state, { payload }) => {
      if (!payload) return;
      state.couponCount = payload.result ?? 0;
      state.couponLabel = payload.couponLabel || '';
    });
  },
});

export default lumiCoin.reducer;
