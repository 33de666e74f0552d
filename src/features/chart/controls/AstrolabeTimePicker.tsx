/*
 * Draws a row with a back arrow, the moment, the step and a forward arrow, and reports each press
 * to the parent. It does no date arithmetic: the text and the step are props, so a press shows
 * here only when the parent passes new ones.
 */
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import type { GapStep } from '../tables';
import { Icon } from './Icon';
import { useLook } from './looks';
import type { Styled } from './types';

interface Props extends Styled {
  /** YYYY-MM-DD HH:mm. */
  dateTimeStr: string;
  /**
   * Just its title is read here, set after "一" in the labels of both arrows and in the step's
   * text.
   */
  gap: GapStep;
  reduceDateByGap: () => void;
  addDateByGap: () => void;
  bindShowTimePicker: () => void;
  bindShowGapPicker: () => void;
}

/** The chart's moment, and how far an arrow moves it. */
export function AstrolabeTimePicker(props: Props) {
  const { style, dateTimeStr, gap } = props;
  const look = useLook(style);
  // One element placed three times; React draws each place on its own.
  const divider = <View style={[styles.divider, { backgroundColor: look.divider }]} />;
  return (
    <View style={[styles.bar, { backgroundColor: look.bar }]}>
      <Touch label={`后退一${gap.title}`} onPress={props.reduceDateByGap} style={styles.arrow}>
        <Icon picture={look.left} />
      </Touch>
      {divider}
      <Touch onPress={props.bindShowTimePicker} style={styles.time}>
        <Text number style={{ color: look.time, fontWeight: '300' }}>
          {dateTimeStr}
        </Text>
        <Icon picture={look.down} side={12} />
      </Touch>
      {divider}
      <Touch onPress={props.bindShowGapPicker} style={styles.gap}>
        <Text style={{ color: look.time }}>间隔一{gap.title}</Text>
        <Icon picture={look.down} side={12} />
      </Touch>
      {divider}
      <Touch label={`前进一${gap.title}`} onPress={props.addDateByGap} style={styles.arrow}>
        <Icon picture={look.right} />
      </Touch>
    </View>
  );
}

/**
 * The corner radius of the bar is half of this, which makes its ends half circles.
 */
const HEIGHT = size(40);
/**
 * `as const` keeps "row" and "center" as literal types; as plain strings they would not fit the
 * style types after the spread.
 */
const row = { height: HEIGHT, flexDirection: 'row', alignItems: 'center', gap: size(4) } as const;

/**
 * Of the bar's 343 the arrows take 40 each and the step 104, so the time, with `flex: 1`, gets 159
 * less the three dividers.
 */
const styles = StyleSheet.create({
  bar: {
    alignSelf: 'center',
    flexDirection: 'row',
    alignItems: 'center',
    width: size(343),
    height: HEIGHT,
    marginTop: size(8),
    borderRadius: HEIGHT / 2,
  },
  arrow: { ...row, width: size(40), justifyContent: 'center' },
  time: { ...row, flex: 1, justifyContent: 'center' },
  gap: { ...row, width: size(104), paddingRight: size(12), justifyContent: 'flex-end' },
  divider: { width: 1, height: size(16) },
});
