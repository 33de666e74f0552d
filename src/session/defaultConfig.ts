import { isHuaWei } from '#/shell/version';
import { isYouth } from './youthFlag';

export interface ABTestSwitch {
  communityAbTest: boolean;
  [name: string]: unknown;
}

/** The feature switches that the server drives. */
export interface ConfigSettings {
  hideTarotAndAstroOnline: boolean;
  hideTarotAndAstroAndHeal: boolean;
  hideForIosIAP: boolean;
  showContentReportBtn: boolean;
  hideTarot: boolean;
  hideExchange: boolean;
  hideExplore: boolean;
  hideUserLoggedIn: boolean;
  hideFate: boolean;
  hidePayMethods: string[];
  ABTestSwitch: ABTestSwitch;
  isYouth: boolean;
  /** Asks the server anew; done when the switches have changed. Never fails. */
  loadConfig: () => Promise<void>;
  updateConfig: (change: Partial<ConfigSettings>) => void;
  /** These three exist once the server has sent them. */
  hideTools?: boolean;
  hideIm?: boolean;
  /** 1: the full wording. */
  isConformance?: number;
}

const hideTarot = isHuaWei();

/**
 * The switches as they stand, for code outside screens. It starts with the defaults, and every
 * configuration that loads is copied into this same record; screens use `useConfigSettings`.
 */
export const defaultConfig: ConfigSettings = {
  hideTarotAndAstroOnline: false,
  hideTarotAndAstroAndHeal: false,
  hideForIosIAP: true,
  showContentReportBtn: false,
  hideTarot,
  hideExchange: false,
  hideExplore: hideTarot,
  hideUserLoggedIn: false,
  hideFate: false,
  hidePayMethods: [],
  ABTestSwitch: { communityAbTest: false },
  isYouth: isYouth(),
  loadConfig: async () => {},
  updateConfig: () => {},
};
