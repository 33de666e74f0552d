import { setAnalyticsUser } from '#/analytics/appLog';
import { share } from '#/api/invitations';
import { tokenUpdate } from '#/api/psychology';
import { scoreEnterApi } from '#/api/rating';
import { identityIsStu, identityIsTeacher } from '#/session/identity';
import { getTokenInfo } from '#/session/tokenInfo';
import StorageKeys from '#/shell/constants';
import { bindUser } from '#/shell/crashReports';
import { logger } from '#/shell/logger';
import { getDataSync, setDataSync } from '#/shell/storage';
import { store } from '#/store';
import { updateConsultantInfo } from '#/store/consultantInfo';
import { initCoupon, initLumiCoin } from '#/store/lumiCoin';
import { initProfile } from '#/store/profiles';

/** A step that fails is logged, and the next one runs. */
async function guarded(tag: string, step: () => unknown) {
  try {
    await step();
  } catch (error) {
    logger.error(tag, error);
  }
}

/**
 * Makes the other services know the new user and loads what belongs to them, once a login is
 * stored. The login does not wait for it, and it never fails.
 */
export async function afterLoginCb() {
  const isOrdinaryUser = identityIsStu();

  await guarded('[afterLoginCb error]', () => {
    const { userId = '' } = getTokenInfo();
    if (isOrdinaryUser) share({ openId: userId, inviter: '', scene: '' }).catch(() => {});
    logger.debug('[afterLoginCb debug]', userId);
    setAnalyticsUser(userId);
  });
  await guarded('[afterLoginCb:bindUser error]', bindUser);

  if (isOrdinaryUser) {
    await guarded('[afterLoginCb:initLumiCoin error]', () => {
      store.dispatch(initLumiCoin());
      store.dispatch(initCoupon());
    });
    await guarded('[afterLoginCb:initProfile error]', () => {
      store.dispatch(initProfile());
    });
    await guarded('[afterLoginCb:tokenUpdate error]', tokenUpdate);
  }

  await guarded('[afterLoginCb:getTokenInfo error]', reportFirstLogin);
  await guarded('[获取老师端咨询师全局配置]', () => {
    if (identityIsTeacher()) store.dispatch(updateConsultantInfo());
  });
}

/** Goes out once for each user on this phone; without any reply it is tried again at the next login. */
async function reportFirstLogin() {
  const key = `${getTokenInfo().userId ?? ''}${StorageKeys.APP_FRIST_LOAD}`;
  const reported = getDataSync(key);
  if (!reported.trim()) {
    logger.debug('[afterLoginCb:getTokenInfo res为空');
    await scoreEnterApi();
    setDataSync(key, JSON.stringify('1'));
  }
  logger.debug(`[afterLoginCb:getTokenInfo key:${key},res:${reported}]`);
}
