/*
 * Joins the wheel to its controls: tabs, settings, styles, a time bar and two pickers. The chart
 * hook supplies the choices, the moment, the drawn picture and any problem; taps here go back to
 * it through its setters. Steps in time and a newly picked moment first pass a check of the
 * profiles. The wheel is built once and stands either alone or among the controls. What it says
 * when it is empty is decided here, too.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { navigate } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { retrying } from '#/ui/hooks/useOnSight';
import { ChartWheel } from './ChartWheel';
import {
  AstrolabeCheckMode,
  AstrolabeDeepAnalysis,
  AstrolabeIntro,
  AstrolabeParams,
  AstrolabePicker,
  AstrolabeSetting,
  AstrolabeStyle,
  AstrolabeTimePicker,
  DateTimePicker,
} from './controls';
import type { ChartTab } from './controls/chartTypes';
import type { Look } from './controls/types';
import { fontStyleOf } from './drawing';
import { momentOf, moveMoment } from './moment';
import type { CachedProfile } from './request';
import { ShareCaptureView } from './ShareCaptureView';
import { defaultChartSetting } from './setting';
import type { useChartSurface } from './surface';
import { defaultGapOf, gapList, TIME_BAR_CHARTS } from './tables';
import { useChart } from './useChart';
import { type ProfileState, useFileManage } from './useFileManage';

/** What every page with a chart says about it. */
export interface ChartProps extends ProfileState {
  /** Whose chart it is. */
  astrolabeUser: CachedProfile[];
  /** Gets every picture, a PNG data URL. */
  handleBaseUri?: (picture: string) => void;
  /** Learns why there is none. */
  onProblem?: (problem: string) => void;
  /** When it changes, a wheel that has failed is asked for again. */
  retryKey?: number;
  /** Nobody knows whose chart it is to be: asks for that again. */
  onRetryPeople?: () => void;
}

/**
 * Both the page and this component need the surface: the page mounts its view, and draw is what
 * this chart uses of it.
 */
interface Props extends ChartProps {
  /** Of the surface that the page holds ready. */
  draw: ReturnType<typeof useChartSurface>['draw'];
  style?: Look;
  width: number;
  /** In a live room, or for a post: there it has choices of its own and no poster. */
  inRoom?: boolean;
  initAstrolabe?: ChartTab;
  /** The wheel alone. */
  disableSetting?: boolean;
  hideAstrolabeDeepAnalysis?: boolean;
  isUseCacheProfileList?: boolean;
}

