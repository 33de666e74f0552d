import {
  createContext,
  type ReactNode,
  useContext,
  useEffect,
  useLayoutEffect,
  useState,
} from 'react';
import {
  type AuditConfig,
  getCheckV2,
  getTarotVisibleStatus,
  getVersionConfig,
} from '#/api/device';
import { getDeviceIdNumber } from '#/api/deviceId';
import { request } from '#/api/request';
import type { ApiEnvelope } from '#/api/types';
import {
  type ConfigSettings,
  defaultConfig,
  type ABTestSwitch as Experiments,
} from '#/session/defaultConfig';
import { identityIsCustomer, identityIsTeacher } from '#/session/identity';
import { isLogin } from '#/session/isLogin';
import { isYouth } from '#/session/youthFlag';
import { logger } from '#/shell/logger';
import { getVersionEnv } from '#/shell/version';

/** The experiments that the user takes part in, for code outside screens. */
export const ABTestSwitch: Experiments = { communityAbTest: false };

/** The audit configuration is kept for each build. */
const build = getVersionEnv();

type Change = Partial<ConfigSettings>;

/** What the community experiment says of this user; null when it says nothing. Never fails. */
export async function getAppTestConfig(): Promise<object | null> {
  let config: object | null = null;
  try {
    const { content } = await request<object | null>({ path: '/lumi-server/experiment/community' });
    if (content && Object.keys(content).length) config = content;
  } catch (error) {
    logger.error('[getAppTestConfig request remote error]:', error);
  }
  logger.debug('[getAppTestConfig:/lumi-community/community/exp]', config);
  return config;
}

async function readUser(change: Change) {
  if (!isLogin()) return;
  if (identityIsTeacher()) change.ABTestSwitch = { communityAbTest: true };
  else if (await getAppTestConfig()) change.ABTestSwitch = { communityAbTest: false };
  Object.assign(ABTestSwitch, change.ABTestSwitch);
}

/** A refusal fails like a lost reply: it does not say that nothing is hidden. */
function contentOf<Content>({ success, content, errorMsg }: ApiEnvelope<Content>) {
  if (!success) throw new Error(errorMsg);
  return content;
}

async function readStrategy(change: Change) {
  const deviceId = await getDeviceIdNumber();
  // Both are asked, but only the newer check decides.
  await getTarotVisibleStatus(deviceId);
  const strategyId = contentOf(await getCheckV2(deviceId))?.strategyId;
  change.hideTarot = strategyId === 3;
  change.hideExplore = strategyId === 3;
  change.isConformance = strategyId;
}

async function readAudit(change: Change) {
  const audit: AuditConfig = JSON.parse(contentOf(await getVersionConfig(build)) || '{}');
  Object.assign(change, {
    hideForIosIAP: audit.hideForIosIAP ?? defaultConfig.hideForIosIAP,
    hideFate: Boolean(audit.hideFate),
    hideTools: Boolean(audit.hideTools),
    hideTarotAndAstroOnline: Boolean(audit.hideTarotAndAstroOnline),
    hideTarotAndAstroAndHeal: Boolean(audit.hideTarotAndAstroAndHeal),
    hideExchange: Boolean(audit.hideExchange),
    showContentReportBtn: Boolean(audit.showContentReportBtn),
    hideUserLoggedIn: Boolean(audit.hideUserLoggedIn),
    hideIm: audit.hideIm,
    ...(audit.hidePayMethods && { hidePayMethods: audit.hidePayMethods }),
  });
  logger.debug('[配置] newConfig', JSON.stringify(change));
}

/** Each source fails on its own; its switches then stay as they are. */
const sources = [
  { read: readUser, failure: '[获取AB Test 实验自定义配置错误]' },
  { read: readStrategy, failure: '[获取华为隐藏卡牌配置错误]' },
  { read: readAudit, failure: '[获取自定义配置错误]' },
];

export const ConfigSettingsContext = createContext<ConfigSettings>(defaultConfig);

/** The switches by which the server shows and hides features; the caller is drawn again when they change. */
export const useConfigSettings = () => useContext(ConfigSettingsContext);

function createActions(show: (settings: ConfigSettings) => void) {
  function updateConfig(change: Change) {
    // The record for code outside screens changes first: it must never lag behind what a screen shows.
    Object.assign(defaultConfig, change);
    Object.assign(ABTestSwitch, defaultConfig.ABTestSwitch);
    show({ ...defaultConfig });
  }
  async function loadConfig() {
    if (identityIsCustomer()) return;
    const change: Change = {};
    for (const { read, failure } of sources) {
      await read(change).catch((error) => logger.error(failure, error));
    }
    // Last, because youth mode may have been switched while the server was asked.
    if (isLogin()) change.isYouth = isYouth();
    updateConfig(change);
  }
  return { updateConfig, loadConfig };
}

export function ConfigSettingsProvider({ children }: { children?: ReactNode }) {
  const [settings, setSettings] = useState<ConfigSettings>(() => ({
    ...defaultConfig,
    ...createActions((changed) => setSettings(changed)),
  }));
  // Not by `updateConfig`, which would draw the first page all over again.
  useLayoutEffect(() => {
    Object.assign(defaultConfig, settings);
    Object.assign(ABTestSwitch, settings.ABTestSwitch);
  }, []);
  useEffect(() => void settings.loadConfig(), []);

  return <ConfigSettingsContext value={settings}>{children}</ConfigSettingsContext>;
}

interface Navigation {
  navigate(route: string, params: object, options?: { pop?: boolean }): void;
}

/** Opens a section of the tab 探索: "astrolabe", "combin" or "tarot". */
export const communityABTest = (navigation: Navigation, tab: string, subTab?: string) =>
  // `pop`: back to the tabs that are there, not to a second set of them.
  navigation.navigate(
    'TabNavigator',
    { screen: 'Explore', params: { tab, subTab } },
    { pop: true },
  );
