import type { AuditConfig } from '#/api/device';
import { type Area, type Call, get } from '../server/area';

/** Every switch by which the server shows or hides something. */
interface Switches extends Omit<AuditConfig, keyof Release> {
  /** 1: full wording; 3: no tarot. */
  strategyId?: number;
  showTarot?: boolean;
  /** The groups of the experiments by their identifiers; 1 of "LUMI_COIN_ADVERT" hides coins. */
  experiments?: Record<string, number>;
  communityExperiment?: object | null;
}

/** What the update prompt compares the installed version with. */
type Release = Pick<
  AuditConfig,
  | 'version'
  | 'minVersion'
  | 'teacherMiniVersion'
  | 'updateContent'
  | 'day'
  | 'updateBg'
  | 'isRemind'
>;

declare module '../server/state' {
  interface Person {
    /** Lies over the switches that hold for everybody. */
    switches: Switches;
  }
  interface World {
    switches: Switches;
    release: Release;
  }
}

const switchesOf = ({ state, visitor }: Call): Switches => ({
  ...state.world.switches,
  ...visitor?.switches,
});

export const switches: Area = {
  person: () => ({ switches: {} }),
  world: () => ({
    switches: { hideForIosIAP: false, strategyId: 1, showTarot: true },
    release: {
      version: '4.16.2',
      minVersion: '4.0.0',
      teacherMiniVersion: '4.0.0',
      updateContent: ['星图更清晰', '修复已知问题'],
      day: 3,
      updateBg: '/pictures/update/header.svg',
      isRemind: true,
    },
  }),
  routes: [
    get('/login/audit/config', (call) => {
      if (call.query.version?.endsWith('_latest')) return JSON.stringify(call.state.world.release);
      const { strategyId, showTarot, experiments, communityExperiment, ...audit } =
        switchesOf(call);
      return JSON.stringify(audit);
    }),
    get('/api/module/show/rn/check', (call) => ({ showTarot: switchesOf(call).showTarot })),
    get('/api/module/show/rn/check/v2', (call) => ({ strategyId: switchesOf(call).strategyId })),
    get('/experiment/getUserExperimentGroup', (call) => ({
      experimentGroupType:
        switchesOf(call).experiments?.[call.query.experimentIdentifier ?? ''] ?? 0,
    })),
    get('/experiment/community', (call) => switchesOf(call).communityExperiment),
  ],
};
