import { NavigationService, rootNavigationRef } from '#/navigation/service';
import { getTokenInfo } from '#/session/tokenInfo';
import { PayType } from '#/shell/constants';
import { NUXT_H5_BASE_URL } from '#/shell/environment';
import { logger } from '#/shell/logger';
import { toLogText } from '#/shell/mask';
import nativeBridge from '#/shell/nativeBridge';
import type { PayRequest, PayResult } from './types';
import { Unsettled } from './unsettled';

/** These would end the order in the middle of the address, or change it. */
const escaped = (json: string) =>
  json.replace(/[?&#%+]/g, (sign) => `\\u00${sign.charCodeAt(0).toString(16)}`);

interface PageResult {
  out_trade_no?: string;
  trade_no?: string;
}

/**
 * Pays by Alipay on a web page, which places the order itself. The page stays open afterwards.
 * Who leaves it without a result may have paid all the same.
 */
export function alipayH5(request: PayRequest): Promise<PayResult> {
  const { userId } = getTokenInfo();
  const addressFor = (order: string) =>
    `${NUXT_H5_BASE_URL}/m_alipay/?userId=${userId}&skuInfo=${escaped(order)}`;
  const address = addressFor(JSON.stringify(request));
  // An order may carry a question and birth data, which the log cannot find within an address.
  logger.info('[支付宝支付h5url]', addressFor(toLogText(request)));

  const uri = encodeURIComponent(address);
  const params = { uri, title: '支付宝支付', headerShown: false, gestureEnabled: false };
  // The key makes it a page of its own, above the web page that may have asked for the payment.
  NavigationService.navigate({ name: 'WebViewContainer', key: address, params });
  const isOpen = () =>
    NavigationService.getState()?.routes.some(
      (route) => (route.params as Partial<typeof params> | undefined)?.uri === uri,
    );

  return new Promise((resolve, reject) => {
    const stopHearing = nativeBridge.addListener(
      'appAlipayH5PayResult',
      ({ out_trade_no, trade_no }: PageResult) => {
        stop();
        resolve({ success: Boolean(out_trade_no && trade_no), payType: PayType.ALIPAY });
      },
    );
    const stopWatching = rootNavigationRef.addListener('state', endIfLeft);
    function stop() {
      stopHearing();
      stopWatching();
    }
    function endIfLeft() {
      if (isOpen()) return;
      stop();
      reject(new Unsettled("Alipay's page was left without a result"));
    }
    endIfLeft();
  });
}
