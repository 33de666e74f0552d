/*
 * Puts together what clients are shown of counsellors and their rooms, from a single card to the
 * lists and the record for entering a room. The counsellor's card is the part they share.
 * Everything is worked out from the state at each call and nothing is kept here, though asking for
 * an open live creates its room if there is none yet.
 */
import type { CounselorLiveItem, RoomInfo, Skill } from '#/api/live';
import type { Person, State } from '../server/state';
import { fansNum } from '../world/follows';
import { imAccount } from '../world/login';
import { ANONYMOUS, type Live, openLiveOf, openLives, PUBLIC } from './records';
import { roomOf } from './room';

/** The skills that come with a tool in the room. */
const toolNumbers: Record<string, number> = { 卡牌: 1, 星图: 2, 生辰: 4 };

/**
 * A skill without a tool keeps its name and gets an undefined number.
 */
const skillsOf = ({ presented }: Person): Skill[] =>
  presented.skills.map((skill) => ({ skill, skillNum: toolNumbers[skill] }));

export function counsellorCard(state: State, person: Person) {
  const { fields, score, level, anonymousPrice, microphoneCount } = person.presented;
  // Recorded links are added to the count the person is presented with: 120 presented and 3
  // recorded show as 123.
  const links = state.world.links.filter(({ hostId }) => hostId === person.userId);
  return {
    userId: person.userId,
    yxUserId: imAccount(person),
    nickname: person.nickname,
    avatar: person.avatar,
    serviceCategory: person.serviceCategory,
    newSkills: skillsOf(person),
    adeptFields: fields,
    score,
    anonymousMicPrice: anonymousPrice,
    levelNamePic: level ? `/pictures/level/${level}.svg` : '',
    microphoneCount: microphoneCount + links.length,
    followCount: fansNum(state, person),
  };
}

/** An open room as the lists show it. */
function listEntry(state: State, live: Live): CounselorLiveItem {
  // Only for a live that has not ended, as roomOf would otherwise open a room for it.
  const { guest, isAnonymous, popularity } = roomOf(state, live);
  // The avatar of an anonymous guest is held back, so the lists show that the seat is taken but
  // not by whom. With no guest this is undefined.
  const microUser = isAnonymous
    ? { microphoneType: ANONYMOUS, avatar: '' }
    : guest && { microphoneType: PUBLIC, avatar: guest.avatar };
  return {
    counselor: counsellorCard(state, state.byId(live.hostId)!),
    live: {
      liveId: live.liveId,
      title: live.title,
      coverUrl: live.coverUrl,
      labelOfLive: live.labelOfLive,
      renQiCount: popularity,
      memberSize: popularity,
      microphoneOpenStatus: guest ? 1 : 0,
      microUser,
    },
  };
}

/**
 * Keeps the order of the world's lives, oldest first.
 */
export const openEntries = (state: State) => openLives(state).map((live) => listEntry(state, live));

/** Who is live comes first. */
export const everyCounsellor = (state: State): CounselorLiveItem[] => [
  ...openEntries(state),
  ...state.people
    .filter((person) => person.userType === 2 && !openLiveOf(state, person.userId))
    .map((person) => ({ counselor: counsellorCard(state, person) })),
];

/** The record with which somebody enters a room. */
export function roomInfo(state: State, live: Live): RoomInfo {
  // Whether there is a room decides the rest: an ended live gets status 2, no changes of room or
  // link, and a null product even if one is still on its record.
  const room = live.endedAt ? undefined : roomOf(state, live);
  return {
    liveRecord: {
      liveId: live.liveId,
      id: Number(live.liveId),
      hostUserId: live.hostId,
      liveStatus: room ? 1 : 2,
      liveTitle: live.title,
      announcementText: live.announcementText,
      backgroundUrl: live.backgroundUrl,
      generalPrice: live.publicPrice.toFixed(2),
      anonymousPrice: live.anonymousPrice.toFixed(2),
    },
    counselor: counsellorCard(state, state.byId(live.hostId)!),
    liveChange: room?.liveChange,
    microChange: room?.link?.microChange,
    microProduct: (room && live.microProduct) ?? null,
  };
}
