/*
 * Stacks a title, a description, free content and a row of buttons in one rounded box, in that
 * order. A part that is not given is not drawn, so it leaves no gap either. The day theme is set
 * around the box, so its text does not follow a page that is in night mode.
 */
import type { ReactNode } from 'react';
import { ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { size, windowSize } from '#/platform/windowSize';
import { Text } from './Text';
import { Theme } from './theme';
import { day, radius, space } from './tokens';

interface Props {
  title?: string;
  /**
   * Grows with its text up to half the window height and scrolls beyond that, so a long text does
   * not push the buttons out of sight.
   */
  description?: string;
  /** One row, each as wide as the others. */
  buttons?: ReactNode;
  /**
   * Applied after the box's own style, so a width given here wins over the scaled 320.
   */
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** The white box of a question or notice. */
export const DialogBox = ({ title, description, buttons, style, children }: Props) => (
  <Theme mode="day">
    <View style={[styles.box, style]}>
      {title ? (
        <Text size={18} bold center role="heading">
          {title}
        </Text>
      ) : null}
      {description ? (
        <ScrollView style={{ maxHeight: windowSize.height * 0.5, flexGrow: 0 }}>
          <Text center style={styles.description}>
            {description}
          </Text>
        </ScrollView>
      ) : null}
      {children}
      {buttons && <View style={styles.buttons}>{buttons}</View>}
    </View>
  </Theme>
);

const styles = StyleSheet.create({
  box: {
    width: size(320),
    paddingHorizontal: size(20),
    paddingTop: size(24),
    paddingBottom: size(20),
    gap: size(8),
    borderRadius: radius.hero,
    backgroundColor: day.card,
  },
  description: { color: '#5C5B6E' },
  buttons: { flexDirection: 'row', gap: space.gap, marginTop: size(12) },
});
