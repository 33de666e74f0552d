import { REQUEST_URL } from '#/shell/environment';

/** What buying coins, and paying by them, stands on. */
export const coinAgreement = {
  id: '1',
  url: `${REQUEST_URL}/lumi_coin_agreement.html`,
  title: '璐米币充值协议',
};
