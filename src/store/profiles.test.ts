/*
 * Runs the profile thunks in the real store against a server faked in memory. `list`, `single` and
 * `pair` are that server's data: its handlers read and change them, so a test fills them,
 * dispatches, and compares the store with what it expects. Some tests swap a handler for one that
 * refuses, throws or waits, which fixes the order in which answers arrive.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import type { ArchiveProfile } from '#/api/profiles';
import { refuse, server } from '#/api/testClient';
import { clearTokenInfo } from '#/session/logout';
import StorageKeys from '#/shell/constants';
import { store as stored } from '#/shell/testShell';
import { store } from './index';
import { areProfilesKnown, whenProfilesKnown } from './known';
import {
  addProfile,
  deleteProfile,
  fetchProfiles,
  getUserSelectProfile,
  initProfile,
  selectFateProfile,
  selectProfile,
  selectProfileChange,
} from './profiles';

// Vitest hoists this above the imports, so the store and its slices get the test client as well.
vi.mock('#/api/client', () => import('#/api/testClient'));

const area = '/lumi-server/astrolabe';
const SAVE = `${area}/addOrUpdateUserProfiles`;

type Profile = Pick<ArchiveProfile, 'id' | 'nickname' | 'profileRelationId'>;
const person = (id: number, profileRelationId = 2): Profile => ({
  id,
  nickname: `n${id}`,
  profileRelationId,
});

/** The user's profiles as the server has them. */
let list: Profile[];
/**
 * Both hold bare ids; the handler for `profile/default` wraps them as `{ profileId }`.
 */
let single: number | undefined;
let pair: number[];

const state = () => store.getState().profiles;
const sent = (path: string) =>
  server.calls.filter((call) => call.path === path).map((call) => call.sent);

/**
 * Never set back: the store is one object for the whole file, so each test starts under a user id
 * that no earlier test had.
 */
let user = 0;
beforeEach(() => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  user += 1;
  stored.set(StorageKeys.APP_TOKEN_KEY, JSON.stringify({ userId: user }));
  list = [];
  single = undefined;
  pair = [];
  server.reset();
  // The handlers read `list`, `single` and `pair` when they are called, so a test may assign them
  // after this setup.
  server.on(`${area}/profilesList`, () => ({ profilesList: list }));
  server.on(
    `${area}/profilesDetail`,
    ({ profileId }: { profileId: number }) => list.find(({ id }) => id === profileId) ?? null,
  );
  // With `single` 1 and `pair` [1, 2] this names 1 as single and 1 and 2 as composite. The fixed 1
  // and 9 let a test tell whether these two fields came from the server.
  server.on(`${area}/profile/default`, () => ({
    single: single && { profileId: single },
    composite: pair.map((profileId) => ({ profileId })),
    paidState: 1,
    compositeDetailId: 9,
  }));
  server.on(`${area}/profile/change`, ({ profileIdList }: { profileIdList: number[] }) => {
    pair = profileIdList;
  });
  // The server strikes the id from the list and both choices but names no successor; choosing the
  // next profile is left to the code under test.
  server.on(`${area}/delProfiles`, ({ profileId }: { profileId: number }) => {
    list = list.filter(({ id }) => id !== profileId);
    pair = pair.filter((id) => id !== profileId);
    if (single === profileId) single = undefined;
  });
  server.on(SAVE, (form: Partial<Profile> & { profilesId?: number; defaultSelection?: number }) => {
    // A form without `profilesId` gets the length of the list plus one: the first profile becomes
    // 1, the next 2. After a deletion that number may belong to a profile still there, which would
    // then be overwritten.
    const { profilesId = list.length + 1, defaultSelection, ...fields } = form;
    const known = list.find(({ id }) => id === profilesId);
    // Just the fields sent are changed. A save that carries an outdated nickname therefore
    // overwrites a newer one, which the test of the corrected birth relies on.
    if (known) Object.assign(known, fields);
    else list = [...list, { ...person(profilesId), ...fields }];
    if (defaultSelection === 1) single = profilesId;
  });
});

