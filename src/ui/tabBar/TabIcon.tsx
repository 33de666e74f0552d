/*
 * Builds the pictures of a tab and picks the one to draw. `tabPictures` makes four components from
 * a single icon, and `TabIcon` chooses the pair by `focusedTab`, then one of the pair by
 * `focused`.
 */
import type { ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';
import { FixedTheme, useTheme } from '../theme';
import { night } from '../tokens';

type Picture = ComponentType<{ size: number }>;

interface Pictures {
  activeIcon: Picture;
  inactiveIcon: Picture;
  /** For a bar that is dark whatever the theme says. */
  blackActiveIcon: Picture;
  blackInactiveIcon: Picture;
}

interface Props extends Pictures {
  focused: boolean;
  size: number;
  /** "Explore" asks for the dark pair. */
  focusedTab?: unknown;
}

export function TabIcon({ focused, focusedTab, size, ...pictures }: Props) {
  const [Active, Inactive] =
    focusedTab === 'Explore'
      ? [pictures.blackActiveIcon, pictures.blackInactiveIcon]
      : [pictures.activeIcon, pictures.inactiveIcon];
  return focused ? <Active size={size} /> : <Inactive size={size} />;
}

/** The four pictures of a tab, from one icon as `lucide-react-native/icons/NAME` gives it. */
export function tabPictures(
  Icon: ComponentType<{ size?: number; color?: string; strokeWidth?: number }>,
): Pictures {
  // Gives back a component, so the theme is read where the picture is drawn, not where it is made.
  // The icon fills six sevenths of the box: 24 in a box of 28.
  const picture =
    (tone: 'actionText' | 'third'): Picture =>
    ({ size }) => (
      <View style={[styles.picture, { width: size, height: size }]}>
        <Icon size={(size * 6) / 7} color={useTheme()[tone]} strokeWidth={1.6} />
      </View>
    );
  // Puts the night palette around a picture, whose `useTheme` then finds it before any other theme
  // further out.
  const dark =
    (Drawn: Picture): Picture =>
    ({ size }) => (
      <FixedTheme value={night}>
        <Drawn size={size} />
      </FixedTheme>
    );
  // Call `tabPictures` once, outside of drawing: each call makes new component types, which React
  // would mount afresh.
  const activeIcon = picture('actionText');
  const inactiveIcon = picture('third');
  return {
    activeIcon,
    inactiveIcon,
    blackActiveIcon: dark(activeIcon),
    blackInactiveIcon: dark(inactiveIcon),
  };
}

const styles = StyleSheet.create({ picture: { alignItems: 'center', justifyContent: 'center' } });
