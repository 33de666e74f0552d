import { Image, type ImageStyle } from 'expo-image';
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { settings } from '#/shell/settings';
import { Text } from './Text';
import { useTheme } from './theme';

interface Props {
  /** Address of a picture in place of the usual one. */
  icon?: string;
  /** Of the picture. */
  emptyStyle?: StyleProp<ImageStyle>;
  emptyText?: string;
  emptyTextStyle?: StyleProp<TextStyle>;
  /** In place of the text. */
  children?: ReactNode;
}

/** What a list shows that has nothing in it. */
export function EmptyContent({
  icon,
  emptyStyle,
  emptyText = '',
  emptyTextStyle,
  children,
}: Props) {
  const theme = useTheme();
  const color = theme.night ? theme.third : 'rgba(0, 0, 0, 0.26)';
  return (
    <View style={styles.center}>
      <Image source={icon || settings.EMPTY_PICTURE} style={[styles.picture, emptyStyle]} />
      {children ?? (
        <Text center style={[styles.text, { color }, emptyTextStyle]}>
          {emptyText}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  center: { alignItems: 'center', justifyContent: 'center' },
  picture: { width: size(72), height: size(72) },
  text: { marginTop: size(8) },
});
