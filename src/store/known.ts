import { currentUser } from '#/session/user';
import { type RootState, store } from '.';
import { fetchLumiCoinBalance } from './lumiCoin';
import { fetchProfiles, getUserSelectProfile } from './profiles';
import { isLoading } from './userData';

// What has not been loaded yet is not zero and not empty: a decision that depends on it waits here.

export const areProfilesKnown = ({ profiles }: RootState) =>
  profiles.isListKnown && profiles.isSelectionKnown;

/** `load` asks for what nobody else has asked for yet. False: the user has gone meanwhile. */
function whenKnown(isKnown: (state: RootState) => boolean, load: () => void) {
  const userId = currentUser()?.userId;
  if (!userId || isKnown(store.getState())) return Promise.resolve(true);
  load();
  return new Promise<boolean>((resolve) => {
    const stop = store.subscribe(() => {
      const isSameUser = currentUser()?.userId === userId;
      if (isSameUser && !isKnown(store.getState())) return;
      stop();
      resolve(isSameUser);
    });
  });
}

/** Ends once the balance has come or failed for this login; false when the user has gone. */
export const whenCoinKnown = () =>
  whenKnown(
    ({ lumiCoin }) => lumiCoin.isBalanceKnown,
    () => {
      if (!isLoading(fetchLumiCoinBalance)) store.dispatch(fetchLumiCoinBalance());
    },
  );

export const isCoinLoading = () => isLoading(fetchLumiCoinBalance);

/** The same for a balance that is being asked for again. */
export const whenCoinReloaded = () =>
  whenKnown(
    () => !isCoinLoading(),
    () => {},
  );

/** The same for the list of profiles and their selection. A tap uses `withProfiles` instead. */
export const whenProfilesKnown = () =>
  whenKnown(areProfilesKnown, () => {
    const { isListKnown, isSelectionKnown } = store.getState().profiles;
    if (!isListKnown && !isLoading(fetchProfiles)) store.dispatch(fetchProfiles());
    if (!isSelectionKnown && !isLoading(getUserSelectProfile))
      store.dispatch(getUserSelectProfile('init'));
  });

/** The same for the stored pair. After a start it is chosen anew, except where it is on show. */
export const whenPairKnown = () =>
  whenKnown(
    ({ profiles }) => Boolean(profiles.isPairKnown),
    () => store.dispatch(getUserSelectProfile()),
  );
