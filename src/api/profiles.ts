import { get, type Id, post } from './calls';

/** A person for whom charts are drawn. A date or time of "99999" is not known. */
export interface ArchiveProfile {
  id: number;
  nickname: string;
  /** 1 male, 2 female. */
  gender: number;
  /** yyyy-MM-dd. */
  birthdayStr: string;
  /** HH:mm. */
  birthTimeStr: string;
  /** The names of the regions, from the largest down, with blanks between. */
  birthplace: string;
  birthplaceLongitude: Id;
  birthplaceLatitude: Id;
  /** Hours from UTC, like "5.50". */
  birthplaceTz: string;
  residencePlace?: string | null;
  residenceLongitude?: Id | null;
  residenceLatitude?: Id | null;
  residenceTz?: string | null;
  /** 1: the user. */
  profileRelationId: number;
  profileRelationName?: string | null;
  /** 1: chosen for single charts. */
  defaultSelection: number;
  /** 1 on, 2 off. */
  summerTimeState: number;
  profileAvatar?: string | null;
}

/** The relation of the user's own profile. */
export const SELF = 1;

export const getProfilesList = () =>
  get<{ profilesList: ArchiveProfile[] } | null>('/astrolabe/profilesList');

export const getProfilesDetail = (profileId: Id = 0) =>
  get<ArchiveProfile | null>('/astrolabe/profilesDetail', { profileId });

/** Changes the profile named by `profilesId`, or adds one. */
export const updateProfiles = (
  profile: Partial<Omit<ArchiveProfile, 'id'>> & { profilesId?: number } = {},
) => post('/astrolabe/addOrUpdateUserProfiles', profile);

export const delProfile = (profileId: Id = 0) => get('/astrolabe/delProfiles', { profileId });

export interface ProfileRelation {
  relationId: number;
  name: string;
}

export const getProfilesRelationList = () =>
  get<{ list: ProfileRelation[] } | null>('/astrolabe/profilesRelationList');

/** A chosen profile. The server names it by `profileId`, the lists by `id`: it has both. */
export type SelectedProfile = Partial<ArchiveProfile> & { id: number; profileId: number };

export interface ProfileSelection {
  single?: SelectedProfile | null;
  /** The pair for two-person charts. */
  composite?: SelectedProfile[] | null;
  /** The pair's report; 1 in `paidState`: it has been bought. */
  compositeDetailId?: number | null;
  paidState?: number | null;
}

const withId = (profile: SelectedProfile) => ({ ...profile, id: profile.profileId });

/** Who is chosen for charts. */
export async function queryUserSelectProfile(query: object = {}) {
  const reply = await get<ProfileSelection | null>('/astrolabe/profile/default', query);
  const { content } = reply;
  if (content?.single) content.single = withId(content.single);
  if (content?.composite) content.composite = content.composite.map(withId);
  return reply;
}

/** Type 2 chooses the pair. */
export const getProfileChange = ({
  changeType,
  profileIdList,
}: {
  changeType?: number;
  profileIdList?: Id[];
} = {}) =>
  post('/astrolabe/profile/change', {
    changeType: changeType ?? 2,
    profileIdList: profileIdList ?? [],
  });

/** A picture that asks a friend to fill in their own profile. */
export const inviteFillProfilesPic = (query: { paramStr: string }) =>
  get<{ pic: string; id: Id }>('/astrolabe/inviteFillProfilesPic', query);

export interface Region {
  id: Id;
  fullName: string;
  /** There are regions inside this one. */
  hasNext: boolean;
  lng: Id;
  lat: Id;
  timeZone?: string | null;
}

/** The regions inside `id`; without it the largest ones. */
export const regionCityApi = (query: { id?: Id } = {}) => get<Region[]>('/area/get', query);

export const queryNextAreaList = (query: object) => get('/user/queryNextAreaList', query);
export const getTimeZoneList = () => get('/astrolabe/timeZoneList');
