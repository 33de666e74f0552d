/*
 * Keeps each person's birth profiles and the pair chosen for charts of two. A new person gets the
 * profiles that `couples` holds for the account, otherwise those `bornAs` builds, otherwise none;
 * the routes then list, add, change and delete them. A request that names a profile goes through
 * `ownProfile`, which searches the caller's list alone. The pair is stored as ids, so an edit
 * shows in it at once and `pairOf` looks the profiles up when they are needed.
 */
import type { ArchiveProfile, ProfileRelation, updateProfiles } from '#/api/profiles';
import { type Area, get, post, refuse } from '../server/area';
import type { Person, PersonBase } from '../server/state';
import { ABOUT_TWO, isBought, reportAbout } from '../world/boughtReports';
import { genderOf, who } from '../world/people';

declare module '../server/state' {
  interface Person {
    /**
     * The routes change these objects in place, so no two people may share one. `change` leaves at
     * most one with `defaultSelection` 1, and deleting that one leaves none.
     */
    profiles: ArchiveProfile[];
    /** The ids of the two profiles that two-person charts are made for. */
    pair: number[];
  }
}

/**
 * Gives the fixed profiles their place; `bornAs` overrides it with the place of each customer.
 */
const shanghai = {
  birthplace: '上海市 徐汇区',
  birthplaceLongitude: 121.44,
  birthplaceLatitude: 31.19,
  birthplaceTz: '8.00',
  residencePlace: '',
  residenceLongitude: '',
  residenceLatitude: '',
  residenceTz: '',
  summerTimeState: 2,
} as const;

const firstProfiles: ArchiveProfile[] = [
  {
    ...shanghai,
    id: 1,
    nickname: '小满',
    gender: 2,
    birthdayStr: '1998-06-21',
    birthTimeStr: '08:30',
    profileRelationId: 1,
    profileRelationName: '自己',
    defaultSelection: 1,
    profileAvatar: '/pictures/avatar/小满.svg',
  },
  {
    ...shanghai,
    id: 2,
    nickname: '阿川',
    gender: 1,
    birthdayStr: '1996-11-03',
    birthTimeStr: '21:15',
    profileRelationId: 2,
    profileRelationName: '恋人',
    defaultSelection: 2,
    profileAvatar: '/pictures/avatar/man/阿川.svg',
  },
];

/** Who has a profile of their own and their partner's from the start. */
export const couples: Record<string, ArchiveProfile[]> = {
  [who.customer]: firstProfiles,
  [who.asker]: [
    {
      ...firstProfiles[0]!,
      id: 13,
      nickname: '念安',
      birthdayStr: '1995-10-09',
      birthTimeStr: '05:45',
      profileAvatar: '/pictures/avatar/念安.svg',
    },
    {
      ...firstProfiles[1]!,
      id: 14,
      nickname: '子航',
      birthdayStr: '1993-02-17',
      birthTimeStr: '16:10',
      profileAvatar: '/pictures/avatar/man/子航.svg',
    },
  ],
};

/**
 * Longitude stands before latitude, as in 120.16 and 30.27. Both are plain numbers, so the
 * compiler would not notice a swap.
 */
type Born = [birthday: string, time: string, place: string, longitude: number, latitude: number];

/** The played customers who come to a real counsellor, or listen to 子墨. */
const births: Record<string, Born> = {
  13800000031: ['1995-03-08', '06:40', '浙江省 杭州市', 120.16, 30.27],
  13800000032: ['1992-09-27', '14:05', '湖北省 武汉市', 114.31, 30.59],
  13800000033: ['2000-12-02', '22:18', '福建省 厦门市', 118.09, 24.48],
  13800000034: ['1997-04-29', '09:12', '四川省 成都市', 104.07, 30.57],
  13800000035: ['1994-01-16', '03:55', '山东省 青岛市', 120.38, 36.07],
  13800000036: ['1999-08-11', '17:30', '江苏省 南京市', 118.8, 32.06],
  13800000037: ['1996-05-24', '11:20', '湖南省 长沙市', 112.94, 28.23],
};

/** Who of them asks about a couple, and so needs a second profile. */
const partners: Record<string, ArchiveProfile> = {
  13800000034: {
    ...firstProfiles[1]!,
    id: 38,
    nickname: '知远',
    birthdayStr: '1995-07-14',
    birthTimeStr: '13:40',
    profileAvatar: '/pictures/avatar/man/知远.svg',
  },
};

/**
 * Builds the list from one row of `births`, with nickname, gender and picture taken from the
 * person. The id is the last two digits of the account, so 13800000034 gives 34. The partner's id,
 * 38, lies outside the 31 to 37 of these accounts and cannot clash.
 */
function bornAs({ account, nickname, genderStr, avatar }: PersonBase): ArchiveProfile[] {
  if (!births[account]) return [];
  const [birthdayStr, birthTimeStr, birthplace, birthplaceLongitude, birthplaceLatitude] =
    births[account];
  // Fresh objects, the partner's included, so that a later edit leaves the tables above as they
  // are.
  return [
    {
      ...firstProfiles[0]!,
      id: Number(account.slice(-2)),
      nickname,
      gender: genderOf({ genderStr }),
      birthdayStr,
      birthTimeStr,
      birthplace,
      birthplaceLongitude,
      birthplaceLatitude,
      residencePlace: birthplace,
      residenceLongitude: birthplaceLongitude,
      residenceLatitude: birthplaceLatitude,
      residenceTz: '8.00',
      profileAvatar: avatar,
    },
    ...(partners[account] ? [{ ...partners[account] }] : []),
  ];
}

