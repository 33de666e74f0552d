import { rememberPage } from '#/navigation/rememberPage';
import { showToast } from '#/shell/toast';
import { type RootState, store } from '#/store';
import { areProfilesKnown, whenProfilesKnown } from '#/store/known';

let taps = 0;

/**
 * Lets a tap decide by the user's profiles. Right after a start it waits for them, and then counts
 * only if it was the last one and its page is still in front. Without them it decides nothing:
 * whoever has a profile would be asked to fill it in again.
 */
export function withProfiles(decide: (profiles: RootState['profiles']) => void) {
  const tap = ++taps;
  if (areProfilesKnown(store.getState())) return decide(store.getState().profiles);
  const isSamePage = rememberPage();
  // What was asked before the tap may get no answer: then it is asked once more.
  const ask = async () => (await whenProfilesKnown()) && whenProfilesKnown();
  void ask().then((isSameUser) => {
    if (!isSameUser || tap !== taps || !isSamePage()) return;
    const state = store.getState();
    if (areProfilesKnown(state)) decide(state.profiles);
    else showToast('网络请求失败，请稍后再试。');
  });
}
