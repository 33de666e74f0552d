import { getUserExperimentGroup } from '#/api/device';
import { coinDisplayKey } from '#/session/coinDisplay';
import { logger } from '#/shell/logger';
import { setDataSync } from '#/shell/storage';

/** Asks whether the stored login sees coins. Without an answer the earlier decision stays. */
export async function chooseCoinDisplay() {
  const key = coinDisplayKey();
  const group = await getUserExperimentGroup({ experimentIdentifier: 'LUMI_COIN_ADVERT' });
  logger.debug('[实验配置信息]:experimentGroupType:', group?.experimentGroupType);
  setDataSync(key, Number(group?.experimentGroupType) === 1 ? 'hide' : 'display');
}
