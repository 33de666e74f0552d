/** What nearly every page needs, from one place. It is free of the date library: see `lib/dates`. */
export { getFileNameAndExtension } from '#/lib/files';
export { getGenderStr, StringUtils } from '#/lib/texts';
export { compareVersions } from '#/lib/versions';
export { isAndroid, isIos } from '#/platform/device';
export { openURL } from '#/platform/openUrl';
export { size } from '#/platform/windowSize';
export { Utils } from './appUtils';
export { bindUser, initializeSentry } from './crashReports';
export { hideLoading, hideToast, showLoading } from './loading';
export { logger } from './logger';
export { reportBuryingPoint } from './owners';
export { RegexUtils } from './regexUtils';
export { showToast } from './toast';
export { getVersionEnv, getVersionInfoSync } from './version';
