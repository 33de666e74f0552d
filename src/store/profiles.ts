import { createAsyncThunk, createSlice, type PayloadAction } from '@reduxjs/toolkit';
import type { Id } from '#/api/calls';
import { type CompositeReading, queryAstrolabeInterpreting } from '#/api/charts';
import {
  type ArchiveProfile,
  delProfile,
  getProfileChange,
  getProfilesDetail,
  getProfilesList,
  queryUserSelectProfile,
  SELF,
  type SelectedProfile,
  updateProfiles,
} from '#/api/profiles';
import { askAnew } from '#/lib/askAnew';
import { isSameId } from '#/lib/ids';
import { rememberUser } from '#/session/user';

export type { ArchiveProfile };

interface ProfilesState {
  /** In the server's order. */
  profilesList: ArchiveProfile[];
  profilesCount: number;
  hasProfiles: boolean;
  /** The user's own. */
  selfProfile?: ArchiveProfile;
  /** The one profile chosen for single charts, readings and reports, if any. */
  singleUser: SelectedProfile[];
  /** The last choice of it: an earlier one whose record is still on its way is not saved any more. */
  lastChoice?: string;
  /** The pair chosen for two-person charts. */
  combinUser: SelectedProfile[];
  /** Another pair has been saved, and what the server knows about it has not come yet. */
  isPairOutdated?: boolean;
  /** 1: the pair's report has been bought. */
  paidState: number;
  /** The pair's report; 0: there is none. */
  compositeDetailId: number;
  /** Pairs' reports that were paid for here, until a selection says so too: it may be late, or fail. */
  justPaidIds?: number[];
  /** The reading of the pair; undefined until the server has answered for this one. */
  combinAstrolabeInterpreting?: Partial<CompositeReading>;
  /** The last question for it got no answer, and nobody has asked again since. */
  isPairReadingLost?: boolean;
  /** The last question for it: only its reply counts. */
  pairQuestion?: string;
  /** Whose fortune the home tab shows, as the last list had them that held them. */
  fateProfile?: ArchiveProfile;
  /** The year of annual reports. */
  reportYear: number;
  /** The list and the selection have come for this login. */
  isListKnown: boolean;
  isSelectionKnown: boolean;
  /** The same for the pair, which the load at start leaves out. */
  isPairKnown?: boolean;
  /** The last question who is chosen got no answer, and nobody has asked again since. */
  isSelectionLost?: boolean;
}

const initialState: ProfilesState = {
  profilesList: [],
  profilesCount: 0,
  hasProfiles: false,
  singleUser: [],
  combinUser: [],
  paidState: 0,
  compositeDetailId: 0,
  reportYear: 2025,
  isListKnown: false,
  isSelectionKnown: false,
};

type ProfileForm = NonNullable<Parameters<typeof updateProfiles>[0]>;

const SELECTED = 1;
const PAID = 1;

const ownOf = (profiles: ArchiveProfile[]) =>
  profiles.find(({ profileRelationId }) => profileRelationId === SELF);
/** Whose fortune to show while the user has not said. */
const firstFate = (profiles: ArchiveProfile[]) => ownOf(profiles) ?? profiles[0];

const createLoader = createAsyncThunk.withTypes<{ state: { profiles: ProfilesState } }>();

/** As the server will name them, so that no chart is drawn twice. */
const selected = (profiles: ArchiveProfile[], ids: Id[]): SelectedProfile[] =>
  ids.flatMap((chosen) =>
    profiles
      .filter((profile) => isSameId(profile.id, chosen))
      .map(({ id, ...profile }) => ({ profileId: id, ...profile, id })),
  );

const askForList = askAnew(getProfilesList);

export const fetchProfiles = createLoader('profiles/fetchProfiles', async () => {
  const reply = await askForList();
  // A server that does not want to say has not lost anybody's profiles.
  if (!reply.success) throw reply;
  return reply.content;
});

/** Chooses a profile for single charts. The save takes all of it, and what is held here may be old. */
export const selectProfile = createLoader(
  'profiles/selectProfile',
  async ({ id }: Pick<ArchiveProfile, 'id'>, { dispatch, getState, requestId }) => {
    const found = await getProfilesDetail(id);
    // Meanwhile somebody else may have been chosen, or logged in.
    const isLatest = getState().profiles.lastChoice === requestId;
    const reply =
      found.content && isLatest
        ? await updateProfiles({ ...found.content, profilesId: id, defaultSelection: SELECTED })
        : found;
    await dispatch(getUserSelectProfile());
    return reply;
  },
);

