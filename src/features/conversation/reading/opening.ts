/*
 * Takes a conversation from its start to the point where the user can ask. It finds the master,
 * asks the backend about an earlier talk, and then begins a new one, resumes the local copy, or
 * lets the user choose. A new talk goes through `beginTalk`, which gets the session id first and
 * the greeting second; a resumed one goes through `continueSession`, which refills the shared
 * `talk` from storage. The talk can end during a wait, so most steps look at `talk.isOver` before
 * they go on. `talk.whenSettled` holds the promise of the opening, or of the new talk that took
 * its place.
 */
import { reportBuryingPoint } from '#/analytics';
import { getMasterList, getSessionRecored, getSharePic, getTalkConfig } from '#/api/masters';
import { queryAiConfig } from '#/api/readings';
import { CHART_MODE_KEY } from '#/features/profiles/chartMode';
import { setDataSync } from '#/shell/storage';
import { type DialogOptions, DialogUtils } from '#/ui/Dialog';
import { readLocalCopy, removeLocalCopy } from '../localCopy';
import { MasterType } from '../masterType';
import { followChosenProfile, getBaziArr } from './birth';
import { switchUseAstro, updateAstrolabeMode, whenPeopleKnown } from './chartChoice';
import { reconnectWebSocket } from './connection';
import { handlePostTarotQuestion } from './question';
import { queryEquity } from './quota';
import { isPre } from './setup';
import type { TarotSessionState } from './state';
import { logFailure, profilesOf, type Talk } from './talk';
import { handleGetSessionId } from './talkId';
import { handleDirectTarot } from './tarot';

export async function loadLimits(talk: Talk) {
  const reply = await queryAiConfig().catch(logFailure('queryAiConfig'));
  if (!reply?.success) return;
  const { aiMessageNumber, aiTime } = reply.content ?? {};
  // Each number falls back by itself: a reply with only `aiTime: 3` gives 2 and 3. A 0 from the
  // server stands, and after a failed call the limits stay as they were.
  talk.limits = { aiMessageNumber: aiMessageNumber ?? 2, aiTime: aiTime ?? 7 };
}

export async function loadFeedbackSettings(talk: Talk) {
  const reply = await getSharePic({ masterId: talk.setup.masterId }).catch(logFailure('sharePic'));
  if (reply?.success && reply.content) talk.show({ feedbackObj: reply.content });
}

/**
 * Fetches the greeting and appends it as the first item of a new talk. For a birth chart it looks
 * for a profile up to 20 times, 300 ms apart, so after about 6 seconds it goes on without one.
 */
async function handleGetTalkConfig(talk: Talk) {
  const { setup, state, kind } = talk;
  // Whoever comes from adding their first profile is here before it is chosen.
  for (let look = 0; kind === 'birth' && !profilesOf('single').length && look < 20; look += 1)
    await talk.timers.wait(300);
  const namesProfiles = setup.isBirthday && kind === 'astro';
  if (namesProfiles) await whenPeopleKnown(talk);
  // Remembered before the requests, to be compared with the choice once they are back.
  const [person] = talk.profileIds;

  const [{ success, content }, baziArr] = await Promise.all([
    getTalkConfig({
      masterInfoId: setup.masterId,
      hotTopicId: setup.topicId,
      spreadId: setup.spreadId,
      profileIds: namesProfiles ? talk.profileIds : undefined,
    }),
    kind === 'birth' ? getBaziArr() : null,
  ]);
  if (!success || !content || talk.isOver) return;
  state.recommendTry = content.recommendTry ?? [];
  // The spread's greeting is used only if the spread was fixed beforehand and the text isn't
  // empty; otherwise the general one is. In the birthday reading the last spread adds nothing, so
  // that item gets neither `state` nor `baziArr` here.
  talk.append({
    content: (state.isDisableSwitchCardBtn && content.tarotSpreadGreeting) || content.greeting,
    recommendQuestion: content.cueWordList,
    isNewUserWelcome: content.firstFlag,
    ...(!setup.isBirthday && { state: 'answer', baziArr }),
  });
  // Another person was chosen while the pillars were on their way.
  if (kind === 'birth' && person !== talk.profileIds[0]) void followChosenProfile(talk);
}

/**
 * With `keepsId`, the session id that the backend has just reported stays in use. A failed
 * greeting is only logged, and the talk counts as begun all the same. The local copy goes last: if
 * the talk ends during one of the waits, this function has not removed it.
 */
async function beginTalk(talk: Talk, { keepsId = false }) {
  if (!keepsId) await handleGetSessionId(talk);
  if (talk.isOver) return;
  await handleGetTalkConfig(talk).catch(logFailure('getTalkConfig'));
  if (talk.isOver) return;
  talk.hasBegun = true;
  removeLocalCopy(talk.setup.masterId);
  talk.forgetDraw();
}

