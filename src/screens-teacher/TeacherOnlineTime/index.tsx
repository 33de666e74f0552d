/*
 * Edits the weekly window in which a counsellor is online: a start, an end that may fall on the
 * next day, and the weekdays. The stored schedule is loaded into a draft, the two sheets and the
 * day boxes change that draft, and the button at the bottom sends it whole. A picked time is
 * checked against the other end before it enters the draft.
 */
import Clock from 'lucide-react-native/icons/clock';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { getOnlineTime, setOnlineTime } from '#/api/counsellors';
import { announceSave } from '#/features/counsellors/announceSave';
import { SettingCard } from '#/features/counsellors/SettingCard';
import { WEEKDAYS } from '#/features/counsellors/weekdays';
import { size } from '#/platform/windowSize';
import { showToast } from '#/shell/toast';
import { Button } from '#/ui/Button';
import { useLoaded } from '#/ui/hooks/useLoaded';
import { Screen } from '#/ui/Screen';
import { ErrorState, Loading } from '#/ui/states';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, space } from '#/ui/tokens';
import { StartEndTimePicker } from './StartEndTimePicker';
import {
  draftOf,
  isEndTimeEarlier,
  openingDraft,
  scheduleOf,
  type TimeValue,
  timeText,
} from './schedule';

/** A save replaces the whole schedule, so nothing can be saved before the stored one has come. */
export default function TeacherOnlineTime() {
  const [draft, setDraft] = useState(openingDraft);
  // One value for both sheets, so they can't be open together.
  const [sheet, setSheet] = useState<'start' | 'end'>();
  const { start, end, days } = draft;
  // A schedule without a start time counts as not set yet: the opening draft stays, 00:00 to 23:59
  // with no weekday chosen.
  const stored = useLoaded(getOnlineTime, {
    take: (schedule) => schedule?.onlineStartTime && setDraft(draftOf(schedule)),
  });

  const close = () => setSheet(undefined);

  // A refusal returns before close(), which leaves the sheet up for another try. With an end of
  // 18:00 on the same day, 18:30 is refused and 18:00 passes, since equal times are allowed. An
  // end on the next day accepts any start.
  function onChooseStartPicker(time: TimeValue) {
    if (isEndTimeEarlier(time, end)) return showToast('开始时间不能晚于结束时间');
    setDraft({ ...draft, start: time });
    close();
  }

  // With a start of 22:00, an end of 06:00 is refused on the same day but taken on the next, which
  // is how a window crosses midnight.
  function onChooseEndPicker(time: TimeValue) {
    if (isEndTimeEarlier(start, time)) return showToast('结束时间不能早于开始时间');
    setDraft({ ...draft, end: time });
    close();
  }

  // A newly chosen code goes to the end: from [3, 1], pressing 2 gives [3, 1, 2], and pressing 3
  // gives [1]. The filter drops every copy of a code, so one that was stored twice still goes with
  // a single press.
  function toggleDay(code: number) {
    const others = days.filter((each) => each !== code);
    setDraft({ ...draft, days: days.includes(code) ? others : [...others, code] });
  }

  const saveOnlineTime = () => announceSave(setOnlineTime(scheduleOf(draft)));

  // Only undefined holds the form back. A null content gets past this check and shows the form
  // with the opening draft.
  if (stored.content === undefined)
    return (
      <Screen title="在线时间">
        {stored.hasFailed ? <ErrorState onRetry={stored.load} /> : <Loading />}
      </Screen>
    );
  return (
    <Screen title="在线时间" scroll bottom={<Button title="确定" onPress={saveOnlineTime} />}>
      <SettingCard title="选择时间段">
        <View style={styles.window}>
          <TimeBox label="开始时间" time={start} onPress={() => setSheet('start')} />
          <View style={styles.dash} />
          <TimeBox label="结束时间" time={end} onPress={() => setSheet('end')} />
        </View>
      </SettingCard>
      <SettingCard title="选择每周重复日">
        <View style={styles.week}>
          {WEEKDAYS.map(({ code, label }) => {
            const isChosen = days.includes(code);
            return (
              <View key={code} style={styles.fifth}>
                <Touch
                  role="checkbox"
                  aria-checked={isChosen}
                  onPress={() => toggleDay(code)}
                  style={[styles.day, isChosen && styles.chosen]}
                >
                  <Text size={16} bold={isChosen} tone={isChosen ? 'action' : 'text'}>
                    {label}
                  </Text>
                </Touch>
              </View>
            );
          })}
        </View>
      </SettingCard>
      <StartEndTimePicker
        isVisible={sheet === 'start'}
        initValueMap={start}
        onConfirm={onChooseStartPicker}
        onCancel={close}
      />
      <StartEndTimePicker
        isVisible={sheet === 'end'}
        initValueMap={end}
        showUnits={{ currDay: true }}
        onConfirm={onChooseEndPicker}
        onCancel={close}
      />
    </Screen>
  );
}

interface BoxProps {
  label: string;
  time: TimeValue;
  onPress: () => void;
}

/**
 * One end of the window as a pressable box. The next-day mark can appear only on the end, because
 * the start is read as '当' and its sheet has no day wheel to change that.
 */
const TimeBox = ({ label, time, onPress }: BoxProps) => (
  <Touch onPress={onPress} style={styles.box}>
    <View>
      <Text size={24} number>
        {timeText(time)}
        {time.currDay === '次' && (
          <Text size={12} tone="action">
            {' 次日'}
          </Text>
        )}
      </Text>
      <Text size={12} tone="second">
        {label}
      </Text>
    </View>
    <Clock size={size(16)} color={day.third} strokeWidth={1.6} />
  </Touch>
);

/**
 * Never below 44, however small size(48) comes out, so a day stays easy to hit with a finger. Half
 * of this is the radius, which keeps the boxes round.
 */
const DAY = Math.max(44, size(48));

/**
 * Each day takes a fifth of the row, so a sixth one begins a new line. The unchosen day has a
 * transparent border of the same width as the chosen one, so its label doesn't shift when it is
 * pressed.
 */
const styles = StyleSheet.create({
  window: { flexDirection: 'row', alignItems: 'center', gap: size(6) },
  dash: { width: size(10), height: 1.5, backgroundColor: day.third },
  box: {
    flex: 1,
    height: size(76),
    paddingHorizontal: size(12),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    borderRadius: size(14),
    backgroundColor: day.raised,
  },
  week: { flexDirection: 'row', flexWrap: 'wrap', rowGap: space.gap, marginHorizontal: size(-8) },
  fifth: { width: '20%', alignItems: 'center' },
  day: {
    width: DAY,
    height: DAY,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: DAY / 2,
    borderWidth: 1.5,
    borderColor: 'transparent',
    backgroundColor: day.raised,
  },
  chosen: { borderColor: day.action, backgroundColor: day.chosen },
});
