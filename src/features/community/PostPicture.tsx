import { Image } from 'expo-image';
import ImageIcon from 'lucide-react-native/icons/image';
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { size } from '#/platform/windowSize';
import { Touch } from '#/ui/Touch';
import { useTheme } from '#/ui/theme';

interface Props {
  uri: string;
  label: string;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
  /** Over the picture. */
  children?: ReactNode;
}

/** A picture of a post; until it has arrived, a sign stands in its place. */
export function PostPicture({ uri, label, onPress, style, children }: Props) {
  const theme = useTheme();
  return (
    <Touch
      label={label}
      onPress={onPress}
      style={[styles.frame, { backgroundColor: theme.raised }, style]}
    >
      <ImageIcon size={size(24)} color={theme.third} strokeWidth={1.4} />
      <Image source={uri} contentFit="cover" transition={150} style={StyleSheet.absoluteFill} />
      {children}
    </Touch>
  );
}

const styles = StyleSheet.create({
  frame: {
    aspectRatio: 1,
    borderRadius: size(10),
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
  },
});