// The last two columns are the expected ids of `selfProfile` and `fateProfile`. `person` gives
// relation 2 by default; the first profile with relation 1 is the user, and without one the
// fortune falls to the first in the list.
test.each<[string, Profile[], number | undefined, number | undefined]>([
  ['nobody', [], undefined, undefined],
  ['nobody is the user', [person(1), person(2)], undefined, 1],
  ['two say they are', [person(1), person(2, 1), person(3, 1)], 2, 2],
])('the list with %s', async (_name, profiles, self, fate) => {
  list = profiles;
  await store.dispatch(fetchProfiles());
  expect(state()).toMatchObject({
    profilesCount: profiles.length,
    hasProfiles: profiles.length > 0,
  });
  expect([state().selfProfile?.id, state().fateProfile?.id]).toEqual([self, fate]);
});

test('a list that could not be loaded is asked for again by the next decision', async () => {
  list = [person(1)];
  // Lost, refused, delivered: each round must ask once more, and just the third makes the profiles
  // known.
  const answers = [
    () => Promise.reject(new Error('Network Error')),
    () => refuse('稍后再试'),
    () => ({ profilesList: list }),
  ];
  const known = [];
  for (const answer of answers) {
    server.on(`${area}/profilesList`, answer);
    await whenProfilesKnown();
    known.push(areProfilesKnown(store.getState()));
  }
  expect(known).toEqual([false, false, true]);

  // A refusal after a good list must not empty what the store already has.
  server.on(`${area}/profilesList`, () => refuse('稍后再试'));
  await store.dispatch(fetchProfiles());
  expect(state().hasProfiles).toBe(true);
});

test('the load at start leaves the pair for later', async () => {
  list = [person(1), person(2)];
  [single, pair] = [1, [1, 2]];
  await store.dispatch(initProfile());
  await vi.waitUntil(() => state().singleUser.length && state().hasProfiles);
  // The server does hold a pair and `paidState` 1, so the empty pair and the 0 show that the load
  // at start left them out.
  expect(state()).toMatchObject({ singleUser: [{ id: 1 }], combinUser: [], paidState: 0 });
  await store.dispatch(getUserSelectProfile());
  expect(state()).toMatchObject({ combinUser: [{ id: 1 }, { id: 2 }], compositeDetailId: 9 });
});

test('a chosen fortune stays until it is given up', async () => {
  list = [person(1, 1), person(2)];
  await store.dispatch(fetchProfiles());
  await store.dispatch(selectFateProfile(2));
  // Profile 2 is missing from the new list, yet it stays the chosen fortune. After -1 there is
  // none, until the next list brings the default back, here profile 1 with relation 1.
  list = [person(1, 1)];
  await store.dispatch(fetchProfiles());
  expect(state().fateProfile?.id).toBe(2);
  await store.dispatch(selectFateProfile(-1));
  expect(state().fateProfile).toBeUndefined();
  await store.dispatch(fetchProfiles());
  expect(state().fateProfile?.id).toBe(1);
});

test('the first profile is chosen for everything, later ones for nothing', async () => {
  await store.dispatch(addProfile({ nickname: '小满' }));
  await vi.waitUntil(() => state().singleUser.length);
  expect(state()).toMatchObject({ singleUser: [{ id: 1 }], fateProfile: { nickname: '小满' } });

  await store.dispatch(addProfile({ nickname: '阿川' }));
  // Just the first save carries `defaultSelection`; with it the second would have taken the choice
  // away from profile 1.
  expect(sent(SAVE)).toEqual([{ nickname: '小满', defaultSelection: 1 }, { nickname: '阿川' }]);
  expect(state().fateProfile?.id).toBe(1);

  await store.dispatch(addProfile({ profilesId: 1, nickname: '满满' }));
  expect(state().fateProfile?.nickname).toBe('满满');
});

