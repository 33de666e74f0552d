import { isAndroid } from '#/platform/device';
import { size } from '#/platform/windowSize';

/** Android leaves more room around a text than iOS does; these lengths make up for it. */
export const sizeAndroid = (length: number) => (isAndroid ? size(length) : 0);

export const TEXT_MARGIN_2 = sizeAndroid(-2);
export const TEXT_MARGIN_3 = sizeAndroid(-3);
