import { isIos } from '#/platform/device';
import { coinDisplayKey } from '#/session/coinDisplay';
import { getDataSync } from '#/shell/storage';

/** Before a price in yuan. Where coins are hidden from the user it is the wide sign. */
export const currencySign = () => (isIos && getDataSync(coinDisplayKey()) === 'hide' ? '￥' : '¥');
