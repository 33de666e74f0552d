import { useConfigSettings } from '#/features/settings/configSettings';
import { isIos } from '#/platform/device';
import type { ConfigSettings } from '#/session/defaultConfig';
import { PayType } from '#/shell/constants';

export type PayMethod = `${PayType}`;

type Switches = Pick<ConfigSettings, 'hideForIosIAP' | 'hidePayMethods'>;

const all = [PayType.LUMI_PAY, PayType.WECHAT, PayType.ALIPAY, PayType.APPLE_PAY];

/** On an iPhone that pays through its App Store, which needs no choosing. */
const isAppStoreMode = ({ hideForIosIAP }: Pick<Switches, 'hideForIosIAP'>) =>
  isIos && !hideForIosIAP;

export const useAppStoreMode = () => isAppStoreMode(useConfigSettings());

/**
 * The ways to pay that `PaymentMethod` shows, in its order. The chooser leaves a method alone that
 * is not among them; a sheet that wants another one then uses `useOfferedMethod`. An empty `showTypes` is all.
 */
export function offeredPayMethods(
  showTypes: readonly PayMethod[],
  switches: Switches,
): PayMethod[] {
  return all.filter((method) => {
    if (showTypes.length && !showTypes.includes(method)) return false;
    if (method === PayType.APPLE_PAY && (!isIos || isAppStoreMode(switches))) return false;
    return !switches.hidePayMethods.includes(method);
  });
}

/** The chosen method while the chooser offers it, else the first it offers. The App Store has no row. */
export function useOfferedMethod(chosen: PayMethod, showTypes?: readonly PayMethod[] | null) {
  const switches = useConfigSettings();
  if (chosen === PayType.APPLE_PAY && isAppStoreMode(switches)) return chosen;
  const offered = offeredPayMethods(showTypes ?? [], switches);
  return offered.includes(chosen) ? chosen : (offered[0] ?? chosen);
}
