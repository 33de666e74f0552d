/*
 * Puts one conversation together and gives the page what it needs: a view to draw, a way to
 * subscribe to it, and the user's actions. A single `Talk` holds the state, and the functions of
 * the other modules receive it as their argument. `open` starts the opening and ties the talk to
 * the app's background and foreground, the chosen profiles and the logout. What it returns unties
 * all of this, and a logout calls that same function.
 */
import type { SpreadInfo } from '#/api/tarot';
import { onLogout } from '#/session/logout';
import nativeBridge from '#/shell/nativeBridge';
import { store } from '#/store';
import { fetchChartDescriptions } from '../chartTypes';
import { historyPull } from '../history';
import type { ChartType, ProfileMode } from '../types';
import { handleSend } from './asking';
import { followChosenProfile } from './birth';
import {
  handleAstrolabeFileBtn,
  handleSelectAstro,
  resaveChartProposal,
  setAstrolabeMode,
  updateAstrolabeMode,
} from './chartChoice';
import { disconnect, reconnectWebSocket } from './connection';
import { createOpening, loadFeedbackSettings, loadLimits } from './opening';
import { onChargeSucc } from './quota';
import { formatHistoryTalk } from './records';
import type { Setup } from './setup';
import { enterTarotHouse, handleEndTarot, handleFeedBack, reInput } from './steps';
import { profilesOf, Talk, type TalkHost } from './talk';
import { finishTalk } from './talkId';
import { handleSwitchCard } from './tarot';

/** No connection is held in the background; a reading goes on a moment after the return. */
function followApp(talk: Talk) {
  let cancelResume = () => {};
  const stops = [
    nativeBridge.addListener('applicationDidEnterBackground', () => {
      // Without this, someone who returns and leaves again within 2 seconds would get a connection
      // opened in the background.
      cancelResume();
      disconnect(talk);
      // A phone may end the application there, and then nothing of it runs any more.
      talk.saveStorage();
    }),
    nativeBridge.addListener('applicationWillEnterForeground', () => {
      // Two returns in a row leave one timer, not two.
      cancelResume();
      cancelResume = talk.timers.after(2000, () => reconnectWebSocket(talk));
    }),
  ];
  return () => {
    for (const stop of stops) stop();
  };
}

function followProfiles(talk: Talk) {
  // Each load of the selection brings new records, mostly of the same people.
  const look = () => [profilesOf('single'), profilesOf('combin')].map((of) => JSON.stringify(of));
  // Kept as text, because new records of the same people would differ as objects although nothing
  // in them has changed.
  let known = look();
  return store.subscribe(() => {
    const [single, pair] = known;
    // Moves on with each notice from the store, even one that is ignored below, so a change is
    // noticed only once.
    known = look();
    const isOtherSingle = known[0] !== single;
    const isOtherPair = known[1] !== pair;
    if (talk.isOver || !(isOtherSingle || isOtherPair)) return;
    // Only a pair that has become empty matters here; a switch from one pair to another passes
    // this line by.
    if (isOtherPair && !profilesOf('combin').length) updateAstrolabeMode(talk);
    if (talk.stage === 'read-astro') resaveChartProposal(talk);
    if (talk.kind === 'birth' && isOtherSingle) void followChosenProfile(talk);
  });
}

/** A conversation with an AI master, for one page: what it shows, and what the user can do in it. */
export function createReading(setup: Setup, host: TalkHost) {
  const talk = new Talk(setup, host);
  // The opening and the bubbles share this throttle, so a first question sent by the opening
  // counts towards the 2 seconds too.
  const send = talk.timers.throttle(2000, (question: string) => handleSend(talk, question));
  const opening = createOpening(talk, send);
  const history = historyPull({
    masterId: setup.masterId,
    // A function, since the number moves with each page and may also come from the local copy.
    pageNo: () => talk.state.pageNo,
    convert: formatHistoryTalk,
    onLoading: (isLoadingHistory) => talk.show({ isLoadingHistory }),
    onPage({ items, pageNo, haveNext }) {
      // Older items go in front: a page of A and B before a shown C gives A, B, C.
      talk.items = [...items, ...talk.items];
      talk.state.pageNo = pageNo;
      talk.show({ hasHistory: haveNext });
    },
  });

  /** Gives back what closes it. */
  function open() {
    // `close` can be handed to `onLogout` before its text, as function declarations are hoisted.
    const stops = [
      followApp(talk),
      followProfiles(talk),
      onLogout(close),
      history.stop,
      opening.stop,
    ];
    function close() {
      // Both the page and a logout may call this, and the second call must not save or finish the
      // talk again.
      if (talk.isClosed) return;
      talk.isClosed = true;
      for (const stop of stops) stop();
      talk.timers.stop();
      disconnect(talk);
      talk.saveStorage();
      finishTalk(talk);
    }
    opening.start();
    // These three run beside the opening and don't hold up the greeting.
    void fetchChartDescriptions();
    void loadLimits(talk);
    void loadFeedbackSettings(talk);
    return close;
  }

  return {
    open,
    subscribe: talk.subscribe,
    // A function, so that each call gives the current view and not the one from the start.
    view: () => talk.view,
    /** For the bubbles; they stay the same functions. */
    bubbleActions: {
      handleSend: send,
      handleFeedBack: (messageId: string | undefined, feedbackType: number) =>
        handleFeedBack(talk, messageId, feedbackType),
      handleEndTarot: () => handleEndTarot(talk),
      selectAstro: (chartType: ChartType) => handleSelectAstro(talk, chartType),
      setAstrolabeMode: (mode: ProfileMode) => setAstrolabeMode(talk, mode),
      onSwitchCard: () => talk.show({ isSpreadSheetOpen: true }),
      bindGetMore: () => talk.show({ isPaySheetOpen: true }),
    },
    historyTalk: history.pull,
    enterTarotHouse: () => enterTarotHouse(talk),
    reInput: () => reInput(talk),
    handleAstrolabeFileBtn: () => handleAstrolabeFileBtn(talk),
    handleSwitchCard: (spread: Pick<SpreadInfo, 'spreadId' | 'spreadName'>) =>
      handleSwitchCard(talk, spread),
    closeSpreadSheet: () => talk.show({ isSpreadSheetOpen: false }),
    setPaySheetOpen: (isPaySheetOpen: boolean) => talk.show({ isPaySheetOpen }),
    onChargeSucc: () => onChargeSucc(talk),
    disconnect: () => disconnect(talk),
  };
}