test('a refused save reloads nothing, a refused choice does', async () => {
  server.on(SAVE, () => refuse('昵称不合规'));
  // A refusal fulfils the thunk, so `unwrap` returns the reply with its sentence instead of
  // throwing.
  const saved = await store.dispatch(addProfile({ nickname: '?' })).unwrap();
  expect(saved.errorMsg).toBe('昵称不合规');
  expect(server.paths()).toEqual([SAVE]);

  // The server names 3 while the refused choice is 2. Ending with 3 proves that the selection was
  // asked for after the refusal.
  [list, single] = [[person(2)], 3];
  await store.dispatch(selectProfile(person(2) as ArchiveProfile));
  expect(sent(SAVE).at(-1)).toMatchObject({ id: 2, profilesId: 2, defaultSelection: 1 });
  expect(state().singleUser).toMatchObject([{ id: 3 }]);
});

test('a choice counts while the load at start is still under way', async () => {
  list = [person(1), person(2)];
  single = 1;
  let arrive = () => {};
  const late = new Promise<void>((resolve) => {
    arrive = resolve;
  });
  server.on(`${area}/profile/default`, async () => {
    // Taken before the wait, so this answer still names 1, however late it arrives.
    const found = { single: { profileId: single } };
    await late;
    return found;
  });
  store.dispatch(getUserSelectProfile('init'));
  await vi.waitUntil(() => server.paths().length);
  const chosen = store.dispatch(selectProfile(person(2) as ArchiveProfile));
  await vi.waitUntil(() => single === 2);
  // By now the new choice would be asked for.
  await new Promise((resolve) => setTimeout(resolve, 20));
  // The old answer lands after the server has stored 2. If it were the last word, the store would
  // show 1.
  arrive();
  await chosen;
  expect(state().singleUser).toMatchObject([{ id: 2 }]);
});

test('a list that is still under way does not bring a deleted profile back', async () => {
  list = [person(1), person(2)];
  server.on(`${area}/profilesList`, async () => {
    // The first call catches both profiles and gives them back after the deletion. A later call
    // finds one profile left, passes the wait at once and brings the right list.
    const profilesList = list;
    await vi.waitUntil(() => list.length === 1);
    // By now the list would be asked for again.
    await new Promise((resolve) => setTimeout(resolve, 20));
    return { profilesList };
  });
  store.dispatch(fetchProfiles());
  await vi.waitUntil(() => server.paths().length);
  await store.dispatch(deleteProfile(2));
  expect(state().profilesList).toMatchObject([{ id: 1 }]);
});

// Both changes make the server store profile 2 as chosen, the second because the chosen profile 1
// is deleted.
test.each([
  ['it is chosen', () => store.dispatch(selectProfile({ id: 2 }))],
  ['another one was deleted', () => store.dispatch(deleteProfile(1))],
])('a birth that was corrected on another phone stays corrected when %s', async (_, change) => {
  list = [person(1), person(2)];
  single = 1;
  await store.dispatch(fetchProfiles());
  await store.dispatch(getUserSelectProfile());
  // Changed on the server alone: the store still holds the nickname `n2`, and a save built from
  // that copy would undo the correction.
  list = [person(1), { ...person(2), nickname: 'corrected' }];
  await change();
  expect(single).toBe(2);
  expect(list.at(-1)?.nickname).toBe('corrected');
});

// The last column is the id the server has as chosen in the end. The slow choice of 1 must not
// reach it: 2 was chosen later, and after a logout the former 3 stays.
test.each<[string, () => unknown, number]>([
  ['somebody else is chosen', () => store.dispatch(selectProfile({ id: 2 })), 2],
  ['its user leaves', clearTokenInfo, 3],
])(
  'a choice whose record is slow comes to nothing when %s meanwhile',
  async (_, change, chosen) => {
    list = [person(1), person(2), person(3)];
    single = 3;
    const path = `${area}/profilesDetail`;
    let arrive = () => {};
    const late = new Promise<void>((resolve) => {
      arrive = resolve;
    });
    server.on(path, async ({ profileId }: { profileId: number }) => {
      // Just the record of 1 is held back, so the choice of 2 can overtake it.
      if (profileId === 1) await late;
      return list.find(({ id }) => id === profileId);
    });
    const slow = store.dispatch(selectProfile({ id: 1 }));
    await change();
    arrive();
    await slow;
    expect(single).toBe(chosen);
  },
);

