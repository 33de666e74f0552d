/*
 * Draws a round box with its text beside it, both of which toggle it. The state is the caller's: a
 * tap only reports the opposite of `checked`, and the tick changes once the caller passes the new
 * value.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { Glyph } from './Glyph';
import { Text } from './Text';
import { Touch } from './Touch';
import { useTheme } from './theme';
import { fade } from './tokens';

interface Props {
  checked: boolean;
  onChange: (checked: boolean) => void;
  label: string;
  /** The label as shown, where it holds links. */
  children?: ReactNode;
}

/**
 * `children` replace only the text that is seen; the box is still announced by `label`, which is
 * therefore required.
 */
export function Checkbox({ checked, onChange, label, children }: Props) {
  const theme = useTheme();
  const toggle = () => onChange(!checked);
  return (
    <View style={styles.line}>
      <Touch
        role="checkbox"
        aria-checked={checked}
        label={label}
        onPress={toggle}
        style={styles.target}
      >
        <View
          style={[
            styles.circle,
            { borderColor: checked ? theme.action : fade(theme.third, 0.7) },
            checked && { backgroundColor: theme.action },
          ]}
        >
          {checked && <Glyph name="check" size={10} width={3} color={theme.onAction} />}
        </View>
      </Touch>
      <Text size={12} tone="second" onPress={toggle} style={styles.text}>
        {children ?? label}
      </Text>
    </View>
  );
}

/**
 * The box's touch area is 44 wide, far more than the circle. `flex-end` pushes the circle to its
 * right edge, so the spare room lies on the left and the text stays close.
 */
const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  target: { width: 44, minHeight: 44, alignItems: 'flex-end', justifyContent: 'center' },
  circle: {
    width: size(15),
    height: size(15),
    borderRadius: size(8),
    borderWidth: 1,
    alignItems: 'center',
    justifyContent: 'center',
  },
  text: { flexShrink: 1, marginLeft: size(5) },
});
