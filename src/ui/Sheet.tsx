import type { ReactNode } from 'react';
import { Keyboard, KeyboardAvoidingView, ScrollView, StyleSheet, View } from 'react-native';
import { size, windowSize } from '#/platform/windowSize';
import { Glyph } from './Glyph';
import { useInsets } from './Screen';
import { SheetFrame } from './SheetFrame';
import { Text } from './Text';
import { Touch } from './Touch';
import { useTheme } from './theme';
import { radius, space, touch } from './tokens';

interface Props {
  visible: boolean;
  /** The cross, a tap beside the sheet and the back key ask for it. */
  onClose: () => void;
  /** Empty: the cross alone. */
  title?: string;
  /** Stays below the content, which scrolls when it is long. */
  bottom?: ReactNode;
  /** Exactly so tall. The keyboard then covers its lower part instead of lifting it. */
  height?: number;
  backdropOpacity?: number;
  children?: ReactNode;
}

/**
 * For most things: a title, and content that scrolls. Take `PickerSheet` for a choice, `PaySheet` for
 * a sale, `HighSheet` for what loads (its height stays), `Drawer` for content with margins of its own,
 * and `SheetFrame` alone for a sheet that looks like none of these.
 */
export function Sheet({ visible, backdropOpacity, ...panel }: Props) {
  return (
    <SheetFrame visible={visible} onClose={panel.onClose} backdropOpacity={backdropOpacity}>
      <KeyboardAvoidingView behavior="padding" enabled={panel.height === undefined}>
        <SheetPanel {...panel} />
      </KeyboardAvoidingView>
    </SheetFrame>
  );
}

interface PanelProps extends Omit<Props, 'visible' | 'backdropOpacity'> {
  /** Nearly as tall as the window, however little is in it. */
  tall?: boolean;
}

/** The sheet itself, for those that bring their own way of coming and going. */
export function SheetPanel({ title, onClose, bottom, tall, height, children }: PanelProps) {
  const theme = useTheme();
  const insets = useInsets();
  return (
    <View
      style={[
        styles.panel,
        tall && styles.tall,
        height !== undefined && { height, maxHeight: height },
        { backgroundColor: theme.card, paddingBottom: Math.max(insets.bottom, size(16)) },
      ]}
    >
      {title !== undefined && (
        // The scroll view below puts the keyboard away by itself.
        <View style={styles.bar} onTouchEnd={Keyboard.dismiss}>
          {title !== '' && (
            <Text size={17} bold center numberOfLines={1} role="heading" style={styles.title}>
              {title}
            </Text>
          )}
          <Touch label="关闭" onPress={onClose} style={styles.close}>
            <Glyph name="close" size={20} color={theme.third} />
          </Touch>
        </View>
      )}
      <ScrollView
        style={[styles.scroll, (tall || height !== undefined) && styles.fill]}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.content}
      >
        {children}
      </ScrollView>
      {bottom && <View style={styles.bottom}>{bottom}</View>}
    </View>
  );
}

const styles = StyleSheet.create({
  panel: {
    maxHeight: windowSize.height * 0.85,
    borderTopLeftRadius: radius.sheet,
    borderTopRightRadius: radius.sheet,
    paddingTop: size(12),
  },
  tall: { height: windowSize.height * 0.88, maxHeight: windowSize.height * 0.88 },
  fill: { flexGrow: 1 },
  bar: { minHeight: touch, justifyContent: 'center' },
  title: { marginHorizontal: touch + 8 },
  close: {
    position: 'absolute',
    right: size(8),
    width: touch,
    height: touch,
    alignItems: 'center',
    justifyContent: 'center',
  },
  scroll: { flexGrow: 0, flexShrink: 1 },
  content: { paddingHorizontal: space.margin, paddingVertical: size(8) },
  bottom: { paddingHorizontal: space.margin, paddingTop: size(8) },
});
