import { roomManager } from '#/features/room/roomManager';
import { parseUrlParameters } from '#/lib/links';
import { FUNCTION_KEY_GO_AI_CHART, FunctionUtils } from '#/navigation/functionUtils';
import { RoomUtils } from '#/navigation/roomUtils';
import { NavigationService } from '#/navigation/service';
import { defaultConfig } from '#/session/defaultConfig';
import { identityIsTeacher } from '#/session/identity';
import { logger } from '#/shell/logger';
import { showToast } from '#/shell/toast';

/** Pages by the paths they have in the mini program, which the server's links also use. */
const pagePathRoutes = [
  ['master-list/master-list', 'Explore'],
  ['pages/webview/webview', 'WebViewContainer'],
  ['pages/index/index', 'Home'],
  ['pages/healing/healing', 'ChatCure'],
  ['/pages/user/user', 'Mine'],
] as const;

const tabs = ['Explore', 'Home', 'LiveBroadcast', 'Mine', 'InstantMessaging', 'CommunityList'];

/** Steps of the start: they log the user out, or have no way on. */
const startPages = ['Splash', 'Welcome', 'Login'];

export const getPageNameFromPath = (path: string): string =>
  pagePathRoutes.find(([pattern]) => path.includes(pattern))?.[1] ?? path;

export const WidgetUtils = {
  /** Lets the user choose the birth profiles a reading needs, then opens the reading. */
  jumpAiChart: (chart: { needProfilesNum: string; params: object }) =>
    FunctionUtils.invoke(FUNCTION_KEY_GO_AI_CHART, chart),
};

/** The web page's address has to be encoded exactly once. */
const encodeOnce = (address: string) =>
  /^([\w\-.!~*'()]|%[\da-f]{2})*$/i.test(address) ? address : encodeURIComponent(address);

function openTab(tab: string, params: object) {
  const screen = tab === 'InstantMessaging' && identityIsTeacher() ? 'MessageScreen' : tab;
  RoomUtils.backTabs({ screen, params: { ...params } });
}

function enterRoom(
  { userId, sessionId, liveId }: Record<string, string | undefined>,
  isWanted?: () => boolean,
) {
  if (userId) roomManager.gotoLiveByUserId(userId, false, isWanted);
  else if (sessionId) roomManager.gotoLiveByYxId(sessionId, isWanted);
  else if (liveId) roomManager.gotoLiveByLiveId(liveId, isWanted);
  else showToast('直播已结束');
}

/**
 * Opens what a page path such as "index?routeName=LiveRoom&liveId=1" names; a room only if it is
 * still wanted by then.
 */
export function navigateToPage(path = '', isWanted?: () => boolean) {
  const { routeName, jumpType: _, ...params } = parseUrlParameters(path);
  const target = routeName || getPageNameFromPath(path);

  if (startPages.includes(target)) return;
  if (target === (identityIsTeacher() ? 'TabNavigator' : 'TeacherTabs'))
    return RoomUtils.backTabs();
  if (tabs.includes(target)) return openTab(target, params);
  if (target === 'LiveRoom') return enterRoom(params, isWanted);
  if (target === 'TarotSession') {
    const { masterId, needProfilesNum } = params;
    if (!masterId) {
      logger.info('大师masterId为空  navigateToPage');
      showToast('操作太快了，请重试');
      return;
    }
    if (needProfilesNum) {
      WidgetUtils.jumpAiChart({ needProfilesNum, params });
      return;
    }
  }
  if (routeName === 'MasterAsk' && defaultConfig.hideTarot) return;
  if (target === 'WebViewContainer' && !params.uri) params.uri = encodeOnce(params.url ?? '');
  NavigationService.navigate(target, params);
}
