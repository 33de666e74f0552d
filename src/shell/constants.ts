import { settings } from './settings';

/** Keys of the shell's store that belong to the whole application; features keep their own beside their code. */
const StorageKeys = {
  LM_DEVICE_ID_KEY: 'LM_DEVICE_ID_KEY',
  /** The logged-in user's record as JSON; empty when logged out. */
  APP_TOKEN_KEY: 'LM_APP_TOKEN_INFO_STR',
  APP_TOKEN_NORMALUSER_KEY: 'LM_APP_TOKEN_INFO_NORMALUSER',
  APP_TOKEN_COUNSELORUSER_KEY: 'LM_APP_TOKEN_INFO_COUNSELORUSER',
  APP_AGREE_KEY: 'LM_APP_AGREE_KEY_STR',
  APP_PUSH_TOKEN: 'LM_APP_PUSH_TOKEN',
  /** With the user id in front. */
  APP_FRIST_LOAD: '_LM_APP_FRIST_LOAD',
  /** With the user id in front: "1" ordinary user, "2" counsellor, "3" customer-service agent. */
  APP_USER_TYPE: 'LM_APP_USER_TYPE',
  APP_ENV: 'LM_APP_ENV',
  /** The half-written question to a counsellor, as JSON. */
  ASK_DRAFT: 'LS_MASTER_ASK',
  /** The user's session in the service of psychology tests, as JSON. */
  PSYCHOLOGY_SESSION: 'psychologyToken',
  /** Never alone: `coinDisplayKey()` in session/ builds the key of the stored login. */
  APP_DISPLAY_LUMICOINS: 'displayLumiCoins',
} as const;

export default StorageKeys;

export enum AppUpdate {
  STORAGE_KEY = 'app_update_popup_time',
  APP_VERSION_KEY = 'app_version_key',
  APP_VERSION_CODE_KEY = 'app_version_code_key',
}

export enum BackgroundMusic {
  PLAY = 1,
  PAUSE = 2,
}

export enum SettingType {
  CUSTOM_RECS = 'PERSONALIZED_RECOMMENDATION',
  MUSIC = 'BACKGROUND_MUSIC',
}

export enum EnvType {
  TEST = 'test',
  PROD = 'prod',
  DEV = 'dev',
}

export enum LoginType {
  Apple = 6,
  VerifyCode = 5,
  /** The carrier's one-click login. */
  ShanYan = 4,
  WeChat = 3,
  BindPhoneNumber = 2,
  BindWxChat = 1,
}

export enum PayType {
  WECHAT = '1',
  ALIPAY = '2',
  APPLE_PAY = '3',
  /** The coin balance. */
  LUMI_PAY = '4',
}

/** The agreements come from the production web host in every environment. */
export const AgreementUrlType = {
  UserAgreement: `${settings.PROD_WEB_HOST}/xieyi.html`,
  PrivacyPolicy: `${settings.PROD_WEB_HOST}/zhengce.html`,
} as const;
