/*
 * Draws an element's name in a coloured circle whose middle lies on the given point. It is placed
 * absolutely, so x and y count from the corner of the parent: x = 100 puts the left edge at 86.
 */
import { StyleSheet, View } from 'react-native';
import { type Element, fiveElementsColor } from '#/features/birthChart/fiveElements';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';

/**
 * The diameter before scaling; neighbours use half of it, 14, to keep clear of the circle.
 */
export const SIGN = 28;

/** The element's name on its colour, around a point of the picture. */
export const ElementSign = ({ name, x, y }: { name: Element; x: number; y: number }) => (
  <View
    style={[
      styles.sign,
      {
        backgroundColor: fiveElementsColor[name],
        left: size(x - SIGN / 2),
        top: size(y - SIGN / 2),
      },
    ]}
  >
    <Text size={16} serif bold tone="onAction">
      {name}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  sign: {
    position: 'absolute',
    width: size(SIGN),
    height: size(SIGN),
    borderRadius: size(SIGN / 2),
    alignItems: 'center',
    justifyContent: 'center',
  },
});
