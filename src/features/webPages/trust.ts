import { originOf } from '#/lib/addresses';
import { EVALUATION_H5_URL, EXERCISE_TOOL_H5_URL, NUXT_H5_BASE_URL } from '#/shell/environment';
import { settings } from '#/shell/settings';

/** Pages from here may ask the application to act, and get answers. */
export const TRUSTED_H5_ORIGINS = settings.TRUSTED_H5_ORIGINS
  ? settings.TRUSTED_H5_ORIGINS.split(',').map((origin) => origin.trim())
  : [NUXT_H5_BASE_URL, EVALUATION_H5_URL, EXERCISE_TOOL_H5_URL].map(originOf);

export const isTrusted = (origin: string) => Boolean(origin) && TRUSTED_H5_ORIGINS.includes(origin);
