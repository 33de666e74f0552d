import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { size, windowSize } from '#/platform/windowSize';
import { Glyph } from '../Glyph';
import { useInsets } from '../Screen';
import { SheetFrame } from '../SheetFrame';
import { Text } from '../Text';
import { Touch } from '../Touch';
import { useTheme } from '../theme';
import { radius, touch } from '../tokens';

interface Props {
  visible: boolean;
  title: string;
  onClose: () => void;
  /** With it "取消" and "确定" stand beside the title, else a cross. */
  onConfirm?: () => void;
  /** In points, or as a share of the window's height; else as tall as its content. */
  height?: number;
  /** Neither a tap beside it nor the back key closes it. */
  firm?: boolean;
  children?: ReactNode;
}

/** A sheet to choose from. Its content scrolls by itself, where it has to. */
export function PickerSheet({ visible, title, onClose, onConfirm, height, firm, children }: Props) {
  const theme = useTheme();
  const insets = useInsets();
  const tall = height && height <= 1 ? height * windowSize.height : height;
  return (
    <SheetFrame visible={visible} onClose={firm ? undefined : onClose} backdropOpacity={0.6}>
      <View
        style={[
          styles.panel,
          { height: tall, backgroundColor: theme.card },
          { paddingBottom: Math.max(insets.bottom, size(12)) },
        ]}
      >
        <View style={styles.bar}>
          {onConfirm && <Word text="取消" onPress={onClose} />}
          <Text size={17} bold center numberOfLines={1} role="heading" style={styles.title}>
            {title}
          </Text>
          {onConfirm ? (
            <Word text="确定" onPress={onConfirm} strong />
          ) : (
            <Touch label="关闭" onPress={onClose} style={styles.close}>
              <Glyph name="close" size={20} color={theme.third} />
            </Touch>
          )}
        </View>
        {children}
      </View>
    </SheetFrame>
  );
}

const Word = ({
  text,
  onPress,
  strong,
}: {
  text: string;
  onPress: () => void;
  strong?: boolean;
}) => (
  <Touch onPress={onPress} style={styles.word}>
    <Text size={16} bold={strong} tone={strong ? 'action' : 'second'}>
      {text}
    </Text>
  </Touch>
);

const styles = StyleSheet.create({
  panel: {
    borderTopLeftRadius: radius.sheet,
    borderTopRightRadius: radius.sheet,
    paddingTop: size(8),
  },
  bar: { minHeight: touch, flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1 },
  word: { minWidth: size(72), minHeight: touch, alignItems: 'center', justifyContent: 'center' },
  close: {
    position: 'absolute',
    right: size(8),
    width: touch,
    height: touch,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
