/*
 * Draws star charts and keeps the settings for them. A chart request is turned into births, either
 * sent along or looked up by profile, and the chart is calculated only if all of them are known; a
 * chart that cannot be drawn is answered with code 1, not refused. Settings are stored per person
 * under type and format, are created at the first use by `settingOf`, and keep their `configId`
 * from then on.
 */
import { MakeTime } from 'astronomy-engine';
import type {
  ChartRequest,
  ChartSetting,
  DeepAnalysisCard,
  saveAstrolabeSetting,
} from '#/api/charts';
import { chartBriefs } from '../data/chartBriefs';
import { masterCard } from '../data/chartMasters';
import { firstSetting } from '../data/chartSetting';
import { type Area, type Call, get, post, refuse } from '../server/area';
import { birthOf, birthOfProfile } from '../sky/birth';
import { chartOf } from '../sky/chart';
import { chartTypes, isForOne } from '../sky/chartTypes';

declare module '../server/state' {
  interface Person {
    /** By type and format of the chart, like "natal 1". */
    chartSettings: Record<string, ChartSetting>;
  }
}

/** Counsellors draw their customers' charts, so everybody's profiles count. */
function birthsOf({ profilesIds, profilesInfos }: ChartRequest, { people }: Call['state']) {
  // Births sent along take the place of the ids altogether; the two are not mixed.
  if (profilesInfos) return profilesInfos.map(birthOf);
  const profiles = people.flatMap((person) => person.profiles);
  // An id without a profile leaves an undefined in its place. It is not dropped here, so that the
  // caller can notice the gap.
  return profilesIds.map((id) => {
    const profile = profiles.find((each) => each.id === Number(id));
    return profile && birthOfProfile(profile);
  });
}

/** As it was saved, or as it begins. */
function settingOf({ person, state }: Pick<Call, 'person' | 'state'>, type = '', format = 1) {
  // Checked before the key is used, so no setting is ever created for a type that does not exist.
  if (!chartTypes.includes(type)) refuse('没有这种星盘');
  const key = `${type} ${format}`;
  // The first reading already stores the setting. Without that, each call would hand out a new
  // `configId`.
  person.chartSettings[key] ??= { ...firstSetting(format), configId: state.nextId() };
  return person.chartSettings[key];
}

/**
 * Only 0, as number or text, gives 0; a missing format becomes 1.
 */
const formatOf = (format: unknown) => (String(format) === '0' ? 0 : 1);

export const charts: Area = {
  person: () => ({ chartSettings: {} }),
  routes: [
    post<ChartRequest>('/lumi-server/astrolabe/generate/chartV2', ({ body, state }) => {
      // Comes without a zone: it is the sandbox's own time.
      const now = new Date(body.transitday.replace(' ', 'T'));
      if (Number.isNaN(now.getTime())) refuse('日期不对，请重新选择');
      const births = birthsOf(body, state);
      // With two ids of which one is unknown, 1 is not 2 and the answer is code 1; otherwise a
      // chart would be drawn from the remaining person alone.
      const known = births.filter((birth) => birth !== undefined);
      const data = known.length === births.length && chartOf(body, known, MakeTime(now));
      return data ? { code: 0, data } : { code: 1 };
    }),

    get('/astrolabe/setting/get', (call) =>
      settingOf(call, call.query.starChartName, formatOf(call.query.format)),
    ),
    get('/astrolabe/setting/default', (call) => {
      const format = formatOf(call.query.format);
      // The defaults carry the person's own `configId`, so they describe the same setting as the
      // one saved. If there is none yet, this creates it.
      const { configId } = settingOf(call, call.query.starChartName, format);
      return { ...firstSetting(format), configId };
    }),
    post<Parameters<typeof saveAstrolabeSetting>[0]>('/astrolabe/setting/save', (call) => {
      const { starChartName, planet_xs, ...setting } = call.body;
      const format = formatOf(setting.format);
      const { configId, plant_xs } = settingOf(call, starChartName, format);
      // The order of the parts matters. The old `plant_xs` is the fallback, what was sent goes
      // over it, and `planet_xs` is stored under the name that reading uses. Format and `configId`
      // come last, so the body cannot change them.
      call.person.chartSettings[`${starChartName} ${format}`] = {
        plant_xs,
        ...setting,
        ...(planet_xs && { plant_xs: planet_xs }),
        format,
        configId,
      };
    }),

    get('/astrolabe/brief/list', () => chartBriefs),

    get('/astrolabe/masterCard', ({ query }): DeepAnalysisCard => {
      const kind = isForOne(query.starChartName) ? 'single' : 'pair';
      return { ...masterCard(kind), currentOnlineNum: 1268 };
    }),
  ],
};
