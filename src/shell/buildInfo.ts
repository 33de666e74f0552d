import type { EnvType } from './constants';

/** Fixed when the bundle is built. */
export const buildInfo = {
  env: (process.env.EXPO_PUBLIC_BUILD_ENV || 'prod') as `${EnvType}`,
  /** ISO 8601. */
  buildTime: process.env.EXPO_PUBLIC_BUILD_TIME || '',
};

/** The version of this script layer; package.json carries the same one. */
export const scriptPackage = { version: '4.16.2', versionCode: 242 };
