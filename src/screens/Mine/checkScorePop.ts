import { type ScorePop, scoreValuationApi } from '#/api/rating';
import { EvaluateType } from '#/features/rating';
import { onLogout } from '#/session/logout';
import { getDeviceBrand } from '#/shell/deviceBrand';
import { logger } from '#/shell/logger';
import { nativeMethod } from '#/shell/nativeCalls';
import { store } from '#/store';
import { fetchScorePop } from '#/store/alert';

/** The user sees their page first. */
const WAIT = 2000;

export function requestReview() {
  logger.debug('[应用内评分]:mine par');
  nativeMethod('requestAppReview', {}).catch(() => {}); // Written down by the call itself.
  void store.dispatch(fetchScorePop());
}

/** Asks for a rating in a moment if one is due here. Returns what calls that off; so does a logout. */
export function checkScorePop(showPopup: () => void) {
  const scorePop: Partial<ScorePop> = store.getState().alert.scorePop ?? {};
  const { status, triggerScenarios } = scorePop;
  const isDue = status === 1 && Boolean(triggerScenarios?.includes(EvaluateType.MinePage));
  if (!isDue) return undefined;

  let isOff = false;
  async function ask() {
    logger.debug('[应用内评分]:mine:', isDue, status, triggerScenarios, scorePop);
    logger.debug('[应用内评分]:scoreValuationApi start');
    await scoreValuationApi(1, EvaluateType.MinePage, 1);
    logger.debug('[应用内评分]:scoreValuationApi end');
    if (isOff) return;
    // The system of these phones has no review sheet that comes unasked.
    if (getDeviceBrand() === 'vivo') showPopup();
    else requestReview();
  }

  logger.debug('[应用内评分]:我的页面');
  const timer = setTimeout(() => ask().catch(() => {}), WAIT); // The report logs its own failure.
  const stopListening = onLogout(callOff);
  function callOff() {
    isOff = true;
    clearTimeout(timer);
    stopListening();
  }
  return callOff;
}
