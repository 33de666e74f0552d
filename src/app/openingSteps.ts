import { tokenUpdate } from '#/api/psychology';
import { scoreEnterApi } from '#/api/rating';
import { chooseCoinDisplay } from '#/features/account/chooseCoinDisplay';
import { IosIAP } from '#/features/payments/iosIap';
import { isIos } from '#/platform/device';
import { identityIsTeacher } from '#/session/identity';
import { isLogin } from '#/session/isLogin';
import StorageKeys from '#/shell/constants';
import { ENV } from '#/shell/environment';
import { logger } from '#/shell/logger';
import { getDataSync, setDataSync } from '#/shell/storage';
import { store } from '#/store';
import { fetchScorePop } from '#/store/alert';
import { updateConsultantInfo } from '#/store/consultantInfo';
import { initCoupon, initLumiCoin } from '#/store/lumiCoin';
import { initProfile } from '#/store/profiles';
import { whenIdle } from '#/ui/whenIdle';

/** Charts begin each run with these, whatever was chosen in the last one. */
const chartDefaults = {
  LS_ASTROLABE_CHECKEDTAB_single: JSON.stringify({ name: '本命', type: 'natal' }),
  LS_ASTROLABE_CHECKEDTAB_combin: JSON.stringify({ name: '比较盘A', type: 'synastryA' }),
  LS_ASTROLABE_FORMAT_single: '1',
  LS_ASTROLABE_FORMAT_combin: '1',
};

export const nextFrame = () => new Promise((resolve) => requestAnimationFrame(resolve));

/** A failure is written down under its name, and the next step runs. */
async function guarded(name: string, step: () => unknown) {
  try {
    await step();
  } catch (error) {
    logger.error(name, error);
  }
}

/** Purchases that were paid but not delivered when the application ended. */
async function restoreIOSIAP() {
  await new Promise<void>(whenIdle);
  await nextFrame();
  logger.debug('IAP:App restoreYub begin');
  await IosIAP.getInstance().setupTransactionObserver();
  await IosIAP.getInstance().restoreYub();
  logger.debug('IAP:App restoreYub end');
}

async function enterRating() {
  logger.debug('[应用内评分]:在App中获取是否需要评分');
  await scoreEnterApi();
  store.dispatch(fetchScorePop());
  logger.debug('[应用内评分]:在App中已经获取');
}

/** What a start has to load, for a logged-in user above all. Whoever logs in later gets it from the login. */
export async function runOpeningSteps() {
  setDataSync(StorageKeys.APP_ENV, ENV);
  logger.debug('[当前环境]:', getDataSync(StorageKeys.APP_ENV));
  for (const [key, value] of Object.entries(chartDefaults)) setDataSync(key, value);
  if (!isLogin()) return;

  if (isIos) void nextFrame().then(() => guarded('IAP:setup failed: ', restoreIOSIAP));
  await guarded('[获取实验配置错误]', chooseCoinDisplay);
  await guarded('[初始化璐米币错误]', () => {
    store.dispatch(initLumiCoin());
    store.dispatch(initCoupon());
  });
  if (identityIsTeacher()) {
    await guarded('[获取老师端咨询师全局配置]', () => {
      store.dispatch(updateConsultantInfo());
    });
  }
  await guarded('[初始化用户档案错误]', () => {
    store.dispatch(initProfile());
    // It writes its failure down itself, and asks again when a test is opened.
    tokenUpdate().catch(() => {});
  });
  if (!identityIsTeacher()) await guarded('[应用内评分]', enterRating);
}
