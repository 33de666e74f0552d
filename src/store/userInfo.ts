import { createAsyncThunk, createSlice, type PayloadAction } from '@reduxjs/toolkit';
import { queryHomePageV2 } from '#/api/home';
import { shareLuck } from '#/api/luck';
import { Utils } from '#/shell/appUtils';
import { BackgroundMusic } from '#/shell/constants';
import { settings } from '#/shell/settings';

/** The user as the tabs show them; the home page brings most of it. */
export interface UserInfo {
  /** Until then the store describes a guest. */
  isKnown: boolean;
  avatar: string;
  nickname: string;
  /** 1 male, 2 female; a text until it is known. */
  gender: string | number;
  /** As the server words it. */
  genderStr?: string;
  /** yyyy-MM-dd. */
  birthday: string;
  /** HH:mm. */
  birthtime: string;
  lumiBean: number;
  /** The bound phone number. */
  phoneCode: string;
  firstEnterTarot: boolean;
  /** Province, city and district. */
  region: string[];
  /** The background music: 1 plays, 2 is off. */
  noticeState: number;
  newUserEnter: boolean;
  /** Days since joining. */
  joinDay: number;
  /** Has not been in the healing chat yet. */
  emotionNewUser: boolean;
  /** Whether the day's fortune is unlocked. */
  isFateViewAuth: boolean;
  /** Posters of the fortune, by night and by day. */
  fateShareImgUrl: string;
  fateShareImgUrlLight: string;
  /** The chosen back of the tarot cards. */
  cardBackUrl: string;
  cardId: number;
}

const initialState: UserInfo = {
  isKnown: false,
  avatar: '',
  nickname: '游客',
  gender: '未知',
  birthday: '2024-03-09',
  birthtime: '00:00',
  lumiBean: 100,
  phoneCode: '',
  firstEnterTarot: false,
  region: ['北京市', '北京市', '东城区'],
  noticeState: 1,
  newUserEnter: false,
  joinDay: 0,
  emotionNewUser: false,
  isFateViewAuth: true,
  fateShareImgUrl: '',
  fateShareImgUrlLight: '',
  cardBackUrl: `${settings.PICTURE_HOST}/card-back/1.svg`,
  cardId: 1,
};

/** Sharing the fortune unlocks it at once, whatever becomes of the request. */
export const shareUserFate = createAsyncThunk('userInfo/shareUserFate', () => {
  shareLuck().catch(() => {});
  return true;
});

/** The user as the server knows them; undefined when it does not say. */
export const fetchHomePageUser = createAsyncThunk('userInfo/fetchHomePageUser', async () => {
  const { content } = await queryHomePageV2();
  if (!content) return;
  const { userInfo, emotionNewUser, noticeState } = content;
  // By name: whatever else the server adds must not land on our own fields.
  const { avatar, nickname, genderStr, birthday, birthtime, lumiBean, phoneCode, joinDay } =
    userInfo;
  const stored = Utils.isMusicPlay() ? BackgroundMusic.PLAY : BackgroundMusic.PAUSE;
  return {
    isKnown: true,
    avatar,
    nickname,
    genderStr,
    birthday,
    birthtime,
    lumiBean,
    phoneCode,
    joinDay,
    gender: genderStr === '男' ? 1 : 2,
    region: userInfo.region ?? ['', '', ''],
    emotionNewUser,
    noticeState: noticeState ?? stored,
  };
});

const userInfo = createSlice({
  name: 'userInfo',
  initialState,
  reducers: {
    setUserInfo: (state, { payload }: PayloadAction<Partial<UserInfo>>) => ({
      ...state,
      ...payload,
    }),
  },
  extraReducers: (builder) => {
    builder.addCase(shareUserFate.fulfilled, (state, { payload }) => {
      state.isFateViewAuth = payload;
    });
    builder.addCase(fetchHomePageUser.fulfilled, (state, { payload }) => ({
      ...state,
      ...payload,
    }));
  },
});

export const { setUserInfo } = userInfo.actions;
export default userInfo.reducer;
