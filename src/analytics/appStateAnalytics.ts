/*
 * Turns the platform's state changes into two calls on routeAnalytics, one when the application
 * stops being active and one when it is active again. Nothing is heard before init, and the last
 * state seen decides which changes count.
 */
import { AppState, type AppStateStatus } from 'react-native';
import { logger } from '#/shell/logger';
import { routeAnalytics } from './routeAnalytics';

/** Keeps the time in the background out of the time on a page. */
class AppStateAnalyticsManager {
  private currentAppState = AppState.currentState;
  private subscription?: { remove(): void };

  init() {
    // A repeated init drops the earlier subscription first, which destroy could no longer reach
    // once the field is overwritten.
    this.destroy();
    this.subscription = AppState.addEventListener('change', (state) => this.onChange(state));
    logger.debug('[AppStateAnalytics] 应用状态监听器已初始化', {
      currentState: this.currentAppState,
    });
  }

  destroy() {
    if (!this.subscription) return;
    this.subscription.remove();
    this.subscription = undefined;
    logger.debug('[AppStateAnalytics] 应用状态监听器已销毁');
  }

  private onChange(state: AppStateStatus) {
    const before = this.currentAppState;
    if (state === before) return;
    this.currentAppState = state;
    logger.debug('[AppStateAnalytics] 应用状态变化', { from: before, to: state });
    // Going from inactive on to background makes no second call, which would overwrite the start
    // of the absence and lose the time before it.
    if (before === 'active') {
      logger.debug('[AppStateAnalytics] 应用进入后台');
      this.onAppBackground();
    } else if (state === 'active') {
      logger.debug('[AppStateAnalytics] 应用回到前台');
      this.onAppForeground();
    }
  }

  onAppBackground() {
    routeAnalytics.onAppBackground();
  }

  onAppForeground() {
    routeAnalytics.onAppForeground();
  }

  getCurrentAppState() {
    return this.currentAppState;
  }
}

export const appStateAnalytics = new AppStateAnalyticsManager();
