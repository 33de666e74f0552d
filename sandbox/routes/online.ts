/*
 * Lists counsellors that match a set of filters, and adds idle ones on demand. The routes share
 * one test, `fits`, and differ in what they start from, open rooms or every counsellor, and in
 * whether they cut the result into pages. Added counsellors go into the same state that the lists
 * read.
 */
import type { PageQuery } from '#/api/calls';
import type { CounselorLiveItem, LiveFilter } from '#/api/live';
import { openSeeded } from '../rooms/played/seededRooms';
import { seeds } from '../rooms/played/seeds';
import { everyCounsellor, openEntries } from '../rooms/views';
import { type Area, post, refuse } from '../server/area';
import type { State } from '../server/state';
import { genderOf } from '../world/people';

type Query = LiveFilter & Partial<PageQuery>;

/**
 * The status to filter by for a counsellor who has no live to read one from.
 */
const OFF_AIR = 2;
const MOST_AT_ONCE = 500;

/**
 * A missing or empty filter lets everybody pass. Otherwise one shared value is enough: wanted [1,
 * 2] fits [2, 3].
 */
const anyOf = (wanted: unknown[] | undefined, has: unknown[]) =>
  !wanted?.length || wanted.some((value) => has.includes(value));

/** Any value within a filter, and all filters together. */
function fits(state: State, { counselor, live }: CounselorLiveItem, filter: LiveFilter) {
  // Each entry must belong to a person in the state, or the next line throws.
  const person = state.byId(counselor.userId)!;
  const { level, skills } = person.presented;
  return (
    anyOf(filter.masterLevels, [level]) &&
    anyOf(filter.skills, skills) &&
    anyOf(filter.microphoneStatuses, [live ? Number(live.microphoneOpenStatus) : OFF_AIR]) &&
    (!filter.gender || filter.gender === genderOf(person))
  );
}

/**
 * With 45 matches and size 20 there are 3 pages; the third takes places 40 to 60, holds 5 records
 * and has no next.
 */
function pageOf(state: State, all: CounselorLiveItem[], { page = 1, size = 20, ...filter }: Query) {
  const found = all.filter((entry) => fits(state, entry, filter));
  const pages = Math.ceil(found.length / size);
  return { records: found.slice((page - 1) * size, page * size), pages, hasNext: page < pages };
}

/** One more played counsellor, alone in a room like one of the seeded ones. */
function addIdleCounsellor(state: State) {
  const number = state.nextId();
  // Number 57 gives 13900000057. It is both the person's account and the room's host, which ties
  // the two together.
  const host = `139${String(number).padStart(8, '0')}`;
  const { nickname } = state.add({
    account: host,
    userId: String(200_000 + number),
    userType: 2,
    nickname: `咨询师${number}`,
    genderStr: number % 2 ? '女' : '男',
  });
  // The remainder walks through the seeded rooms in turn and starts over after the last.
  const { guests: _, takesLinks: __, ...room } = seeds[number % seeds.length]!;
  openSeeded(state, { ...room, host, since: 0, listeners: [] });
  return nickname;
}

/** Finding rooms and counsellors by level, skill, status and gender. */
export const online: Area = {
  routes: [
    post<Query>('/lumi-live/live/index/list', ({ state, body }) =>
      pageOf(state, openEntries(state), body),
    ),
    ...['1v1-list', 'search-tab'].map((name) =>
      post<Query>(`/lumi-live/live/index/${name}`, ({ state, body }) =>
        pageOf(state, everyCounsellor(state), body),
      ),
    ),
    post<LiveFilter>('/lumi-live/live/index/search-tab/v2', ({ state, body }) =>
      everyCounsellor(state).filter((entry) => fits(state, entry, body)),
    ),
  ],
  controls: [
    post<{ count?: number }>('/crowd', ({ state, body: { count = 0 } }) => {
      // Written as a negation so that NaN is refused too, since every comparison with it is false.
      if (!(count >= 1 && count <= MOST_AT_ONCE)) refuse(`count is from 1 to ${MOST_AT_ONCE}`);
      return { nicknames: Array.from({ length: count }, () => addIdleCounsellor(state)) };
    }),
  ],
};
