import type { PageQuery } from '#/api/calls';
import type { CounselorLiveItem, LiveRecord, RoomInfo } from '#/api/live';
import { type Area, get, post } from '../area';
import { presentedAs } from '../data/counsellors';
import { tokens } from '../login';
import { accounts, who } from '../people';
import type { Person, State } from '../state';

interface Room extends Omit<LiveRecord, 'backgroundUrl'> {
  hostUserId: string;
  label: string;
}

declare module '../state' {
  interface World {
    rooms: Room[];
  }
}

const openRooms = (state: State) => state.world.rooms.filter((room) => room.liveStatus !== 2);

const counsellorCard = (person: Person) => ({
  userId: person.userId,
  yxUserId: tokens(person).yxUserId,
  nickname: person.nickname,
  avatar: person.avatar,
  serviceCategory: person.serviceCategory,
  newSkills: [
    { skill: '塔罗', skillNum: 1 },
    { skill: '星图', skillNum: 2 },
  ],
  levelNamePic: '',
  ...presentedAs(person.userId).card,
});

/** Those who have one of the skills; who is live comes first. */
function withSkills(state: State, skills: string[] = []): CounselorLiveItem[] {
  const found = openRooms(state).map(listEntry(state));
  const isLive = ({ userId }: Person) => found.some(({ counselor }) => counselor.userId === userId);
  const others = state.people.filter((person) => person.userType === 2 && !isLive(person));
  return [...found, ...others.map((person) => ({ counselor: counsellorCard(person) }))].filter(
    ({ counselor }) =>
      presentedAs(String(counselor.userId)).skills.some((skill) => skills.includes(skill)),
  );
}

const listEntry =
  (state: State) =>
  (room: Room): CounselorLiveItem => ({
    counselor: counsellorCard(state.byId(room.hostUserId)!),
    live: {
      liveId: room.liveId,
      title: room.liveTitle,
      labelOfLive: room.label,
      renQiCount: 128,
      microphoneOpenStatus: 0,
    },
  });

/** The record with which somebody enters a room. */
const roomInfo = (state: State, room: Room): RoomInfo => ({
  liveRecord: { ...room, backgroundUrl: '/pictures/room/background.svg' },
  counselor: counsellorCard(state.byId(room.hostUserId)!),
  liveChange: { waitMicroPhoneStatus: 1, waitSeatMemberNum: 0, onlineUser: [], renQiNum: 128 },
  microProduct: null,
});

export const rooms: Area = {
  world: () => ({
    rooms: [
      {
        liveId: '880001',
        id: 1,
        hostUserId: accounts.find(({ account }) => account === who.host)!.userId,
        liveStatus: 1,
        liveTitle: '聊聊你最近放不下的那件事',
        announcementText: '欢迎来到直播间，想连麦请点右下角申请。',
        label: '情感',
        generalPrice: '6.00',
        anonymousPrice: '9.00',
      },
    ],
  }),
  routes: [
    post<Partial<PageQuery>>('/lumi-live/live/index/list', ({ state, body }) => {
      const { page = 1, size = 20 } = body;
      const all = openRooms(state);
      const records = all.slice((page - 1) * size, page * size).map(listEntry(state));
      return { records, hasNext: all.length > page * size };
    }),

    post<{ skills?: string[] }>('/lumi-live/live/index/search-tab/v2', ({ state, body }) =>
      withSkills(state, body.skills),
    ),
    post<{ skills?: string[] } & Partial<PageQuery>>(
      '/lumi-live/live/index/search-tab',
      ({ state, body: { skills, page = 1, size = 20 } }) => {
        const all = withSkills(state, skills);
        return {
          records: all.slice((page - 1) * size, page * size),
          pages: Math.ceil(all.length / size),
        };
      },
    ),

    post('/lumi-live/live/index/top50/random', ({ state }) => {
      const all = openRooms(state);
      const room = all[Math.floor(Math.random() * all.length)];
      if (!room) return { toast: '现在没有直播，稍后再来看看吧', counselor: null };
      return { toast: '', counselor: { userId: room.hostUserId } };
    }),

    get('/lumi-live/live/user/open/live/target-user', ({ state, query }) => {
      const room = openRooms(state).find((one) => one.hostUserId === query.userId);
      return room && roomInfo(state, room);
    }),
  ],
};
