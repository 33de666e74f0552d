import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { size, windowSize } from '#/platform/windowSize';
import { Glyph } from './Glyph';
import { LuMiModal } from './LuMiModal';
import { useInsets } from './Screen';
import { TapOutside } from './TapOutside';
import { Text } from './Text';
import { Touch } from './Touch';
import { useTheme } from './theme';
import { radius, space, touch } from './tokens';

interface Props {
  visible: boolean;
  /** The cross, a tap beside the sheet and the back key ask for it. */
  onClose: () => void;
  title?: string;
  /** Over all pages; see `LuMiModal`. */
  useProvider?: boolean;
  /** Stays below the content, which scrolls when it is long. */
  bottom?: ReactNode;
  children?: ReactNode;
}

export function Sheet({ visible, onClose, title, useProvider, bottom, children }: Props) {
  return (
    <LuMiModal visible={visible} onClose={onClose} useProvider={useProvider} style={styles.area}>
      <TapOutside onPress={onClose} />
      <Panel title={title} onClose={onClose} bottom={bottom}>
        {children}
      </Panel>
    </LuMiModal>
  );
}

function Panel({ title, onClose, bottom, children }: Omit<Props, 'visible' | 'useProvider'>) {
  const theme = useTheme();
  const insets = useInsets();
  return (
    <View
      style={[
        styles.panel,
        { backgroundColor: theme.card, paddingBottom: Math.max(insets.bottom, size(16)) },
      ]}
    >
      {title !== undefined && (
        <View style={styles.bar}>
          <Text size={17} bold center numberOfLines={1} role="heading" style={styles.title}>
            {title}
          </Text>
          <Touch label="关闭" onPress={onClose} style={styles.close}>
            <Glyph name="close" size={20} color={theme.third} />
          </Touch>
        </View>
      )}
      <ScrollView style={styles.scroll} contentContainerStyle={styles.content}>
        {children}
      </ScrollView>
      {bottom && <View style={styles.bottom}>{bottom}</View>}
    </View>
  );
}

const styles = StyleSheet.create({
  area: { justifyContent: 'flex-end', alignItems: 'stretch' },
  panel: {
    maxHeight: windowSize.height * 0.85,
    borderTopLeftRadius: radius.sheet,
    borderTopRightRadius: radius.sheet,
    paddingTop: size(12),
  },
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
