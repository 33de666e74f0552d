import { currentUser } from '#/session/user';
import { type RootState, store } from '.';
import { fetchLumiCoinBalance } from './lumiCoin';
import { fetchProfiles, getUserSelectProfile } from './profiles';
import { isLoading } from './userData';

// What has not been loaded yet is not zero and not empty: a decision that depends on it waits here.
// One that comes after a failure has it asked for anew, and goes on without it only if that fails too.

export const isProfileListKnown = ({ profiles }: RootState) => profiles.isListKnown;

export const areProfilesKnown = ({ profiles }: RootState) =>
  profiles.isListKnown && profiles.isSelectionKnown;

/**
 * `load` asks for what nobody else is asking for; while `isComing` there is something to wait for.
 * False: the user has gone meanwhile.
 */
function whenKnown(
  isKnown: (state: RootState) => boolean,
  isComing: () => boolean,
  load = () => {},
) {
  const userId = currentUser()?.userId;
  if (!userId || isKnown(store.getState())) return Promise.resolve(true);
  load();
  return new Promise<boolean>((resolve) => {
    const stop = store.subscribe(() => {
      const isSameUser = currentUser()?.userId === userId;
      if (isSameUser && isComing() && !isKnown(store.getState())) return;
      stop();
      resolve(isSameUser);
    });
  });
}

const isCoinLoading = () => isLoading(fetchLumiCoinBalance);

/** The balance has come, and no newer one is lost or on its way. */
export const isCoinCurrent = ({ lumiCoin } = store.getState()) =>
  lumiCoin.isBalanceKnown && !lumiCoin.isBalanceLost && !isCoinLoading();

/** Ends once a current balance has come or failed to; false when the user has gone. */
export const whenCoinKnown = () =>
  whenKnown(isCoinCurrent, isCoinLoading, () => {
    if (!isCoinLoading()) store.dispatch(fetchLumiCoinBalance());
  });

const isSelectionComing = () => isLoading(getUserSelectProfile);

/** The same for the list of profiles and their selection. A tap uses `withProfiles` instead. */
export const whenProfilesKnown = (areKnown = areProfilesKnown) =>
  whenKnown(
    areKnown,
    () => isLoading(fetchProfiles) || isSelectionComing(),
    () => {
      const { isListKnown, isSelectionKnown } = store.getState().profiles;
      if (!isListKnown && !isLoading(fetchProfiles)) store.dispatch(fetchProfiles());
      if (!isSelectionKnown && !isSelectionComing()) store.dispatch(getUserSelectProfile('init'));
    },
  );

/** The same for the stored pair, which the load at start leaves out. A tap uses `withPair`. */
export const whenPairKnown = () =>
  whenKnown(
    ({ profiles }) => Boolean(profiles.isPairKnown),
    isSelectionComing,
    () => store.dispatch(getUserSelectProfile()),
  );
