/*
 * Draws an icon as a button whose tap area is at least `touch` wide and high, however small the
 * icon. The theme's text colour is used when the caller gives none.
 */
import type { ComponentType } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { size as scaled } from '#/platform/windowSize';
import { Touch } from './Touch';
import { useTheme } from './theme';
import { touch } from './tokens';

interface Props {
  /** As `lucide-react-native/icons/NAME` gives it. */
  icon: ComponentType<{ size?: number; color?: string; strokeWidth?: number }>;
  /** What it does, for those who can't see it. */
  label: string;
  onPress?: () => void;
  /**
   * Of the icon alone, before scaling.
   */
  size?: number;
  color?: string;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
}

export function IconButton({
  icon: Icon,
  label,
  onPress,
  size = 22,
  color,
  disabled,
  style,
}: Props) {
  const theme = useTheme();
  return (
    <Touch
      my-label={label}
      label={label}
      onPress={onPress}
      disabled={disabled}
      style={[styles.target, style]}
    >
      <Icon size={scaled(size)} color={color ?? theme.text} strokeWidth={1.6} />
    </Touch>
  );
}

/**
 * Minimums rather than fixed sides let a larger icon widen the area; the caller's `style` comes
 * later and can override them.
 */
const styles = StyleSheet.create({
  target: { minWidth: touch, minHeight: touch, alignItems: 'center', justifyContent: 'center' },
});
