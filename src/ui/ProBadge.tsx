/*
 * Shows one fixed picture in a wide, low box. The caller's `style` comes last and can override the
 * size.
 */
import { Image } from 'expo-image';
import { type ImageStyle, type StyleProp, StyleSheet } from 'react-native';
import { size } from '#/platform/windowSize';
import { settings } from '#/shell/settings';

/**
 * Put together once, when the module is loaded.
 */
const picture = `${settings.FLAT_PICTURE_HOST}/2492914634_yhxdvvnp.png`;

/** Marks a master for the harder questions. */
export const ProBadge = ({ style, label }: { style?: StyleProp<ImageStyle>; label?: string }) => (
  <Image source={picture} accessibilityLabel={label} style={[styles.badge, style]} />
);

const styles = StyleSheet.create({ badge: { width: size(32), height: size(16) } });
