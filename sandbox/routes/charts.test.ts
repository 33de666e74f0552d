// @vitest-environment node
import { afterAll, beforeAll, beforeEach, expect, it } from 'vitest';
import type { AstroBrief, ChartData, ChartRequest, ChartSetting } from '#/api/charts';
import { startSandbox } from '../server/sandbox';
import { chartTypes } from '../sky/chartTypes';

/**
 * One server serves all tests of the file; the reset before each of them takes the place of a new
 * start.
 */
let sandbox: Awaited<ReturnType<typeof startSandbox>>;
let origin = '';

beforeAll(async () => {
  sandbox = await startSandbox({ port: 0 });
  origin = sandbox.addresses[0]!;
});
afterAll(() => sandbox.close());
// Several tests change profile 1 or save settings, which would otherwise show up in the tests
// after them.
beforeEach(() => fetch(`${origin}/_sandbox/reset`, { method: 'POST' }));

/**
 * Returns the content only and does not look at whether the call succeeded. A body makes it a
 * POST.
 */
async function ask<Content>(path: string, body?: object, user = '100001') {
  const reply = await fetch(`${origin}/lumi-server/astrolabe${path}`, {
    method: body ? 'POST' : 'GET',
    headers: { 'lumi-userid': user },
    body: body && JSON.stringify(body),
  });
  return ((await reply.json()) as { content: Content }).content;
}

/**
 * The request that the tests vary. Its moment of transit is fixed, so charts can be compared
 * between calls. Planets 0 and 1 and the virtual 10 are the three code names expected of each type
 * below.
 */
const question: ChartRequest = {
  starChartName: 'natal',
  profilesIds: [1],
  hSys: 'P',
  transitday: '2026-12-26 12:00',
  planets: [0, 1],
  virtual: [10],
  phase: { 0: 7 },
  planetDegree: {},
  planetXs: [],
  planetXf: [],
  format: 1,
  ay: -1,
};
/**
 * Changes replace whole fields: `profilesIds: [2]` takes the place of `[1]` and is not added to
 * it.
 */
const draw = (changes: Partial<ChartRequest> = {}, user?: string) =>
  ask<{ code: number; data: ChartData }>('/generate/chartV2', { ...question, ...changes }, user);

/**
 * The start of the first house depends on moment and place of birth, so one number is enough to
 * tell whether two births were understood alike.
 */
const ascendant = async (changes?: Partial<ChartRequest>) =>
  (await draw(changes)).data.house[0]!.longitude;

/**
 * Sends just the fields to be changed, always for profile 1.
 */
const change = (profile: object) => ask('/addOrUpdateUserProfiles', { profilesId: 1, ...profile });

it('draws all types, also for people in the list of somebody else', async () => {
  expect(chartTypes).toHaveLength(25);
  for (const starChartName of chartTypes) {
    // Two profiles are given for each type, also for those about one person, and the asker is a
    // counsellor who owns neither.
    const { code, data } = await draw({ starChartName, profilesIds: [1, 2] }, '200004');
    // The name is part of the comparison so that a failure tells which type it was.
    expect([starChartName, code, data.house.length, data.sign.length]).toEqual([
      starChartName,
      0,
      12,
      12,
    ]);
    expect(data.planet.map(({ code_name }) => code_name)).toEqual(['0', '1', '10']);
  }
});

it('lists every type that it draws', async () => {
  const lists = await ask<Record<'single' | 'composite', AstroBrief[]>>('/brief/list');
  const { single, composite } = lists;
  expect([single.length, composite.length]).toEqual([9, 16]);
  const listed = [...single, ...composite].map(({ englishName }) => englishName);
  // `chartTypes` is copied before sorting, as `sort` works in place and would reorder the list
  // that other code shares.
  expect(listed.sort()).toEqual([...chartTypes].sort());
});

it('has no chart without a known birth date; an unknown time is noon', async () => {
  const nothing = { code: 1 };
  // Three ways to lack a birth: an id that nobody has, no ids at all, and a chart for two with
  // only one person.
  expect(await draw({ profilesIds: [4711] })).toEqual(nothing);
  expect(await draw({ profilesIds: [] })).toEqual(nothing);
  expect(await draw({ starChartName: 'composite' })).toEqual(nothing);

  // The chart with noon given outright is the measure for the one with an unknown time.
  await change({ birthTimeStr: '12:00' });
  const noon = await draw();
  await change({ birthTimeStr: '99999' });
  expect(await draw()).toEqual(noon);
  await change({ birthdayStr: '99999' });
  expect(await draw()).toEqual(nothing);
});