test('a corrected birth is the one that counts, also when nothing loads anew', async () => {
  list = [person(1), person(2)];
  [single, pair] = [1, [2, 1]];
  await store.dispatch(fetchProfiles());
  await store.dispatch(getUserSelectProfile());
  // With both reloads refused, the new time of birth can reach the store only through the handling
  // of the save itself.
  server.on(`${area}/profilesList`, () => refuse('稍后再试'));
  server.on(`${area}/profile/default`, () => refuse('稍后再试'));
  await store.dispatch(addProfile({ profilesId: 1, birthTimeStr: '08:15' }));
  const { profilesList, singleUser, combinUser, fateProfile } = state();
  // The pair [2, 1] puts profile 1 second there but first in the list, so a correction applied by
  // position would hit the wrong person.
  const copies = [profilesList[0], singleUser[0], combinUser[1], fateProfile];
  expect(copies.map((copy) => copy?.birthTimeStr)).toEqual(Array(4).fill('08:15'));
  expect([profilesList[1], combinUser[0]]).toMatchObject([{ id: 2 }, { id: 2 }]);
});

test('who has just been chosen counts, also when the server cannot say so', async () => {
  list = [person(1), person(2), person(3)];
  [single, pair] = [1, [1, 2]];
  await store.dispatch(fetchProfiles());
  await store.dispatch(getUserSelectProfile());

  const path = `${area}/profile/default`;
  const before = { single: { profileId: 1 }, composite: [{ profileId: 1 }, { profileId: 2 }] };
  server.on(path, async () => {
    // The handler replaces itself: the first question gets the old choice late, and later ones are
    // refused. The new choice never comes from this path.
    server.on(path, () => refuse('稍后再试'));
    await vi.waitUntil(() => pair[0] === 3);
    await new Promise((resolve) => setTimeout(resolve, 20));
    return before;
  });
  const late = store.dispatch(getUserSelectProfile());
  await store.dispatch(selectProfileChange([3, 1]));
  // `paidState` 1 and `compositeDetailId` 9 belonged to the pair before, so both must fall back to
  // 0 along with it.
  const ofNewPair = { combinUser: [{ id: 3, profileId: 3 }, { id: 1 }], compositeDetailId: 0 };
  expect(state()).toMatchObject({ ...ofNewPair, paidState: 0 });
  await late;
  await store.dispatch(selectProfile({ id: 2 }));
  expect(state()).toMatchObject({ ...ofNewPair, singleUser: [{ id: 2, profileId: 2 }] });
});

test('a refusal to say who is chosen does not mean nobody', async () => {
  single = 1;
  server.on(`${area}/profile/default`, () => refuse('稍后再试'));
  await store.dispatch(getUserSelectProfile());
  // Asked only if the refusal left the selection unknown; had it counted as an answer,
  // `whenProfilesKnown` would end at once and nobody would be chosen.
  server.on(`${area}/profile/default`, () => ({ single: { profileId: 1 } }));
  await whenProfilesKnown();
  expect(state().singleUser).toMatchObject([{ id: 1 }]);
});

test('a first profile whose list was lost is there for the next decision', async () => {
  // Loads the empty list first, so the store knows there are no profiles when the first one is
  // added.
  await store.dispatch(fetchProfiles());
  const answer = () => ({ profilesList: list });
  // Fails once: the normal answer is put back before the throw, ready for the next question.
  server.on(`${area}/profilesList`, () => {
    server.on(`${area}/profilesList`, answer);
    throw new Error('offline');
  });
  await store.dispatch(addProfile({ nickname: '小满' }));
  expect(state().hasProfiles).toBe(false);
  await whenProfilesKnown();
  expect(state().fateProfile).toMatchObject({ nickname: '小满' });
});

