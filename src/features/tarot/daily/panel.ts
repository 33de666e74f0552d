import { size } from '#/platform/windowSize';
import { settings } from '#/shell/settings';

/** The ground that the card of the day lies on. */
export const panelSize = { width: size(343), height: size(396) };
export const cardSize = { width: size(170), height: size(270) };
/** From the panel's upper edge. */
export const cardTop = size(52);

export const nightGround = `${settings.FLAT_PICTURE_HOST}/2613526844_22aez83y.jpg`;
export const dayGround = `${settings.PICTURE_HOST}/tarot/tarot/dark-luck-bg.jpg`;
