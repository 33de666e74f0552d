import { settings } from '#/shell/settings';

export { windowHeight, windowSize, windowWidth } from '#/platform/windowSize';

/** In front of every path of the live-room service. */
export const BASE_LUMI_LIVE_PATH = '/lumi-live';

/** For people without a picture of their own. */
export const defaultAvatar = `${settings.AVATAR_HOST}/user/avatar/default_avatar.png`;

/** Seat invitations and microphone applications count down from here, in seconds. */
export const countMax = 60;

/** Tells the voice-room kit which of its servers to use. */
export const nERoomServerUrl = 'online';
