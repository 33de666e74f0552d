import { logger } from '#/shell/logger';
import { autoTrackConfig } from './autoTrackConfig';
import { nativeSdk } from './sdk';

const appLog = nativeSdk('RangersAppLogModule');

/** Never throws: a tap must work whatever becomes of its report. */
export function sendEvent(event: string, params: object) {
  try {
    appLog('onEventV3', event, { ...params, __event_from: 'rn_app' });
  } catch (error) {
    logger.error('buryingPoint:error ->', error);
  }
}

/** Whose events these are from now on; nobody's after a logout. */
export const setAnalyticsUser = (userId: string | number = '') =>
  appLog('setUserUniqueId', String(userId));

/** Has the SDK report page views, page leaves and clicks by itself. */
export const startAutoTrack = () =>
  appLog('startAutoTrack', { pageView: true, pageLeave: true, click: true, ...autoTrackConfig });