export const deleteProfile = createLoader(
  'profiles/deleteProfile',
  async (id: number, { dispatch, getState }) => {
    const reply = await delProfile(id);
    if (!reply.success) return reply;
    const { singleUser, combinUser } = getState().profiles;
    dispatch(profiles.actions.profileDeleted(id));
    await dispatch(fetchProfiles());

    const state = getState().profiles;
    if (state.fateProfile?.id === id)
      await dispatch(selectFateProfile(firstFate(state.profilesList)?.id ?? NOBODY));

    const isDeleted = ({ profileId }: SelectedProfile) => profileId === id;
    const wasChosen = singleUser.some(isDeleted);
    const [next] = state.profilesList;
    if (wasChosen && next) await dispatch(selectProfile(next));
    // Also when the next one was chosen: that may have failed.
    if (wasChosen || !state.isSelectionKnown || combinUser.some(isDeleted))
      dispatch(getUserSelectProfile());
    // It may have been about the deleted one; after a start the pair itself is not known here.
    dispatch(getCombinAstrolabeInterpreting());
    return reply;
  },
);

/** Chooses the pair for two-person charts. */
export const selectProfileChange = createLoader(
  'profiles/selectProfileChange',
  async (profileIdList: Id[], { dispatch }) => {
    const isSameUser = rememberUser();
    const reply = await getProfileChange({ changeType: 2, profileIdList });
    if (reply.success && isSameUser()) {
      dispatch(profiles.actions.pairChanged(profileIdList));
      dispatch(getUserSelectProfile());
      dispatch(getCombinAstrolabeInterpreting('changed'));
    }
    return reply;
  },
);

/** Saves a profile, new or changed. The first one of a user is chosen for everything. */
export const addProfile = createLoader(
  'profiles/addProfile',
  async (form: ProfileForm | undefined = {}, { dispatch, getState }) => {
    const { hasProfiles } = getState().profiles;
    const reply = await updateProfiles(
      hasProfiles ? form : { ...form, defaultSelection: SELECTED },
    );
    if (!reply.success) return reply;

    dispatch(profiles.actions.listChanged(form));
    dispatch(getUserSelectProfile());
    await dispatch(fetchProfiles());
    if (form.profilesId) dispatch(getCombinAstrolabeInterpreting('changed'));
    const [first] = getState().profiles.profilesList;
    if (!hasProfiles && first) await dispatch(selectFateProfile(first.id));
    return reply;
  },
);

const askForSelection = askAnew(queryUserSelectProfile);

/** With "init", the load at start, the pair stays as it is. */
export const getUserSelectProfile = createLoader(
  'profiles/getUserSelectProfile',
  async (type: string | undefined = '', { getState }) => {
    const before = getState().profiles.combinUser;
    const reply = await askForSelection();
    if (!reply.success) throw reply;
    const { isPairOutdated, combinUser } = getState().profiles;
    // The reply to a question from before the pair changed would bring the old one back.
    const isOlder = isPairOutdated && combinUser !== before;
    return { ...reply.content, type: isOlder ? 'init' : type };
  },
);

const askForPair = askAnew(queryAstrolabeInterpreting);

/** With "changed", the pair or a birth, the reading that is held is of no more use. */
export const getCombinAstrolabeInterpreting = createLoader(
  'profiles/getCombinAstrolabeInterpreting',
  async (_: 'changed' | undefined) => {
    const reply = await askForPair();
    if (!reply.success) throw reply;
    return reply.content;
  },
);

/** An id that no profile has. */
const NOBODY = -1;

/** With -1, or any id that is not in the list, nobody is chosen until the next load of the list. */
export const selectFateProfile = createLoader(
  'profiles/selectFateProfile',
  (id: number, { getState }) =>
    getState().profiles.profilesList.find((profile) => profile.id === id),
);

/** After a start or a login. Nobody waits for the three. */
export const initProfile = createLoader('profiles/initProfile', (_: undefined, { dispatch }) => {
  dispatch(fetchProfiles());
  dispatch(getUserSelectProfile('init'));
  dispatch(getCombinAstrolabeInterpreting());
});

function setList(state: ProfilesState, profilesList: ArchiveProfile[]) {
  state.profilesList = profilesList;
  state.profilesCount = profilesList.length;
  state.hasProfiles = state.profilesCount > 0;
  state.selfProfile = ownOf(profilesList);
}

