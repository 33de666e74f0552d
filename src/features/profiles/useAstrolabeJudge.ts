import { useRef } from 'react';
import type { CombinArchiveHandle } from './CombinArchivePopup';
import { type Action, add, addThenPick, pick } from './gatherProfiles';
import type { ArchivePickResult } from './picking';
import { withPair, withProfiles } from './withProfiles';

function onSingleJudge(action: Action) {
  withProfiles(({ profilesCount, singleUser }) => {
    if (!profilesCount) add(action);
    else if (!singleUser.length) pick(1, action);
    else action();
  });
}

/** A conversation about one person starts with the chosen one, or with a new profile. */
function onSingleJudgeSession(afterProfile: Action, direct: Action) {
  withProfiles(({ singleUser }) => (singleUser.length ? direct() : add(afterProfile)));
}

/** One profile is enough here: without a pair the conversation takes the single chart. */
function onCombinJudgeSession(afterProfile: Action, direct: Action) {
  withProfiles(({ profilesCount }) => (profilesCount ? direct() : addThenPick(2, afterProfile)));
}

/**
 * Stands before what needs one or two profiles: it goes on, or leads through the pages for profiles
 * first. The two for conversations take what to do from there, which replaces that page, and what to
 * do from here.
 */
export function useAstrolabeJudge() {
  /** For the page's own `CombinArchivePopup`. */
  const remindDialogRef = useRef<CombinArchiveHandle>(null);

  function onCombinJudge(action: Action) {
    withPair(({ profilesCount, combinUser }) => {
      const addFirst = () => addThenPick(2, action);
      if (!profilesCount) addFirst();
      else if (profilesCount === 1)
        remindDialogRef.current?.show({ cb: () => {}, confirmCb: addFirst });
      else if (combinUser.length < 2) pick(2, action);
      else action();
    });
  }

  return {
    onCombinJudge,
    onSingleJudge,
    onSingleJudgeSession,
    onCombinJudgeSession,
    remindDialogRef,
  };
}

/** For pages without conversations. */
export function useAstrolabeJudgeSession() {
  const { onCombinJudge, onSingleJudge, remindDialogRef } = useAstrolabeJudge();
  return { onCombinJudge, onSingleJudge, remindDialogRef };
}

/** For a button that changes whose chart it is: it always lets the user choose. */
export const useHandleAstrolabeFileBtn =
  (
    profilesCount: number,
    astrolabeType: string,
    onSingle?: (result: ArchivePickResult) => void,
    onCombin?: (result: ArchivePickResult) => void,
  ) =>
  () => {
    const isSingle = astrolabeType === 'single';
    const select = isSingle ? 1 : 2;
    const picked: Action = (result) => result && (isSingle ? onSingle : onCombin)?.(result);
    if (profilesCount > 0) pick(select, picked);
    // A 0 may only mean that the list has not come yet.
    else if (profilesCount === 0)
      withProfiles(({ hasProfiles }) => (hasProfiles ? pick : addThenPick)(select, picked));
  };
