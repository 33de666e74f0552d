/*
 * Shows the time left for the invitation offer as a row of boxes, each followed by its unit.
 * `useOfferLeft` gives the texts in the order of `offerUnits`, so both lists are matched by index.
 */
import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { night } from '#/ui/tokens';
import { offerUnits, useOfferLeft } from './useOfferLeft';

export function Countdown() {
  // Undefined until the end of the offer is known, and the boxes show 00 for that time.
  const parts = useOfferLeft();
  return (
    <View role="timer" style={styles.line}>
      <Text>福利</Text>
      {offerUnits.map((unit, index) => (
        <Fragment key={unit}>
          <Text number center style={styles.box}>
            {parts?.[index] ?? '00'}
          </Text>
          <Text>{unit}</Text>
        </Fragment>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: size(5), marginTop: size(8) },
  box: {
    minWidth: size(26),
    paddingHorizontal: size(4),
    borderRadius: size(6),
    overflow: 'hidden',
    color: night.page,
    backgroundColor: night.goldText,
  },
});
