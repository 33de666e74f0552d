/*
 * Lets the user pick a date and time on wheels in a sheet. The picker holds a draft that starts
 * from `date`; the wheels keep no date of their own, but turn each movement into a new `Date` and
 * hand it up, which redraws them. The draft reaches the caller only on confirmation, and a
 * cancelled one is replaced at the next opening.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { space } from '../tokens';
import { clamp } from './glide';
import { PickerSheet } from './PickerSheet';
import { Wheel, Wheels } from './Wheel';

export type DateUnit = 'year' | 'month' | 'day' | 'hour' | 'minute';

interface Props {
  isVisible: boolean;
  /** Which wheels there are; the other fields stay as `date` has them. */
  units?: DateUnit[];
  title?: string;
  /** Where the wheels stand whenever it opens, in local time. */
  date: Date;
  /** The first and the last on offer. */
  years?: [number, number];
  /**
   * Neither callback closes the sheet by itself: it stays until the caller sets `isVisible` to
   * false.
   */
  onConfirm: (date: Date) => void;
  onCancel: () => void;
}

const day: DateUnit[] = ['year', 'month', 'day'];
export const dateUnits = { date: day, time: ['hour', 'minute'] as DateUnit[] };

const two = (number: number) => String(number).padStart(2, '0');

/** A sheet with a wheel for each unit of a date and time. */
export function DateTimePicker(props: Props) {
  const { isVisible, title = '选择时间', date, onConfirm, onCancel } = props;
  const [chosen, setChosen] = useState(date);
  const [wasVisible, setWasVisible] = useState(isVisible);
  // Done while drawing, so that the wheels never appear with the draft of the last time.
  // `wasVisible` has to be set along with it, or each drawing would ask for another. A `date` that
  // changes while the sheet is open leaves the draft alone.
  if (isVisible !== wasVisible) {
    setWasVisible(isVisible);
    if (isVisible) setChosen(date);
  }
  return (
    <PickerSheet
      visible={isVisible}
      title={title}
      onClose={onCancel}
      onConfirm={() => onConfirm(chosen)}
    >
      <View style={{ paddingHorizontal: space.margin }}>
        <DateWheels {...props} date={chosen} onChange={setChosen} />
      </View>
    </PickerSheet>
  );
}

interface WheelsProps extends Pick<Props, 'units' | 'years' | 'date'> {
  onChange: (date: Date) => void;
}

/** The wheels alone. A day that the chosen month lacks becomes its last one. */
function DateWheels({
  units = [...dateUnits.date, ...dateUnits.time],
  years = [1900, new Date().getFullYear()],
  date,
  onChange,
}: WheelsProps) {
  const [year, month, dayOfMonth] = [date.getFullYear(), date.getMonth(), date.getDate()];
  // Day 0 of the following month is the last of this one: for February 2024 it is `new Date(2024,
  // 2, 0)`, the 29th.
  const daysIn = (year: number, month: number) => new Date(year, month + 1, 0).getDate();
  const change = (year: number, month: number, day = dayOfMonth) => {
    // A copy, since setting fields on `date` itself would change the caller's object, and React
    // would see the same reference and draw nothing.
    const changed = new Date(date);
    // All three fields are set in one call. From 31 January 2023, changing the month alone would
    // roll over into March; here the day first becomes min(31, 28) = 28. The 31 is not remembered
    // when the month changes again.
    changed.setFullYear(year, month, Math.min(day, daysIn(year, month)));
    onChange(changed);
  };
  // Seconds and milliseconds stay as they were in `date`.
  const changeTime = (hour: number, minute: number) => {
    const changed = new Date(date);
    changed.setHours(hour, minute);
    onChange(changed);
  };

  // Both ends are on offer: [1900, 2024] gives 125 rows, and the year 2000 stands at index 100.
  const [from, to] = years;
  const wheels = {
    year: {
      label: '年',
      count: to - from + 1,
      index: clamp(year - from, 0, to - from),
      text: (index: number) => `${from + index}年`,
      onChange: (index: number) => change(from + index, month),
    },
    month: {
      label: '月',
      count: 12,
      index: month,
      // Months count from 0 as in `Date`, so the index is the month and only the text adds 1. Days
      // count from 1 and are shifted both ways.
      text: (index: number) => `${index + 1}月`,
      onChange: (index: number) => change(year, index),
    },
    day: {
      label: '日',
      count: daysIn(year, month),
      index: dayOfMonth - 1,
      text: (index: number) => `${index + 1}日`,
      onChange: (index: number) => change(year, month, index + 1),
    },
    hour: {
      label: '时',
      count: 24,
      index: date.getHours(),
      text: (index: number) => `${two(index)}时`,
      onChange: (index: number) => changeTime(index, date.getMinutes()),
    },
    minute: {
      label: '分',
      count: 60,
      index: date.getMinutes(),
      text: (index: number) => `${two(index)}分`,
      onChange: (index: number) => changeTime(date.getHours(), index),
    },
  };
  return (
    <Wheels>
      {units.map((unit) => (
        <Wheel key={unit} {...wheels[unit]} />
      ))}
    </Wheels>
  );
}
