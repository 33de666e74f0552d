/*
 * Shows the birth's own pillars next to those of a chosen luck period, year and month, with strips
 * below to choose them. The chart from useBirthChart goes to FlowingChart, where useLuck turns it
 * into periods and keeps the choice as three indexes. Those indexes are looked up again with each
 * drawing, so the table and the strips follow from one choice. A tap on a strip makes a new
 * choice, and everything is drawn from that.
 */
import { useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { queryDetailedInfo } from '#/api/birthCalendar';
import { size } from '#/platform/windowSize';
import { CaptureKeys } from '#/ui/ScreenshotView';
import { Text } from '#/ui/Text';
import { ChartFrame } from './ChartFrame';
import {
  chosenLuck,
  formatMonthDay,
  type Luck,
  periodsOf,
  xuanzhognDayun,
  xuanzhongLiunian,
  xuanzhongLiuyue,
} from './luck';
import { PillarTable } from './PillarTable';
import { dayunPillar, liunianPillar, liuyuePillar, natalPillar } from './pillars';
import {
  canganWithGods,
  dizhi,
  ganshen,
  kongwang,
  plainNayan,
  shensha,
  tiangan,
  xingyun,
  zizuo,
} from './rows';
import { Strip } from './Strip';
import { type BirthChartProps, useBirthChart } from './useBirthChart';

const rows = [
  ganshen,
  tiangan,
  dizhi,
  canganWithGods,
  xingyun,
  zizuo,
  kongwang,
  plainNayan,
  shensha,
];

/**
 * The content of a successful answer, without the promise around it and without the empty case.
 */
type Detailed = NonNullable<Awaited<ReturnType<typeof queryDetailedInfo>>['content']>;

/** The four pillars beside those of a time: a luck period, one of its years, a month of that. */
export function FleetingBirthday(props: BirthChartProps) {
  const captureKey = CaptureKeys.FleetingBirthday + (props.shotKey ?? '');
  // The settings may not be there yet; until they are, the month column and its strip stay away.
  const { chart, settings, error, getData } = useBirthChart({
    ...props,
    query: queryDetailedInfo,
    captureKey,
  });
  return (
    <ChartFrame captureKey={captureKey} isTeacher={props.isTeacher} error={error} onRetry={getData}>
      {chart && <FlowingChart detailed={chart} flowingMonth={Boolean(settings?.flowingMonth)} />}
    </ChartFrame>
  );
}

function FlowingChart({ detailed, flowingMonth }: { detailed: Detailed; flowingMonth: boolean }) {
  const { data, qiYunTime } = detailed;
  const { sizhu_info: natal } = data.detail_info;
  const { periods, luck, setLuck } = useLuck(data);
  // Any of the three can be missing, which is why the columns and strips below allow for it.
  const { dayun, liunian, liuyue } = chosenLuck(periods, luck);
  // The helper gets the old choice with only the period replaced, and its result becomes the whole
  // new choice. A year is handled the same way below, while a month has nothing under it and is
  // set directly.
  const handleSetDayunIndex = (period: number) =>
    setLuck(xuanzhongLiunian(periods, { ...luck, period }));
  const handleSetYearLuck = (year: number) => setLuck(xuanzhongLiuyue(periods, { ...luck, year }));

  // Six columns, or seven with the month, so PillarTable uses its dense look. The hour of birth
  // may be unknown: its column stays, empty, and still carries the line that parts the birth from
  // the flow of time.
  const columns = [
    { title: '年柱', pillar: natalPillar(natal.year) },
    { title: '月柱', pillar: natalPillar(natal.month) },
    { title: '日柱', pillar: natalPillar(natal.day) },
    { title: '时柱', pillar: natal.hour ? natalPillar(natal.hour) : undefined, isLast: true },
    { title: '大运', pillar: dayun && dayunPillar(dayun) },
    { title: '流年', pillar: liunian && liunianPillar(liunian) },
    ...(flowingMonth ? [{ title: '流月', pillar: liuyue && liuyuePillar(liuyue) }] : []),
  ];
  // The table has only its head until period, year and month are all found. In the first strip the
  // first period is noted as a span from 0, so an end age of 7 reads 0-7岁, and the others by the
  // age they start at.
  return (
    <>
      <PillarTable columns={columns} rows={dayun && liunian && liuyue ? rows : []} />
      <Text size={12} bold tone="second" style={styles.start}>
        {qiYunTime}
      </Text>
      <Strip
        title="大运"
        chosen={luck.period}
        onChoose={handleSetDayunIndex}
        items={periods.map((period, index) => ({
          name: `${period.dayun_start_year}`,
          note: `${index ? period.dayun_start_age : `0-${period.dayun_end_age}`}岁`,
          pillar: dayunPillar(period),
        }))}
      />
      <Strip
        title="流年"
        chosen={luck.year}
        onChoose={handleSetYearLuck}
        items={(dayun?.liunian_info ?? []).map((year) => ({
          name: `${year.liunian_year}`,
          note: `${year.liunian_age}岁`,
          pillar: liunianPillar(year),
        }))}
      />
      {flowingMonth && (
        <Strip
          title="流月"
          chosen={luck.month}
          onChoose={(month) => setLuck({ ...luck, month })}
          items={(liunian?.liuyue_info ?? []).map((month, index) => {
            // Months and solar terms are matched by position alone; a month without a term keeps
            // its place with an empty name.
            const term = liunian?.liunian_jieqi?.[index];
            return {
              name: term?.jieqi_name ?? '',
              note: formatMonthDay(term?.jieqi_solar_ymdhms),
              pillar: liuyuePillar(month),
            };
          })}
        />
      )}
      <Note title="天干" text={data.base_info.tiangan_liuyi} />
      <Note title="地支" text={data.base_info.dizhi_liuyi} />
    </>
  );
}

/** Every chart that arrives begins with the present; what is chosen then holds for that chart. */
function useLuck(data: Detailed['data']) {
  // The memo matters beyond speed: the identity of periods says which chart a choice belongs to,
  // so it must not change while the data is the same.
  const periods = useMemo(() => periodsOf(data), [data]);
  const present = useMemo(() => xuanzhognDayun(periods), [periods]);
  // Holds nothing until the first tap. With a new chart the stored periods no longer match and the
  // present is used at once, so no effect has to reset the choice and no old index is applied to
  // new periods.
  const [choice, setChoice] = useState<{ of: object; luck: Luck }>();
  return {
    periods,
    luck: choice?.of === periods ? choice.luck : present,
    setLuck: (luck: Luck) => setChoice({ of: periods, luck }),
  };
}

/**
 * One remark on the birth itself, under its subject; it does not depend on the chosen time.
 */
const Note = ({ title, text }: { title: string; text: string }) => (
  <View style={styles.note}>
    <Text size={16} serif bold style={styles.subject}>
      {title}
    </Text>
    <View style={styles.entry}>
      <Text size={12} tone="third">
        本命
      </Text>
      <Text size={14}>{text}</Text>
    </View>
  </View>
);

const styles = StyleSheet.create({
  start: { marginHorizontal: size(12), marginTop: size(16), marginBottom: size(8) },
  note: {
    flexDirection: 'row',
    gap: size(12),
    marginHorizontal: size(12),
    paddingVertical: size(14),
    borderTopWidth: 1,
    borderTopColor: '#F2EADF',
  },
  subject: { width: size(40) },
  entry: { flex: 1, gap: size(2) },
});