test('a new pair brings its reading', async () => {
  list = [person(1), person(2)];
  server.on(`${area}/composite/interpreting`, () => ({ avgScore: 77 }));
  await store.dispatch(selectProfileChange([1, 2]));
  // The reading may come after the choice has ended, so the test waits for it.
  await vi.waitUntil(() => state().combinAstrolabeInterpreting?.avgScore === 77);
  expect(sent(`${area}/profile/change`)).toEqual([{ changeType: 2, profileIdList: [1, 2] }]);
  expect(state().combinUser.map(({ id }) => id)).toEqual([1, 2]);
});

test('a late reading of the pair before is dropped, and asked for anew', async () => {
  const path = `${area}/composite/interpreting`;
  server.on(path, async () => {
    // The score is the first id of the pair at the time of asking: 1 for [1, 2], which takes 50
    // ms, and 3 for [3, 4], which comes at once.
    const avgScore = pair[0];
    if (avgScore === 1) await new Promise((resolve) => setTimeout(resolve, 50));
    return { avgScore };
  });
  await store.dispatch(selectProfileChange([1, 2]));
  // The second pair may be chosen only when the first reading has been asked for; otherwise no
  // late answer would be under way.
  await vi.waitUntil(() => sent(path).length);
  await store.dispatch(selectProfileChange([3, 4]));
  const seen: (number | undefined)[] = [];
  // Notes the score at each change of the store, so a 1 that appeared briefly before the 3 would
  // be caught too.
  const stop = store.subscribe(() => seen.push(state().combinAstrolabeInterpreting?.avgScore));
  await vi.waitUntil(() => state().combinAstrolabeInterpreting?.avgScore === 3);
  stop();
  expect(seen).not.toContain(1);
});

test('whatever a deleted profile was chosen for goes to the next one', async () => {
  list = [person(1, 1), person(2), person(3)];
  [single, pair] = [1, [1, 3]];
  await store.dispatch(fetchProfiles());
  await store.dispatch(getUserSelectProfile());
  await store.dispatch(deleteProfile(1));
  expect(state()).toMatchObject({ singleUser: [{ id: 2 }], fateProfile: { id: 2 } });
  // The pair gets no replacement: of [1, 3] just 3 is left.
  expect(state().combinUser.map(({ id }) => id)).toEqual([3]);

  await store.dispatch(deleteProfile(3));
  await store.dispatch(deleteProfile(2));
  await vi.waitUntil(() => !state().singleUser.length);
  expect(state()).toMatchObject({ hasProfiles: false, fateProfile: undefined });
  // The one save is the choice of 2 after the first deletion. Profile 3 was not the single choice,
  // and after 2 nobody is left to choose.
  expect(sent(SAVE)).toHaveLength(1);
});

test('a deleted profile is gone, also when nothing comes anew', async () => {
  list = [person(1, 1), person(2)];
  [single, pair] = [1, [1, 2]];
  await store.dispatch(fetchProfiles());
  await store.dispatch(getUserSelectProfile());
  // With both reloads failing, what the store shows afterwards must come from the deletion itself.
  for (const path of ['profilesList', 'profile/default'])
    server.on(`${area}/${path}`, () => {
      throw new Error('offline');
    });
  await store.dispatch(deleteProfile(1));
  expect(state().profilesList).toMatchObject([{ id: 2 }]);
  expect(state()).toMatchObject({ singleUser: [{ id: 2 }], fateProfile: { id: 2 } });
  await store.dispatch(deleteProfile(2));
  expect(state()).toMatchObject({ profilesList: [], singleUser: [], combinUser: [] });
});

test('a deleted profile is chosen no more when the record of the next one is lost', async () => {
  list = [person(1, 1), person(2)];
  single = 1;
  await store.dispatch(fetchProfiles());
  await store.dispatch(getUserSelectProfile());
  // Choosing 2 needs its record, which now cannot be had. The single choice must end up empty
  // instead of still showing the deleted 1.
  server.on(`${area}/profilesDetail`, () => {
    throw new Error('offline');
  });
  await store.dispatch(deleteProfile(1));
  await vi.waitUntil(() => !state().singleUser.length);
});
