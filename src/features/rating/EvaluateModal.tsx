import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { scoreValuationApi, stateApi, valuationApi } from '#/api/rating';
import { NavigationService } from '#/navigation/service';
import { onLogout } from '#/session/logout';
import { rememberUser } from '#/session/user';
import { getDeviceBrand } from '#/shell/deviceBrand';
import { logger } from '#/shell/logger';
import { nativeMethod } from '#/shell/nativeCalls';
import { store } from '#/store';
import { fetchScorePop, setScorePop } from '#/store/alert';
import { goFeedback, onAppValuation } from './actions';
import { plea, ScoreModal } from './ScoreModal';

/** What became of the card, as the server counts it. */
const Outcome = { rated: 1, complained: 2, closed: 3 } as const;

const logFailure = (error: unknown) => logger.error('[应用内评分]:', error);

/** Lets the system ask for stars on the spot; the prompts are over until the server arms them again. */
function handleScoreReview() {
  const isSameUser = rememberUser();
  // The card, if there was one, leaves first.
  setTimeout(() => {
    if (isSameUser()) nativeMethod('requestAppReview').catch(logFailure);
  }, 1200);

  const scenes = store.getState().alert.scorePop?.triggerScenarios;
  store.dispatch(setScorePop({ status: 2, triggerScenarios: Array.isArray(scenes) ? scenes : [] }));
  void store.dispatch(fetchScorePop());
}

export interface EvaluateHandle {
  /** After a pleasant moment: asks for a rating if one is due. */
  show(scene: number): void;
}

export function EvaluateModal({ ref }: { ref?: Ref<EvaluateHandle> }) {
  const [visible, setVisible] = useState(false);
  const scene = useRef(0);
  /** Which of the two checks opened the card: that decides what its buttons do. */
  const fromTrigger = useRef(false);
  useEffect(() => onLogout(() => setVisible(false)), []);

  function open(byTrigger: boolean) {
    fromTrigger.current = byTrigger;
    setVisible(true);
  }

  async function checkRatingState() {
    const isSameUser = rememberUser();
    const { content } = await stateApi();
    logger.debug('[应用内评分]:stateApi', content);
    if (content?.status === 1 && isSameUser()) open(false);
  }

  async function checkAndRequestAppReview(current: number) {
    const { status, triggerScenarios } = store.getState().alert.scorePop ?? {};
    logger.debug('[应用内评分]:', current, status, triggerScenarios);
    if (status !== 1 || !triggerScenarios?.includes(current)) return;
    const isSameUser = rememberUser();
    await scoreValuationApi(1, current, 1);
    if (!isSameUser()) return;
    // The system of these phones has no review sheet that comes unasked.
    if (getDeviceBrand() === 'vivo') open(true);
    else handleScoreReview();
  }

  useImperativeHandle(ref, () => ({
    show(current) {
      scene.current = current;
      checkRatingState().catch(logFailure);
      checkAndRequestAppReview(current).catch(logFailure);
    },
  }));

  function setValuation(status: number) {
    const reported = scene.current;
    valuationApi(status, reported).then(() => {
      // A newer prompt may have begun meanwhile.
      if (scene.current === reported) scene.current = 0;
    }, logFailure);
    if (status === Outcome.rated) onAppValuation();
  }

  /** Every button closes the card. Only a card of the rating state reports how it went. */
  function leave(outcome: number) {
    setVisible(false);
    if (outcome === Outcome.complained) goFeedback(NavigationService);
    if (!fromTrigger.current) setValuation(outcome);
    else if (outcome === Outcome.rated) handleScoreReview();
  }

  return (
    <ScoreModal
      visible={visible}
      onClose={() => leave(Outcome.closed)}
      onRoast={() => leave(Outcome.complained)}
      onUpdate={() => leave(Outcome.rated)}
      {...plea}
    />
  );
}
