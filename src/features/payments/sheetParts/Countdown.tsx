/*
 * Draws the time left as a row of boxes, each followed by its unit. `offerUnits` sets how many
 * boxes there are and in what order, and `useOfferLeft` fills them by the same index, so the two
 * have to stay in step.
 */
import { Fragment } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { offerUnits, useOfferLeft } from '#/features/invitations/useOfferLeft';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { useTheme } from '#/ui/theme';
import { fade } from '#/ui/tokens';

/** How long the invitation offer lasts. */
export function Countdown({ timeStyle }: { timeStyle?: StyleProp<TextStyle> }) {
  const theme = useTheme();
  const parts = useOfferLeft();

  // Until `parts` is there the boxes are empty while the units already stand. `timeStyle` comes
  // last and so overrides the box's own colours.
  return (
    <View role="timer" style={styles.line}>
      <Text size={11}>福利</Text>
      {offerUnits.map((unit, index) => (
        <Fragment key={unit}>
          <Text
            size={11}
            center
            style={[styles.box, { backgroundColor: fade(theme.action, 0.45) }, timeStyle]}
          >
            {parts?.[index]}
          </Text>
          <Text size={11}>{unit}</Text>
        </Fragment>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: size(4) },
  box: { minWidth: size(22), paddingHorizontal: size(3), borderRadius: size(4) },
});
