import { Image } from 'expo-image';
import ImageIcon from 'lucide-react-native/icons/image';
import { type ReactNode, useState } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { size } from '#/platform/windowSize';
import { Touch } from '#/ui/Touch';
import { useTheme } from '#/ui/theme';

interface Props {
  uri: string;
  label: string;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
  /** A square that may be captured. A browser's capture would squeeze the picture into it. */
  isCaptured?: boolean;
  /** Over the picture. */
  children?: ReactNode;
}

/** A box of the picture's own shape that covers a square. */
function coverOf({ width, height }: { width: number; height: number }) {
  const overhang = (side: number) => `${50 - (50 * side) / Math.min(width, height)}%` as const;
  const [across, down] = [overhang(width), overhang(height)];
  return { left: across, right: across, top: down, bottom: down };
}

/** A picture of a post; until it has arrived, a sign stands in its place. */
export function PostPicture({ uri, label, onPress, style, isCaptured, children }: Props) {
  const theme = useTheme();
  const [cover, setCover] = useState<ReturnType<typeof coverOf>>();
  const [arrived, setArrived] = useState<string>();
  return (
    <Touch
      label={label}
      onPress={onPress}
      style={[styles.frame, { backgroundColor: theme.raised }, style]}
    >
      {arrived !== uri && <ImageIcon size={size(24)} color={theme.third} strokeWidth={1.4} />}
      <Image
        source={uri}
        contentFit="cover"
        transition={150}
        onLoad={({ source }) => {
          setArrived(uri);
          if (isCaptured && source.width > 0) setCover(coverOf(source));
        }}
        style={[StyleSheet.absoluteFill, cover]}
      />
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
