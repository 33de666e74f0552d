/*
 * Picks one row of addresses, keys and switches while the module loads, and exports its fields as
 * plain constants. The stored choice is read at import, so the store has to answer by then, and a
 * later write to "env" changes nothing in the running process.
 */
import { buildInfo } from './buildInfo';
import type { EnvType } from './constants';
import { settings } from './settings';
import { getDataSync } from './storage';

type EnvName = `${EnvType}`;

const socket = (address: string) => address.replace(/^http/, 'ws');

/**
 * Shared by "dev" and "test": a change here reaches both, except for `BACKEND_SERVER_URL`, which
 * "test" sets itself.
 */
const nonProduction = {
  IS_OPEN_LOG: true,
  KILN_SERVER_URL: `${settings.TEST_GATEWAY}/kiln-server`,
  REQUEST_URL: settings.DEV_WEB_HOST,
  WEBSOCKET_URL: `${socket(settings.TEST_AI_HOST)}/wss/lumi`,
  LUMEN_HUB_AI_URL: settings.TEST_AI_HOST,
  LOGGER_TOPIC_ID: settings.TEST_LOGGER_TOPIC_ID,
  BACKEND_SERVER_URL: settings.DEV_BACKEND,
  NUXT_H5_BASE_URL: `${settings.DEV_WEB_HOST}/lumi_h5`,
  SINGLE_SIGN_ON_ACCOUNT: settings.SINGLE_SIGN_ON_ACCOUNT,
  IM_APP_KEY: settings.TEST_IM_APP_KEY,
  BID_TEXT: settings.TEST_BID_TEXT,
  BID_IMG: settings.TEST_BID_IMG,
  BID_AUDIO: settings.TEST_BID_AUDIO,
  CONSULTANT_MATCH_WEBSOCKET_URL: socket(settings.DEV_BACKEND),
  EVALUATION_H5_URL: `${settings.TEST_PSYCHOLOGY_HOST}/evaluation`,
  EXERCISE_TOOL_H5_URL: settings.TEST_PSYCHOLOGY_HOST,
};

/**
 * The shape comes from the row above, so a field added there does not compile until "prod" has it
 * too.
 */
type EnvRow = typeof nonProduction;

/**
 * In "test" the own backend has to follow the spread, or the shared value would overwrite it.
 */
export const EnvConfig: Record<EnvName, EnvRow> = {
  dev: nonProduction,
  test: { ...nonProduction, BACKEND_SERVER_URL: settings.TEST_BACKEND },
  prod: {
    IS_OPEN_LOG: false,
    KILN_SERVER_URL: `${settings.PROD_GATEWAY}/kiln-server`,
    REQUEST_URL: settings.PROD_WEB_HOST,
    WEBSOCKET_URL: `${socket(settings.PROD_AI_HOST)}/wss/lumi`,
    LUMEN_HUB_AI_URL: settings.PROD_AI_HOST,
    LOGGER_TOPIC_ID: settings.PROD_LOGGER_TOPIC_ID,
    BACKEND_SERVER_URL: settings.PROD_BACKEND,
    NUXT_H5_BASE_URL: `${settings.PROD_WEB_HOST}/lumi_h5`,
    SINGLE_SIGN_ON_ACCOUNT: settings.SINGLE_SIGN_ON_ACCOUNT,
    IM_APP_KEY: settings.PROD_IM_APP_KEY,
    BID_TEXT: settings.PROD_BID_TEXT,
    BID_IMG: settings.PROD_BID_IMG,
    BID_AUDIO: settings.PROD_BID_AUDIO,
    CONSULTANT_MATCH_WEBSOCKET_URL: socket(settings.PROD_BACKEND),
    EVALUATION_H5_URL: `${settings.PROD_PSYCHOLOGY_HOST}/evaluation`,
    EXERCISE_TOOL_H5_URL: settings.PROD_PSYCHOLOGY_HOST,
  },
};

/** The stored choice of the debug page, else what the build was made for; a dev build works on "test". */
export function chooseEnv(stored: string, built: string): EnvName {
  // An empty or unknown stored text is not a key of its own in the table and falls through to the
  // build's choice.
  if (Object.hasOwn(EnvConfig, stored)) return stored as EnvName;
  // The "dev" row is therefore reached by a stored "dev" only, never by the build.
  return built === 'prod' ? 'prod' : 'test';
}

/** Fixed for the life of the process: changing the environment needs a restart. */
export const ENV = chooseEnv(getDataSync('env'), buildInfo.env);

/**
 * A new field of the rows can be imported by name only once it is listed here as well.
 */
export const {
  IS_OPEN_LOG,
  KILN_SERVER_URL,
  REQUEST_URL,
  WEBSOCKET_URL,
  LUMEN_HUB_AI_URL,
  LOGGER_TOPIC_ID,
  BACKEND_SERVER_URL,
  NUXT_H5_BASE_URL,
  SINGLE_SIGN_ON_ACCOUNT,
  IM_APP_KEY,
  BID_TEXT,
  BID_IMG,
  BID_AUDIO,
  CONSULTANT_MATCH_WEBSOCKET_URL,
  EVALUATION_H5_URL,
  EXERCISE_TOOL_H5_URL,
} = EnvConfig[ENV];
