import type { ReactNode } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { Glyph } from './Glyph';
import { SheetFrame } from './SheetFrame';
import { Text } from './Text';
import { Touch } from './Touch';
import { Theme } from './theme';
import { day, touch } from './tokens';

interface HeaderProps {
  title?: string;
  subTitle?: string;
  onClose?: () => void;
}

interface Props extends HeaderProps {
  visible?: boolean;
  /** "auto" fits the content; a number is as `size()` gives it. */
  drawerHeight?: 'auto' | `${number}%` | number;
  /** The edge of the screen that the panel stands at. */
  position?: 'bottom' | 'top';
  hideHeader?: boolean;
  /** Moves the panel, above a keyboard for example. */
  containerTranslateY?: Animated.Value | Animated.AnimatedInterpolation<number>;
  children?: ReactNode;
}

/**
 * A white panel that slides over the page and leaves scrolling and margins to its content. It never
 * hides itself: the cross, a tap beside it and the back key ask `onClose`.
 */
export function Drawer({
  visible = false,
  drawerHeight = '90%',
  position = 'bottom',
  hideHeader = false,
  containerTranslateY,
  children,
  ...header
}: Props) {
  const moved = containerTranslateY && { transform: [{ translateY: containerTranslateY }] };
  return (
    <SheetFrame visible={visible} onClose={header.onClose}>
      <Theme mode="day">
        <Animated.View
          style={[styles.panel, position === 'top' && styles.top, { height: drawerHeight }, moved]}
        >
          {!hideHeader && <Header {...header} />}
          {children}
        </Animated.View>
      </Theme>
    </SheetFrame>
  );
}

export const Header = ({ title = '', subTitle = '', onClose }: HeaderProps) => (
  <View style={styles.header}>
    <View style={styles.titles}>
      <Text size={20} bold role={title ? 'heading' : undefined} style={styles.title}>
        {title}
      </Text>
      {subTitle !== '' && (
        <Text size={12} tone="second">
          {subTitle}
        </Text>
      )}
    </View>
    <Touch label="关闭" onPress={onClose} style={styles.close}>
      <View style={styles.cross}>
        <Glyph name="close" size={size(16)} width={2} color={day.second} />
      </View>
    </Touch>
  </View>
);

/** What a finger gets beyond the cross that it sees. */
const reach = (touch - size(28)) / 2;

const styles = StyleSheet.create({
  top: { marginBottom: 'auto' },
  panel: {
    width: '100%',
    maxHeight: '100%',
    overflow: 'hidden',
    borderTopLeftRadius: size(12),
    borderTopRightRadius: size(12),
    backgroundColor: day.card,
  },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingVertical: size(16),
    paddingLeft: size(16),
    paddingRight: size(12),
  },
  titles: { flex: 1, gap: size(2) },
  title: { lineHeight: size(28) },
  close: { padding: reach, margin: -reach },
  cross: {
    width: size(28),
    height: size(28),
    borderRadius: size(14),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: day.raised,
  },
});