/** False: this phone has nothing of this user to go on with. */
function continueSession(talk: Talk) {
  const copy = readLocalCopy<TarotSessionState>(talk.setup.masterId);
  if (!copy) return false;
  talk.hasBegun = true;
  // Lays the stored fields over the initial state, so a field that the copy lacks keeps its
  // initial value.
  Object.assign(talk.state, copy.tarotSessionState);
  // Who was to fill the picture, or to check the question, is gone.
  talk.items = copy.components.filter(({ name, content }) => name !== 'TarotCardShot' || content);
  if (isPre(copy.tarotStage)) talk.offerAgain();
  talk.show({ stage: copy.tarotStage });
  if (talk.state.userQuestionText) void handlePostTarotQuestion(talk);
  // What led here this time may be about others. Only a master of both kinds of chart goes by it.
  if (talk.view.master?.masterType === MasterType.chart && copy.astrolabeMode !== undefined)
    setDataSync(CHART_MODE_KEY, copy.astrolabeMode);
  updateAstrolabeMode(talk);
  switchUseAstro(talk);
  talk.host.scrollToEnd();
  // Read once, so that the callback below goes by the restored value even if the flag has changed
  // by then. A request already sent reconnects at once; any other waits until the people are
  // known. So each case reconnects here just once.
  const { isRequestSent } = talk.state;
  if (isRequestSent) reconnectWebSocket(talk);
  // Right after a start nobody knows yet whose chart it is.
  void whenPeopleKnown(talk).then(() => {
    if (talk.isOver) return;
    // Another person may have been chosen elsewhere meanwhile.
    if (talk.kind === 'birth') void followChosenProfile(talk);
    updateAstrolabeMode(talk);
    if (isRequestSent) return;
    switchUseAstro(talk);
    reconnectWebSocket(talk);
  });
  return true;
}

/** From the master's record to the greeting. `ask` sends a question as the input bar does. */
export function createOpening(talk: Talk, ask: (question: string) => Promise<unknown>) {
  const { setup } = talk;
  /** Shown, and not answered yet. */
  let offer: DialogOptions | undefined;
  // All ways to a new talk share this throttle, with a pause of 1000 ms, or 3000 in the birthday
  // reading.
  const newTalk = talk.timers.throttle(setup.newTalkPause, (how: { keepsId?: boolean }) =>
    beginTalk(talk, how),
  );

  // When a button of the dialog leads here, the opening's own promise has settled long ago.
  // Whoever waits for `whenSettled` now has to wait for the new talk instead.
  function leaveUnfinished() {
    talk.show({ hasHistory: true });
    talk.whenSettled = newTalk({});
    return talk.whenSettled;
  }

  function offerUnfinished() {
    // Clears the offer before acting, so that `stop` doesn't try to close a dialog that has been
    // answered.
    const choice = (act: () => unknown) => () => {
      offer = undefined;
      act();
    };
    // Confirming without a local copy on this phone also ends in a new talk, because
    // `continueSession` then returns false.
    offer = {
      title: '提示',
      description: '您有未完成的对话',
      cancelText: '新的对话',
      confirmText: '继续对话',
      onCancel: choice(leaveUnfinished),
      onConfirm: choice(() => continueSession(talk) || leaveUnfinished()),
    };
    DialogUtils.showDialog(offer);
  }

  /** What another page has asked for waits in the bar for another try. */
  const keepQuestion = (step: string) => (error: unknown) => {
    logFailure(step)(error);
    if (setup.firstQuestion) talk.show({ prefill: setup.firstQuestion });
  };

  async function initSessionRecored() {
    const reply = await getSessionRecored({ masterId: setup.masterId });
    const check = typeof reply === 'object' ? reply : {};
    if (talk.isOver) return;
    talk.state.sessionId = check.sessionId ?? '';
    talk.show({ hasHistory: Boolean(check.haveHistoryTalk) });

    // The order decides: given cards win over a first question, and both win over an earlier talk.
    // Whoever comes with either is never shown the dialog.
    if (setup.givenCards.length) {
      await newTalk({});
      if (!talk.isOver) void handleDirectTarot(talk);
    } else if (setup.firstQuestion) {
      await newTalk({});
      // Not awaited, so the opening settles without the answer. That is why the call needs its own
      // catch: the one in `start` would not see its failure.
      ask(setup.firstQuestion).catch(keepQuestion('firstQuestion'));
    } else if (!check.lastTalk?.messageList?.length) await newTalk({ keepsId: true });
    // A question that already waits has made the choice.
    else if (talk.hasAsked) await leaveUnfinished();
    else offerUnfinished();
  }

  async function handleGetMasterList() {
    // A master that came with the page saves the request. If the list doesn't hold the id either,
    // the opening ends here, with no stage set and no session looked up.
    const master =
      setup.master ??
      (await getMasterList()).content?.find(({ masterId }) => masterId === setup.masterId);
    if (!master || talk.isOver) return;
    talk.show({ master });
    talk.show({ stage: `pre-${talk.kind}` });
    updateAstrolabeMode(talk);
    // The second update corrects the mode once the people are known; the first one lets the page
    // draw without waiting for them.
    if (talk.kind === 'astro') void whenPeopleKnown(talk).then(() => updateAstrolabeMode(talk));
    void queryEquity(talk);
    reportBuryingPoint('session_page_enter', { name: master.masterType });
    await initSessionRecored();
  }

  return {
    start() {
      talk.whenSettled = handleGetMasterList().catch(keepQuestion('opening'));
    },
    stop() {
      if (offer) DialogUtils.closeDialog(offer);
    },
  };
}
