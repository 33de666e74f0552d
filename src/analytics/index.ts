export { setAnalyticsUser, startAutoTrack } from './appLog';
export { appStateAnalytics } from './appStateAnalytics';
export { appIdentity, autoTrackConfig } from './autoTrackConfig';
export { reportBuryingPoint } from './buryingPoint';
export { GDTAction } from './gdtAction';
export { maskParams } from './maskParams';
export { routeAnalytics } from './routeAnalytics';
export { createRouteAnalyticsListener, getActiveRouteName } from './routeListener';
