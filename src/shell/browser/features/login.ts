import { device } from '#/platform/device.web';
import { sandboxOrigin } from '#/platform/origin';

/**
 * The carrier, WeChat and Apple all know the one account chosen for this phone, `device.account`;
 * with an empty one they know nobody. The sandbox reads the account out of the token.
 */
const { account } = device;
const token = account && `sandbox-${account}`;

export const login = {
  oneClickPreGetPhone: () => ({
    number: account.replace(/^(\d{3})\d{4}/, '$1****'),
    protocolName: '中国移动认证服务条款',
    protocolUrl: `${sandboxOrigin(1)}/carrier.html`,
  }),
  oneClickLoginAuth: () => ({ token }),
  wxLogin: () => ({ code: token }),
  appleIDLogin: () => ({ token }),
  isWXAppInstalledWithResolve: () => ({ isWXAppInstalled: true }),

  async openVerifyCodeView() {
    const { ask } = await import('#/platform/panels');
    const validate = await ask({
      title: '安全验证',
      text: '请确认是您本人在操作',
      choices: [
        { text: '关闭', value: '', look: 'quiet' },
        { text: '通过验证', value: 'passed' },
      ],
      back: { value: '' },
    });
    return { validate };
  },
};