const profiles = createSlice({
  name: 'profiles',
  initialState,
  reducers: {
    /**
     * The list held here is older: a decision asks for it, should the next load fail. What was saved
     * counts at once, or a chart and a reading would be about the birth before it was corrected.
     */
    listChanged(state, { payload: { profilesId, ...saved } }: PayloadAction<ProfileForm>) {
      state.isListKnown = false;
      // A first one has just been chosen.
      if (!state.singleUser.length) state.isSelectionKnown = false;
      const { profilesList, singleUser, combinUser, fateProfile } = state;
      for (const copy of [...profilesList, ...singleUser, ...combinUser, fateProfile])
        if (copy && copy.id === profilesId) Object.assign(copy, saved);
    },
    /** It is gone and chosen for nothing at once, also when the loads that follow fail. */
    profileDeleted(state, { payload }: PayloadAction<number>) {
      const isLeft = ({ id }: { id: number }) => id !== payload;
      setList(state, state.profilesList.filter(isLeft));
      state.singleUser = state.singleUser.filter(isLeft);
      state.combinUser = state.combinUser.filter(isLeft);
      state.isListKnown = false;
    },
    /** A question about the new pair may follow at once. Its report is not known yet. */
    pairChanged(state, { payload }: PayloadAction<Id[]>) {
      state.combinUser = selected(state.profilesList, payload);
      state.isPairKnown = true;
      state.isPairOutdated = true;
      state.compositeDetailId = 0;
      state.paidState = 0;
    },
    pairReportPaid(state, { payload }: PayloadAction<number>) {
      state.justPaidIds = [...(state.justPaidIds ?? []), payload];
    },
  },
  extraReducers: (builder) => {
    builder.addCase(fetchProfiles.fulfilled, (state, { payload }) => {
      setList(state, payload?.profilesList ?? []);
      const { fateProfile } = state;
      state.fateProfile =
        state.profilesList.find(({ id }) => id === fateProfile?.id) ??
        fateProfile ??
        firstFate(state.profilesList);
      state.isListKnown = true;
    });
    builder.addCase(selectProfile.pending, (state, { meta }) => {
      state.lastChoice = meta.requestId;
    });
    builder.addCase(selectProfile.fulfilled, (state, { payload, meta }) => {
      // Saved, though nobody could say so: the next question must not be about the one before.
      const isSaved = payload.success && state.lastChoice === meta.requestId;
      if (isSaved && state.isSelectionLost)
        state.singleUser = selected(state.profilesList, [meta.arg.id]);
    });
    builder.addCase(getUserSelectProfile.pending, (state) => {
      state.isSelectionLost = false;
    });
    builder.addCase(getUserSelectProfile.rejected, (state) => {
      state.isSelectionLost = true;
    });
    builder.addCase(getUserSelectProfile.fulfilled, (state, { payload }) => {
      const { single, composite, compositeDetailId, paidState, type } = payload;
      state.singleUser = single?.profileId ? [single] : [];
      state.isSelectionKnown = true;
      if (type === 'init') return;
      state.isPairKnown = true;
      state.combinUser = composite ?? [];
      state.isPairOutdated = false;
      state.compositeDetailId = compositeDetailId ?? 0;
      state.paidState = paidState ?? 0;
      if (paidState === PAID)
        state.justPaidIds = state.justPaidIds?.filter((id) => id !== compositeDetailId);
    });
    builder.addCase(getCombinAstrolabeInterpreting.pending, (state, { meta }) => {
      state.pairQuestion = meta.requestId;
      state.isPairReadingLost = false;
      if (meta.arg === 'changed') state.combinAstrolabeInterpreting = undefined;
    });
    builder.addCase(getCombinAstrolabeInterpreting.rejected, (state, { meta }) => {
      if (state.pairQuestion === meta.requestId) state.isPairReadingLost = true;
    });
    builder.addCase(getCombinAstrolabeInterpreting.fulfilled, (state, { payload, meta }) => {
      if (state.pairQuestion === meta.requestId) state.combinAstrolabeInterpreting = payload ?? {};
    });
    builder.addCase(selectFateProfile.fulfilled, (state, { payload }) => {
      state.fateProfile = payload;
    });
  },
});

export const { pairReportPaid } = profiles.actions;

export const isPairReportBought = ({ paidState, justPaidIds, compositeDetailId }: ProfilesState) =>
  paidState === PAID || Boolean(justPaidIds?.includes(compositeDetailId));

export default profiles.reducer;
