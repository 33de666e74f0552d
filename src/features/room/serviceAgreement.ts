import { REQUEST_URL } from '#/shell/environment';

/** What a customer agrees to before paying for a counsellor's time. */
export const serviceAgreement = {
  id: '1',
  url: `${REQUEST_URL}/lumi_online_service_agreement.html`,
  title: '澄观璐米在线服务协议',
};
