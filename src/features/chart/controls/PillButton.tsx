/*
 * Draws a small rounded button with an icon and a title in the colours of the look. The look's own
 * picture comes first, and the icon given by the caller fills in where there is none.
 */
import type { LucideIcon } from 'lucide-react-native';
import { StyleSheet } from 'react-native';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { Icon } from './Icon';
import { type Picto, useLook } from './looks';
import type { Styled } from './types';

interface Props extends Styled {
  title: string;
  picture: 'params' | 'theme';
  /** Where the look has no picture. */
  icon: LucideIcon;
  onPress: () => void;
}

/** A small button at a lower corner of the wheel. */
export function PillButton({ style, title, picture, icon: Drawn, onPress }: Props) {
  const look = useLook(style);
  // The dark look has neither picture and so gets the drawn icon; the two light ones have both.
  const icon: Picto | undefined = look[picture];
  return (
    <Touch
      onPress={onPress}
      hitSlop={size(4)}
      style={[styles.button, { backgroundColor: look.bar }]}
    >
      {icon ? <Icon picture={icon} /> : <Drawn size={size(16)} color={look.text} />}
      <Text style={{ color: look.text }}>{title}</Text>
    </Touch>
  );
}

/**
 * The negative margin pulls the button up by 12, towards what stands above it.
 */
const styles = StyleSheet.create({
  button: {
    width: size(72),
    height: size(36),
    marginTop: size(-12),
    borderRadius: size(18),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: size(4),
  },
});
