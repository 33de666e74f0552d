/*
 * Offers the two genders in a sheet that the owner opens through a ref. `open` stores the gender
 * to mark and the callback, then shows the sheet. A touch reports the value and hides the sheet;
 * cancelling only hides it. The choice is not stored here, so the owner passes a new defaultGender
 * to move the mark.
 */
import { type Ref, useImperativeHandle, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { Button } from '#/ui/Button';
import { Sheet } from '#/ui/Sheet';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, radius, space } from '#/ui/tokens';

/**
 * The options are drawn from Object.values, in this order. The values must stay strings: a numeric
 * enum would also list its names there.
 */
export enum Gender {
  Male = 'male',
  Female = 'female',
}

/** How the server counts and words them. */
export const genders = {
  [Gender.Male]: { gender: 1, genderStr: '男' },
  [Gender.Female]: { gender: 2, genderStr: '女' },
};

/**
 * Only the number 1 gives Male. Everything else gives Female: 2, but also null, undefined and the
 * text '1'.
 */
export const genderOfCode = (code: unknown) => (code === 1 ? Gender.Male : Gender.Female);

interface Opening {
  defaultGender?: Gender;
  onComplete?: (value: Gender) => void;
}

export interface GenderPickerHandle {
  /** What is not given stays as the opening before left it. */
  open(opening?: Opening): void;
}

export function GenderPicker({ ref }: { ref: Ref<GenderPickerHandle> }) {
  const [visible, setVisible] = useState(false);
  const [{ defaultGender, onComplete }, setOpening] = useState<Opening>({});
  useImperativeHandle(ref, () => ({
    open(opening = {}) {
      // Merged with the opening before: after open({ defaultGender: Gender.Male, onComplete }), a
      // plain open() still marks Male and calls the same onComplete.
      setOpening((before) => ({
        defaultGender: opening.defaultGender ?? before.defaultGender,
        onComplete: opening.onComplete ?? before.onComplete,
      }));
      setVisible(true);
    },
  }));

  const hide = () => setVisible(false);
  // Only this path calls onComplete, and it does so before the sheet hides.
  function choose(value: Gender) {
    onComplete?.(value);
    hide();
  }

  return (
    <Sheet
      visible={visible}
      title="选择性别"
      onClose={hide}
      bottom={<Button title="取消" look="quiet" onPress={hide} />}
    >
      <View style={styles.options}>
        {Object.values(Gender).map((value) => (
          <Touch
            key={value}
            aria-selected={value === defaultGender}
            onPress={() => choose(value)}
            style={[styles.option, value === defaultGender && styles.chosen]}
          >
            <Text size={17} bold tone={value === defaultGender ? 'action' : 'text'}>
              {genders[value].genderStr}
            </Text>
          </Touch>
        ))}
      </View>
    </Sheet>
  );
}

/**
 * Both options carry the border, transparent until chosen, so the mark does not change their size.
 */
const styles = StyleSheet.create({
  options: { flexDirection: 'row', gap: space.gap, marginBottom: size(8) },
  option: {
    flex: 1,
    height: size(72),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.card,
    borderWidth: 1.5,
    borderColor: 'transparent',
    backgroundColor: day.raised,
  },
  chosen: { borderColor: day.action, backgroundColor: day.chosen },
});
