import { EnvConfig } from '#/shell/environment';

/** The same page in every environment. */
export const membershipAgreement = {
  title: 'VIP会员服务协议',
  url: `${EnvConfig.prod.REQUEST_URL}/healing-monthly-agreement.html`,
};
