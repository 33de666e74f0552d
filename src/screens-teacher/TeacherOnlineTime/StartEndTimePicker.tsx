/*
 * Lets one time be chosen on wheels inside a sheet. The wheels work on a held copy, which reaches
 * the caller only on confirm; cancelling hands over nothing. The caller alone decides when the
 * sheet goes, by lowering isVisible.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { PickerSheet, Wheel, Wheels } from '#/ui/pickers';
import { space } from '#/ui/tokens';
import { openingDraft, type TimeValue, twoDigits } from './schedule';

interface Props {
  /** It never hides itself: a refused time stays on its wheels. */
  isVisible: boolean;
  /** Where the wheels stand whenever it opens. */
  initValueMap?: Partial<TimeValue>;
  /** Hour and minute, unless this says otherwise. */
  showUnits?: Partial<Record<keyof TimeValue, boolean>>;
  onConfirm: (value: TimeValue) => void;
  onCancel: () => void;
}

/**
 * Row 0 of the day wheel is the day on which the window starts, row 1 the next.
 */
const dayAt = (index: number) => (index === 0 ? '当' : '次');

export function StartEndTimePicker({
  isVisible,
  initValueMap,
  showUnits,
  onConfirm,
  onCancel,
}: Props) {
  const shown = { currDay: false, hour: true, minute: true, ...showUnits };
  // Parts that have no wheel are confirmed too, so they need a value: with the day wheel hidden,
  // currDay goes back as it came in.
  const opening = { ...openingDraft.start, ...initValueMap };
  const [value, setValue] = useState(opening);
  const [wasVisible, setWasVisible] = useState(isVisible);
  // Compared while rendering, so the sheet opens with its wheels already reset; an effect would
  // first show where they stood last time. setWasVisible must run on every change, or the
  // condition would stay true and React would render without end.
  if (isVisible !== wasVisible) {
    setWasVisible(isVisible);
    if (isVisible) setValue(opening);
  }
  // Builds on the held value, so two wheels that settle before the next render don't undo each
  // other.
  const change = (part: Partial<TimeValue>) => setValue((held) => ({ ...held, ...part }));

  return (
    <PickerSheet
      visible={isVisible}
      title="选择时间"
      firm
      onClose={onCancel}
      onConfirm={() => onConfirm(value)}
    >
      <View style={{ paddingHorizontal: space.margin }}>
        <Wheels>
          {shown.currDay && (
            <Wheel
              label="日"
              count={2}
              index={value.currDay === '当' ? 0 : 1}
              text={(index) => `${dayAt(index)}日`}
              onChange={(index) => change({ currDay: dayAt(index) })}
            />
          )}
          {shown.hour && (
            <Wheel
              label="时"
              count={24}
              index={value.hour}
              text={(hour) => `${twoDigits(hour)}时`}
              onChange={(hour) => change({ hour })}
            />
          )}
          {shown.minute && (
            <Wheel
              label="分"
              count={60}
              index={value.minute}
              text={(minute) => `${twoDigits(minute)}分`}
              onChange={(minute) => change({ minute })}
            />
          )}
        </Wheels>
      </View>
    </PickerSheet>
  );
}