it('takes zone and summer time from the birth place', async () => {
  // Three ways to write the same moment, 00:30 UTC: 09:30 in summer time at zone 8 is 08:30
  // standard time; 08:30 without summer time at zone 8; and 06:00 at zone 5.5. State 1 means that
  // summer time applied, 2 that it did not.
  await change({ birthTimeStr: '09:30', birthplaceTz: '8.00', summerTimeState: 1 });
  const summer = await ascendant();
  await change({ birthTimeStr: '08:30', summerTimeState: 2 });
  expect(await ascendant()).toBe(summer);
  await change({ birthTimeStr: '06:00', birthplaceTz: '5.50' });
  expect(await ascendant()).toBe(summer);
});

it('counts what is sent about people before what is stored', async () => {
  // The birth of profile 2, written out. Numbers and texts are mixed on purpose of the comparison:
  // longitude is a number, latitude a text.
  const sent = {
    birthday: '1996-11-03',
    birthTimeStr: '21:15',
    longitude: 121.44,
    latitude: '31.19',
    tz: '8.00',
    summerTimeState: 2,
  };
  // The first request still names profile 1 in its ids, so it can only equal the chart of profile
  // 2 if the sent birth wins.
  expect(await ascendant({ profilesInfos: [sent] })).toBe(await ascendant({ profilesIds: [2] }));
});

it('keeps settings for each user, type and format', async () => {
  const get = (query: string, user?: string) =>
    ask<ChartSetting>(`/setting/${query}`, undefined, user);
  // Kept as the measure for later: the defaults have to equal it even after something else was
  // saved.
  const first = await get('get?starChartName=natal&format=1');
  const { plant_xs, ...rest } = first;
  expect(plant_xs).toHaveLength(2);

  const planet_xs = plant_xs!.map((star) => ({ ...star, checked: true }));
  // Reading gives `plant_xs` but saving takes `planet_xs`, so the field is renamed here. The
  // unknown field checks that whatever is sent is kept.
  const edited = { ...rest, planet_xs, h_sys: 'K', night_middle: 1, somethingNew: 'stays' };
  await ask('/setting/save', { ...edited, starChartName: 'natal', format: 1 });

  const { planet_xs: _, ...kept } = edited;
  // What was sent as `planet_xs` comes back as `plant_xs`, and under that name only.
  expect(await get('get?starChartName=natal&format=1')).toEqual({ ...kept, plant_xs: planet_xs });
  expect(await get('default?starChartName=natal&format=1')).toEqual(first);
  // Another type, and below it another user, still have the house system they began with.
  expect(await get('get?starChartName=transit&format=1')).toMatchObject({ h_sys: 'P' });
  expect(await get('get?starChartName=natal&format=1', '100002')).toMatchObject({ h_sys: 'P' });
  // Format 0 has a beginning of its own: other houses, and the three outer planets not checked.
  const classical = await get('get?starChartName=natal&format=0');
  expect(classical).toMatchObject({ h_sys: 'W', format: 0 });
  expect(classical.plants.filter(({ checked }) => !checked).map(({ text }) => text)).toEqual([
    '天王星',
    '海王星',
    '冥王星',
  ]);
});

it('shows a corrected birth in both selections, so that charts are asked for again', async () => {
  // Differs from the stored birth in date, time, place and zone, so a field that is not passed on
  // would be noticed.
  const birth = {
    birthdayStr: '1998-06-22',
    birthTimeStr: '07:05',
    birthplaceLongitude: 87.6,
    birthplaceLatitude: 43.8,
    birthplaceTz: '6.00',
    summerTimeState: 1,
  };
  await change(birth);
  expect(await ask('/profile/default')).toMatchObject({
    single: { profileId: 1, ...birth },
    composite: [{ profileId: 1, ...birth }, { profileId: 2 }],
  });
});
