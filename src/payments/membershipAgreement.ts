import { EnvConfig } from '#/shell/environment';

/** The same page in every environment; `uri` is ready for a web view. */
export const membershipAgreement = {
  title: 'VIP会员服务协议',
  uri: encodeURIComponent(`${EnvConfig.prod.REQUEST_URL}/healing-monthly-agreement.html`),
};