/** A chart wheel with all that changes it. */
export function Chart(props: Props) {
  const { astrolabeType, astrolabeUser, style, width, inRoom = false } = props;
  // Leaves 8 on either side: a width of 375 gives a wheel of 359, the same margin that the wheel's
  // own box keeps on its left.
  const side = width - 16;
  const chart = useChart({ ...props, inRoom, side });
  const { choices, choose, moment, setMoment, drawn, problem } = chart;
  const { checkedTab, format, iconType, pifu } = choices;
  // Runs on mount as well, where it does nothing unless a problem is there already. Only retryKey
  // is listed, so a problem that turns up later doesn't start a retry by itself, which could
  // otherwise go round in circles.
  useEffect(() => {
    if (problem) chart.retry();
  }, [props.retryKey]);
  // Reports a problem when its text changes, not on every render. The same text is reported again
  // only if it was cleared in between.
  useEffect(() => {
    if (problem) props.onProblem?.(problem);
  }, [problem]);
  const gate = useFileManage(props);
  // Spread into several controls, so each gets the same tab, chart type and profile check.
  const controls = { style, astrolabeType, checkedTab, ...gate };

  // A place in gapList, not a length of time. It holds until the first tab's own default, if there
  // is one, replaces it in the effect below.
  const [gapIndex, setGapIndex] = useState(2);
  // One state for both pickers, so they can't be open together.
  const [picking, setPicking] = useState<'moment' | 'gap'>();
  const close = () => setPicking(undefined);
  // A gap the person picked lasts until the tab changes. A tab without a default of its own leaves
  // the gap as it was.
  useEffect(() => {
    const suitable = defaultGapOf(checkedTab.name);
    if (suitable !== undefined) setGapIndex(suitable);
  }, [checkedTab.name]);
  // The index has to lie within gapList: it comes from the picker over that same list or from
  // defaultGapOf.
  const gap = gapList[gapIndex]!;

  // Runs the act only if the check passes; otherwise it calls fileManage instead, and the act is
  // dropped, not kept for later.
  const withProfiles = (act: () => void) => (gate.fileManageState() ? act() : gate.fileManage());
  // Returns a handler rather than moving at once. The time bar's back button gets move(-1): one
  // gap before the moment shown in this render.
  const move = (count: number) => () =>
    withProfiles(() => setMoment(moveMoment(moment, gap.value, count)));

  // Works before any chart has arrived: the three lists are then empty and the default setting
  // stands in. The chosen format comes after the spread, so it wins over one inside the setting.
  function openParams() {
    const { planet = [], house = [], sign = [] } = chart.data ?? {};
    navigate('AstrolabeParams', {
      config: { ...(chart.setting ?? defaultChartSetting), format },
      format,
      planets: planet,
      house,
      sign,
      checkedModeName: checkedTab.name,
    });
  }

  const noProfile = {
    text: '选好档案，就能看到星盘',
    action: '选择档案',
    onPress: gate.fileManage,
  };
  // Exists only if the page passed a way to ask again; it then takes precedence over the
  // invitation to choose a profile.
  const unknown = props.onRetryPeople && {
    text: '档案加载失败，请稍后重试',
    action: '重试',
    onPress: retrying(props.onRetryPeople),
  };
  // While the page is still waiting for people there is no message, and the wheel shows its
  // spinner instead of asking for a profile.
  const lack = props.isWaiting ? undefined : (unknown ?? noProfile);
  const failure = problem
    ? { text: problem, action: '重试', onPress: retrying(chart.retry) }
    : undefined;
  const wheel = (
    <ChartWheel
      style={style}
      width={width}
      side={side}
      drawn={drawn}
      oldPicture={inRoom ? undefined : chart.oldPicture}
      problem={astrolabeUser.length ? failure : lack}
      fontStyle={fontStyleOf(iconType)}
    />
  );
  // Must stay below the hooks: React needs them to run in the same order on each render, whichever
  // way this one ends.
  if (props.disableSetting) return wheel;

  return (
    <View>
      <AstrolabeCheckMode
        {...controls}
        onCheck={({ checkMode }) => choose({ checkedTab: checkMode })}
      />
      <ShareCaptureView
        funcKey={astrolabeType}
        isReady={Boolean(drawn)}
        hide={inRoom}
        style={style}
        theme="light"
      >
        <View style={[styles.row, styles.header]}>
          <AstrolabeIntro
            style={style}
            astrolabeUser={astrolabeUser}
            checkedModeName={checkedTab.name}
          />
          <AstrolabeSetting
            {...controls}
            format={format}
            setting={chart.setting}
            onModelChange={(format) => choose({ format })}
            updateSetting={chart.updateSetting}
          />
        </View>
        {wheel}
        <View style={styles.row}>
          <AstrolabeStyle
            {...controls}
            iconType={iconType}
            pifu={pifu}
            onChangePifu={({ text }) => choose({ pifu: text })}
            onChangeFontType={({ state }) => choose({ iconType: state })}
          />
          <AstrolabeParams style={style} onPress={openParams} />
        </View>
      </ShareCaptureView>
      {TIME_BAR_CHARTS.includes(checkedTab.name) && (
        <AstrolabeTimePicker
          style={style}
          dateTimeStr={moment}
          gap={gap}
          reduceDateByGap={move(-1)}
          addDateByGap={move(1)}
          bindShowTimePicker={() => setPicking('moment')}
          bindShowGapPicker={() => setPicking('gap')}
        />
      )}
      {!inRoom && !props.hideAstrolabeDeepAnalysis && (
        <View style={styles.card}>
          <AstrolabeDeepAnalysis checkedTabType={checkedTab.type} astrolabeType={astrolabeType} />
        </View>
      )}
      <DateTimePicker
        isVisible={picking === 'moment'}
        onCancel={close}
        onConfirm={(date) => {
          // Closes first, so the picker goes away even when the profile check holds the new moment
          // back.
          close();
          withProfiles(() => setMoment(momentOf(date)));
        }}
      />
      <AstrolabePicker
        showPicker={picking === 'gap'}
        pickerList={gapList}
        initialIndex={gapIndex}
        onClose={close}
        onChoose={(index) => {
          // Sets only the size of later steps; the moment itself stays, so no profile check is
          // needed.
          close();
          setGapIndex(index);
        }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    height: size(36),
    marginHorizontal: size(20),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  card: { marginVertical: size(12) },
  header: { marginTop: size(16), marginBottom: size(2) },
});
