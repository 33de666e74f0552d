import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useRef, useState } from 'react';
import {
  type BirthCalendarSettings,
  type BirthChartQuery,
  getBirthdaySetting,
} from '#/api/birthCalendar';
import type { Id } from '#/api/calls';
import type { ApiEnvelope } from '#/api/types';
import { FunctionUtils } from '#/navigation/functionUtils';
import { useLatestCall } from '#/ui/hooks/useLatestCall';

/** What every view of a birth chart takes. */
export interface BirthChartProps {
  /** It is the one on show: only then it loads, and hands its picture on. */
  active: boolean;
  /** The first profile's chart is drawn. */
  singleUser: { id: Id }[];
  /** For a counsellor, with a frame around it. */
  isTeacher?: boolean;
  /** Under this key of the command bus somebody waits for pictures of the chart. */
  shotKey?: string;
  /** There is no chart, or no picture of it. */
  onFail?: (text?: string) => void;
}

interface Options<Chart> extends BirthChartProps {
  query: (query: BirthChartQuery) => Promise<ApiEnvelope<Chart>>;
  /** Takes the picture. */
  captureKey: string;
}

interface Loaded<Chart> {
  chart: Chart;
  profileId?: Id;
}

/**
 * Keeps the chart of a profile up to date. The user's settings are asked for whenever the view
 * comes into sight; the chart only when they or the profile have changed since it was fetched.
 */
export function useBirthChart<Chart extends object>(options: Options<Chart>) {
  const { active, singleUser, shotKey, query, captureKey, onFail } = options;
  const profiles = JSON.stringify(singleUser);
  const profileId = singleUser[0]?.id;

  const [settings, setSettings] = useState<BirthCalendarSettings>();
  const [loaded, setLoaded] = useState<Loaded<Chart>>();
  const [error, setError] = useState<{ text?: string }>();
  /** The settings, and after them the profiles, births included. */
  const fetchedFor = useRef('');
  const calls = useLatestCall();

  async function getData() {
    const isLatest = calls.begin();
    setError(undefined);
    try {
      const reply = await getBirthdaySetting();
      if (!isLatest()) return;
      if (!reply.success) return fail(reply.errorMsg);
      setSettings(reply.content);

      const text = JSON.stringify(reply.content) + profiles;
      if (fetchedFor.current === text) return;
      const { lateZiHour, trueSolarTime } = reply.content;
      await getBaseInfo(
        { lateZiHour: !!lateZiHour, trueSolarTime: !!trueSolarTime },
        text,
        isLatest,
      );
    } catch {
      // The person was told already.
      if (isLatest()) fail();
    }
  }

  /** Without the settings a chart stays, but not that of a birth before it was corrected. */
  function fail(text?: string) {
    setError({ text });
    if (!fetchedFor.current.endsWith(profiles)) drop();
  }

  function drop() {
    setLoaded(undefined);
    fetchedFor.current = '';
  }

  async function getBaseInfo(
    reckoning: Omit<BirthChartQuery, 'profileId'>,
    text: string,
    isLatest: () => boolean,
  ) {
    // A request that got no answer has told the person so.
    const reply = await query({ ...reckoning, profileId: profileId! }).catch(() => undefined);
    if (!isLatest()) return;
    if (reply?.success && reply.content) {
      // Replies may be shared, and every fetched chart counts as a new one.
      setLoaded({ chart: { ...reply.content }, profileId });
      fetchedFor.current = text;
      return;
    }
    setError({ text: reply?.errorMsg });
    if (fetchedFor.current === text) return;
    // A chart of other options, or of the birth before it was corrected, must not pass for this one.
    drop();
  }

  useFocusEffect(
    useCallback(() => {
      if (active && profileId !== undefined) void getData();
    }, [active, profiles]),
  );

  const chart = loaded?.profileId === profileId ? loaded?.chart : undefined;
  useEffect(() => {
    if (error && !chart) onFail?.(error.text);
  }, [error]);
  useCapture({ chart, active, shotKey, captureKey, onFail });
  return { chart, settings, error, getData };
}

/** Time for a new chart to be drawn. */
const BEFORE_CAPTURE = 500;

/** Hands pictures of the chart to whoever waits for them: a new one, and the last one when it is shown again. */
function useCapture({
  chart,
  active,
  shotKey,
  captureKey,
  onFail,
}: Pick<Options<object>, 'active' | 'shotKey' | 'captureKey' | 'onFail'> & { chart?: object }) {
  const [shot, setShot] = useState<{ chart: object; picture: string }>();
  const captured = useRef<object>(undefined);

  useEffect(() => {
    // What is hidden cannot be taken as a picture: it waits until it is on show.
    if (!chart || !active || !shotKey || captured.current === chart) return;

    async function capture(chart: object) {
      captured.current = chart;
      try {
        const picture = await FunctionUtils.invoke<Promise<string>>(captureKey);
        if (picture && captured.current === chart) setShot({ chart, picture });
      } catch (error) {
        console.warn('birth chart picture', error);
        onFail?.();
      }
    }
    const timer = setTimeout(capture, BEFORE_CAPTURE, chart);
    return () => clearTimeout(timer);
  }, [chart, active, shotKey, captureKey]);

  const isOfChart = shot?.chart === chart;
  useEffect(() => {
    if (active && shotKey && shot && isOfChart) FunctionUtils.invoke(shotKey, shot.picture);
  }, [shot, active, isOfChart]);
}
