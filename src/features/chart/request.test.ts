/*
 * Checks how a chart setting and a question turn into a request, and how a received setting is
 * adopted. The default setting is the common input, so its checked points and orbs reappear in the
 * expected request. Variants are spread into copies, which leaves the shared object unchanged for
 * the other tests.
 */
import { expect, it } from 'vitest';
import { chartRequestOf, onSet } from './request';
import { adoptSetting, defaultChartSetting } from './setting';

const person = { id: 7, birthdayStr: '1990-06-19', birthTimeStr: '09:18', summerTimeState: 1 };
const question = {
  type: 'natal',
  profiles: [person],
  transitday: '2026-12-26 08:50',
  setting: defaultChartSetting,
};

it('asks for what the setting has switched on', () => {
  expect(chartRequestOf(question)).toEqual({
    starChartName: 'natal',
    profilesIds: [7],
    hSys: 'P',
    transitday: '2026-12-26 08:50',
    planets: [0, 1, 2, 3, 4, 5, 6, 7, 8, 9],
    virtual: [10, 11],
    phase: { 0: 7, 180: 7, 120: 5, 90: 6, 60: 0 },
    planetDegree: { 0: 1, 1: 1, 2: 0, 3: 0, 4: 0, 5: 0, 6: 0, 7: 0, 8: 0, 9: 0, 10: 0, 11: 0 },
    planetXs: [],
    planetXf: [],
    format: 1,
    ay: -1,
  });
});

it('leaves out angles when there are none, and takes the orb of the later list', () => {
  const [sun] = defaultChartSetting.plants;
  const setting = {
    ...defaultChartSetting,
    virtual: [],
    planet_xf: [{ ...sun!, num: 4 }],
  };
  // The Sun is now in two lists under the value 0, with orbs 1 and 4. The entry built last wins,
  // and planet_xf comes after plants.
  const selection = onSet(setting);
  expect(selection).not.toHaveProperty('virtual');
  expect(selection.planet_degree[0]).toBe(4);
});

it('sends the birth of a remembered person', () => {
  const profile = { ...person, birthplaceLongitude: '121.47', birthplaceTz: '8.00' };
  // The residence differs from the birthplace here, so a mix-up of the two would show.
  const { profilesInfos } = chartRequestOf({
    ...question,
    profiles: [{ ...profile, residenceLongitude: '2.35', residenceTz: '1.00' }],
    isUseCacheProfileList: true,
  });
  expect(profilesInfos).toEqual([
    expect.objectContaining({
      birthday: '1990-06-19',
      birthTimeStr: '09:18',
      summerTimeState: 1,
      longitude: '121.47',
      tz: '8.00',
      residenceLongitude: '2.35',
    }),
  ]);
});

it('finds the asteroids under either name and keeps what it does not know', () => {
  const { planet_xs, ...rest } = defaultChartSetting;
  // With planet_xs taken out, the list can come only from plant_xs; the format passed in replaces
  // the setting's own 1.
  const adopted = adoptSetting({ ...rest, plant_xs: planet_xs, configId: 5 }, 0);
  expect(adopted).toMatchObject({ planet_xs, plant_xs: planet_xs, configId: 5, format: 0 });
});
