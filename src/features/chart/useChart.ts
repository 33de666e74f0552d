import { useIsFocused } from '@react-navigation/native';
import { useEffect, useLayoutEffect, useMemo, useState } from 'react';
import { type ChartData, type ChartSetting, getAstrolabeInfo } from '#/api/charts';
import { rememberUser } from '#/session/user';
import { logger } from '#/shell/logger';
import { setDataSync } from '#/shell/storage';
import { showToast } from '#/shell/toast';
import { useSteady } from '#/ui/hooks/useSteady';
import { useToday } from '#/ui/hooks/useToday';
import { type ChoiceOwner, type Choices, firstChoices, keepChoices, readChoice } from './choices';
import type { ChartTab } from './controls/chartTypes';
import type { SettingOwner } from './controls/types';
import { momentOf } from './moment';
import { type CachedProfile, chartRequestOf } from './request';
import {
  adoptSetting,
  LS_ASTROLABE_SETTING_CONFIG,
  loadChartSetting,
  saveChartSetting,
} from './setting';
import type { DrawnChart, useChartSurface } from './surface';
import { TIME_BAR_CHARTS } from './tables';

interface Options extends ChoiceOwner {
  astrolabeUser: CachedProfile[];
  /** Sends the people themselves, for those that are in nobody's list any more. */
  isUseCacheProfileList?: boolean;
  /** What a room's chart starts with. */
  initAstrolabe?: ChartTab;
  /** In points. */
  side: number;
  draw: ReturnType<typeof useChartSurface>['draw'];
  /** Gets every picture. */
  handleBaseUri?: (picture: string) => void;
}

interface OwnedSetting extends SettingOwner {
  setting: ChartSetting;
}

const FAILED = '星盘没有画出来，请稍后重试';
const UNKNOWN_BIRTH = '画不出这张星盘，请检查档案里的出生日期';

interface OpenChart {
  adopt: (edited: OwnedSetting) => void;
  /** Asks anew, if the setting is this chart's; after a refusal also for what the server holds. */
  onSaved: (owner: SettingOwner, isRefused: boolean) => void;
}

/** All charts on the stack of pages: an edited setting counts for each of its type. */
const charts = new Set<OpenChart>();

const isSameOwner = (a: SettingOwner, b: SettingOwner) =>
  a.type === b.type && a.format === b.format;

/** Hands on what comes, until the returned function is called. */
function follow<T>(task: Promise<T>, done: (result: T) => void, fail: (error: unknown) => void) {
  let isNewest = true;
  task.then(
    (result) => isNewest && done(result),
    (error) => isNewest && fail(error),
  );
  return () => {
    isNewest = false;
  };
}

/**
 * The chart of some people, from the stored setting to the picture. An answer and a drawing belong
 * to the question they came for, so a late one never shows under another title.
 */
