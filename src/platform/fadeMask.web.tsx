/*
 * Fades the top of its content with a CSS mask, under the standard and the WebKit-prefixed name.
 */
import { View, type ViewStyle } from 'react-native';
import { type FadeMaskProps, fadeGradient } from './fadeMask.types';

export function FadeMask({ share, style, children }: FadeMaskProps) {
  const mask = fadeGradient(share);
  return (
    <View style={[style, { maskImage: mask, WebkitMaskImage: mask } as ViewStyle]}>{children}</View>
  );
}
