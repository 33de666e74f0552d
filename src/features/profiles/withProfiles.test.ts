/*
 * Runs `withProfiles` with the store and a test server, for taps that meet a lost or refused
 * reply. In the first test the reply about who is chosen is lost after a profile was added, and
 * the tap must still get that profile. In the second the list is refused: no decision may fall
 * until a later tap gets the list. The tests store a token with a user id before they fetch.
 */
import { expect, test, vi } from 'vitest';
import { refuse, server } from '#/api/testClient';
import StorageKeys from '#/shell/constants';
import { store as stored } from '#/shell/testShell';
import * as toast from '#/shell/toast';
import { store } from '#/store';
import { addProfile, fetchProfiles, getUserSelectProfile } from '#/store/profiles';
import { withProfiles } from './withProfiles';

vi.mock('#/api/client', () => import('#/api/testClient'));

const area = '/lumi-server/astrolabe';
const CHOSEN = `${area}/profile/default`;

test.each([
  ['before', 1],
  ['after', 2],
])(
  'a first profile counts when the reply who is chosen is lost %s the tap',
  async (moment, userId) => {
    vi.spyOn(console, 'error').mockImplementation(() => {});
    stored.set(StorageKeys.APP_TOKEN_KEY, JSON.stringify({ userId }));
    let isSaved = false;
    const answer = () => ({ single: isSaved ? { profileId: 1 } : null });
    server.on(CHOSEN, answer);
    server.on(`${area}/profilesList`, () => ({ profilesList: isSaved ? [{ id: 1 }] : [] }));
    server.on(`${area}/addOrUpdateUserProfiles`, () => {
      isSaved = true;
    });
    await store.dispatch(fetchProfiles());
    await store.dispatch(getUserSelectProfile());

    // Does nothing until the request for the chosen profile arrives; from then on it makes that
    // request fail.
    let lose = () => {};
    server.on(CHOSEN, () => {
      // Puts the normal answer back at once, so this one request hangs and a repeated one
      // succeeds.
      server.on(CHOSEN, answer);
      return new Promise((_resolve, reject) => {
        lose = () => reject(new Error('Network Error'));
      });
    });
    await store.dispatch(addProfile({ nickname: '小满' }));
    // Resolves when `withProfiles` decides; without a decision the test would run into its time
    // limit.
    const tap = () =>
      new Promise((resolve) => withProfiles(({ singleUser }) => resolve(singleUser)));
    if (moment === 'before') {
      lose();
      await vi.waitUntil(() => store.getState().profiles.isSelectionLost);
    }
    const chosen = tap();
    // In the "before" case the promise is already rejected, so this second call changes nothing.
    lose();
    expect(await chosen).toMatchObject([{ profileId: 1 }]);
  },
);

test('nobody is taken for somebody without profiles because their list does not come', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const showToast = vi.spyOn(toast, 'showToast').mockImplementation(() => {});
  stored.set(StorageKeys.APP_TOKEN_KEY, JSON.stringify({ userId: 3 }));
  server.on(CHOSEN, () => ({}));
  server.on(`${area}/profilesList`, () => refuse('忙'));
  await store.dispatch(fetchProfiles());
  const decide = vi.fn();
  withProfiles(decide);
  // The toast marks the end of the asking; checked earlier, a missing decision would prove
  // nothing.
  await vi.waitUntil(() => showToast.mock.calls.length);
  expect(decide).not.toHaveBeenCalled();

  server.on(`${area}/profilesList`, () => ({ profilesList: [{ id: 1 }] }));
  withProfiles(decide);
  await vi.waitUntil(() => decide.mock.calls.length);
  expect(decide).toHaveBeenCalledWith(expect.objectContaining({ profilesCount: 1 }));
});
