import { bindSessionIdAndProfileId } from '#/api/readings';
import { CHART_MODE_KEY, keepChartMode } from '#/features/profiles/chartMode';
import type { ArchivePickResult } from '#/features/profiles/picking';
import { withProfiles } from '#/features/profiles/withProfiles';
import { fullWording } from '#/lib/wording';
import { RoomUtils } from '#/navigation/roomUtils';
import { NavigationService, navigate } from '#/navigation/service';
import { logger } from '#/shell/logger';
import { getDataSync } from '#/shell/storage';
import { store } from '#/store';
import { whenPairKnown, whenProfilesKnown } from '#/store/known';
import {
  chartTypeOf,
  describeChart,
  fetchChartDescriptions,
  hasChartDescriptions,
} from '../chartTypes';
import { MasterType } from '../masterType';
import type { ChartType, ProfileMode } from '../types';
import { chartTypeOfMode } from './proposal';
import { logFailure, profilesOf, type Talk } from './talk';

// Whose chart is read, and which.

const readsOnePerson = ({ kind, view }: Talk) =>
  kind === 'birth' || view.master?.masterType === MasterType.singleChart;

/** Those whom a reading of this kind is about are chosen. */
export function hasProfiles({ kind, view }: Talk) {
  if (kind === 'tarot') return true;
  const hasOne = profilesOf('single').length > 0;
  if (view.master?.masterType !== MasterType.chart) return hasOne;
  return (hasOne && view.mode === 'single') || profilesOf('combin').length > 1;
}

/** Whoever chose a pair last goes on with it, also after a start. */
export function whenPeopleKnown(talk: Talk) {
  const chosePair =
    getDataSync(CHART_MODE_KEY) === JSON.stringify('combin') && !readsOnePerson(talk);
  return Promise.all([whenProfilesKnown(), chosePair && whenPairKnown()]);
}

/** A pair, unless the user chose one person last or has no pair. */
export function updateAstrolabeMode(talk: Talk) {
  const { combinUser, profilesCount } = store.getState().profiles;
  const chosen = getDataSync(CHART_MODE_KEY);
  const wantsPair = ['', JSON.stringify('combin')].includes(chosen);
  const hasPair = combinUser.length > 1 && profilesCount !== 1;
  const mode = wantsPair && hasPair && !readsOnePerson(talk) ? 'combin' : 'single';
  setAstrolabeMode(talk, mode, chosen);
}

/** `chosen` is kept for whoever goes on with the talk: a pair may not be known yet. */
export function setAstrolabeMode(talk: Talk, mode: ProfileMode, chosen = JSON.stringify(mode)) {
  talk.chosenMode = chosen;
  if (mode === talk.view.mode) return;
  talk.show({ mode });
  if (talk.stage === 'read-astro') switchUseAstro(talk);
}

export function handleAstrolabeFileBtn(talk: Talk) {
  const select = talk.view.mode === 'single' ? 1 : 2;
  const pageCb = ({ type, profilesCount }: ArchivePickResult) => {
    const chosen = select === 2 && profilesCount <= 1 ? 'single' : type;
    setAstrolabeMode(talk, talk.kind === 'birth' ? 'single' : chosen);
    if (!keepChartMode(chosen))
      logger.error('[handleAstrolabeFileBtn:setDataSync:key=>LS_ASTROLABEMODE]');
    NavigationService.goBack();
  };
  const selectLimit = readsOnePerson(talk) ? 'single' : 'single_or_combin';
  const params = { select, selectLimit, showTab: talk.kind !== 'birth', pageCb };
  withProfiles(({ hasProfiles }) => {
    if (hasProfiles) return RoomUtils.push('ArchiveManage', params);
    navigate('ModifyArchive', { pageCb: () => NavigationService.replace('ArchiveManage', params) });
  });
}

/** Tells the server whose talk this is; the list of past readings names them. */
export function bindProfiles({ state: { sessionId }, profileIds }: Talk) {
  bindSessionIdAndProfileId({ sessionId, profileId: profileIds }).catch(logFailure('bindProfiles'));
}

/** The history shows the proposal as it stood last. */
export function resaveChartProposal(talk: Talk, id = talk.state.answerId) {
  const { profiles, view } = talk;
  const astroString = view.useAstro?.name;
  talk.updateMessageLoop(id, { sessionType: 'histroyAstro', astroString, profiles });
}

const explanationOf = ({ name }: ChartType) =>
  `针对你的问题，我为你选择的${fullWording.comment.astrology}类型是「${name}」\n${describeChart(name)}`.trim();

async function explain(talk: Talk, chartType: ChartType) {
  const id = talk.state.answerId;
  const write = () => {
    talk.change(id, { content: explanationOf(chartType) });
    talk.show();
    resaveChartProposal(talk, id);
  };
  write();
  if (hasChartDescriptions()) return;
  await fetchChartDescriptions();
  const isStillProposed =
    talk.item(id)?.sessionType === 'astro' && talk.view.useAstro === chartType;
  if (hasChartDescriptions() && isStillProposed) write();
}

/** Takes the chart type of the present mode; a proposal that still waits explains it. */
export function switchUseAstro(talk: Talk) {
  if (talk.kind !== 'astro') return;
  const useAstro = chartTypeOfMode(talk);
  talk.show({ useAstro });
  if (useAstro && talk.stage === 'read-astro') void explain(talk, useAstro);
}

export function handleSelectAstro(talk: Talk, { name, englishName }: ChartType) {
  if (talk.stage !== 'read-astro') return;
  // The list of charts words some names in its own way.
  const chartType = chartTypeOf(englishName) ?? { name, englishName };
  talk.state[talk.view.mode === 'single' ? 'singleAstro' : 'combinAstro'] = chartType;
  switchUseAstro(talk);
}
