import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { type DateUnit, PickerSheet, Wheel, Wheels } from '#/ui/pickers';
import { Theme } from '#/ui/theme';
import { space } from '#/ui/tokens';

interface Props {
  isVisible: boolean;
  /** Where the wheels stand at first, without it at this moment; later they stand as they were left. */
  initialDate?: Date;
  showUnits?: Partial<Record<DateUnit, boolean>>;
  onConfirm: (date: Date) => void;
  onCancel: () => void;
}

const wheels: { unit: DateUnit; label: string; first: number; count: number }[] = [
  { unit: 'year', label: '年', first: 1970, count: 60 },
  { unit: 'month', label: '月', first: 1, count: 12 },
  { unit: 'day', label: '日', first: 1, count: 31 },
  { unit: 'hour', label: '时', first: 0, count: 24 },
  { unit: 'minute', label: '分', first: 0, count: 60 },
];

const fieldsOf = (date: Date): Record<DateUnit, number> => ({
  year: date.getFullYear(),
  month: date.getMonth() + 1,
  day: date.getDate(),
  hour: date.getHours(),
  minute: date.getMinutes(),
});

/**
 * The moment of a chart. It keeps what each wheel shows and makes a date of it at the end, so the
 * wheels can be turned in any order; 31 April is 1 May.
 */
export function DateTimePicker(props: Props) {
  const { isVisible, initialDate, showUnits = {}, onConfirm, onCancel } = props;
  const [start] = useState(() => initialDate ?? new Date());
  const [fields, setFields] = useState(() => fieldsOf(start));

  function confirm() {
    const { year, month, day, hour, minute } = fields;
    onConfirm(new Date(year, month - 1, day, hour, minute, start.getSeconds()));
  }

  return (
    <Theme mode="day">
      <PickerSheet visible={isVisible} title="选择时间" firm onClose={onCancel} onConfirm={confirm}>
        <View style={styles.wheels}>
          <Wheels>
            {wheels
              .filter(({ unit }) => showUnits[unit] ?? true)
              .map(({ unit, label, first, count }) => (
                <Wheel
                  key={unit}
                  label={label}
                  count={count}
                  text={(index) => `${first + index}${label}`}
                  // A year beyond the wheel stays until that wheel is turned.
                  index={fields[unit] < first + count ? Math.max(0, fields[unit] - first) : 0}
                  onChange={(index) => setFields((all) => ({ ...all, [unit]: first + index }))}
                />
              ))}
          </Wheels>
        </View>
      </PickerSheet>
    </Theme>
  );
}

const styles = StyleSheet.create({ wheels: { paddingHorizontal: space.margin } });