/**
 * The id is the position plus one: '自己' is 1, '恋人' is 2 and '其他' is 9. The fixed profiles rely on
 * these numbers, so a new name belongs at the end.
 */
const relations: ProfileRelation[] = [
  '自己',
  '恋人',
  '暗恋对象',
  '前任',
  '朋友',
  '家人',
  '同事',
  '同学',
  '其他',
].map((name, index) => ({ relationId: index + 1, name }));

/**
 * Ids from a query arrive as text, hence the conversion. The result is the stored object itself,
 * and changing it changes the list.
 */
export const ownProfile = ({ profiles }: Person, id: unknown) =>
  profiles.find((profile) => profile.id === Number(id)) ?? refuse('档案不存在或已删除');

/** Fields that are absent stay as they are; name of the relation and picture are the server's own. */
function change(person: Person, profile: ArchiveProfile, form: object) {
  // The id comes last so that one inside the form cannot replace it.
  Object.assign(profile, form, { id: profile.id });
  const { profileRelationId, nickname, gender } = profile;
  // A relation id that is not in the list leaves the name undefined.
  profile.profileRelationName = relations.find(
    ({ relationId }) => relationId === profileRelationId,
  )?.name;
  // Worked out again on each change, because nickname and gender both enter the path. Gender 1
  // leads to the `man` folder and any other value to `woman`.
  profile.profileAvatar = `/pictures/avatar/${gender === 1 ? 'man' : 'woman'}/${nickname}.svg`;
  if (profile.defaultSelection !== 1) return;
  // Making one profile the default takes that away from all the others. A profile that is not the
  // default leaves them alone.
  for (const other of person.profiles) if (other !== profile) other.defaultSelection = 2;
}

/** The selection calls know a profile by `profileId`. */
export const selected = ({ id, ...profile }: ArchiveProfile) => ({ profileId: id, ...profile });

/**
 * Keeps the order of the pair. An id without a profile adds nothing, so the result can be shorter
 * than two and callers have to check.
 */
export const pairOf = ({ profiles, pair }: Person) =>
  pair.flatMap((id) => profiles.find((profile) => profile.id === id) ?? []);

export const profiles: Area = {
  person(person) {
    const couple = couples[person.account];
    // These people start without a pair, even the one who has a partner's profile.
    if (!couple) return { profiles: bornAs(person), pair: [] };
    // Cloned because `change` writes into the profiles; without it, edits would end up in the
    // shared table. The ids become the pair, for instance 1 and 2.
    return { profiles: structuredClone(couple), pair: couple.map(({ id }) => id) };
  },
  routes: [
    get('/astrolabe/profilesList', ({ person }) => ({ profilesList: person.profiles })),

    get('/astrolabe/profilesDetail', ({ person, query }) => ownProfile(person, query.profileId)),
    get('/astrolabe/profilesRelationList', () => ({ list: relations })),

    post<Parameters<typeof updateProfiles>[0] & { profileId?: number }>(
      '/astrolabe/addOrUpdateUserProfiles',
      ({ person, state, body: { profilesId, profileId: _, ...form } = {} }) => {
        // `profilesId` decides between changing and adding. `profileId` is taken out of the form
        // so that it is not stored in the profile.
        if (profilesId) return change(person, ownProfile(person, profilesId), form);
        // Checked before anything is pushed, so a refused form leaves no half-made profile behind.
        if (!form.nickname) refuse('请填写昵称');
        // The form may override both defaults but not the id, which `change` protects.
        const added = { defaultSelection: 2, summerTimeState: 2, id: state.nextId() };
        person.profiles.push(added as ArchiveProfile);
        change(person, added as ArchiveProfile, form);
      },
    ),
    get('/astrolabe/delProfiles', ({ person, query }) => {
      const { id } = ownProfile(person, query.profileId);
      person.profiles = person.profiles.filter((profile) => profile.id !== id);
      // A pair that has lost one of its two is given up as a whole.
      if (person.pair.includes(id)) person.pair = [];
    }),

    get('/astrolabe/inviteFillProfilesPic', ({ state }) => ({
      id: state.nextId(),
      pic: '/pictures/share/invite.svg',
    })),

    post<{ changeType: number; profileIdList: (number | string)[] }>(
      '/astrolabe/profile/change',
      ({ person, body }) => {
        // Ids 1 and "2" become 1 and 2, while the same profile twice shrinks to one and is
        // refused. An unknown id is refused by `ownProfile`, before the old pair is touched.
        const ids = new Set(body.profileIdList.map((id) => ownProfile(person, id).id));
        if (ids.size !== 2) refuse('缘分需要两个人的档案哦!');
        person.pair = [...ids];
      },
    ),
    get('/astrolabe/profile/default', ({ person, state }) => {
      const pair = pairOf(person);
      // A report is looked up for a complete pair alone. Without one, the detail id and the paid
      // state below are both 0.
      const report =
        pair.length === 2
          ? reportAbout(state, person, { reportType: ABOUT_TWO, year: 0, profiles: pair })
          : undefined;
      const single = person.profiles.find((profile) => profile.defaultSelection === 1);
      return {
        single: single && selected(single),
        composite: pair.map(selected),
        compositeDetailId: report?.compositeDetailId ?? 0,
        paidState: report && isBought(report) ? 1 : 0,
      };
    }),
  ],
};
