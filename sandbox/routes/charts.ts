import { MakeTime } from 'astronomy-engine';
import type {
  CachedProfileInfo,
  ChartRequest,
  ChartSetting,
  DeepAnalysisCard,
  saveAstrolabeSetting,
} from '#/api/charts';
import type { ArchiveProfile } from '#/api/profiles';
import { type Area, type Call, get, post, refuse } from '../area';
import { masterCard } from '../data/chartMasters';
import { firstSetting } from '../data/chartSetting';
import { chartOf } from '../sky/chart';
import { chartTypes, isForOne } from '../sky/chartTypes';
import type { Moment } from '../sky/sky';

declare module '../state' {
  interface Person {
    /** By type and format of the chart, like "natal 1". */
    chartSettings: Record<string, ChartSetting>;
  }
}

/** Stands for a date or a time that nobody knows. */
const unknown = '99999';

const cached = (profile: ArchiveProfile): CachedProfileInfo => ({
  birthday: profile.birthdayStr,
  birthTimeStr: profile.birthTimeStr,
  longitude: profile.birthplaceLongitude,
  latitude: profile.birthplaceLatitude,
  tz: profile.birthplaceTz,
  summerTimeState: profile.summerTimeState,
});

/** Nothing without a birth date; without a time it is noon. */
function birthOf(info: CachedProfileInfo | undefined): Moment | undefined {
  const { birthday, birthTimeStr, longitude, latitude, tz, summerTimeState } = info ?? {};
  const clock = !birthTimeStr || birthTimeStr === unknown ? '12:00' : birthTimeStr;
  const local = Date.parse(`${birthday}T${clock}Z`);
  if (birthday === unknown || Number.isNaN(local)) return undefined;
  const ahead = (Number(tz) || 0) + (summerTimeState === 1 ? 1 : 0);
  return {
    time: MakeTime(new Date(local - ahead * 3_600_000)),
    latitude: Number(latitude) || 0,
    longitude: Number(longitude) || 0,
  };
}

/** Counsellors draw their customers' charts, so everybody's profiles count. */
function infosOf({ profilesIds, profilesInfos }: ChartRequest, { people }: Call['state']) {
  if (profilesInfos) return profilesInfos;
  const profiles = people.flatMap((person) => person.profiles);
  return profilesIds.map((id) => {
    const profile = profiles.find((each) => each.id === Number(id));
    return profile && cached(profile);
  });
}

type Question = Pick<Call, 'person' | 'state'>;

function settingOf({ person, state }: Question, type = '', format = 1) {
  if (!chartTypes.includes(type)) refuse('没有这种星盘');
  const key = `${type} ${format}`;
  person.chartSettings[key] ??= { ...firstSetting(format), configId: state.nextId() };
  return person.chartSettings[key];
}

const formatOf = (format: unknown) => (String(format) === '0' ? 0 : 1);

export const charts: Area = {
  person: () => ({ chartSettings: {} }),
  routes: [
    post<ChartRequest>('/lumi-server/astrolabe/generate/chartV2', ({ body, state }) => {
      // Comes without a zone: it is the sandbox's own time.
      const now = new Date(body.transitday.replace(' ', 'T'));
      if (Number.isNaN(now.getTime())) refuse('日期不对，请重新选择');
      const infos = infosOf(body, state);
      const births = infos.flatMap((info) => birthOf(info) ?? []);
      const data = births.length === infos.length && chartOf(body, births, MakeTime(now));
      return data ? { code: 0, data } : { code: 1 };
    }),

    get('/astrolabe/setting/get', ({ person, state, query }) =>
      settingOf({ person, state }, query.starChartName, formatOf(query.format)),
    ),
    get('/astrolabe/setting/default', ({ person, state, query }) => {
      const format = formatOf(query.format);
      const { configId } = settingOf({ person, state }, query.starChartName, format);
      return { ...firstSetting(format), configId };
    }),
    post<Parameters<typeof saveAstrolabeSetting>[0]>(
      '/astrolabe/setting/save',
      ({ person, state, body }) => {
        const { starChartName, planet_xs, ...setting } = body;
        const format = formatOf(setting.format);
        const { configId, plant_xs } = settingOf({ person, state }, starChartName, format);
        person.chartSettings[`${starChartName} ${format}`] = {
          plant_xs,
          ...setting,
          ...(planet_xs && { plant_xs: planet_xs }),
          format,
          configId,
        };
      },
    ),

    get('/astrolabe/masterCard', ({ query }): DeepAnalysisCard => {
      const kind = isForOne(query.starChartName) ? 'single' : 'pair';
      return { ...masterCard(kind), currentOnlineNum: 1268 };
    }),
  ],
};
