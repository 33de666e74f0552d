import X from 'lucide-react-native/icons/x';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { windowSize } from '#/platform/windowSize';
import { IconButton } from '#/ui/IconButton';
import { LuMiModal } from '#/ui/LuMiModal';
import { TitleBar, useInsets } from '#/ui/Screen';
import { TapOutside } from '#/ui/TapOutside';
import { useTheme } from '#/ui/theme';
import { radius } from '#/ui/tokens';

interface Props {
  visible: boolean;
  /** The cross and the back key ask for it. */
  onClose: () => void;
  /** So does a tap beside the sheet. */
  closesOutside?: boolean;
  title?: string;
  /** Of the window's height: nothing jumps when the content arrives. */
  share: number;
  /** Only as high as its content, and `share` at most. */
  fitsContent?: boolean;
  zIndex?: number;
  children?: ReactNode;
}

export function HighSheet({
  visible,
  onClose,
  closesOutside,
  title = '',
  share,
  fitsContent,
  zIndex,
  children,
}: Props) {
  const theme = useTheme();
  const insets = useInsets();
  return (
    <LuMiModal visible={visible} onClose={onClose} zIndex={zIndex} style={styles.area}>
      {closesOutside && <TapOutside onPress={onClose} />}
      <View
        style={[
          styles.panel,
          {
            [fitsContent ? 'maxHeight' : 'height']: windowSize.height * share,
            paddingBottom: insets.bottom,
            backgroundColor: theme.page,
          },
        ]}
      >
        <TitleBar
          title={title}
          onBack={null}
          right={<IconButton icon={X} label="关闭" color={theme.third} onPress={onClose} />}
        />
        {children}
      </View>
    </LuMiModal>
  );
}

const styles = StyleSheet.create({
  area: { justifyContent: 'flex-end', alignItems: 'stretch' },
  panel: {
    paddingTop: 8,
    borderTopLeftRadius: radius.sheet,
    borderTopRightRadius: radius.sheet,
  },
});