export function useChart(options: Options) {
  const { astrolabeUser, inRoom, side, draw } = options;
  const [choices, setChoices] = useState(() => firstChoices(options, options.initAstrolabe));
  const { checkedTab, format, iconType, pifu } = choices;
  const { type } = checkedTab;
  const today = useToday();
  const present = useMemo(() => momentOf(new Date()), [today]);
  const [chosenMoment, setMoment] = useState<string>();
  const moment = chosenMoment ?? present;
  const [tries, setTries] = useState(0);
  const askAgain = () => setTries((count) => count + 1);
  const [known, setKnown] = useState<OwnedSetting>();
  const setting = known && isSameOwner(known, { type, format }) ? known.setting : undefined;

  const people = JSON.stringify(astrolabeUser);
  const hasMoment = TIME_BAR_CHARTS.includes(checkedTab.name);
  // An edited setting is no new question until it is saved.
  const question = useMemo(
    () => ({ type, people }),
    [type, format, people, Boolean(setting), tries, hasMoment && moment],
  );
  type Question = typeof question;
  const [answer, setAnswer] = useState<{ to: Question; data?: ChartData; problem?: string }>();
  const { data, problem } = answer?.to === question ? answer : {};
  const [drawn, setDrawn] = useState<DrawnChart & { to: Question }>();

  const { tellPicture } = useSteady({
    tellPicture: (picture: string) => options.handleBaseUri?.(picture),
  });
  function fail(error: unknown) {
    logger.error('请求失败：', error);
    setAnswer({ to: question, problem: FAILED });
  }

  useEffect(() => {
    if (!setting) {
      const keep = (loaded: ChartSetting) => {
        setDataSync(LS_ASTROLABE_SETTING_CONFIG, JSON.stringify(loaded));
        setKnown({ type, format, setting: loaded });
      };
      return follow(loadChartSetting(type, format), keep, fail);
    }
    if (!astrolabeUser.length) return;
    const { isUseCacheProfileList } = options;
    const request = chartRequestOf({
      type,
      profiles: astrolabeUser,
      transitday: moment,
      setting,
      isUseCacheProfileList,
    });
    return follow(
      getAstrolabeInfo(request),
      ({ content }) => {
        if (content?.code === 0 && content.data) setAnswer({ to: question, data: content.data });
        else setAnswer({ to: question, problem: content?.code ? UNKNOWN_BIRTH : FAILED });
      },
      fail,
    );
  }, [question]);

  // Before the browser paints, so that the picture comes in the same frame as the answer.
  useLayoutEffect(() => {
    if (!data) return;
    const show = (drawing: DrawnChart) => {
      setDrawn({ ...drawing, to: question });
      tellPicture(drawing.picture);
    };
    return follow(draw({ type, data, style: { pifu, iconType }, side }), show, fail);
  }, [data, iconType, side]);

  useEffect(() => {
    const chart: OpenChart = {
      adopt: (edited) => setKnown((now) => (!now || isSameOwner(now, edited) ? edited : now)),
      onSaved(owner, isRefused) {
        if (!isSameOwner(owner, { type, format })) return;
        if (isRefused) setKnown(undefined);
        askAgain();
      },
    };
    charts.add(chart);
    return () => {
      charts.delete(chart);
    };
  }, [type, format]);

  function choose(change: Partial<Choices>) {
    keepChoices(change, options);
    setChoices((all) => ({ ...all, ...change }));
    if (change.pifu) askAgain();
  }

  // Another page may have chosen the type meanwhile; the room's charts follow nobody.
  useIsFocused();
  useEffect(() => {
    const stored = !inRoom && readChoice('checkedTab', options);
    if (stored && stored.type !== type) setChoices((all) => ({ ...all, checkedTab: stored }));
  });

  /** Takes the setting back from the editor, for the chart that it was opened for. */
  function updateSetting(edited: ChartSetting, owner: SettingOwner) {
    const isSameUser = rememberUser();
    const setting = adoptSetting(edited, owner.format);
    setDataSync(LS_ASTROLABE_SETTING_CONFIG, JSON.stringify(edited));
    for (const chart of charts) chart.adopt({ ...owner, setting });
    saveChartSetting(setting, owner.type).then(
      (reply) => {
        if (!isSameUser()) return;
        const isRefused = reply?.success === false;
        if (isRefused) showToast(reply.errorMsg || '设置没有保存，请重试');
        for (const chart of charts) chart.onSaved(owner, isRefused);
      },
      (error) => logger.error('[星盘设置]', error),
    );
  }

  const isFinished = drawn?.to === question;
  const hasSameTitle = drawn?.to.type === type && drawn.to.people === people;
  return {
    choices,
    choose,
    moment,
    setMoment,
    setting,
    updateSetting,
    data,
    problem,
    retry: askAgain,
    /** The finished wheel. */
    drawn: isFinished ? drawn : undefined,
    /** An earlier wheel of the same people and type. */
    oldPicture: hasSameTitle && !problem ? drawn.picture : undefined,
  };
}
