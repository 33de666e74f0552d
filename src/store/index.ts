import { configureStore } from '@reduxjs/toolkit';
import { useDispatch, useSelector } from 'react-redux';
import { onLogout } from '#/session/logout';
import alert from './alert';
import consultantInfo from './consultantInfo';
import greetings from './greetings';
import lumiCoin from './lumiCoin';
import method from './method';
import music from './music';
import profiles from './profiles';
import upgrade from './upgrade';
import { followStoredUser, ofUser, userChanged } from './userData';
import userInfo from './userInfo';
import userSetting from './userSetting';

const slices = {
  userInfo: ofUser(userInfo),
  userSetting: ofUser(userSetting),
  method,
  alert: ofUser(alert),
  music,
  upgrade,
  profiles: ofUser(profiles),
  // Two copies of one record: balances are read from the first, coupons from the second.
  lumiCoin: ofUser(lumiCoin),
  couponCount: ofUser(lumiCoin),
  consultantInfo: ofUser(consultantInfo),
  greetings: ofUser(greetings),
};

/** The little that many screens share. What only one screen needs stays with it. */
export const store = configureStore({
  reducer: slices,
  middleware: (defaults) =>
    // `method` holds whatever it is given, functions too.
    defaults({ serializableCheck: false }).concat(followStoredUser),
});

onLogout(() => store.dispatch(userChanged()));

export type RootState = ReturnType<typeof store.getState>;

export const useAppSelector = useSelector.withTypes<RootState>();
export const useAppDispatch = useDispatch.withTypes<typeof store.dispatch>();
