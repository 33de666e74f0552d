import { sandboxOrigin } from '#/platform/origin';

const api = sandboxOrigin();
const pages = sandboxOrigin(1);

/**
 * Addresses, keys and ids of a deployment. A build sets any of them in EXPO_PUBLIC_SETTINGS, a
 * JSON record of the names below; without it the application talks to the sandbox.
 */
const defaults = {
  DEV_BACKEND: api,
  TEST_BACKEND: api,
  PROD_BACKEND: api,
  DEV_WEB_HOST: pages,
  PROD_WEB_HOST: pages,
  TEST_AI_HOST: api,
  PROD_AI_HOST: api,
  TEST_GATEWAY: api,
  PROD_GATEWAY: api,
  TEST_PSYCHOLOGY_HOST: pages,
  PROD_PSYCHOLOGY_HOST: pages,
  /** How the psychology tests know this application, as a source of visits and of leads. */
  PSYCHOLOGY_FROM_SOURCE: 'lumi',
  PSYCHOLOGY_FROM_LEADS: 'lumi_app',
  /** Eleven digits. Empty: there is no review account. Only the sandbox has one of its own. */
  SINGLE_SIGN_ON_ACCOUNT: process.env.EXPO_PUBLIC_SETTINGS ? '' : '13800000009',
  TEST_IM_APP_KEY: '00000000000000000000000000000001',
  PROD_IM_APP_KEY: '00000000000000000000000000000002',
  TEST_BID_TEXT: '00000000000000000000000000000011',
  PROD_BID_TEXT: '00000000000000000000000000000012',
  TEST_BID_IMG: '00000000000000000000000000000021',
  PROD_BID_IMG: '00000000000000000000000000000022',
  TEST_BID_AUDIO: '00000000000000000000000000000031',
  PROD_BID_AUDIO: '00000000000000000000000000000032',
  TEST_LOGGER_TOPIC_ID: '00000000-0000-4000-8000-000000000001',
  PROD_LOGGER_TOPIC_ID: '00000000-0000-4000-8000-000000000002',
  /** The cloud log service that takes batches of entries. */
  CLOUD_LOG_HOST: api,
  CHAT_BOT_HOST: api,
  CHAT_BOT_TOKEN: '00000000-0000-4000-8000-000000000003',
  /** "https://KEY@HOST/NUMBER" of the crash-reporting service. Empty: reports stay on the phone. */
  TEST_CRASH_DSN: '',
  PROD_CRASH_DSN: '',
  /** Pictures in folders: "/tarot/…". */
  PICTURE_HOST: `${api}/pictures`,
  /** Pictures with flat file names. */
  FLAT_PICTURE_HOST: `${api}/pictures/flat`,
  /** Stands in the middle of every chart wheel. */
  CHART_LOGO: `${api}/pictures/flat/chart-logo.png`,
  /** Of lists without entries. */
  EMPTY_PICTURE: `${api}/pictures/empty.png`,
  /** Avatars: "/user/avatar/…". */
  AVATAR_HOST: `${api}/pictures`,
  /** The sounds and the music of live rooms, with flat file names. */
  SOUND_HOST: `${api}/sounds`,
  /** Sounds in folders: "/tarot/music/…". */
  TAROT_SOUND_HOST: `${api}/sounds`,
  /** Shows what the report about two people holds, on the page that sells it. */
  PAIR_REPORT_VIDEO: `${api}/videos/pair-report.webm`,
  /** Has the page where an invited friend fills in a profile. */
  SHARE_PAGE_HOST: pages,
  /** The counsellors' fixed pages: "/app-h5/…". */
  STATIC_PAGE_HOST: pages,
  /** Has the page about the counsellors' levels. */
  LEVEL_PAGE_HOST: pages,
  /**
   * Web pages from these origins may ask the application to act, separated by commas. Empty: those
   * from the environment's own hosts for web pages.
   */
  TRUSTED_H5_ORIGINS: '',
  /** Pages of this host belong into the Alipay application. */
  ALIPAY_LINK_HOST: 'ulink.alipay.com',
  /** Where that application is installed from. */
  ALIPAY_STORE_PAGE: 'https://apps.apple.com/cn/app/id333206289',
  WX_CLOUD_FILE_PREFIX: 'cloud://',
  WX_CLOUD_DOWNLOAD_PREFIX: `${api}/pictures/cloud/`,
  ANDROID_GDT_ACTION_SET_ID: '',
  ANDROID_GDT_SECRET_KEY: '',
  IOS_GDT_ACTION_SET_ID: '',
  IOS_GDT_SECRET_KEY: '',
  /** The number of the application in the App Store. */
  IOS_APP_STORE_ID: '0',
  /** Where people write what they don't like. */
  FEEDBACK_PAGE: `${pages}/feedback`,
  /** The room that the debug page's match test enters, and its counsellor. */
  DEBUG_MATCH_LIVE_ID: '880001',
  DEBUG_MATCH_NICKNAME: '子墨',
  DEBUG_MATCH_AVATAR: `${api}/pictures/avatar/子墨.svg`,
  ANDROID_UPDATE_KEY: '',
  IOS_UPDATE_KEY: '',
  /** Modulus of the RSA key that signs script updates, in hexadecimal digits. Empty: none is applied. */
  UPDATE_PUBLIC_KEY: '',
};

type Settings = typeof defaults;

export const settings: Settings = {
  ...defaults,
  ...(JSON.parse(process.env.EXPO_PUBLIC_SETTINGS || '{}') as Partial<Settings>),
};
