import { rememberPage } from '#/navigation/rememberPage';
import { showToast } from '#/shell/toast';
import { type RootState, store } from '#/store';
import { areProfilesKnown, whenPairKnown, whenProfilesKnown } from '#/store/known';

type Decision = (profiles: RootState['profiles']) => void;

let taps = 0;

/** Goes on only for the last tap, and while its page is still in front. */
function waitFor(asking: Promise<boolean>, goOn: () => void) {
  const tap = taps;
  const isSamePage = rememberPage();
  void asking.then((isSameUser) => isSameUser && tap === taps && isSamePage() && goOn());
}

/** A tap that needs no profiles: one before it that still waits decides nothing any more. */
export function forgetTaps() {
  taps += 1;
}

/**
 * Lets a tap decide by the user's profiles. Right after a start it waits for them. Without them it
 * decides nothing: whoever has a profile would be asked to fill it in again. What decides by their
 * list alone says so by `areKnown`.
 */
export function withProfiles(decide: Decision, areKnown = areProfilesKnown) {
  forgetTaps();
  if (areKnown(store.getState())) return decide(store.getState().profiles);
  // What was asked before the tap may get no answer: then it is asked once more.
  const ask = async () => (await whenProfilesKnown(areKnown)) && whenProfilesKnown(areKnown);
  waitFor(ask(), () => {
    const state = store.getState();
    if (areKnown(state)) decide(state.profiles);
    else showToast('网络请求失败，请稍后再试。');
  });
}

/** The same for the stored pair, which is asked for here. If it does not come, none is chosen. */
export function withPair(decide: Decision) {
  withProfiles((profiles) => {
    if (profiles.isPairKnown || profiles.profilesCount < 2) decide(profiles);
    else waitFor(whenPairKnown(), () => decide(store.getState().profiles));
  });
}
