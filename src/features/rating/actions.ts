import { valuationApi } from '#/api/rating';
import { isIos } from '#/platform/device';
import { openURL } from '#/platform/openUrl';
import { getTokenInfo } from '#/session/tokenInfo';
import { logger } from '#/shell/logger';
import { nativeMethod } from '#/shell/nativeCalls';
import { settings } from '#/shell/settings';
import { getAppMarketScheme } from '#/shell/storePage';
import { store } from '#/store';

/** Takes the user to the application's page in the store, to rate it there. */
export function onAppValuation() {
  const opened = isIos
    ? nativeMethod('openAppStoreForRating')
    : openURL(getAppMarketScheme().common, '应用商店');
  opened.catch((error) => logger.error('[应用内评分]:', error));
  // The store tells nobody what came of it: having gone there counts.
  valuationApi(1, 2).catch((error) => logger.error('[应用内评分]:', error));
}

interface Navigation {
  navigate(route: string, params: object): void;
}

/** Opens the page where people write what they don't like. */
export function goFeedback(navigation: Navigation) {
  const { avatar, nickname } = store.getState().userInfo;
  const query = [
    `openId=${getTokenInfo().userId ?? ''}`,
    `avatar=${encodeURIComponent(avatar)}`,
    `nickname=${encodeURIComponent(nickname)}`,
    'empty=1',
  ];
  const address = `${settings.FEEDBACK_PAGE}?${query.join('&')}`;
  navigation.navigate('WebViewContainer', { uri: encodeURIComponent(address) });
}
