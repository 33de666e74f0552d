import { useState } from 'react';
import { type ArchiveProfile, getProfilesDetail, type Region } from '#/api/profiles';
import { CHINA } from '#/features/profiles/timeZones';
import { useLoaded } from '#/ui/hooks/useLoaded';

export type Gender = '男' | '女';

const SELF = { profileRelationId: 1, profileRelationName: '自己' };

/** A new profile. */
export const blank = {
  nickname: '',
  gender: undefined as Gender | undefined,
  birthdayStr: '2000-01-01',
  birthTimeStr: '12:00',
  birthplace: '',
  /** Nobody has said yet: 0. */
  profileRelationId: 0,
  profileRelationName: '',
  defaultSelection: 2,
  birthplaceLongitude: '' as Region['lng'],
  birthplaceLatitude: '' as Region['lat'],
  /** Exact, while the row shows a whole hour. */
  birthplaceTz: '',
  residenceLongitude: '' as Region['lng'],
  residenceLatitude: '' as Region['lat'],
  residenceTz: '',
  residencePlace: '',
  summerTimeState: 2,
};
export type ProfileForm = typeof blank;

const formOf = (profile: Partial<ArchiveProfile>): ProfileForm => ({
  nickname: profile.nickname ?? '',
  gender: profile.gender === 1 ? '男' : '女',
  birthdayStr: profile.birthdayStr ?? '',
  birthTimeStr: profile.birthTimeStr ?? '',
  birthplace: profile.birthplace ?? '',
  profileRelationId: profile.profileRelationId ?? 0,
  profileRelationName: profile.profileRelationName ?? '',
  defaultSelection: profile.defaultSelection ?? 2,
  birthplaceLongitude: profile.birthplaceLongitude ?? '',
  birthplaceLatitude: profile.birthplaceLatitude ?? '',
  birthplaceTz: profile.birthplaceTz ?? '',
  residenceLongitude: profile.residenceLongitude ?? '',
  residenceLatitude: profile.residenceLatitude ?? '',
  residenceTz: profile.residenceTz ?? '',
  residencePlace: profile.residencePlace ?? '',
  summerTimeState: profile.summerTimeState ?? 2,
});

interface Options {
  /** The profile to change; without it a new one is made. */
  id?: number;
  /** A new profile is the user's own until they say otherwise. */
  isOwn: boolean;
}

/** What the form holds. A profile that did not load has no form: saving it would make another one. */
export function useProfileForm({ id, isOwn }: Options) {
  const [form, setForm] = useState(blank);
  const { content, hasFailed, load } = useLoaded<ArchiveProfile>(
    async () => (id ? getProfilesDetail(id) : {}),
    { take: (profile) => id && setForm(formOf(profile ?? {})) },
  );

  const preset = !id && isOwn && !form.profileRelationId ? SELF : {};
  return {
    isReady: !id || content !== undefined,
    hasFailed,
    load,
    form: { ...form, ...preset },
    loadedRelation: content?.profileRelationId ?? 0,
    change: (changed: Partial<ProfileForm>) => setForm((now) => ({ ...now, ...changed })),
  };
}

/** What a chosen place says: its last region is the exact one. */
export function placeOf(path: Region[]) {
  const { lng = '', lat = '', timeZone } = path.at(-1) ?? {};
  return { name: path.map(({ fullName }) => fullName).join(' '), lng, lat, tz: timeZone || CHINA };
}
