import type { NavigationState, PartialState } from '@react-navigation/native';
import { routes } from '#/navigation/routes';
import { logger } from '#/shell/logger';
import { maskParams } from './maskParams';
import { routeAnalytics } from './routeAnalytics';

type State = NavigationState | PartialState<NavigationState>;

/** The page that shows: of nested navigators the innermost one's. */
function getActiveRouteState(state: State): State['routes'][number] {
  const route = state.routes[state.index ?? 0]!;
  return route.state ? getActiveRouteState(route.state) : route;
}

export function getActiveRouteName(state?: State): string | undefined {
  try {
    return state && getActiveRouteState(state).name;
  } catch (error) {
    console.error('[RouteAnalyticsListener] 获取路由名称时出错:', error);
  }
}

/**
 * For the root stack, on every change of its state. Remembers the route it reported last, so that
 * new parameters and a second copy of a page are not reported.
 */
export function createRouteAnalyticsListener() {
  let lastName: string | undefined;

  return (state?: State) => {
    if (!state) return;
    try {
      const { name, ...page } = getActiveRouteState(state);
      if (name === lastName) return;
      const route = routes.find((one) => one.name === name);
      const config = route?.trackConfig;
      if (config?.ignore) {
        logger.debug(`[RouteAnalyticsListener] 忽略路由: ${name}`);
        return;
      }
      const params = (!route?.hasSecretParams && page.params) || {};
      routeAnalytics.onPageExposure(name, params, config?.pageID);
      logger.debug(`[RouteAnalyticsListener] 路由变化: ${lastName} -> ${name}`, {
        params: maskParams(params),
        pageId: config?.pageID,
      });
      lastName = name;
    } catch (error) {
      // Whatever is wrong here, people must get to their page.
      console.error('[RouteAnalyticsListener] 处理路由变化时出错:', error);
    }
  };
}
