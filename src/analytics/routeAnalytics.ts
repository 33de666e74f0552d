import { pageIdOf } from '#/navigation/routes';
import { logger } from '#/shell/logger';
import { reportBuryingPoint } from './buryingPoint';
import { type FlatParams, maskParams } from './maskParams';

/** A stay on a page. Times and lengths in milliseconds. */
interface PageStay {
  routeName: string;
  enterTime: number;
  /** Without secrets, and without the functions that would keep a closed page alive. */
  params?: FlatParams;
  pageId: string;
  totalBackgroundDuration: number;
  /** There while the application is in the background. */
  backgroundTime?: number;
}

interface PageStats {
  count: number;
  totalDuration: number;
  avgDuration: number;
}

const HISTORY_LIMIT = 500;

/**
 * Measures how long people stay on a page. There is one current page for the whole application:
 * whoever shows a new one closes the one before.
 */
class RouteAnalyticsManager {
  private currentRoute?: PageStay;
  /** Pages as they were entered, and in the end how long they were in front. */
  private routeHistory: (PageStay & { pageDuration?: number })[] = [];

  getPageIdFromRouteName = pageIdOf;

  onPageExposure(routeName: string, params?: object, pageId = pageIdOf(routeName)) {
    const enterTime = Date.now();
    this.onPageClose();
    const page: PageStay = {
      routeName,
      enterTime,
      params: params && maskParams(params),
      pageId,
      totalBackgroundDuration: 0,
    };
    this.currentRoute = page;
    this.routeHistory = [...this.routeHistory, { ...page }].slice(-HISTORY_LIMIT);

    reportBuryingPoint('page_exposure', {
      page_name: pageIdOf(routeName),
      page_id: pageId,
      enter_time: enterTime,
      ...page.params,
    });
    logger.debug(`[RouteAnalytics] 页面曝光: ${routeName}`, {
      pageId,
      enterTime,
      params: page.params,
    });
  }

  onPageClose() {
    if (!this.currentRoute) return;
    const { routeName, pageId, enterTime, params, totalBackgroundDuration } = this.currentRoute;
    const exitTime = Date.now();
    const totalDuration = exitTime - enterTime;
    const pageDuration = totalDuration - totalBackgroundDuration;
    this.currentRoute = undefined;
    const entry = this.routeHistory.at(-1);
    if (entry) entry.pageDuration = pageDuration;

    reportBuryingPoint('page_close', {
      page_name: pageIdOf(routeName),
      page_id: pageId,
      page_duration: pageDuration,
      total_duration: totalDuration,
      background_duration: totalBackgroundDuration,
      enter_time: enterTime,
      exit_time: exitTime,
      ...params,
    });
    logger.debug(`[RouteAnalytics] 页面关闭: ${routeName}`, {
      stayDuration: pageDuration,
      stayDurationSeconds: Math.round(pageDuration / 1000),
      totalDuration,
      backgroundDuration: totalBackgroundDuration,
    });
  }

  /** For a page that goes: the next one may have taken over already. */
  onPageLeave(routeName: string) {
    if (this.currentRoute?.routeName === routeName) this.onPageClose();
  }

  onAppBackground() {
    const page = this.currentRoute;
    if (!page) return;
    page.backgroundTime = Date.now();
    logger.debug(`[RouteAnalytics] 应用进入后台: ${page.routeName}`, {
      currentStayDuration: page.backgroundTime - page.enterTime - page.totalBackgroundDuration,
      totalBackgroundDuration: page.totalBackgroundDuration,
    });
  }

  onAppForeground() {
    const page = this.currentRoute;
    if (page?.backgroundTime === undefined) return;
    const backgroundDuration = Date.now() - page.backgroundTime;
    page.totalBackgroundDuration += backgroundDuration;
    page.backgroundTime = undefined;
    logger.debug(`[RouteAnalytics] 应用回到前台: ${page.routeName}`, {
      backgroundDuration,
      totalBackgroundDuration: page.totalBackgroundDuration,
    });
  }

  getCurrentRoute() {
    return this.currentRoute;
  }

  getRouteHistory() {
    return [...this.routeHistory];
  }

  clearHistory() {
    this.routeHistory = [];
  }

  /** By route name. */
  getPageStats() {
    const stats: Record<string, PageStats> = {};
    for (const { routeName, pageDuration = 0 } of this.routeHistory) {
      const { count, totalDuration } = stats[routeName] ?? { count: 0, totalDuration: 0 };
      const total = totalDuration + pageDuration;
      stats[routeName] = {
        count: count + 1,
        totalDuration: total,
        avgDuration: total / (count + 1),
      };
    }
    return stats;
  }
}

export const routeAnalytics = new RouteAnalyticsManager();
